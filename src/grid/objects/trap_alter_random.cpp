#include "grid/objects/trap_alter_random.h"

#include "grid/grid_manager.h"

COMPONENT(Trap_Alter_Random)

void Trap_Alter_Random::UseAlter() {
    auto& room = *Singletons::gridManager->curMap;
    bool isPrize = room.mapType == MapType::MapSpecialEnemy;  // for whoever clears the room
    if (IsOff || (isPrize && !room.IsClear())) return;
    Draw();
    if (selectedAlterType == AlterType::Total) return;
    AlterIconBlind();
    Take(!isPrize);
}
