#include "heroes/mages/player_shaman.h"

#include "grid/objects/trap_alter.h"
#include "grid/tile.h"

COMPONENT(Player_Shaman)
COMPONENT(Player_Shaman_Attack)

namespace {
constexpr LevelGrant levels[] = {{.hp = 1}, {}, {.attack = 1}, {.shield = 1}, {.shield = 1}};
constexpr float wakeRate = 60, ultimateWakeRate = 100;
}  // namespace

void Player_Shaman::LevelInit() {
    Grant(levels);
    Player::LevelInit();
}

void Player_Shaman_Attack::StartSkill() {
    auto cell = Hero().ThisNode->GetNode(Hero().Direction());
    if (!cell || cell->tile->TileTrigger != TileTrigger::Alter || !cell->tile->triggerObj) return;
    if (auto altar = cell->tile->triggerObj->Get<Trap_Alter>()) altar->AlterRevive(Hero().HasUltimateB() ? ultimateWakeRate : wakeRate);
}
