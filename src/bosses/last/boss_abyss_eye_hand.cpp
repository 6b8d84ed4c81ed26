#include "bosses/last/boss_abyss_eye_hand.h"

#include "bosses/last/boss_abyss_eye.h"
#include "grid/tile.h"

COMPONENT(Boss_AbyssEyeHand)

void Boss_AbyssEyeHand::Enable() {
    Enemy::Enable();
    TakeSide(true);
}

void Boss_AbyssEyeHand::Disable() {
    TakeSide(false);
    Enemy::Disable();
    if (auto eye = object().GetAbove<Boss_AbyssEye>(); eye && !ExistHP()) eye->DestroyHand();
}

void Boss_AbyssEyeHand::TakeSide(bool takes) {
    auto side = ThisNode ? ThisNode->GetRightNode() : nullptr;
    if (!side) return;
    if (takes) side->tile->character = this;
    if (!takes && side->tile->character == this) side->tile->character = nullptr;
}

void Boss_AbyssEyeHand::Rise() {
    SetHP(MaxHP);
    object().SwitchOn();
    thisAnimator->Play("Appear");
}
