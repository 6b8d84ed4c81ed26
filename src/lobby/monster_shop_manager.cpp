#include "lobby/monster_shop_manager.h"

#include "engine/base/log.h"

COMPONENT(MonsterShopManager)

void MonsterShopManager::ResetLobbyStore() { NOT_BUILT(); }
void MonsterShopManager::ResetStore() { NOT_BUILT(); }
