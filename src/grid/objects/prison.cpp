#include "grid/objects/prison.h"

#include "characters/player_move.h"
#include "engine/animation/animation_end.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "ui/menu/under_menu.h"
#include "ui/ui_manager.h"

COMPONENT(Prison)

void Prison::Enable() {
    Fill(isOpen_ ? TileTrigger::Obstacle : TileTrigger::Cage);
    if (isOpen_) animator->Play("Open");  // it looks so when he comes back too
}
void Prison::Disable() { Fill(TileTrigger::Empty); }

void Prison::Fill(TileTrigger content) {
    Ref<GridManager> grid = Singletons::gridManager;
    if (!grid) return;  // the scene is ending
    for (Vec2 corner : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)})
        if (auto cell = grid->GetNode(object().Position() + corner))
            content == TileTrigger::Empty ? cell->tile->Clear() : cell->tile->Put(content, object());
}

void Prison::Use(PlayerMove& hero) {
    if (isOpen_ || !Singletons::gridManager->curMap->IsClear()) return hero.Bump();
    hero.RestartCooldowns();
    isOpen_ = true;
    Run(&Prison::Open);
}

Routine Prison::Open() {
    exclamationMark->SwitchOff();
    animator->Bool("Open", true);
    PlaySound();
    co_await AnimationEnd(animator, "Open");
    Fill(TileTrigger::Obstacle);
    co_await Free();
    Singletons::uiManager->underMenu->ButtonLockCheck();
}
