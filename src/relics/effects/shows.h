// What relics show and sound while they work.
#pragma once
#include "core/pools/object_pool_manager.h"
#include "core/sound/sound_manager.h"
#include "engine/time/tween.h"

// An effect that stays for as long as a routine holds it.
class StandingEffect {
public:
    StandingEffect(Particles kind, Vec2 place) : kind_(kind), shown_(ShowAt(kind, place)) {}
    ~StandingEffect() {
        if (!IsThere() || !Singletons::objectPoolManager) return;
        Tweens::Kill(*shown_);
        Singletons::objectPoolManager->PushToPool(kind_, *shown_);
    }
    StandingEffect(const StandingEffect&) = delete;
    StandingEffect& operator=(const StandingEffect&) = delete;

    bool IsThere() const { return shown_ && shown_->IsOn(); }  // all effects go when the hero leaves the room
    Object& object() const { return *shown_; }

private:
    Particles kind_;
    Ref<Object> shown_;
};
