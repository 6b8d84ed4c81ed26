#include "grid/rooms/map_boss_stage.h"

#include "core/profile/infomation.h"
#include "core/texts/string_manager.h"
#include "enemies/enemy.h"
#include "grid/grid_manager.h"
#include "grid/objects/abyss_gate.h"
#include "grid/objects/cage.h"
#include "grid/objects/camp_fire.h"
#include "grid/objects/pet_box.h"
#include "grid/tile.h"
#include "modes/arcade_manager.h"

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
    for (auto& enemy : object().AllBelow<Enemy>())
        if (enemy->IsUnfellable()) return void(boss = enemy->enemyType);
}

// A character of the camp, one at a time; when all are free, the dark general keeps a pet.
void MapBossStage::LockUpPrisoner() {
    Ref<Enemy> boss = LivingBoss();
    if (!boss) return;
    auto& grid = *Singletons::gridManager;
    if (auto prisoner = npcCage ? Prisoner(boss->enemyType) : std::nullopt) {
        grid.npcCage = npcCage;
        npcCage->Init(*prisoner);
        npcCage->object().SwitchOn();
    } else if (petBox && !Singletons::infomation->petEscape && boss->enemyType == MonsterType::DarkKnightGeneral) {
        grid.petBox = petBox;
        petBox->object().SwitchOn();
    }
}

std::optional<NPCType> MapBossStage::Prisoner(MonsterType boss) const {
    auto& profile = *Singletons::infomation;
    auto isFree = [&](NPCType npc) { return profile.npcEscape[npc] == 1; };
    if (boss == MonsterType::Gorgon && !isFree(NPCType::FortuneTeller)) return NPCType::FortuneTeller;
    if (!isFree(NPCType::DungeonMaster)) return NPCType::DungeonMaster;
    if (!isFree(NPCType::MonsterScholar) && profile.bossClear > 0) return NPCType::MonsterScholar;
    return std::nullopt;
}

Ref<Enemy> MapBossStage::LivingBoss() const {
    for (auto& enemy : object().AllBelow<Enemy>())
        if (enemy->IsBoss() && enemy->ExistHP() && enemy->object().Active()) return enemy;
    return nullptr;
}
std::string MapBossStage::StageName() const { return Singletons::stringManager->GetString("BossMapName_" + NameOf(boss)); }

// The fire that a fallen boss has left burns again when the hero comes back.
Routine MapBossStage::CampfireOn() {
    co_await While([this] { return CampFireList.empty(); });
    for (auto& fire : CampFireList) fire->ResetFire();
}

void MapBossStage::DoorSetting() {
    MarkEntrance();
    if (!Singletons::arcadeManager->IsArcadeMode) LockUpPrisoner();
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
