#include "grid/rooms/map_abyss_special_enemy.h"

#include "core/my_math.h"
#include "engine/base/format.h"
#include "engine/time/clock.h"
#include "grid/objects/trap_alter.h"
#include "modes/abyss_manager.h"
#include "ui/ui_manager.h"

COMPONENT(MapAbyssSpecialEnemy)

void MapAbyssSpecialEnemy::Create() {
    MapSpecial::Create();
    auto& abyss = *Singletons::abyssManager;
    alterBreakTimer = alterBreakTime + abyss.AbyssSpecialEnemyMapTimePlus * float(abyss.AbyssLevel());
}

void MapAbyssSpecialEnemy::Enable() {
    MapSpecial::Enable();
    Run(&MapAbyssSpecialEnemy::AlterBreakCheck);
}

void MapAbyssSpecialEnemy::Disable() { HideTimer(); }

Routine MapAbyssSpecialEnemy::AlterBreakCheck() {
    for (; alterBreakTimer > 0; co_await NextFrame) {
        ShowTimer();
        if (!IsClear()) alterBreakTimer -= Time::Delta();
    }
    HideTimer();
    if (alterList.size() >= 2 && alterList.front()) alterList.front()->Get<Trap_Alter>()->AlterBreak();
}

void MapAbyssSpecialEnemy::HideTimer() const {
    auto& interface = Singletons::uiManager;
    if (interface && interface->arcadeWaveTimerText) interface->arcadeWaveTimerText->object().SwitchOff();
}

void MapAbyssSpecialEnemy::ShowTimer() const {
    constexpr int hurry = 5;
    auto& text = Singletons::uiManager->arcadeWaveTimerText;
    if (!text) return;
    int seconds = MyMath::Math::Whole(alterBreakTimer), hundredths = int((alterBreakTimer - float(seconds)) * 100);
    text->text = Format(" <color={0}>{1}:{2:00}:{3:00}</color>", seconds < hurry ? "red" : "white", seconds / 60, seconds % 60, hundredths);
    text->object().SwitchOn();
}
