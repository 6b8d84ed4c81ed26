#include "grid/traps/trap_drop_floor.h"

#include "characters/character.h"
#include "enemies/enemy.h"
#include "engine/time/tween.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"

COMPONENT(Trap_DropFloor)

namespace {
constexpr float fallTime = 0.617f;
}

void Trap_DropFloor::Create() {
    Trap::Create();
    if (dropTime > 0) _animator->Float("DropTime", _animator->Length("Break") / dropTime);
}

void Trap_DropFloor::Enable() {
    _thisNode = Singletons::gridManager->GetNode(object().Position());
    if (_isDrop) {
        TakeAwayWhoLiesThere();
        BecomePit();
    }
    _animator->ResetBools();
    _animator->Play(_isDrop ? "Break_End" : "Break_Before");
}

void Trap_DropFloor::BecomePit() {
    _thisNode->tile->TileType = TileType::Empty;
    _thisNode->tile->floorObj = nullptr;
}

// Whoever had fallen when the hero left the room.
void Trap_DropFloor::TakeAwayWhoLiesThere() {
    Ref<Character> fallen = std::exchange(_thisNode->tile->character, nullptr);
    if (!fallen) return;
    if (fallen->thisEnemy) fallen->thisEnemy->LeaveRoomLists();
    fallen->thisRenderer->sortingLayer = SortingLayer::Character;
    fallen->object().SwitchOff();
}

void Trap_DropFloor::ContactEnter(Collider& other) {
    auto walker = VictimOf(other);
    if (_isDrop || IsRunning(&Trap_DropFloor::Drop) || !walker || walker->IsDrop || Tweens::Any(object())) return;
    if (walker->thisPlayer && Singletons::buffDebuffManager->Has(AlterType::BirdFeather)) return;
    Run(&Trap_DropFloor::Drop);
}

Routine Trap_DropFloor::Drop() {
    co_await Until([] { return Singletons::gameManager->FloorStart; });
    if (dropTime > 0) {
        _animator->Bool("Break", true);
        co_await Seconds(dropTime);
    }
    _isDrop = true;
    _animator->Bool("Drop", true);
    co_await Seconds(fallTime);
    BecomePit();
    auto& above = _thisNode->tile->character;
    if (above && IndexInMask(above->object().layer)) above->object().Send("Drop");
}
