// Path finding over a usual room (goal: under 10 microseconds).
#include <benchmark/benchmark.h>

#include "engine/app/application.h"
#include "engine/content/scenes.h"
#include "engine/draw/screen.h"
#include "grid/a_star.h"
#include "grid/grid_manager.h"

namespace {
void Path(benchmark::State& state) {
    Application::Open("");
    Screen::OpenHidden(432, 864);
    Scenes::Load("Game");
    Scenes::Step();
    auto& grid = *Singletons::gridManager;
    grid.Initialize(&Make(Template<Map>("rooms/ruin/ossuary"), &grid.object()));
    auto start = grid.GetNode(1, 1), goal = grid.GetNode(7, 7);
    for (auto _ : state) benchmark::DoNotOptimize(AStar::FindPath(*start, *goal, int(state.iterations() % 2)));
    Application::Close();
}
BENCHMARK(Path)->Unit(benchmark::kMicrosecond);
}  // namespace
