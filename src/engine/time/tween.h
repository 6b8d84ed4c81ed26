// Changes over time: moves, turns, fades, values.
//
//     Tweens::MoveX(object(), 5, 0.3f).Ease(Ease::Linear).Then(this, &PlayerMove::Landed);
//
// A tween reads its start value at its first tick, counts as running through delays and pauses, and no longer does
// inside its own completion callback. Killing ends it where it is and calls nothing. Switching its target off doesn't
// end it, destroying the target ends it silently. Overlapping tweens are safe: the newest wins.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/named_enum.h"
#include "engine/base/ref.h"
#include "engine/base/vectors.h"

class Component;
class Graphic;
class CanvasGroup;
class Object;
class Rect;
class Slider;
class AudioSource;

NAMED_ENUM(Ease, Linear, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InQuart, OutQuart, InSine, OutSine, InOutSine, OutExpo, InBack,
           OutBack, InOutBack)
enum class Loop : uint8_t { Restart, BackAndForth, Incremental };
inline constexpr int Endless = -1;

class Tween : public Referable {
public:
    Tween& Ease(::Ease ease, float overshoot = 1.70158f);
    Tween& Delay(float seconds);
    Tween& Loops(int count, Loop kind = Loop::Restart);
    Tween& Unscaled();         // runs on while the game is paused
    Tween& From(float start);  // applied at once; for both axes where there are two
    Tween& From(Vec2 start);
    Tween& Id(std::string_view id);  // to ask for it or kill it by
    // Callbacks fall silent when their owner is gone.
    template <class C>
    Tween& Then(C* owner, void (C::*method)()) {
        return Then(owner, [owner, method] { (owner->*method)(); });
    }
    template <class C, class F>
    Tween& Then(C* owner, F callback) {
        return OnEnd(Ref<Component>(owner), std::move(callback));
    }

private:
    friend class Object;
    friend class Tweens;
    enum class Changes : uint8_t { Place, PlaceX, PlaceY, LocalPlace, LocalX, LocalY, Turn, Stretch, StretchX, StretchY, Tremble, Other };
    bool IsPlace() const { return changes_ != Changes::Other; }

    // What most tweens never use, kept apart so that a frame runs over little memory.
    struct Callback {
        Ref<Component> owner;
        std::function<void()> call;
    };
    struct More {
        Ref<Component> component;  // the graphic, slider or owner that it belongs to
        std::function<Vec2()> get;
        std::function<void(Vec2)> set;
        std::string id;
        Callback end;
        int vibrato = 0;
        float randomness = 0;
    };
    More& Rarely();
    Tween& OnEnd(Ref<Component> owner, std::function<void()> callback);
    void ReadStart();
    void Apply(float part);
    float PartOfLoops(double passed, bool last) const;

    Ref<Object> target_;
    double start_ = 0;
    float delay_ = 0, duration_ = 0, overshoot_ = 1.70158f;
    int loops_ = 1;
    Changes changes_ = Changes::Other;
    Loop loop_ = Loop::Restart;
    ::Ease ease_ = ::Ease::OutQuad;
    bool real_ = false, begun_ = false, over_ = false;
    Vec2 from_{0, 0}, to_{0, 0};
    Tween *next_ = nullptr, *previous_ = nullptr;  // the tweens of one object
    std::unique_ptr<More> more_;
};

class Tweens {
public:
    // World place, local place (on a canvas: from its anchor), one axis of them.
    static Tween& Move(Object& object, Vec2 to, float seconds);
    static Tween& MoveX(Object& object, float x, float seconds);
    static Tween& MoveY(Object& object, float y, float seconds);
    static Tween& LocalMove(Object& object, Vec2 to, float seconds);
    static Tween& LocalMoveX(Object& object, float x, float seconds);
    static Tween& LocalMoveY(Object& object, float y, float seconds);
    static Tween& Rotate(Object& object, float degrees, float seconds);  // local, also past 360
    static Tween& Scale(Object& object, float scale, float seconds);
    static Tween& Scale(Object& object, Vec2 scale, float seconds);
    static Tween& ScaleX(Object& object, float x, float seconds);
    static Tween& ScaleY(Object& object, float y, float seconds);
    static Tween& Size(Rect& rect, Vec2 size, float seconds);
    // Trembles about its place and comes to rest there.
    static Tween& Shake(Object& object, float seconds, float strength = 1, int vibrato = 10, float randomness = 90);

    static Tween& Fade(Graphic& graphic, float alpha, float seconds);
    static Tween& Fade(CanvasGroup& group, float alpha, float seconds);
    static Tween& Colour(Graphic& graphic, Color color, float seconds);
    static Tween& Slide(Slider& slider, float value, float seconds);
    static Tween& Volume(AudioSource& source, float volume, float seconds);

    // A plain value has no target, but an owner: its getter and setter fall silent with it.
    template <class C>
    static Tween& Value(C* owner, std::function<float()> get, std::function<void(float)> set, float to, float seconds) {
        return PlainValue(Ref<Component>(owner), std::move(get), std::move(set), to, seconds);
    }
    // Nothing changes; only the callback at the end counts.
    template <class C>
    static Tween& Timer(C* owner, float seconds) {
        return PlainValue(Ref<Component>(owner), [] { return 0.0f; }, [](float) {}, 1, seconds);
    }

    // Is anything moving, turning or stretching this object? A rule of the game: the hero is busy meanwhile.
    static bool Any(const Object& object);
    static bool Any(const Component& component);  // the graphic, slider, group, source, rect
    static bool Any(std::string_view id);

    static void Kill(Object& object);  // those that Any(object) tells of
    static void Kill(Component& component);
    static void Kill(std::string_view id);
    static void KillAll();

    static void Step();  // once a frame
    static size_t Count();

private:
    static Tween& Add(Tween::Changes changes, Object* target, Vec2 to, float seconds);
    static Tween& OnComponent(Ref<Component> component, std::function<Vec2()> get, std::function<void(Vec2)> set, Vec2 to, float seconds);
    static Tween& PlainValue(Ref<Component> owner, std::function<float()> get, std::function<void(float)> set, float to, float seconds);
    static void End(Tween& tween);
    static void Tick(Tween& tween);
};
