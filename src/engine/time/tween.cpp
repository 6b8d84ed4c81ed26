#include "engine/time/tween.h"

#include <cmath>
#include <memory>
#include <numbers>
#include <vector>

#include "engine/base/log.h"
#include "engine/draw/graphic.h"
#include "engine/objects/object.h"
#include "engine/sound/audio_source.h"
#include "engine/time/clock.h"
#include "engine/time/easing.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/rect.h"
#include "engine/widgets/slider.h"

namespace {
// Addresses stay, for a callback may start tweens.
std::vector<std::unique_ptr<Tween>> all;
size_t ended = 0;

float Mix(float from, float to, float part) { return part == 1 ? to : from + (to - from) * part; }
Vec2 Mix(Vec2 from, Vec2 to, float part) { return {Mix(from.x, to.x, part), Mix(from.y, to.y, part)}; }

void Run(const char* what, const Ref<Component>& owner, const std::function<void()>& call) {
    if (owner) Guarded(owner.Raw(), what, call);
}
}  // namespace

Tween::More& Tween::Rarely() {
    if (!more_) more_ = std::make_unique<More>();
    return *more_;
}

Tween& Tween::Ease(::Ease ease, float overshoot) {
    ease_ = ease;
    overshoot_ = overshoot;
    return *this;
}
Tween& Tween::Delay(float seconds) {
    delay_ = seconds;
    return *this;
}
Tween& Tween::Loops(int count, Loop kind) {
    loops_ = count;
    loop_ = kind;
    return *this;
}
Tween& Tween::Unscaled() {
    real_ = true;
    start_ = Time::Real();
    return *this;
}
Tween& Tween::From(float start) { return From(Vec2(start, start)); }
Tween& Tween::From(Vec2 start) {
    from_ = start;
    begun_ = true;
    Apply(0);
    return *this;
}
Tween& Tween::Id(std::string_view id) {
    Rarely().id = id;
    return *this;
}
Tween& Tween::OnEnd(Ref<Component> owner, std::function<void()> callback) {
    Rarely().end = {owner, std::move(callback)};
    return *this;
}

void Tween::ReadStart() {
    begun_ = true;
    const Object* object = target_.Raw();
    switch (changes_) {
        case Changes::Place:
        case Changes::PlaceX:
        case Changes::PlaceY: from_ = object->Position(); break;
        case Changes::LocalPlace:
        case Changes::LocalX:
        case Changes::LocalY:
        case Changes::Tremble: from_ = object->LocalPosition(); break;
        case Changes::Turn: from_.x = object->LocalRotation(); break;
        case Changes::Stretch:
        case Changes::StretchX:
        case Changes::StretchY: from_ = object->Scale(); break;
        case Changes::Other: from_ = more_->get(); break;
    }
}

void Tween::Apply(float part) {
    Object* object = target_.Raw();
    switch (changes_) {
        case Changes::Place: object->Position(Mix(from_, to_, part)); break;
        case Changes::PlaceX: object->Position({Mix(from_.x, to_.x, part), object->Position().y}); break;
        case Changes::PlaceY: object->Position({object->Position().x, Mix(from_.y, to_.y, part)}); break;
        case Changes::LocalPlace: object->LocalPosition(Mix(from_, to_, part)); break;
        case Changes::LocalX: object->LocalPosition({Mix(from_.x, to_.x, part), object->LocalPosition().y}); break;
        case Changes::LocalY: object->LocalPosition({object->LocalPosition().x, Mix(from_.y, to_.y, part)}); break;
        case Changes::Turn: object->LocalRotation(Mix(from_.x, to_.x, part)); break;
        case Changes::Stretch: object->Scale(Mix(from_, to_, part)); break;
        case Changes::StretchX: object->Scale({Mix(from_.x, to_.x, part), object->Scale().y}); break;
        case Changes::StretchY: object->Scale({object->Scale().x, Mix(from_.y, to_.y, part)}); break;
        case Changes::Tremble: {
            // Swings to and fro in a direction that turns by about `randomness` each time, and fades out.
            float swings = float(more_->vibrato) * duration_ * part;
            float direction = std::floor(swings) * (180 - more_->randomness) * std::numbers::pi_v<float> / 180;
            float reach = to_.x * (1 - part) * std::sin((swings - std::floor(swings)) * std::numbers::pi_v<float>);
            object->LocalPosition(from_ + Vec2(std::cos(direction), std::sin(direction)) * reach);
            break;
        }
        case Changes::Other: more_->set(Mix(from_, to_, part)); break;
    }
}

