#include "grid/objects/big_gate.h"

#include "core/profile/infomation.h"
#include "core/sound/sound_manager.h"
#include "engine/animation/animation_end.h"
#include "modes/tutorials/tutorial3_manager.h"
#include "modes/tutorials/tutorial_die_manager.h"
#include "run/follow_camera.h"

COMPONENT(BigGate)

void BigGate::Start() {
    if (IsOpend) animator->Trigger("Opened");
}

void BigGate::CheckOpen() {
    constexpr int lobbyLesson = 4;  // the step that frees the gates
    auto lesson = Singletons::tutorial3Manager;
    bool isHeld = (lesson && lesson->tutorialTextIndex < lobbyLesson) ||
                  (Singletons::tutorialDieManager && Singletons::infomation->tutorialDie == 1);
    if (!IsOpend && !_isOpening && !isHeld && MayOpen()) Run(&BigGate::OpenTheDoor);
}

Routine BigGate::OpenTheDoor() {
    _isOpening = true;
    Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->gateOpenSFX);
    Singletons::followCamera->Shake(int(ShakeType::Attack));
    animator->Bool("Open", true);
    co_await AnimationEnd(animator, "Open");
    IsOpend = true;
    _isOpening = false;
}
