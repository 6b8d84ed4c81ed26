// Timed behaviour, written as one story that waits: a routine is a coroutine that belongs to a component.
//
//     Routine Door::Open() {
//         co_await Seconds(0.5f);
//         co_await Until([this] { return keeper->IsGone(); });
//         ...
//     }
//
// Run(&Door::Open) runs its first part at once. Except EndOfFrame, no wait ends in the frame in which it began.
// A routine that stops itself or switches off its own object runs on to its next wait.
#pragma once
#include <coroutine>
#include <exception>
#include <limits>
#include <source_location>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/base/method.h"
#include "engine/base/ref.h"
#include "engine/time/clock.h"

class Component;
class Object;
class Routine;

// Where in the frame a wait can end.
enum class Phase : uint8_t { Frame, FixedStep, EndOfFrame };

// What a waiting routine asks before it goes on. It lives in the coroutine's frame.
class Condition {
public:
    virtual bool Holds() = 0;

protected:
    ~Condition() = default;
};

// A running routine, seen from outside.
class RoutineState : public Referable {
public:
    static constexpr double Never = std::numeric_limits<double>::infinity(), AtOnce = -Never;

    // Goes on at the first step of the phase, after this frame, whose time has come and whose condition holds.
    void Wait(double due, Phase phase = Phase::Frame, bool real = false, Condition* condition = nullptr);

private:
    friend class Scheduler;
    friend class Component;
    friend class Object;
    friend class Routine;
    friend struct RunEnd;
    template <class F, bool Sense>
    friend class ConditionWait;

    std::coroutine_handle<> Frame();

    uint32_t place_ = 0;  // in the scheduler's list
    uint8_t onStack_ = 0;
    bool stopped_ = false, finished_ = false;
    Component* owner_ = nullptr;
    Object* object_ = nullptr;
    Method method_;
    std::source_location at_;
    std::exception_ptr thrownByCondition_;
    RoutineState *next_ = nullptr, *previous_ = nullptr;  // the routines of one object
    std::vector<Ref<RoutineState>> waiters_;
};
using RoutineRef = Ref<RoutineState>;

// Awaits the end of a routine that runs.
struct [[nodiscard]] RunEnd {
    RoutineRef routine;
    bool await_ready() const noexcept { return false; }
    void await_suspend(std::coroutine_handle<> frame) const;
    void await_resume() const noexcept {}
};

// A routine that has not begun: hand it to Run, or co_await it.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    explicit Routine(promise_type& promise) : promise_(&promise) {}
    Routine(Routine&& other) noexcept : promise_(std::exchange(other.promise_, nullptr)) {}
    ~Routine();
    RoutineRef Handle() const;  // may be stored before the first part runs

private:
    friend class Component;
    promise_type* promise_;
};

struct Routine::promise_type : RoutineState {
    Routine get_return_object(std::source_location at = std::source_location::current()) {
        at_ = at;
        return Routine(*this);
    }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept {
        finished_ = true;
        return {};
    }
    void return_void() {}
    void unhandled_exception();

    template <class W>
        requires requires(W& wait) { wait.await_ready(); }
    W&& await_transform(W&& wait, std::source_location at = std::source_location::current()) {
        at_ = at;
        return std::forward<W>(wait);
    }
    RunEnd await_transform(RoutineRef routine, std::source_location at = std::source_location::current()) {
        at_ = at;
        return {routine};
    }
    // Runs it on this routine's own component.
    RunEnd await_transform(Routine routine, std::source_location at = std::source_location::current());
};

using RoutineFrame = std::coroutine_handle<Routine::promise_type>;

struct [[nodiscard]] Wait {
    bool await_ready() const noexcept { return false; }
    void await_resume() const noexcept {}
};

struct [[nodiscard]] Seconds : Wait {
    explicit Seconds(float seconds) : seconds(seconds) {}
    void await_suspend(RoutineFrame frame) const { frame.promise().Wait(Time::Now() + std::max(0.0f, seconds)); }
    float seconds;
};

// Goes on while the game is paused or slowed.
struct [[nodiscard]] RealSeconds : Wait {
    explicit RealSeconds(float seconds) : seconds(seconds) {}
    void await_suspend(RoutineFrame frame) const { frame.promise().Wait(Time::Real() + std::max(0.0f, seconds), Phase::Frame, true); }
    float seconds;
};

template <Phase phase>
struct [[nodiscard]] PhaseWait : Wait {
    void await_suspend(RoutineFrame frame) const { frame.promise().Wait(RoutineState::AtOnce, phase); }
};
inline constexpr PhaseWait<Phase::Frame> NextFrame;
inline constexpr PhaseWait<Phase::FixedStep> FixedStep;
inline constexpr PhaseWait<Phase::EndOfFrame> EndOfFrame;

template <class F, bool Sense>
class ConditionWait : public Condition {
public:
    explicit ConditionWait(F holds) : holds_(std::move(holds)) {}
    bool Holds() override { return bool(holds_()) == Sense; }

    bool await_ready() const noexcept { return false; }
    void await_suspend(RoutineFrame frame) {
        state_ = &frame.promise();
        state_->Wait(RoutineState::AtOnce, Phase::Frame, false, this);
    }
    // What a condition throws comes out of its co_await.
    void await_resume() {
        if (state_->thrownByCondition_) std::rethrow_exception(std::exchange(state_->thrownByCondition_, nullptr));
    }

private:
    F holds_;
    RoutineState* state_ = nullptr;
};

template <class F>
struct [[nodiscard]] Until : ConditionWait<F, true> {
    explicit Until(F holds) : ConditionWait<F, true>(std::move(holds)) {}
};
template <class F>
struct [[nodiscard]] While : ConditionWait<F, false> {
    explicit While(F holds) : ConditionWait<F, false>(std::move(holds)) {}
};

// A routine outlives the call that started it, so it may hold nothing that doesn't.
template <class P>
constexpr bool KeptSafely = !std::is_reference_v<P> && !std::is_pointer_v<P> && !std::is_same_v<P, std::string_view>;

template <class... P>
struct std::coroutine_traits<Routine, P...> {
    static_assert((KeptSafely<P> && ...), "a routine takes its arguments by value, objects as Ref<T>");
    using promise_type = Routine::promise_type;
};
template <class C, class... P>
struct std::coroutine_traits<Routine, C&, P...> {
    static_assert(std::is_polymorphic_v<C>,
                  "a routine is a component's or a state's member function, not a lambda: its captures would be gone "
                  "after the first wait");
    static_assert((KeptSafely<P> && ...), "a routine takes its arguments by value, objects as Ref<T>");
    using promise_type = Routine::promise_type;
};
