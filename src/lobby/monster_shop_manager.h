// The monster scholar's leftovers: three things at a time, in the camp and in the special rooms where she waits. Often the
// third one is something better, for a video.
#pragma once
#include "core/at_fire.h"
#include "core/singleton.h"
#include "engine/base/callbacks.h"
#include "engine/base/list.h"
#include "lobby/monster_shop_item_type.h"

struct Gift;

class MonsterShopManager : public Singleton<MonsterShopManager, Singletons::monsterShopManager> {
public:
    struct MonsterShopList {
        MonsterShopItemType itemType = MonsterShopItemType::Total;
        bool isPurchase = false, isVideo = false;
    };
    List<MonsterShopList> itemList;
    Callbacks<> StockChange;
    static int PriceOf(MonsterShopItemType item);
    bool IsSoldOut(const MonsterShopList& slot) const;  // bought, or nothing for the present hero

    int purchaseHP = 0, purchaseShield = 0;  // what was bought for this run
    AtFire atFire_{itemList, purchaseHP, purchaseShield};
    List<Ref<Object>> restoreMap;  // rooms whose stock was renewed

    void ResetLobbyStore();
    void ResetStore();  // of a special room

    void PurchaseItem(int slot);
    void ResetMonsterShop();  // other goods for a video, once a room
    bool MayReset() const;
    void RewardResetAD();  // that video was seen to its end
    void RewardItemAD();   // and the one for the third thing

private:
    void Roll(const List<MonsterShopItemType>& forGold, const List<MonsterShopItemType>& forVideo);
    void GetItem(MonsterShopList& slot);
    void Strengthen(const Gift& gift);
};
