#include "engine/objects/component.h"

#include "engine/base/log.h"
#include "engine/objects/object.h"
#include "engine/objects/world.h"
#include "engine/time/scheduler.h"

void Component::Switch(bool on) {
    if (on_ == on || object_->standIn_) return;
    on_ = on;
    if (!created_ || !object_->active_) return;
    if (on)
        BecomeAwake();
    else
        FallAsleep();
}

void Component::BecomeAwake() {
    if (awake_ || !on_) return;
    awake_ = true;
    World::List(*this);
    Guarded(this, "Enable", [this] { Enable(); });
}

void Component::FallAsleep() {
    World::Unlist(*this);
    if (!awake_) return;
    awake_ = false;
    Guarded(this, "Disable", [this] { Disable(); });
}

// A component without an Update of its own leaves the list at its first call.
void Component::Update() {
    hasNoUpdate_ = true;
    World::Unlist(*this);
}

bool Component::CanRun() const { return object_->active_; }

RoutineRef Component::Run(Routine routine) { return CanRun() ? Begin(std::move(routine), Method()) : RoutineRef(); }

RoutineRef Component::Begin(Routine routine, Method method) {
    RoutineState* state = std::exchange(routine.promise_, nullptr);
    state->owner_ = this;
    state->object_ = object_;
    state->method_ = method;
    RoutineRef reference(state);
    Scheduler::Begin(*state);
    return reference;
}

void Component::Stop(RoutineRef run) {
    if (run) Scheduler::Stop(*run);
}

void Component::StopAll(const Method& method) {
    std::vector<RoutineRef> runs;
    for (auto* state = object_->routines_; state; state = state->next_)
        if (state->owner_ == this && state->method_ == method) runs.push_back(RoutineRef(state));
    for (auto& run : runs) Stop(run);
}

void Component::StopRoutines() {
    std::vector<RoutineRef> runs;
    for (auto* state = object_->routines_; state; state = state->next_)
        if (state->owner_ == this) runs.push_back(RoutineRef(state));
    for (auto& run : runs) Stop(run);
}

bool Component::Runs(const Method& method) const {
    for (auto* state = object_->routines_; state; state = state->next_)
        if (state->owner_ == this && state->method_ == method) return true;
    return false;
}

bool Component::Call(std::string_view operation, const Value& argument) {
    ClassInfo* info = ClassInfo::Of(*this);
    if (!info) return false;
    // A derived class lists its own after those of its base.
    for (size_t i = info->calls.size(); i-- > 0;)
        if (info->calls[i].name == operation) {
            info->calls[i].call(*this, argument);
            return true;
        }
    return false;
}
