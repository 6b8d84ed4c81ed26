// Reminds the player, if he wishes it, that something in the camp can be had again. Nothing rings at night: one message in
// the morning takes the place of all.
#pragma once
#include "core/singleton.h"
#include "services/push_data_id.h"

class NotificationManager : public Singleton<NotificationManager, Singletons::notificationManager> {
public:
    bool IsPushOn(PushDataID kind) const;
    void SetPushOnoff(PushDataID kind, bool pushOn);
    void Remind(PushDataID kind, Time::WallTime when);  // by the game's clock
};
