#include "engine/animation/animator.h"

#include <algorithm>

#include "engine/animation/animation_end.h"
#include "engine/animation/playing.h"
#include "engine/base/log.h"

COMPONENT(Animator)

namespace {
std::vector<Ref<Animator>> active;

const AnimatorData& DataNamed(const std::string& name) {
    static const AnimatorData none;
    if (name.empty()) return none;
    try {
        return AnimatorData::Named(name);
    } catch (std::exception& mistake) {
        Log::Error(mistake.what());
        return none;
    }
}

// On the animated object, else on its nearest parent that has the operation.
void CallEvent(Animator& animator, const AnimatorData::Event& event) {
    Ref<Object> object = animator.object();
    while (object && !object->Send(event.operation, event.argument)) object = object->Parent();
    if (!object && !animator.object().IsDestroyed()) Log::Error("nobody has the operation " + event.operation);
}
}  // namespace

Animator::Animator() = default;
Animator::~Animator() = default;

Animator::Playing& Animator::Now() const {
    if (!playing_) playing_ = std::make_unique<Playing>(DataNamed(data));
    return *playing_;
}

void Animator::Use(const std::string& name) {
    if (playing_) playing_->Rest();
    playing_.reset();
    data = name;
    if (Active()) Now().FindTarget(object());
}

const AnimatorData& Animator::States() const { return Now().data; }

// An animator without data, such as the one that stands in for a missing one, takes every parameter.
float Animator::Value(std::string_view parameter) const {
    int index = Now().data.ParameterNamed(parameter);
    if (index >= 0) return Now().Value(index);
    if (!Now().data.states.empty()) Log::Error("animator " + data + " has no parameter " + std::string(parameter));
    return 0;
}
void Animator::Value(std::string_view parameter, float value) {
    int index = Now().data.ParameterNamed(parameter);
    if (index >= 0)
        Now().Value(index, value);
    else if (!Now().data.states.empty())
        Log::Error("animator " + data + " has no parameter " + std::string(parameter));
}

bool Animator::Bool(std::string_view name) const { return Value(name) != 0; }
void Animator::Bool(std::string_view name, bool value) { Value(name, float(value)); }
int Animator::Int(std::string_view name) const { return int(Value(name)); }
void Animator::Int(std::string_view name, int value) { Value(name, float(value)); }
float Animator::Float(std::string_view name) const { return Value(name); }
void Animator::Float(std::string_view name, float value) { Value(name, value); }
void Animator::Trigger(std::string_view name) { Value(name, 1); }

void Animator::ResetBools(std::string_view except) {
    Playing& now = Now();
    for (size_t i = 0; i < now.data.parameters.size(); ++i) {
        auto& parameter = now.data.parameters[i];
        if (parameter.kind == AnimatorData::Kind::Bool && parameter.name != except) now.Value(int(i), parameter.start);
    }
}

void Animator::Play(std::string_view state) {
    int index = Now().data.StateNamed(state);
    if (index >= 0)
        Now().Enter(index);
    else if (!Now().data.states.empty())
        Log::Error("animator " + data + " has no state " + std::string(state));
}

std::string_view Animator::State() const { return Now().current < 0 ? std::string_view() : Now().Now().name; }
float Animator::Progress() const { return Now().part; }
bool Animator::Has(std::string_view state) const { return Now().data.StateNamed(state) >= 0; }
float Animator::Length(std::string_view state) const {
    int index = Now().data.StateNamed(state);
    return index < 0 ? 0 : Now().data.states[size_t(index)].motion.seconds;
}

void Animator::Over(std::string_view clip, Vec2 way) {
    Now().over = {std::string(clip), &Motion::Named(std::string(clip)), way, 0, Time::Frame()};
}
std::string_view Animator::Over() const { return Now().over.clip; }
void Animator::StandStill(float seconds) {
    Now().stillUntil = Time::Real() + double(seconds);
    Now().stillSince = Time::Frame();
}

float Animator::Speed() const { return speed_; }
void Animator::Speed(float speed) { speed_ = speed; }

int Animator::Entered(std::string_view state) const {
    int index = Now().data.StateNamed(state);
    return index < 0 ? 0 : Now().entered[size_t(index)];
}
int Animator::Left(std::string_view state) const {
    int index = Now().data.StateNamed(state);
    return index < 0 ? 0 : Now().left[size_t(index)];
}

bool Animator::CanBegin(std::string_view name) const {
    const Playing& now = Now();
    int state = now.data.StateNamed(name);
    if (state < 0 || now.current < 0) return false;
    if (now.Now().next == state || now.Holds(now.data.states[size_t(state)].when)) return true;
    auto& ways = now.Now().ways;
    return std::any_of(ways.begin(), ways.end(), [&](auto& way) { return way.to == state && now.Holds(way.when); });
}

void Animator::Enable() {
    active.push_back(Ref<Animator>(this));
    Now().FindTarget(object());
}

// Switched off with its object, it begins anew the next time; switched off alone, it only halts.
void Animator::Disable() {
    std::erase(active, Ref<Animator>(this));
    if (object().Active()) return;
    Now().Rest();
    Now().Begin();
}

void Animator::StepAll() {
    std::vector<std::pair<Ref<Animator>, const AnimatorData::Event*>> events;
    std::vector<const AnimatorData::Event*> due;
    for (auto& animator : active) {
        if (animator->Now().current < 0) continue;
        animator->Now().Advance(Time::Delta() * animator->speed_, due);
        for (auto* event : due) events.emplace_back(animator, event);
        due.clear();
    }
    // A state is left only after its last events, which still find its bool set.
    for (auto& [animator, event] : events)
        if (animator && animator->Active()) Guarded(animator.Raw(), event->operation.c_str(), [&] { CallEvent(*animator, *event); });
    for (auto& animator : active) {
        if (animator->Now().current < 0) continue;
        if (animator->speed_ != 0) animator->Now().MoveOn();
        animator->Now().AdvanceOver(Time::Delta());
        animator->Now().Show();
    }
}

AnimationWatch::AnimationWatch(Ref<Animator> animator, std::string state) : animator_(animator), state_(std::move(state)) {
    if (!animator_) return;
    begun_ = animator_->Is(state_);
    entered_ = animator_->Entered(state_);
    left_ = animator_->Left(state_);
}

bool AnimationWatch::Ended() {
    if (!animator_ || !animator_->Active() || !animator_->Has(state_)) return true;
    begun_ = begun_ || animator_->Entered(state_) > entered_;
    if (begun_) return animator_->Left(state_) > left_ || animator_->Progress() >= 1;
    bool can = animator_->CanBegin(state_);
    if (couldBegin_ && !can) return true;
    couldBegin_ = can;
    return false;
}
