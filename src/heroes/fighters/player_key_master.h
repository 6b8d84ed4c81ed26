// The key master: his skill opens the lock before him. Monsters hear him late, and he is better off leaving them alone.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_KeyMaster : public Player {
public:
    int enemyKillCount = 0;            // in this room
    List<Ref<Map>> enemyKillCheckMap;  // rooms that have been judged
    AtFire atFire_{enemyKillCheckMap};

    void LevelInit() override;
    void UltimateSkillB() override;
    void LeavesRoom() override;
};

class Player_KeyMaster_Attack : public AttackOf<Player_KeyMaster> {
protected:
    void StartSkill() override;
    void Killed(Ref<Character> target, const Blow& blow) override;
};
