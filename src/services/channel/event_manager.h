// Tells the game what the channel is about to show.
#pragma once
#include <map>

#include "core/global_object.h"
#include "engine/base/callbacks.h"
#include "services/client_event_type.h"

class EventManager : public GlobalObject<EventManager> {
public:
    template <class C>
    void RegisterClientEventListener(ClientEventType type, C* listener, void (C::*handler)()) {
        listeners_[type].Remove(listener, handler);
        listeners_[type].Add(listener, handler);
    }
    void DispatchClientEvent(ClientEventType type) { listeners_[type](); }

private:
    std::map<ClientEventType, Callbacks<>> listeners_;
};
