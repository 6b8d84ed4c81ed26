/*
 * Owns the tree of objects and drives it frame by frame, between Open and Close. Components that
 * want Start or Update stand in one list, which List and Unlist change even while StartNew or
 * UpdateAll walks through it. Destroyed objects gather in a second list until BuryDead takes them
 * out of the tree. Other parts of the engine hang their work into four lists, which Frame runs at
 * fixed places.
 */
#include "engine/objects/world.h"

#include "engine/base/log.h"
#include "engine/content/scenes.h"
#include "engine/time/scheduler.h"
#include "engine/time/tween.h"

namespace {
using Work = std::vector<std::function<void()>>;

Object* root = nullptr;  // only Close() ends it: when the program exits, much that objects need is gone before them
Ref<Object> sceneRoot, persistentRoot;
// A component's updating_ is its index here plus one, so the first has 1, and 0 means that it
// isn't listed.
std::vector<Component*> updating;  // gaps are closed between frames
std::vector<Ref<Object>> doomed;
Work beginWork, physicsWork, animateWork, drawWork;
// Game time that no physics step has used up yet; it carries over to the next frame.
double sinceStep = 0;

void Do(const Work& work, const char* what) {
    for (auto& piece : work) Guarded(nullptr, what, piece);
}
}  // namespace

void World::Open() {
    root = new Object("World", nullptr);
    root->active_ = true;
    persistentRoot = Object::Make("Persistent", root);
    sceneRoot = Object::Make("Scene", root);
    sinceStep = 0;
}

void World::Close() {
    Tweens::KillAll();
    if (root) {
        // The root's own switch is set directly and its children are switched off one by one, so
        // their handlers run while the tree still stands. BuryDead then removes what has been
        // doomed by then.
        root->on_ = false;
        for (auto& child : root->children_) child->Switch(false);
        BuryDead();
    }
    delete root;
    root = nullptr;
    // Cleared only after the tree is gone: an Unlist during its destruction would still write into
    // this list.
    updating.clear();
    doomed.clear();
    beginWork.clear();
    physicsWork.clear();
    animateWork.clear();
    drawWork.clear();
}

Object& World::Root() { return *root; }
Object& World::SceneRoot() { return *sceneRoot; }
Object& World::PersistentRoot() { return *persistentRoot; }
void World::SceneRoot(Object& object) { sceneRoot = Ref<Object>(object); }

void World::Frame(float seconds) {
    Time::Advance(seconds);
    Do(beginWork, "input");
    StartNew();
    // A frame may hold no step or several. With a FixedDelta of 0.02 and 0.05 seconds gathered,
    // two steps run and 0.01 is left over.
    for (sinceStep += Time::Delta(); sinceStep >= Time::FixedDelta; sinceStep -= Time::FixedDelta) {
        Do(physicsWork, "physics");
        Scheduler::Step(Phase::FixedStep);
    }
    UpdateAll();
    Tweens::Step();
    Scheduler::Step(Phase::Frame);
    Do(animateWork, "animators");
    Do(drawWork, "drawing");
    Scheduler::Step(Phase::EndOfFrame);
    BuryDead();
    Scenes::Step();
}

void World::Run(float seconds, float frame) {
    // Stopping half a frame early keeps rounding from adding a frame. For 1 second in frames of
    // 0.25 the limit is 0.875, so the fourth frame, begun at 0.75, is the last.
    for (double end = Time::Real() + seconds - frame / 2; Time::Real() < end;) Frame(frame);
}

// Handlers may start more; those wait for the next frame.
void World::StartNew() {
    for (size_t i = 0, count = updating.size(); i < count; ++i) {
        Component* component = updating[i];
        if (!component || component->started_) continue;
        // Set before the call, so a Start that fails isn't tried again in the next frame.
        component->started_ = true;
        Guarded(component, "Start", [&] { component->Start(); });
    }
}

void World::UpdateAll() {
    for (size_t i = 0, count = updating.size(); i < count; ++i) {
        Component* component = updating[i];
        // What was listed after StartNew took its count hasn't started yet, and so gets no Update
        // in this frame.
        if (component && component->started_) Guarded(component, "Update", [&] { component->Update(); });
    }
    // Closes the gaps, keeping the order. From A, gap, C, the component C moves to index 1 and its
    // updating_ changes from 3 to 2.
    size_t kept = 0;
    for (Component* component : updating) {
        if (!component) continue;
        updating[kept++] = component;
        component->updating_ = uint32_t(kept);
    }
    updating.resize(kept);
}

void World::List(Component& component) {
    // Before its start a component must be listed even without an Update, as StartNew finds it
    // only here.
    if (component.updating_ || (component.started_ && component.hasNoUpdate_)) return;
    updating.push_back(&component);
    component.updating_ = uint32_t(updating.size());
}

void World::Unlist(Component& component) {
    if (!component.updating_) return;
    // Leaves a gap instead of erasing, because loops under way and the updating_ of later
    // components count on fixed positions.
    updating[component.updating_ - 1] = nullptr;
    component.updating_ = 0;
}

void World::Doom(Object& object) { doomed.push_back(Ref<Object>(object)); }

void World::BuryDead() {
    // Handlers that run here may doom more.
    for (size_t i = 0; i < doomed.size(); ++i) {
        // A copy, since handlers may doom more and so move the list's memory. It is empty if the
        // object was doomed twice or went with its parent.
        Ref<Object> object = doomed[i];
        if (!object) continue;
        object->Switch(false);
        if (!object) continue;
        auto& siblings = object->parent_->children_;
        auto at = std::find_if(siblings.begin(), siblings.end(), [&](auto& c) { return c.get() == object.Raw(); });
        // Taken out of the list before it is erased, so the siblings are in order again when the
        // object ends at the close of this pass.
        auto dead = std::move(*at);
        siblings.erase(at);
    }
    doomed.clear();
}

Ref<Object> World::Find(std::string_view path) {
    auto find = [&path](auto& self, Object& object) -> Ref<Object> {
        for (auto& child : object.Children()) {
            if (!child->Active()) continue;
            if (child->name == path) return Ref<Object>(child.get());
            if (auto found = self(self, *child)) return found;
        }
        return {};
    };
    auto slash = path.find('/');
    if (slash == path.npos) return find(find, Root());
    auto rest = path.substr(slash + 1);
    path = path.substr(0, slash);
    auto first = find(find, Root());
    // Only the first active object named before the slash is searched. Below it Object::Find takes
    // over, which also finds objects that are off.
    return first ? first->Find(rest) : first;
}

std::vector<Ref<Object>> World::Tagged(std::string_view tag, const Object* below) {
    std::vector<Ref<Object>> all;
    auto collect = [&](auto& self, const Object& object) -> void {
        for (auto& child : object.Children()) {
            // An object that is off hides its whole branch. The starting object itself is tested
            // neither for its tag nor for being active.
            if (!child->Active()) continue;
            if (child->tag == tag) all.push_back(Ref<Object>(child.get()));
            self(self, *child);
        }
    };
    collect(collect, below ? *below : Root());
    return all;
}

void World::EachFrameBegin(std::function<void()> work) { beginWork.push_back(std::move(work)); }
void World::EachPhysicsStep(std::function<void()> work) { physicsWork.push_back(std::move(work)); }
void World::EachFrameAnimate(std::function<void()> work) { animateWork.push_back(std::move(work)); }
void World::EachFrameDraw(std::function<void()> work) { drawWork.push_back(std::move(work)); }
