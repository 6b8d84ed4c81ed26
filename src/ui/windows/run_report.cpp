#include "ui/windows/run_report.h"

#include "core/my_math.h"
#include "core/profile/infomation.h"
#include "core/texts/string_manager.h"
#include "engine/base/format.h"
#include "engine/content/template.h"
#include "engine/time/tween.h"
#include "engine/widgets/rect.h"
#include "grid/grid_manager.h"
#include "modes/abyss_manager.h"
#include "modes/dungeon_master_manager.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"
#include "ui/icons.h"
#include "ui/ui_manager.h"

COMPONENT(RunReport)

namespace {
constexpr float rolled = 28, unrolled = 214, width = 132, beside = 144;  // art pixels
constexpr float slideTime = 0.5f, slideWait = 0.7f, rollTime = 0.7f, hurryTime = 0.2f, lineWait = 0.2f;
enum Line { Level, Hero, Place, Duration, Gold, Steps, End };

std::string Clock(float seconds) {
    int hours = MyMath::Math::FloorToInt(seconds / 3600), minutes = MyMath::Math::FloorToInt((seconds - 3600 * float(hours)) / 60);
    return Format("{0}:{1:00}:{2:00.##}", hours, minutes, seconds - 3600 * float(hours) - 60 * float(minutes));
}
}  // namespace

std::string RunReport::TextOf(int line) const {
    auto& texts = *Singletons::stringManager;
    auto& game = *Singletons::gameManager;
    auto& grid = *Singletons::gridManager;
    auto& profile = *Singletons::infomation;
    switch (line) {
        case Level: return Format("Lv.{0:00}", grid.IsAbyss() ? Singletons::abyssManager->AbyssLevel() : Singletons::dungeonMasterManager->DungeonLevel);
        case Hero: return texts.GetString(profile.CurPlayerSkinName());
        case Place:
            if (grid.isBossMap && grid.selectedStage == 14) return texts.GetString("ResultMapName_AbyssEye");
            if (grid.isBossMap && grid.selectedStage == 13) return texts.GetString("ResultMapName_AbyssMaster");
            return Singletons::uiManager->GetStageTextResult() + " - " + Singletons::uiManager->GetFloorText();
        case Duration: return Clock(game.stageTimer);
        case Gold: return std::to_string(game.stageGetGold);
        case Steps: return std::to_string(game.stageMoveTile);
        default: return texts.GetString(cleared_ ? profile.ClearBoss : profile.BeHit);
    }
}

void RunReport::Write(int line) { lines[line]->text = TextOf(line); }

void RunReport::ShowRelics() {
    auto show = [this](const Sprite& sprite) {
        Object& icon = MakeObject("ui/game/relic_icon", alterListParent.Raw());
        icon.Get<Image>()->sprite = sprite;
        icon.SwitchOn();
    };
    for (auto& held : Singletons::buffDebuffManager->relics) show(GetAlterSprite(held.kind));
    for (auto& held : Singletons::buffDebuffManager->synergies) show(GetSynergySprite(held.kind));
}

Routine RunReport::Open(bool cleared) {
    cleared_ = cleared;
    isOpen = false;
    for (auto& line : lines) line->text.clear();
    sign->sprite = cleared ? "icon_trophy" : "icon_skull";
    bool goesOn = cleared && Singletons::gridManager->selectedStage <= 1;
    leaveText->text = Singletons::stringManager->GetString(goesOn ? "ContinueAdventure" : "ResultLobby");
    leaveButton->object().SwitchOff();
    paper->size = {width, rolled};
    paper->object().LocalPosition({-beside, 0});
    reportObject->SwitchOn();
    Tweens::LocalMoveX(paper->object(), 0, slideTime).Ease(Ease::OutBack);
    co_await Seconds(slideWait);
    Tweens::Size(*paper, {width, unrolled}, rollTime).Ease(Ease::InOutBack);
    co_await Seconds(rollTime);
    body->SwitchOn();
    ShowRelics();
    for (int line = 0; line < lines.Count(); ++line) {
        Write(line);
        co_await Seconds(lineWait);
    }
    Finish();
}

void RunReport::Finish() {
    leaveButton->object().SwitchOn();
    isOpen = true;
}

void RunReport::Skip() {
    if (isOpen || !reportObject->IsOn() || Tweens::Any(paper->object()) || IsRunning(&RunReport::Hurry)) return;
    Run(&RunReport::Hurry);
}

Routine RunReport::Hurry() {
    Stop(&RunReport::Open);
    Tweens::Kill(*paper);
    Tweens::Size(*paper, {width, unrolled}, hurryTime);
    co_await Seconds(hurryTime);
    body->SwitchOn();
    if (alterListParent->ChildCount() == 0) ShowRelics();
    for (int line = 0; line < lines.Count(); ++line) Write(line);
    Finish();
}

Routine RunReport::Close() {
    Stop(&RunReport::Open);
    Stop(&RunReport::Hurry);
    if (!reportObject->IsOn()) co_return;
    isOpen = false;
    body->SwitchOff();
    for (auto& icon : alterListParent->Children()) icon->Destroy();
    Tweens::Size(*paper, {width, rolled}, rollTime).Ease(Ease::InOutBack);
    co_await Seconds(rollTime);
    Tweens::LocalMoveX(paper->object(), beside, slideTime).Ease(Ease::InBack);
    co_await Seconds(slideWait);
    reportObject->SwitchOff();
}
