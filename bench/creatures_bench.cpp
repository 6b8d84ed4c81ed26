// What living things cost in a frame besides their rules: 300 animators (goal: 0.3 ms), 400 colliders.
#include <benchmark/benchmark.h>

#include "engine/animation/animator.h"
#include "engine/app/application.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/objects/layers.h"
#include "engine/objects/world.h"
#include "engine/physics/contacts.h"
#include "engine/time/clock.h"

namespace {
Object& Stand(int number) {
    Object& object = Object::Make("creature", nullptr, false);
    object.LocalPosition({float(number * 37 % 90) / 10, float(number * 53 % 110) / 10});
    return object;
}

void Animators(benchmark::State& state) {
    Application::Open("");
    for (int i = 0; i < 300; ++i) {
        Object& object = Stand(i);
        object.Add<SpriteRenderer>().sprite = "slime";
        Animator& animator = object.Add<Animator>();
        animator.Use(i % 2 ? "creature" : "flier");
        object.SwitchOn();
        if (i % 3 == 0) animator.Play("Move");
    }
    for (auto _ : state) {
        Time::Advance(1.0f / 60);
        Animator::StepAll();
    }
    Application::Close();
}
BENCHMARK(Animators)->Unit(benchmark::kMillisecond);

void Colliders(benchmark::State& state) {
    Application::Open("");
    const char* layers[] = {"Enemy", "PlayerProjectile", "EnemyProjectile", "Trap"};
    for (int i = 0; i < 400; ++i) {
        Object& object = Stand(i);
        object.layer = Layers::Named(layers[i % 4]);
        object.LocalRotation(float(i % 5 * 20));
        object.Add<Collider>().size = {0.6f, 0.6f};
        object.SwitchOn();
    }
    for (auto _ : state) Contacts::Step();
    Application::Close();
}
BENCHMARK(Colliders)->Unit(benchmark::kMillisecond);
}  // namespace
