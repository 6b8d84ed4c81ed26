#include "services/notification_manager.h"

#include "engine/base/log.h"

COMPONENT(NotificationManager)

void NotificationManager::SetGatchaPush(int) { NOT_BUILT(); }
void NotificationManager::SetExpPush(int) { NOT_BUILT(); }
