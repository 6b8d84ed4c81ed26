// The Mystic deals three cards in each room where he is met, and the hero takes one. The more relics he has, the fewer lie
// among them. His weakening holds for one room of the abyss.
#pragma once
#include "core/at_fire.h"
#include "core/singleton.h"
#include "engine/base/list.h"
#include "loot/card_types.h"
#include "relics/alter_type.h"

class Map;

class MysticManager : public Singleton<MysticManager, Singletons::mysticManager> {
public:
    void CardShuffle();     // deals, or shows what was dealt here
    bool HasGiven() const;  // a card in this room

    float EnemyHPRate = 1;
    int EnemyAttackDamage = 0;
    bool enemyDebuff = false;  // waits for the next room
    void MapChangeInit();
    void EnemyDebuff();

private:
    struct DealtCard {
        MysticCardType kind;
        AlterType relic = AlterType::Total;
    };
    struct Visit {  // what he dealt in a room
        Ref<Map> room;
        List<DealtCard> cards;
    };
    Visit& Here();
    static List<DealtCard> Deal();
    static bool IsOfUse(const DealtCard& card);
    void CardGet(const List<int>& cards);

    List<Visit> visits_;
    List<Ref<Map>> givenIn_;  // where the hero has taken a card
    AtFire atFire_{EnemyHPRate, EnemyAttackDamage, enemyDebuff, givenIn_};
};
