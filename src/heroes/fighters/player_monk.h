// The monk: his third blow in a row fells whoever isn't huge. Held, he guards; let go right after a blow, he gives it back
// twentyfold.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_Monk : public Player {
public:
    bool guard = false;
    int guardDamage = 0;   // of the blow he has turned away
    float guardTimer = 0;  // in which he may give it back

    void LevelInit() override;
    void ResetStock() override;
    bool Guards(Vec2 from, int damage) override;
    int CountHit();  // of how many in a row it is the last

protected:
    void Enable() override;
    void Update() override;
    float OwnDamageRate() const override;

private:
    bool IsBefore(Vec2 place) const;

    int comboCount = 0;
    float comboTimer = 0;
};

class Player_Monk_Attack : public AttackOf<Player_Monk> {
public:
    void Attack(Ref<Character> target, int damage) override;
    void SkillAttack(Ref<Character> target) override;

protected:
    void SkillChargeStart(Direction direction) override;
    void SkillChargeEnd() override;
    void SkillAcitve() override;
    void StartSkill() override;

private:
    Routine Guard();

    int reflectDamage = 0;
};
