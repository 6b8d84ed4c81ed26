/*
 * One pending request is the shared state here: the loading calls overwrite it, Release marks it,
 * and Step acts on it. A plain request changes the scene at the next Step. A background one first
 * reads its blueprint, lets the progress climb and changes the scene once it is released. Change
 * tears down the old tree and builds the new one.
 */
#include "engine/content/scenes.h"

#include <optional>
#include <vector>

#include "engine/base/log.h"
#include "engine/content/blueprint.h"
#include "engine/objects/world.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"

namespace {
constexpr float readyProgress = 0.9f;  // where a background load halts until it is released
constexpr float progressAFrame = 0.03f;

struct Request {
    std::string name;
    bool inBackground = false, released = false;
    float progress = 0;
};
std::optional<Request> request;
std::string active;

const std::vector<std::string>& Names() {
    // Read at the first use; when that throws, the next call tries again.
    static std::vector<std::string> names = [] {
        std::vector<std::string> read;
        Value list = Value::ReadFile("scenes/scenes.json");
        for (size_t i = 0; i < list.Size(); ++i) read.push_back(list.At(i).Text());
        return read;
    }();
    return names;
}
}  // namespace

const std::string& Scenes::Active() { return active; }
int Scenes::Count() { return int(Names().size()); }
// A negative index turns into a huge one, so at() throws for it as well.
std::string Scenes::NameAt(int index) { return Names().at(size_t(index)); }

void Scenes::Load(const std::string& name) { request = Request{name}; }
void Scenes::Load(int index) { Load(NameAt(index)); }
void Scenes::LoadInBackground(const std::string& name) { request = Request{name, true}; }
float Scenes::Progress() { return request ? request->progress : 1; }
void Scenes::Release() {
    if (request) request->released = true;
}
bool Scenes::IsLoading() { return request.has_value(); }

void Scenes::Step() {
    if (!request) return;
    if (request->inBackground) {
        // Reading the scene is the one long piece; the bar then fills up smoothly.
        if (request->progress == 0) Guarded(nullptr, "loading a scene", [] { Blueprint::OfScene(request->name); });
        // The minimum lands exactly on 0.9 after some 30 steps of 0.03, so the comparison below
        // comes to an end.
        request->progress = std::min(readyProgress, request->progress + progressAFrame);
        if (!request->released || request->progress < readyProgress) return;
    }
    // Emptied before the change, so that a Load called during it is kept for the next Step.
    std::string name = std::exchange(request, std::nullopt)->name;
    Guarded(nullptr, "loading a scene", [&] { Change(name); });
}

void Scenes::Change(const std::string& name) {
    const Blueprint& blueprint = Blueprint::OfScene(name);  // throws before anything is lost
    Tweens::KillAll();
    World::SceneRoot().Destroy();
    World::BuryDead();
    Time::Scale(1);
    Time::pauses.GiveBackAll();
    active = name;
    // Stands in as the scene's root while Build runs, since the old root is gone by then.
    Object& empty = Object::Make("Scene", &World::Root(), false);
    World::SceneRoot(empty);
    Object& root = blueprint.Build(World::Root());
    empty.Destroy();
    World::SceneRoot(root);
    root.SwitchOn();
}

void Scenes::Reset() {
    request.reset();
    active.clear();
}
