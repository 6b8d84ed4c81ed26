// Reminders outside the game.
#pragma once
#include "core/singleton.h"

class NotificationManager : public Singleton<NotificationManager, Singletons::notificationManager> {
public:
    void SetGatchaPush(int hours);
    void SetExpPush(int hours);
};
