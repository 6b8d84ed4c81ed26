// The rules of a wave room at its fullest: 100 enemies hunt the hero under 300 effects (goal: 0.3 ms a frame).
#include <benchmark/benchmark.h>

#include <glm/geometric.hpp>

#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "enemies/enemy.h"
#include "engine/app/application.h"
#include "engine/content/scenes.h"
#include "engine/objects/world.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "modes/arcade_manager.h"
#include "run/game_manager.h"

namespace {
constexpr int Size = 24, Enemies = 100, Effects = 300, FramesInOnePlace = 60;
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

// Whoever stays is soon surrounded, and then most of the crowd only stands about. So he is seen somewhere else each second.
void Flee(Player& hero, const Map& room, int times) {
    Vec2 corner((times & 1) * (Size - 1), (times >> 1 & 1) * (Size - 1));
    const Node* nearest = nullptr;
    for (int i = 0; i < Size * Size; ++i) {
        const Node* node = room.NodeRaw(i);
        if (node->tile->character) continue;
        if (!nearest || glm::distance(node->position, corner) < glm::distance(nearest->position, corner)) nearest = node;
    }
    hero.StandOn(room.NodeAt(nearest->x, nearest->y));
}

void HuntingCrowd(benchmark::State& state) {
    bool flees = state.range(0);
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
        enemy.object().Position(room.NodeRaw(i * 5)->position);
        enemy.object().SwitchOn();
    }
    World::Run(2);
    auto& pool = *Singletons::objectPoolManager;
    int frames = 0;
    for (auto _ : state) {
        if (flees && frames++ % FramesInOnePlace == 0) Flee(hero, room, frames / FramesInOnePlace);
        while (pool.InUse(Particles::Smoke).Count() < Effects) pool.PopFromPool(Particles::Smoke, hero.object().Position());
        World::Frame(frame);
    }
    Application::Close();
}
BENCHMARK(HuntingCrowd)->ArgName("flees")->Arg(1)->Arg(0)->Unit(benchmark::kMillisecond);
}  // namespace
