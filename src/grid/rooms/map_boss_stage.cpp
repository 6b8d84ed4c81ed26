#include "grid/rooms/map_boss_stage.h"

#include "core/texts/string_manager.h"
#include "enemies/enemy.h"
#include "grid/grid_manager.h"
#include "grid/objects/abyss_gate.h"
#include "grid/objects/camp_fire.h"
#include "grid/tile.h"

COMPONENT(MapBossStage)

namespace {
// What follows the boss at the end of each stage.
struct WayOn {
    int stage;                             // the next one; the same where the way itself decides
    int room = Trap_Door::NoMap;           // a fixed room; otherwise one is drawn
};
constexpr int finalStage = 8, stages = 14;
constexpr WayOn waysOn[stages] = {{0}, {1, GridManager::Intersection}, {3}, {finalStage}, {5}, {finalStage}, {7},
                                  {finalStage}, {finalStage}, {10}, {11}, {12}, {13, GridManager::AbyssPassageA}, {14}};
}  // namespace

void MapBossStage::Enable() {
    RunMap::Enable();
    Run(&MapBossStage::CampfireOn);
}

void MapBossStage::FirstEnter() {
    const std::string& name = object().name;
    size_t id = name.find('_') + 1;  // 0 when there is none
    bossName = name.substr(id, name.find('_', id) - id);
}

Ref<Enemy> MapBossStage::LivingBoss() const {
    for (auto& enemy : object().AllBelow<Enemy>())
        if (enemy->IsBoss() && enemy->ExistHP() && enemy->object().Active()) return enemy;
    return nullptr;
}
std::string MapBossStage::StageName() const { return Singletons::stringManager->GetString("BossMapName_" + bossName); }

// The fire that a fallen boss has left burns again when the hero comes back.
Routine MapBossStage::CampfireOn() {
    co_await While([this] { return CampFireList.empty(); });
    for (auto& fire : CampFireList) fire->ResetFire();
}

void MapBossStage::DoorSetting() {
    MarkEntrance();
    auto& grid = *Singletons::gridManager;
    int stage = grid.selectedStage;
    if (grid.GetCurStageCount() == 0 && (stage == finalStage || stage >= stages)) {
        if (stage != finalStage && !AbyssGateList.empty()) AbyssGateList.front()->IsLock = true;
        return;
    }
    if (Trap_Door* exit = KeepExit()) LeadOn(*exit);
}

// A boss inside a stage, as the middle boss is, leads on in it.
void MapBossStage::LeadOn(Trap_Door& exit) {
    auto& grid = *Singletons::gridManager;
    if (grid.GetCurStageCount() == 0) {
        const WayOn& way = waysOn[grid.selectedStage];
        if (way.stage != grid.selectedStage) MoveToStage(way.stage);
        if (way.room != Trap_Door::NoMap) return LeadTo(exit, way.room);
    }
    LeadTo(exit, &GridManager::GetRandomMapIndex);
}
