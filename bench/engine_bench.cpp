// What the engine may cost: 0.1 ms a whole frame for 20,000 routines that wait for a time or for a condition, the same
// for 5,000 tweens, and the start.
#include <benchmark/benchmark.h>

#include "engine/app/application.h"
#include "engine/content/scenes.h"
#include "engine/draw/screen.h"
#include "engine/objects/component.h"
#include "engine/objects/world.h"
#include "engine/time/tween.h"

namespace {
constexpr float frame = 1.0f / 60, forever = 1e6f;

class Sleeper : public Component {
public:
    Routine Sleep() { co_await Seconds(forever); }
    Routine Listen() {
        co_await Until([this] { return called; });
    }
    bool called = false;
};
COMPONENT(Sleeper)

void WaitingRoutines(benchmark::State& state, Routine (Sleeper::*wait)()) {
    World::Open();
    auto& sleeper = Object::Make("Sleeper").Add<Sleeper>();
    for (int i = 0; i < 20'000; ++i) sleeper.Run(wait);
    for (auto _ : state) World::Frame(frame);
    World::Close();
}
BENCHMARK_CAPTURE(WaitingRoutines, time, &Sleeper::Sleep)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(WaitingRoutines, condition, &Sleeper::Listen)->Unit(benchmark::kMillisecond);

void RunningTweens(benchmark::State& state) {
    World::Open();
    for (int i = 0; i < 5'000; ++i) Tweens::Move(Object::Make("Mover"), {float(i), 1}, forever);
    for (auto _ : state) World::Frame(frame);
    World::Close();
}
BENCHMARK(RunningTweens)->Unit(benchmark::kMillisecond);

// From nothing to the first picture: of the title (goal: 0.3 s), and of the camp (goal: 0.5 s).
void FirstPicture(benchmark::State& state, const char* scene) {
    for (auto _ : state) {
        Application::Open("");
        Screen::OpenHidden(432, 864);
        Scenes::Load(scene);
        Scenes::Step();
        World::Frame(frame);
        Screen::Draw();
        Application::Close();
    }
}
BENCHMARK_CAPTURE(FirstPicture, title, "0.Splash")->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(FirstPicture, camp, "Game")->Unit(benchmark::kMillisecond);

void TheLobbyWithoutAWindow(benchmark::State& state) {
    Application::Open("");
    Scenes::Load("Game");
    Scenes::Step();
    World::Run(5);
    for (auto _ : state) World::Frame(frame);
    state.counters["times real time"] = benchmark::Counter(double(frame), benchmark::Counter::kIsIterationInvariantRate);
    Application::Close();
}
BENCHMARK(TheLobbyWithoutAWindow)->Unit(benchmark::kMillisecond);
}  // namespace
