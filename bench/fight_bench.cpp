// The rules of a wave room at its fullest: 100 enemies chase the hero under 300 effects (goal: 1 ms a frame).
#include <benchmark/benchmark.h>

#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "enemies/enemy.h"
#include "enemies/melee_states.h"
#include "engine/app/application.h"
#include "engine/content/scenes.h"
#include "engine/objects/world.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "modes/arcade_manager.h"
#include "run/game_manager.h"

namespace {
constexpr int Size = 16, Enemies = 100, Effects = 300;
constexpr float frame = 1.0f / 60;

void OpenField() {
    auto& grid = *Singletons::gridManager;
    Object& object = Object::Make("Field", &grid.object(), false);
    for (const char* group : {"Enemy", "Trap", "Obstacle"}) Object::Make(group, &object);
    Map& room = object.Add<Map>();
    room.mapType = MapType::MapStage;
    room.mapIndex = GridManager::FixedRooms;
    room.safeAreaStartX = room.safeAreaEndX = -1;
    grid.numOfX = room.numOfX = grid.numOfY = room.numOfY = Size;
    room.MakeNodes();
    for (int i = 0; i < Size * Size; ++i) room.NodeRaw(i)->tile->TileType = TileType::Floor;
    room.prevPosition = room.NodeAt(Size / 2, Size / 2)->position;
    grid.Initialize(&room);
}

void ChasingCrowd(benchmark::State& state) {
    Application::Open("");
    Scenes::Load("Game");
    Scenes::Step();
    World::Run(3);
    OpenField();
    Player& hero = *Singletons::gameManager->CurPlayer();
    hero.IsImmotal.Take(ProtectedBy::Skill);
    Singletons::arcadeManager->IsArcadeMode = Singletons::arcadeManager->IsWaveMode = true;  // all see him wherever he is
    Map& room = *Singletons::gridManager->curMap;
    const char* kinds[] = {"enemies/slime", "enemies/bat", "enemies/ghoul", "enemies/frog"};
    for (int i = 0; i < Enemies; ++i) {
        Enemy& enemy = Make(Template<Enemy>(kinds[i % 4]), room.object().Find("Enemy").Raw());
        enemy.object().Position(room.NodeRaw(i * 2)->position);
        enemy.object().SwitchOn();
    }
    World::Run(2);
    auto& pool = *Singletons::objectPoolManager;
    for (auto _ : state) {
        while (pool.InUse(Particles::Smoke).Count() < Effects) pool.PopFromPool(Particles::Smoke, hero.object().Position());
        // Those who find no way would rest. Here nobody does.
        for (auto& enemy : room.enemyList) {
            auto& machine = static_cast<Enemy_Melee&>(*enemy).thisStateMachine;
            if (machine.Is(MeleeStates::idle)) machine.ChangeState(MeleeStates::targetting);
        }
        World::Frame(frame);
    }
    Application::Close();
}
BENCHMARK(ChasingCrowd)->Unit(benchmark::kMillisecond);
}  // namespace
