// The master of the abyss. His spears leave marks that burst later, he is never long in one place, and from time to time
// he calls his beads home for a great blast: whoever catches enough of them on their way is safe from it.
#pragma once
#include "bosses/boss.h"

class Boss_AbyssMaster : public Boss {
public:
    bool IsAttackAble() const override { return !isSkill_; }
    void ChooseBlow() override;
    void BeadEnded(Object& bead, bool isCaught);
    float ArrowSpeed() const { return arrowSpeed; }

protected:
    void Enable() override;
    void Disable() override;
    void Fallen() override;
    Routine Blow() override;

private:
    Routine Attack1();  // after the beam: three more lines
    Routine Attack2();  // after the stomp: four rays
    Routine AbyssSpearCoroutine();
    Routine ThrowSpear();
    Routine AbyssSpear(Shared<Node> middle);
    Routine AbyssSpearExplosion();
    Routine AbyssThunderCoroutine();
    Routine CallThunder();
    Routine AbyssThunder(Shared<Node> target);
    Routine RandomTeleport();
    Routine Jump();  // anywhere; nothing hurts him until he has arrived
    Routine Vanish();
    Routine Skill();
    Shared<Node> MiddleCell() const;  // or the nearest one that is free
    void ClearMarks();
    void ShowBeads();
    void DropBeads();
    void ShowRing();  // about the hero: how many he has caught, and how many he needs
    int BeadsToCatch() const;
    bool ShieldHolds() const { return caught_ >= BeadsToCatch(); }

    float abyssSpearTime = 5, abyssThunderTime = 3, teleportTime = 5, skillTime = 40, arrowSpeed = 1;
    int skillDamage = 5, beads = 8;
    Template<Object> mark, bead, beadPlace;
    List<Ref<Object>> marks_;  // where spears have fallen
    List<Ref<Object>> home_;   // beads that nobody has caught
    List<Ref<Object>> ring_;
    int caught_ = 0, ended_ = 0;
    bool isStomp_ = false, isSkill_ = false;

    FIELDS(abyssSpearTime, abyssThunderTime, teleportTime, skillTime, arrowSpeed, skillDamage, beads, mark, bead, beadPlace)
};
