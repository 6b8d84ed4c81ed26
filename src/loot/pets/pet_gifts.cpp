#include "loot/pets/pet_gifts.h"

#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "engine/base/finally.h"
#include "grid/grid_manager.h"
#include "loot/item.h"

#include <glm/geometric.hpp>

COMPONENT(PetStreak)
COMPONENT(PetGuard)
COMPONENT(PetMagnet)

namespace {
constexpr float magnetEvery = 0.1f;
}  // namespace

void PetStreak::DestoryEnemy() {
    if (++destoryEnemyCount < destoryEnemyCheck) return;
    destoryEnemyCount = 0;
    ++rows_;
    Give();
    ShowAt(attackPlus > 0 ? Particles::AttackUp : Particles::DefenceUp, Hero().object().Position());
}

void PetStreak::Give() {
    int due = rows_ - std::exchange(given_, rows_);
    Own().gifts.AttackPlus += due * attackPlus;
    Own().gifts.PlusShieldRate += float(due) * shieldRate;
}

Routine PetGuard::ShieldUp() {
    for (;;) {
        co_await Seconds(shieldUpCoolTime);
        Own().gifts.PlusShieldRate += shieldRate;
        Finally down([this] { Own().gifts.PlusShieldRate -= shieldRate; });
        ShowAt(Particles::DefenceUp, Hero().object().Position());
        co_await Seconds(shieldUpTime);
    }
}

Routine PetMagnet::Magnet() {
    for (;;) {
        co_await Seconds(magnetEvery);
        for (auto& item : List(Singletons::gridManager->curMap->itemList))
            if (item && glm::distance(item->object().Position(), object().Position()) < magnetDistance) item->Magnet();
    }
}
