#include "heroes/ice_swords.h"

#include "characters/player.h"
#include "engine/base/finally.h"
#include "engine/time/tween.h"
#include "heroes/player_attack.h"

COMPONENT(IceSwords)

namespace {
constexpr int volleysEachSecond = 2;
}  // namespace

void IceSwords::Call(int count, int damage, int seconds) {
    Melt();
    CallMore(count, damage, seconds);
}

void IceSwords::CallMore(int count, int damage, int seconds) {
    for (int i = 0; i < swords.Count(); ++i) swords[i]->Switch(i < count);
    object().SwitchOn();
    Run(&IceSwords::Turn, damage, seconds);
}

void IceSwords::Melt() {
    Tweens::Kill(object());
    object().SwitchOff();
}

Routine IceSwords::Turn(int damage, int seconds) {
    Tweens::Kill(object());
    object().LocalRotation(0);
    Tweens::Rotate(object(), float(360 * seconds), float(seconds)).Ease(Ease::Linear);
    ++turning_;
    Finally over([this] {
        if (--turning_ == 0) Melted();
    });
    for (int i = 0; i < volleysEachSecond * seconds; ++i) {
        object().GetAbove<Player>()->thisPlayerAttack->CutAround(damage);
        co_await Seconds(1.0f / volleysEachSecond);
    }
    if (turning_ == 1) Melt();
}
