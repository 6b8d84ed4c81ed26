// The samurai fights in two ways. In the shadow his slash reaches farther; divided he strikes harder, suffers twice as much,
// and a blow that falls while his own begins is turned away. His skill takes him to the nearest enemy and changes his stance.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"
#include "heroes/samurai_stance.h"

class Player_Samurai : public Player {
public:
    SamuraiStance curStance = SamuraiStance::Shadow;
    bool isDevideAttack = false;  // a divided blow is falling

    void Wound(int damage, Vital vital) override;
    void Init() override;
    void LevelInit() override;
    float GetAttackDelay() override;
    float BlowRate() const override;
    void ChangeStance();
    void SetCounterAttack();  // for a moment

protected:
    void Update() override;
    float OwnDelayRate() const override;
    float OwnDamageRate() const override { return passiveLevel3DamageRate; }
    int OwnLoss(int loss) const override { return curStance == SamuraiStance::Devide ? 2 * loss : loss; }

private:
    bool IsQuick() const;  // in this stance
    bool Counters() const;
    void ShowStance();
    Routine CounterAttackCo();
    Routine passiveLevel3DamageUpCo();

    bool isDevideCounterAttack = false;
    float passiveLevel3DamageRate = 1;
    List<Ref<Object>> StanceKatachi;  // by SamuraiStance

    FIELDS(StanceKatachi)
};

class Player_Samurai_Attack : public AttackOf<Player_Samurai> {
public:
    void Aim(const Shared<Node>& cell) override;
    void Attack(Ref<Character> target, int damage) override;

protected:
    Routine Skill() override;

private:
    void Slash(Ref<Character> target);
    Shared<Node> FindTarget() const;
};
