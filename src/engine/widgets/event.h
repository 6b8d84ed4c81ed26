// What a widget reports. Content names a call, `"click": "UIManager.SelectMode(3)"`: the component of that type on the
// object or its nearest parent, else the one in the scene. Code adds callbacks or replaces all.
#pragma once
#include <string>

#include "engine/base/callbacks.h"
#include "engine/content/value.h"

class Event {
public:
    template <class C, class F>
    void Add(C* owner, F callback) {
        callbacks_.Add(owner, callback);
    }
    template <class C, class F>
    void Replace(C* owner, F callback) {
        Clear();
        callbacks_.Add(owner, callback);
    }
    void Clear();  // also what content gave
    void Raise(Component& source);

    void Read(const Value& value);  // one call or a list of them
    bool IsHeard() const { return !calls_.empty() || !callbacks_.Empty(); }

private:
    std::vector<std::string> calls_;
    Callbacks<> callbacks_;
};

// Carries out "Type.Operation(argument)" as seen from the source. Throws when there is no such thing.
void CallByText(Component& source, const std::string& call);
