// A soul that follows the hunter and strikes whoever is near. It lives for half a minute of fighting.
#pragma once
#include "characters/character.h"

class Player_SoulHunter;

class Soul : public Component {
public:
    float remainTimer = 0;  // seconds it has left

    void Die(bool forceDie);  // forced, it never comes back
    void AttackSpeedUP();
    void BuffOnOff(bool on);

protected:
    void Enable() override;
    void Update() override;
    void Disable() override;

private:
    void SoulAttack();
    void ChooseOffset();
    Vec2 Goal() const;
    bool IsRight() const;
    bool IsUp() const;
    Routine Move();
    Routine Hurry();
    Routine Dying(bool forceDie);

    Ref<Player_SoulHunter> _player;
    Ref<SpriteRenderer> body;
    Ref<Object> buffImage;
    float curAttackTimer = 2, attackTimer = 2;
    Vec2 targetOffset{0, 0};

    FIELDS(body, buffImage)
};
