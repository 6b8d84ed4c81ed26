// Reminds the player, if he wishes it, that something in the camp can be had again. Nothing rings at night: one message in
// the morning takes the place of all.
#pragma once
#include "core/singleton.h"

class NotificationManager : public Singleton<NotificationManager, Singletons::notificationManager> {
public:
    void Renew();  // after an offer was taken, and when the player has changed his mind or his language

protected:
    void Start() override;

private:
    CALLS(NotificationManager, Renew)
};
