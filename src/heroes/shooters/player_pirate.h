// The pirate: his skill shot scars whom it strikes. A blow on a scar calls a shell from his ship, which scars others.
#pragma once
#include "characters/player.h"
#include "heroes/player_attack.h"

class Player_Pirate : public Player {
public:
    List<Projectiles> SkillProjectilesType{Projectiles::Projectile_PirateSlug};  // by skin
    List<Particles> ShellProjectilesType{Particles::Shelling, Particles::RedShelling};

    void LevelInit() override;
    void ShotLands(const Projectile& shot, Character& target) override;

private:
    FIELDS(SkillProjectilesType, ShellProjectilesType)
};

class Player_Pirate_Attack : public AttackOf<Player_Pirate> {
public:
    void Attack(Ref<Character> target, int damage) override;
    void SkillAttack(Ref<Character> target) override;

protected:
    void StartSkill() override { Target = &Hero(); }  // the shot needs nobody else

private:
    int Part(float rate) const;  // of his damage
    Routine Shelling(Shared<Node> startNode);
    void Burst(const Shared<Node>& cell);
    void PirateNova(const Shared<Node>& cell);

    List<Shared<Node>> shellingDelayList;  // cells that wait for a shell
};
