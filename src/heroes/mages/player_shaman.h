// The shaman: wakes altars that have given their relic.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_Shaman : public Player {
public:
    void LevelInit() override;
};

class Player_Shaman_Attack : public PlayerAttack {
protected:
    void StartSkill() override;
};
