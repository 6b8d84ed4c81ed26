// The monster scholar's shop.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"

class MonsterShopManager : public Singleton<MonsterShopManager, Singletons::monsterShopManager> {
public:
    int purchaseHP = 0, purchaseShield = 0;
    List<Ref<Object>> restoreMap;          // rooms whose stock was renewed
    void ResetLobbyStore();
    void ResetStore();
};
