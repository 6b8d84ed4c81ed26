#include "heroes/fighters/player_sword_man.h"

COMPONENT(Player_SwordMan)
COMPONENT(Player_SwordMan_Attack)

namespace {
constexpr LevelGrant levels[] = {
    {.hp = 1}, {.shieldRate = 1}, {.hp = 1, .shieldRate = 1}, {.attack = 1, .shieldRate = 1}, {.attack = 2, .shieldRate = 2}};
constexpr float skillRates[] = {2, 2, 2.5f, 2.5f, 3, 3};  // by level
constexpr int ultimateShieldRate = 5, ultimateAttack = 2;
}  // namespace

void Player_SwordMan::LevelInit() {
    skillDamageRate = skillRates[Grant(levels)];
    Player::LevelInit();
}

void Player_SwordMan::UltimateSkillA() {
    ShieldRate += ultimateShieldRate;
    AttackDamage -= ultimateAttack;
}
void Player_SwordMan::UltimateSkillB() {
    ShieldRate -= ultimateShieldRate;
    AttackDamage += ultimateAttack;
}

float Player_SwordMan_Attack::SkillDamageRate() const { return Hero().skillDamageRate; }
