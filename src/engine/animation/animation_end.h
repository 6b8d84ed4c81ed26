// Waits for an animator's state to begin (one already playing has begun), then to end:
//
//     co_await AnimationEnd(animator, "Attack");
//
// Gives up when the animator is gone or off, has no such state, or the way into it had opened and closed again.
#pragma once
#include <memory>
#include <string>

#include "engine/animation/animator.h"

class AnimationWatch {
public:
    AnimationWatch(Ref<Animator> animator, std::string state);
    bool Ended();

private:
    Ref<Animator> animator_;
    std::string state_;
    int entered_ = 0, left_ = 0;
    bool begun_ = false, couldBegin_ = false;
};

inline auto AnimationEnd(Ref<Animator> animator, std::string state) {
    // Kept apart from the lambda, which must be movable and const-correct.
    return Until([watch = std::make_shared<AnimationWatch>(animator, std::move(state))] { return watch->Ended(); });
}
