#include "services/user_data_manager.h"

#include "engine/base/log.h"

COMPONENT(UserDataManager)

void UserDataManager::PreLoad() { NOT_BUILT(); }
void UserDataManager::Save() { NOT_BUILT(); }
void UserDataManager::Load() { NOT_BUILT(); }
