#include "heroes/fighters/player_reaper.h"

#include "core/pools/object_pool_manager.h"
#include "enemies/enemy.h"
#include "engine/base/random.h"
#include "relics/effects/victims.h"

COMPONENT(Player_Reaper)
COMPONENT(Player_Reaper_Attack)

namespace {
constexpr LevelGrant levels[] = {{.attack = 1, .moveSpeedRate = 1.04f},
                                 {.shield = 1, .attackDelayRate = 0.96f},
                                 {.moveSpeedRate = 1.04f},
                                 {.attackDelayRate = 0.96f, .moveSpeedRate = 1.04f},
                                 {}};
constexpr int keenLevel = 3, twoSpiritsLevel = 5;
constexpr int catchChance = 44;    // twice as much from the third level on
constexpr float spiritLasts = 10;  // with the second ultimate
constexpr float spiritDamageRate = 0.5f, ultimateDamageRate = 0.05f, bossRate = 2;
}  // namespace

void Player_Reaper::LevelInit() {
    Grant(levels);
    sprits->meltTime = HasUltimateB() ? spiritLasts : 0;
    Player::LevelInit();
}

float Player_Reaper::LastDamageRate() { return HasUltimateB() ? 1 + ultimateDamageRate * float(sprits->Count()) : 1; }

void Player_Reaper::Catch(bool mayBeTwo) {
    if (Random::Range(0, 100) >= (Level() >= keenLevel ? 2 : 1) * catchChance) return;
    bool another = mayBeTwo && Level() >= twoSpiritsLevel && Random::Range(0, 100) < catchChance;
    sprits->Count(sprits->Count() + (another ? 2 : 1));
}

void Player_Reaper::HPDecrease() {
    Player::HPDecrease();
    if (!ExistHP()) sprits->Count(0);
}

void Player_Reaper_Attack::Killed(Ref<Character>, const Blow& blow) {
    if (blow.kind == Blow::Melee) Hero().Catch(true);
}

void Player_Reaper_Attack::StartSkill() {
    if (Hero().sprits->Count() > 0) Target = &Hero();  // the blow needs nobody else
}

void Player_Reaper_Attack::SkillAttack(Ref<Character>) {
    Tokens& sprits = *Hero().sprits;
    ShowAt(Hero().OfSkin(Hero().SkillSkinType), Hero().object().Position());
    for (auto& victim : Victims()) {
        if (!Reaches(victim)) continue;
        bool isBoss = victim.who->thisEnemy && victim.who->thisEnemy->IsBoss();
        Strike(victim.who, {.kind = Blow::Skill,
                            .damage = Hero().GetDamage(),
                            .rate = spiritDamageRate * float(sprits.Count()) * (isBoss ? bossRate : 1),
                            .direction = Hero().Direction(),
                            .drinks = false,
                            .particle = Hero().OfSkin(Hero().SkillEffectType)});
    }
    sprits.Count(Hero().HasUltimateA() ? sprits.Count() / 2 : 0);
    EndAttack();
}
