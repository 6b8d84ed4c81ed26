#include "core/view/animator_auto_disable.h"

#include "engine/animation/animator.h"
#include "engine/objects/object.h"

COMPONENT(ParticleAnimatorAutoDisable)

void ParticleAnimatorAutoDisable::Update() {
    if (object().Get<Animator>()->Progress() >= 1) object().SwitchOff();
}
