// The magician: his fire spreads to those who stand around him. Holding the press sends a cursor ahead; letting go takes
// him there, or calls down a meteor.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_Magician : public Player {
public:
    List<Particles> AttackSkinType{Particles::FireBomb};  // by skin
    int subAttackCount = 1;                               // others whom a blow reaches too
    Ref<SpriteRenderer> skillCursor;

    void LevelInit() override;
    void UltimateSkillA() override;

private:
    FIELDS(AttackSkinType, skillCursor)
};

class Player_Magician_Attack : public AttackOf<Player_Magician> {
public:
    void Aim(const Shared<Node>& cell) override;
    void Attack(Ref<Character> target, int damage) override;

protected:
    void SkillChargeStart(Direction direction) override;
    void SkillChargeEnd() override;
    void SkillAcitve() override;

private:
    void SpreadTo(const Shared<Node>& cell, int damage);
    void ShowCursor(const Shared<Node>& cell);
    Routine TeleportReady();
    Routine TeleportPositioning();
    Routine TeleportMove();
    Routine Teleport(Shared<Node> cell);

    List<Shared<Node>> subAttackNodeList;
    Shared<Node> _teleportNode;  // the cursor's cell; none until the skill is ready
};
