// The gorgon. Spores burst all over her hall, her gaze turns to stone who looks at her, and once she is angry she
// breathes poison.
#pragma once
#include "bosses/boss.h"

class Boss_Gorgon : public Boss {
protected:
    void Enable() override;
    void Update() override;

private:
    Routine PoisonNovaCoroutine();
    Routine Spore();
    Routine PoisonNova(Shared<Node> middle);
    Routine Skill() { return IsAngry() ? Breath() : Stoned(); }
    Routine Stoned();
    Routine ShowGaze();  // an eye over the hero, open while it would strike him
    Routine PlayerStoned();
    bool IsSeenByHero() const;
    Routine Breath();

    float poisonNovaTime = 3;
    float skillStoneTime = 8, skillBreathTime = 8;  // the pause before either
    float stonedTime = 2;
    float stunTime = 2;  // her gaze leaves her helpless for so long
    Ref<Object> gaze;

    FIELDS(gaze, poisonNovaTime, skillStoneTime, skillBreathTime, stonedTime, stunTime)
};
