#include "bosses/boss_white_knight.h"

#include "core/pools/object_pool_manager.h"
#include "grid/grid_manager.h"
#include "run/game_manager.h"

COMPONENT(Boss_WhiteKnight)

void Boss_WhiteKnight::Wound(int damage, Vital vital) {
    const int before = HP();
    auto partners = Partners();
    Boss::Wound(damage, vital);
    ShareWith(partners, before - HP());
}

void Boss_WhiteKnight::Heal(int life) {
    const int before = HP();
    auto partners = Partners();
    Boss::Heal(life);
    ShareWith(partners, before - HP());
}

void Boss_WhiteKnight::ShareWith(const List<Ref<Enemy>>& partners, int loss) {
    if (!loss) return;
    for (auto& partner : partners) {
        partner->SetHP(HP());
        if (loss < 0) continue;
        if (Singletons::gameManager->IsDisplayDMG())
            Singletons::objectPoolManager->PopFromPoolDamagetext(partner->object().Position(), loss, DamageTarget::enemy);
        partner->HPReduce();
    }
}

List<Ref<Enemy>> Boss_WhiteKnight::Partners() const {
    List<Ref<Enemy>> partners;
    for (auto& other : Singletons::gridManager->curMap->enemyList)
        if (other && other != this && other->enemyType == MonsterType::WhiteKnightGeneral && other->HP() == HP()) partners.push_back(other);
    return partners;
}
