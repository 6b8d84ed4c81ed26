// The eye at the bottom of the abyss. No blow reaches it. Only when both of its hands are gone can the hero send his twin
// against it; then the hands grow again.
#pragma once
#include "bosses/boss.h"

class Boss_AbyssEyeHand;
class TwinAttack;

class Boss_AbyssEye : public Boss {
public:
    bool IsAttackAble() const override { return false; }
    void DestroyHand();  // one of them has gone
    Routine StruckByTwin();

protected:
    void Enable() override;
    void Fallen() override;

private:
    Routine MyUpdate();             // it fades away, down to a rest
    Routine Alone(Routine attack);  // most exclude each other
    Routine AbyssThunder();
    Routine AbyssClaw();
    Routine ChargeAttack();
    Routine ChargeSkill();
    Routine HandReviveCoroutine();
    Routine DestroyHandCoroutine();
    static bool IsInMiddle(const Node& cell);

    int hpReduce = 10;  // a second
    float abyssThunderTime = 3, abyssClawTime = 3, chargeAttackTime = 1, chargeSkillTime = 30;
    List<Ref<Boss_AbyssEyeHand>> hands;  // left and right
    Template<TwinAttack> twin;
    Template<Object> dungeonMasterBarrior;
    bool isSkill_ = false;
    bool leftWentFirst_ = false;

    FIELDS(hpReduce, abyssThunderTime, abyssClawTime, chargeAttackTime, chargeSkillTime, hands, twin, dungeonMasterBarrior)
};
