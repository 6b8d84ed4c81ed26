// The fortune teller, should she ever fight: no level makes her stronger. Nobody can win her; she stands in for the hero
// whose kind her template names.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_FortuneTeller : public Player {
public:
    float skillDamageRate = 2;

    void LevelInit() override;
};

class Player_FortuneTeller_Attack : public AttackOf<Player_FortuneTeller> {
protected:
    float SkillDamageRate() const override { return Hero().skillDamageRate; }
};
