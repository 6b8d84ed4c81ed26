#include "engine/time/scheduler.h"

#include "engine/base/log.h"
#include "engine/objects/component.h"
#include "engine/objects/object.h"

void RoutineState::Wait(double due, Phase phase, bool real, Condition* condition) {
    if (stopped_) return;  // it was ended while it ran: this is where it stays
    uint32_t now = phase == Phase::Frame ? Time::Frame() : Scheduler::pass_;
    Scheduler::entries_[place_] = {due, this, condition, now + 1, phase, real};
    Scheduler::awaited_[size_t(phase)] = true;
}

std::coroutine_handle<> RoutineState::Frame() { return RoutineFrame::from_promise(static_cast<Routine::promise_type&>(*this)); }

Routine::~Routine() {
    if (promise_) promise_->Frame().destroy();
}

RoutineRef Routine::Handle() const { return RoutineRef(static_cast<RoutineState*>(promise_)); }

void Routine::promise_type::unhandled_exception() {
    Log::Work work(owner_, at_.function_name());
    Log::Error(Log::CurrentException() + " (after line " + std::to_string(at_.line()) + ")");
}

RunEnd Routine::promise_type::await_transform(Routine routine, std::source_location at) {
    at_ = at;
    return {owner_->Run(std::move(routine))};
}

void RunEnd::await_suspend(std::coroutine_handle<> frame) const {
    auto& waiter = RoutineFrame::from_address(frame.address()).promise();
    if (routine) {
        routine->waiters_.push_back(RoutineRef(static_cast<RoutineState*>(&waiter)));
        waiter.Wait(RoutineState::Never);
    } else {
        waiter.Wait(RoutineState::AtOnce);  // it has ended already, or never began
    }
}

void Scheduler::Begin(RoutineState& routine) {
    routine.place_ = uint32_t(entries_.size());
    entries_.push_back({RoutineState::Never, &routine, nullptr, 0, Phase::Frame, false});
    routine.next_ = routine.object_->routines_;
    if (routine.next_) routine.next_->previous_ = &routine;
    routine.object_->routines_ = &routine;
    Resume(routine);
}

void Scheduler::Resume(RoutineState& routine) {
    ++routine.onStack_;
    routine.Frame().resume();
    --routine.onStack_;
    if (routine.finished_) {
        auto waiters = std::move(routine.waiters_);
        Stop(routine);
        for (auto& waiter : waiters)
            if (waiter) Resume(*waiter);
    } else if (routine.stopped_ && !routine.onStack_) {
        Free(routine);
    }
}

void Scheduler::Stop(RoutineState& routine) {
    if (!routine.stopped_) {
        routine.stopped_ = true;
        routine.Forget();
        entries_[routine.place_].routine = nullptr;
        ++gaps_;
        (routine.previous_ ? routine.previous_->next_ : routine.object_->routines_) = routine.next_;
        if (routine.next_) routine.next_->previous_ = routine.previous_;
        // Whoever waits for it would never go on.
        for (auto& waiter : std::exchange(routine.waiters_, {}))
            if (waiter) Stop(*waiter);
    }
    if (!routine.onStack_ && &routine != testing_) Free(routine);
}

void Scheduler::Free(RoutineState& routine) { routine.Frame().destroy(); }

bool Scheduler::Holds(RoutineState& routine, Condition& condition) {
    auto* outer = std::exchange(testing_, &routine);
    bool holds;
    try {
        holds = condition.Holds();
    } catch (...) {
        routine.thrownByCondition_ = std::current_exception();
        holds = true;
    }
    testing_ = outer;
    return holds;
}

void Scheduler::Step(Phase phase) {
    uint32_t turn = phase == Phase::Frame ? Time::Frame() : ++pass_;
    // Few wait for other phases than the frame, and those for one turn only.
    if (phase != Phase::Frame && !std::exchange(awaited_[size_t(phase)], false)) return;
    const double now = Time::Now(), real = Time::Real();
    for (size_t i = 0, count = entries_.size(); i < count; ++i) {
        const Entry& waiting = entries_[i];
        if (waiting.due > (waiting.real ? real : now) || waiting.phase != phase || waiting.from > turn) continue;
        const Entry entry = waiting;
        if (!entry.routine) continue;
        if (entry.condition) {
            bool holds = Holds(*entry.routine, *entry.condition);
            if (!entries_[i].routine) {  // its condition has ended it
                Free(*entry.routine);
                continue;
            }
            if (!holds) continue;
        }
        Resume(*entry.routine);
    }
    if (gaps_ * 4 > entries_.size()) CloseGaps();
}

void Scheduler::CloseGaps() {
    size_t kept = 0;
    for (auto& entry : entries_) {
        if (!entry.routine) continue;
        entry.routine->place_ = uint32_t(kept);
        entries_[kept++] = entry;
    }
    entries_.resize(kept);
    gaps_ = 0;
}

size_t Scheduler::Running() { return entries_.size() - gaps_; }
