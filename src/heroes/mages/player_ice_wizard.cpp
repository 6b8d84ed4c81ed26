#include "heroes/mages/player_ice_wizard.h"

#include "core/my_math.h"
#include "engine/base/finally.h"
#include "run/follow_camera.h"

COMPONENT(Player_IceWizard)
COMPONENT(Player_IceWizard_Attack)

namespace {
constexpr LevelGrant levels[] = {{.hp = 1}, {.attack = 1}, {}, {.shield = 1}, {}};
constexpr int sharpLevel = 3, quickLevel = 5;
constexpr float swordDamageRates[] = {0.5f, 1, 1.5f}, sharpDamageRate = 2;  // by combo
constexpr int swordsShown[] = {1, 2, 4};
constexpr int skillTime = 8;
constexpr float frozenTime = 2;
}  // namespace

void Player_IceWizard::Create() {
    Player::Create();
    iceSwords->Melted.Add(this, &Player_IceWizard::Forget);
}

void Player_IceWizard::LevelInit() {
    needHitCount = Grant(levels) >= quickLevel ? 2 : 3;
    passiveDamageDebuff = 0.7f;
    Player::LevelInit();
}
void Player_IceWizard::UltimateSkillA() { needHitCount = 1; }
void Player_IceWizard::UltimateSkillB() { passiveDamageDebuff = 0.85f; }

void Player_IceWizard::ResetStock() { Calm(); }
void Player_IceWizard::LeavesRoom() { Calm(); }
void Player_IceWizard::Calm() {
    iceSwords->Melt();
    iceAura->SwitchOn();
}

void Player_IceWizard::CountHit() {
    if (++hitCount >= needHitCount) CallSwords(std::min(comboCount + 1, int(std::size(swordsShown))));
}

void Player_IceWizard::CallSwords(int combo) {
    float rate = combo == int(std::size(swordsShown)) && Level() >= sharpLevel ? sharpDamageRate : swordDamageRates[combo - 1];
    iceSwords->Call(swordsShown[combo - 1], MyMath::Math::CeilToInt(rate * float(GetDamage())), skillTime);
    comboCount = combo;  // those before have taken theirs with them
    hitCount = 0;
}
void Player_IceWizard::Forget() { hitCount = comboCount = 0; }

void Player_IceWizard_Attack::Attack(Ref<Character> target, int damage) {
    if (target) Hero().CountHit();
    PlayerAttack::Attack(target, damage);
}

Routine Player_IceWizard_Attack::Skill() {
    auto& wizard = Hero();
    if (!wizard.iceAura->IsOn()) co_return;
    CountSkill();
    wizard.iceAura->SwitchOff();
    wizard.thisAnimator->Bool("Skill", true);
    wizard.CallSwords(int(std::size(swordsShown)));
    Singletons::followCamera->Shake(0);
    FreezeHimself(true);
    Finally thawed([this] { FreezeHimself(false); });
    ThrowSpear();
    co_await Seconds(frozenTime);
}

// Nobody sees him in the ice, and nothing hurts him.
void Player_IceWizard_Attack::FreezeHimself(bool on) {
    Hero().isHide = Hero().Frozen = on;
    on ? Hero().IsImmotal.Take(ProtectedBy::Skill) : Hero().IsImmotal.GiveBack(ProtectedBy::Skill);
    Hero().isAttackable = !on;
    Hero().FrozenRenderer->object().Switch(on);
}
