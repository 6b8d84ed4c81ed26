#include "ui/damage_text.h"

#include "core/object_pool_manager.h"
#include "engine/base/random.h"
#include "engine/time/tween.h"

COMPONENT(DamageText)

namespace {
constexpr float riseTime = 0.25f, hangTime = 0.25f, fadeTime = 0.2f, rise = 0.7f, drift = 0.3f;
const Color colors[] = {Color::Hex(0xc8413b), Color::Hex(0x5fc6c9), Color::Hex(0xf4ead5), Color::Hex(0xf6cf5b)};  // by DamageTarget
}  // namespace

void DamageText::SetTarget(int target) { Text->Color(colors[std::clamp(target, 0, int(std::size(colors)) - 1)]); }

void DamageText::Enable() { Run(&DamageText::Rise); }

Routine DamageText::Rise() {
    Text->Alpha(1);
    Vec2 from = object().Position();
    Tweens::Move(object(), from + Vec2(Random::Range(-drift, drift), rise), riseTime).Ease(Ease::OutBack);
    co_await Seconds(riseTime + hangTime);
    Tweens::Fade(*Text, 0, fadeTime);
    co_await Seconds(fadeTime);
    Singletons::objectPoolManager->PushToPool(Pooled::DamageText, object());
}
