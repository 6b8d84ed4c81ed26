// How places are called: stages, floors and the arcade modes.
#include "core/texts/string_manager.h"
#include "engine/base/format.h"
#include "engine/time/tween.h"
#include "grid/grid_manager.h"
#include "grid/map.h"
#include "modes/arcade_manager.h"
#include "modes/tutorials/tutorials.h"
#include "ui/ui_manager.h"

namespace {
constexpr float floorReadTime = 2, floorFadeTime = 0.5f;
constexpr int lastNamedStage = 12, hallStage = 8;  // beyond it all are called alike; where the ways meet again
constexpr int lastAbyssFloors = 11;                // the stage that counts the floors of all below it

std::string Told(const std::string& id) {
    return Singletons::stringManager->GetString(id);
}
std::string Stage(int number) {
    return Told("Stage" + std::to_string(std::min(number, lastNamedStage)));
}
std::string Basement(int floor) {
    return Format("B {0}F", floor);
}
bool IsRoomNamed(const char* part) {
    return Singletons::gridManager->curMap->object().name.find(part) != std::string::npos;
}

// The stage that a way ends with, by the way chosen at the crossing.
int StageOfWay() {
    return 2 * Singletons::gridManager->intersection + 3;
}

std::string ArcadeName() {
    switch (Singletons::arcadeManager->arcadeMode) {
        case ArcadeMode::EnemyWave:
            return Told("StageArcade");
        case ArcadeMode::RageModePalace:
            return Told("StageArcadeRagePalace");
        case ArcadeMode::RageModeAbyss:
            return Told("StageArcadeRageAbyss");
        case ArcadeMode::RandomAlterPalace:
            return Told("StageArcadeRandomAlterPalace");
        case ArcadeMode::ShacklesAlterPalace:
            return Told("StageArcadeShacklesAlterPalace");
        default:
            return Told("ArcadeMode" + std::to_string(int(Singletons::arcadeManager->arcadeMode)) + "_Title");
    }
}
}  // namespace

// Read once on entering; after that it would only cover the wall.
void UIManager::ShowFloor() {
    Tweens::Kill(*floorText);
    floorText->Alpha(1);
    Tweens::Fade(*floorText, 0, floorFadeTime).Delay(floorReadTime);
}

// It stands at the edge of the screen, where the blank after the floor would push it inwards.
void UIManager::StageNameSet() {
    const Map& room = *Singletons::gridManager->curMap;
    std::string name = Tutorials::IsScene() ? Told("Tutorial") : tellsDungeonLevel ? room.StageNameWithDungeonLevel() : room.StageName();
    if (size_t blank = name.rfind(" </size>"); blank != name.npos) name.erase(blank, 1);
    if (floorText->text != name) ShowFloor();
    floorText->text = name;
}

std::string UIManager::GetStageText() const {
    return Singletons::arcadeManager->IsArcadeMode ? ArcadeName() : Stage(Singletons::gridManager->selectedStage);
}

std::string UIManager::GetPrevStageText() const {
    int stage = Singletons::gridManager->selectedStage;
    switch (stage) {
        case 2:
        case 4:
        case 6:
            return Stage(1);
        case 3:
        case 5:
        case 7:
            return Stage(stage - 1);
        case hallStage:
            return Stage(StageOfWay());
        case 0:
        case 1:
        case GridManager::FirstAbyssStage:
            return Told("Camp");
        default:
            return Stage(stage == 10 || countsAbyssAsOne ? 9 : 10);
    }
}

// A boss room belongs to the stage that it ends, though the next one is already selected.
std::string UIManager::GetStageTextResult() const {
    if (Singletons::arcadeManager->IsArcadeMode) return ArcadeName();
    auto& grid = *Singletons::gridManager;
    int stage = grid.selectedStage;
    if (!grid.isBossMap || stage == 0 || (!grid.IsAbyss() && IsRoomNamed("Prince"))) return Stage(stage);
    return Stage(stage == hallStage ? StageOfWay() : stage - 1);
}

std::string UIManager::AbyssFloorText() const {
    constexpr int first = GridManager::FirstAbyssStage, second = first + 1;
    auto& grid = *Singletons::gridManager;
    int stage = grid.selectedStage, room = grid.curMap->mapIndex, floor = grid.curMap->floor;
    int bothWays = grid.GetStageCount(first) + grid.GetStageCount(second);
    if (stage == first && room == GridManager::AbyssStart) return Told("AlterRoom");
    if (stage == first && room == GridManager::Shortcut) return Told("DwarfPassage");
    if (stage == second && grid.GetCurStageCount() == grid.GetStageCount() - 1) return Basement(bothWays - floor);
    if (IsRoomNamed("Middle")) return Told("MiddleBoss");
    if (grid.isBossMap) return Told("Boss");
    if (stage == first) return Basement(bothWays - floor);
    return Basement(grid.GetStageCount() + (stage == second ? 0 : 1) - floor);
}

std::string UIManager::GetFloorText() const {
    auto& grid = *Singletons::gridManager;
    int stage = grid.selectedStage, room = grid.curMap->mapIndex, floor = grid.curMap->floor;
    int left = grid.GetCurStageCount(), all = grid.GetStageCount();
    if (Singletons::arcadeManager->IsWaveMode) return Told("StageArcadeWave");
    if (room == GridManager::Checkpoint) return Told("AlterRoom");
    if (grid.IsAbyss() && room == GridManager::AbyssPassageA) return Told("Passage");
    if (stage > lastNamedStage)
        return left == all ? Basement(grid.GetStageCount(lastAbyssFloors) + 1 - floor) : Told("MiddleBoss");
    if (countsAbyssAsOne && grid.IsAbyss() && stage < lastNamedStage) return AbyssFloorText();
    if (left < all - 1 && IsRoomNamed("Middle")) return Told("MiddleBoss");
    if (grid.isBossMap) return Told("Boss");
    if (left < all - 1) return Basement(all - floor);
    return Told(room == GridManager::Shortcut ? "DwarfPassage" : "AlterRoom");
}
