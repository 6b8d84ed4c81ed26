#include "grid/rooms/map_tutorial.h"

#include "core/pools/object_pool_manager.h"
#include "core/texts/string_manager.h"
#include "grid/objects/door.h"
#include "modes/tutorials/tutorial2_manager.h"

COMPONENT(MapTutorial)

void MapTutorial::Start() {
    if (Singletons::tutorial2Manager) Run(&MapTutorial::EnemyCheck);
}

void MapTutorial::DoorSetting() {
    if (!DoorList.empty()) Mark(*KeepOne(List<Ref<Door>>(DoorList)));
}

// The lesson goes on once the room is cleared.
Routine MapTutorial::EnemyCheck() {
    constexpr int fightStep = 15;
    auto lesson = Singletons::tutorial2Manager;
    co_await Until([lesson] { return lesson->tutorialTextIndex == fightStep; });
    co_await Until([this] {
        return enemyList.empty() && Singletons::objectPoolManager->InUse(Pooled::SummonEnemy).empty();
    });
    ++lesson->tutorialTextIndex;
}

std::string MapTutorial::StageName() const { return Singletons::stringManager->GetString("Tutorial"); }
