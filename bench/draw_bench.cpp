// Drawing in software a full wave room, with a goal of 5 ms, also in the dark; and a hall of the story, with its dress and without.
#include <benchmark/benchmark.h>

#include "engine/app/application.h"
#include "engine/content/scenes.h"
#include "engine/draw/camera.h"
#include "engine/draw/light.h"
#include "engine/draw/screen.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/draw/tilemap.h"
#include "engine/objects/world.h"
#include "grid/grid_manager.h"
#include "grid/map.h"
#include "modes/arcade_manager.h"

namespace {
constexpr int Columns = 9, Rows = 11, Enemies = 100, Effects = 300;

SpriteRenderer& Stand(int number, const char* sprite) {
    Object& object = Object::Make(sprite);
    object.LocalPosition({float(number * 37 % 90) / 10, float(number * 53 % 110) / 10});
    auto& renderer = object.Add<SpriteRenderer>();
    renderer.sprite = Sprite(sprite);
    renderer.flipX = number % 2;
    return renderer;
}

void DrawWaveRoom(benchmark::State& state) {
    World::Open();
    Screen::OpenHidden(432, 864);
    auto& camera = Object::Make("Camera").Add<Camera>();
    camera.object().LocalPosition({4, 5});
    if (state.range(0)) camera.ambient = Color::Hex(0x404060);
    Object::Make("Lamp").Add<Light>().object().Scale(float(state.range(1)));

    auto& ground = Object::Make("Ground").Add<Tilemap>();
    ground.Resize(Columns, Rows);
    for (int i = 0; i < Columns * Rows; ++i) ground.Put(i % Columns, i / Columns, "stage0_floor_0");
    for (int i = 0; i < Enemies; ++i) Stand(i, "slime").order = 1001 - i;
    for (int i = 0; i < Effects; ++i) {
        auto& effect = Stand(i, "slime");
        effect.sortingLayer = SortingLayer::Particle;
        effect.object().Scale(0.5f);
        effect.Alpha(i % 3 ? 1 : 0.5f);
        if (i % 4 == 0) effect.object().Rotation(float(i));
    }
    for (auto _ : state) Screen::Draw();
    Screen::Close();
    World::Close();
}
// The third is a boss's hall, lit to its last corner.
BENCHMARK(DrawWaveRoom)->ArgNames({"dark", "lamp"})->Args({0, 1})->Args({1, 1})->Args({1, 20})->Unit(benchmark::kMillisecond);

// Its second floor, its high wall and what shines there; a wave's room has none of it.
void DrawHall(benchmark::State& state) {
    Application::Open("");
    Screen::OpenHidden(432, 864);
    Scenes::Load("Game");
    Scenes::Step();
    World::Run(3);
    auto& grid = *Singletons::gridManager;
    grid.selectedStage = 11;
    Singletons::arcadeManager->IsWaveMode = !state.range(0);
    grid.Initialize(&grid.BuildMap(Template<Map>("rooms/pit/gullet"), 0, 0, grid.selectedStage));
    Singletons::arcadeManager->IsWaveMode = false;
    World::Run(1);
    for (auto _ : state) Screen::Draw();
    Application::Close();
}
BENCHMARK(DrawHall)->ArgName("dressed")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);
}  // namespace