float Tween::PartOfLoops(double passed, bool last) const {
    double rounds = duration_ > 0 ? passed / duration_ : loops_;
    double round = last ? loops_ - 1 : std::floor(rounds);
    float part = last ? 1 : Eased(ease_, float(rounds - round), overshoot_);
    if (loop_ == Loop::BackAndForth && std::fmod(round, 2) == 1) part = last ? 0 : Eased(ease_, 1 - float(rounds - round), overshoot_);
    return loop_ == Loop::Incremental ? part + float(round) : part;
}

Tween& Tweens::Add(Tween::Changes changes, Object* target, Vec2 to, float seconds) {
    all.push_back(std::make_unique<Tween>());
    Tween& tween = *all.back();
    tween.changes_ = changes;
    tween.to_ = to;
    tween.duration_ = seconds;
    tween.start_ = Time::Now();
    if (target) {
        tween.target_ = Ref<Object>(target);
        ++target->placeTweens_;
        tween.next_ = target->tweens_;
        if (tween.next_) tween.next_->previous_ = &tween;
        target->tweens_ = &tween;
    }
    return tween;
}

Tween& Tweens::OnComponent(Ref<Component> component, std::function<Vec2()> get, std::function<void(Vec2)> set, Vec2 to, float seconds) {
    Tween& tween = Add(Tween::Changes::Other, nullptr, to, seconds);
    auto& more = tween.Rarely();
    more.component = component;
    more.get = std::move(get);
    more.set = std::move(set);
    return tween;
}

Tween& Tweens::PlainValue(Ref<Component> owner, std::function<float()> get, std::function<void(float)> set, float to, float seconds) {
    return OnComponent(
        owner, [get = std::move(get)] { return Vec2(get(), 0); }, [set = std::move(set)](Vec2 value) { set(value.x); }, {to, 0}, seconds);
}

Tween& Tweens::Move(Object& object, Vec2 to, float seconds) { return Add(Tween::Changes::Place, &object, to, seconds); }
Tween& Tweens::MoveX(Object& object, float x, float seconds) { return Add(Tween::Changes::PlaceX, &object, {x, 0}, seconds); }
Tween& Tweens::MoveY(Object& object, float y, float seconds) { return Add(Tween::Changes::PlaceY, &object, {0, y}, seconds); }
Tween& Tweens::LocalMove(Object& object, Vec2 to, float seconds) { return Add(Tween::Changes::LocalPlace, &object, to, seconds); }
Tween& Tweens::LocalMoveX(Object& object, float x, float seconds) { return Add(Tween::Changes::LocalX, &object, {x, 0}, seconds); }
Tween& Tweens::LocalMoveY(Object& object, float y, float seconds) { return Add(Tween::Changes::LocalY, &object, {0, y}, seconds); }
Tween& Tweens::Rotate(Object& object, float degrees, float seconds) { return Add(Tween::Changes::Turn, &object, {degrees, 0}, seconds); }
Tween& Tweens::Scale(Object& object, float scale, float seconds) { return Scale(object, Vec2(scale, scale), seconds); }
Tween& Tweens::Scale(Object& object, Vec2 scale, float seconds) { return Add(Tween::Changes::Stretch, &object, scale, seconds); }
Tween& Tweens::ScaleX(Object& object, float x, float seconds) { return Add(Tween::Changes::StretchX, &object, {x, 0}, seconds); }
Tween& Tweens::ScaleY(Object& object, float y, float seconds) { return Add(Tween::Changes::StretchY, &object, {0, y}, seconds); }

Tween& Tweens::Size(Rect& rect, Vec2 size, float seconds) {
    return OnComponent(Ref<Component>(rect), [&rect] { return rect.size; }, [&rect](Vec2 value) { rect.size = value; }, size, seconds);
}

Tween& Tweens::Shake(Object& object, float seconds, float strength, int vibrato, float randomness) {
    Tween& tween = Add(Tween::Changes::Tremble, &object, {strength, 0}, seconds).Ease(Ease::Linear);
    tween.Rarely().vibrato = vibrato;
    tween.Rarely().randomness = randomness;
    return tween;
}

