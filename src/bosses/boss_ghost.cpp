#include "bosses/boss_ghost.h"

#include "bosses/boss_ghost_core.h"
#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "engine/base/finally.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "run/game_manager.h"

COMPONENT(Boss_Ghost)

namespace {
constexpr float heartShare = 0.1f;  // of his hit points goes with every blow
constexpr float coreDelay = 1;
}  // namespace

void Boss_Ghost::Enable() {
    object().GetAbove<Map>()->ghostCore = core;
    Boss::Enable();
    Run(&Boss_Ghost::CoreReposition);
}

void Boss_Ghost::Disable() {
    Boss::Disable();
    if (!core) return;
    core->LeaveCell();
    core->object().SwitchOff();
    object().GetAbove<Map>()->ghostCore = nullptr;
}

float Boss_Ghost::ExtraWound() const { return float(MaxHP) * heartShare; }

void Boss_Ghost::HPDecrease() {
    if (ExistHP()) {
        Stop(&Boss_Ghost::CoreReposition);
        Run(&Boss_Ghost::CoreReposition);
        AppearBesideHero();
    }
    Boss::HPDecrease();
}

// Nobody can strike him, so he never keeps the hero shut in: in the doorway, say.
void Boss_Ghost::AppearBesideHero() {
    const Node& hero = *Singletons::gameManager->CurPlayer()->ThisNode;
    auto places = FreeSidesOf(hero);
    if (places.Count() < 2)
        places = CellsWhere(
            [&](const Node& cell) { return cell.tile->IsSpawnTile() && std::abs(cell.x - hero.x) + std::abs(cell.y - hero.y) > 2; });
    Stop(&Boss_Ghost::TeleportAndHunt);
    Run(&Boss_Ghost::TeleportAndHunt, places);
}
void Boss_Ghost::BlowLanded() {
    if (FreeSidesOf(*Singletons::gameManager->CurPlayer()->ThisNode).empty()) AppearBesideHero();
}

void Boss_Ghost::Fallen() {
    Boss::Fallen();
    core->Run(&Boss_Ghost_Core::Break);
}

// Nothing hurts him until his heart beats again.
Routine Boss_Ghost::CoreReposition() {
    auto immortal = IsImmotal.During(ProtectedBy::Skill);
    if (core->object().IsOn()) co_await core->Run(&Boss_Ghost_Core::Break);
    core->object().SwitchOff();
    Shared<Node> place;
    while (!(place = AnyCell(&Tile::IsSpawnTile))) co_await NextFrame;
    core->object().Parent(object().Parent());  // it stays there when he moves
    ShowAt(Particles::Summon, place->position);
    core->TakeCell(place, object());
    co_await Seconds(coreDelay);
    core->TakeCell(place, core->object());
    core->object().SwitchOn();
}