Tween& Tweens::Fade(Graphic& graphic, float alpha, float seconds) {
    return OnComponent(
        Ref<Component>(graphic), [&graphic] { return Vec2(graphic.Alpha(), 0); }, [&graphic](Vec2 value) { graphic.Alpha(value.x); },
        {alpha, 0}, seconds);
}
Tween& Tweens::Fade(CanvasGroup& group, float alpha, float seconds) {
    return OnComponent(
        Ref<Component>(group), [&group] { return Vec2(group.alpha, 0); }, [&group](Vec2 value) { group.alpha = value.x; }, {alpha, 0},
        seconds);
}
Tween& Tweens::Slide(Slider& slider, float value, float seconds) {
    return OnComponent(
        Ref<Component>(slider), [&slider] { return Vec2(slider.Value(), 0); }, [&slider](Vec2 to) { slider.Value(to.x); }, {value, 0},
        seconds);
}
Tween& Tweens::Volume(AudioSource& source, float volume, float seconds) {
    return OnComponent(
        Ref<Component>(source), [&source] { return Vec2(source.Volume(), 0); }, [&source](Vec2 value) { source.Volume(value.x); },
        {volume, 0}, seconds);
}
Tween& Tweens::Colour(Graphic& graphic, Color color, float seconds) {
    // The plain value runs from 0 to 1; the colours are mixed by it.
    auto from = std::make_shared<Color>(graphic.Color());
    return OnComponent(
        Ref<Component>(graphic),
        [&graphic, from] {
            *from = graphic.Color();
            return Vec2(0, 0);
        },
        [&graphic, from, color](Vec2 part) {
            graphic.Color({Mix(from->r, color.r, part.x), Mix(from->g, color.g, part.x), Mix(from->b, color.b, part.x),
                           Mix(from->a, color.a, part.x)});
        },
        {1, 0}, seconds);
}

bool Tweens::Any(const Object& object) { return object.placeTweens_ > 0; }
bool Tweens::Any(const Component& component) {
    for (auto& tween : all)
        if (!tween->over_ && tween->more_ && tween->more_->component == &component) return true;
    return false;
}
bool Tweens::Any(std::string_view id) {
    for (auto& tween : all)
        if (!tween->over_ && tween->more_ && tween->more_->id == id) return true;
    return false;
}

void Tweens::Kill(Object& object) {
    while (object.tweens_) End(*object.tweens_);
}
void Tweens::Kill(Component& component) {
    for (auto& tween : all)
        if (tween->more_ && tween->more_->component == &component) End(*tween);
}
void Tweens::Kill(std::string_view id) {
    for (auto& tween : all)
        if (tween->more_ && tween->more_->id == id) End(*tween);
}
void Tweens::KillAll() {
    for (auto& tween : all) End(*tween);
}

void Tweens::End(Tween& tween) {
    if (std::exchange(tween.over_, true)) return;
    ++ended;
    Object* target = tween.target_.Raw();
    if (!target) return;
    --target->placeTweens_;
    (tween.previous_ ? tween.previous_->next_ : target->tweens_) = tween.next_;
    if (tween.next_) tween.next_->previous_ = tween.previous_;
    tween.next_ = tween.previous_ = nullptr;
}

void Tweens::Step() {
    for (size_t i = 0, count = all.size(); i < count; ++i)
        if (!all[i]->over_) Tick(*all[i]);
    if (!ended) return;
    std::erase_if(all, [](auto& tween) { return tween->over_; });
    ended = 0;
}

void Tweens::Tick(Tween& tween) {
    // The end is the same sum as a routine's wait, so that a landing comes before whoever waited just as long.
    double now = tween.real_ ? Time::Real() : Time::Now(), from = tween.start_ + tween.delay_;
    if (now < from) return;
    auto* more = tween.more_.get();
    if (tween.IsPlace() ? !tween.target_ : !more->component) return End(tween);
    if (!tween.begun_) tween.ReadStart();

    bool last = tween.loops_ != Endless && now >= from + double(tween.duration_) * tween.loops_;
    float part = tween.loops_ != 1 ? tween.PartOfLoops(now - from, last)
                 : last            ? 1
                                   : Eased(tween.ease_, float((now - from) / tween.duration_), tween.overshoot_);

    if (more) {
        Log::Work work(more->component.Raw(), "tween");
        try {
            tween.Apply(part);
        } catch (...) {
            Log::Error(Log::CurrentException());
        }
    } else {
        tween.Apply(part);
    }
    if (!last || tween.over_) return;
    End(tween);
    if (more && more->end.call) Run("tween end", more->end.owner, more->end.call);
}

size_t Tweens::Count() { return all.size() - ended; }
