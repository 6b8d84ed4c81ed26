#include "heroes/mages/player_ice_wizard.h"

#include "core/follow_camera.h"
#include "core/my_math.h"
#include "core/sound_manager.h"
#include "engine/base/finally.h"
#include "engine/time/tween.h"
#include "grid/tile.h"

COMPONENT(Player_IceWizard)
COMPONENT(Player_IceWizard_Attack)

namespace {
constexpr LevelGrant levels[] = {{.hp = 1}, {.attack = 1}, {}, {.shield = 1}, {}};
constexpr int sharpLevel = 3, quickLevel = 5;
constexpr float swordDamageRates[] = {0.5f, 1, 1.5f}, sharpDamageRate = 2;  // by combo
constexpr int swordsShown[] = {1, 2, 4};
constexpr int skillTime = 8, volleysEachSecond = 2;
constexpr float frozenTime = 2;
}  // namespace

void Player_IceWizard::LevelInit() {
    needHitCount = Grant(levels) >= quickLevel ? 2 : 3;
    passiveDamageDebuff = 0.7f;
    Player::LevelInit();
}
void Player_IceWizard::UltimateSkillA() { needHitCount = 1; }
void Player_IceWizard::UltimateSkillB() { passiveDamageDebuff = 0.85f; }

void Player_IceWizard::Chosen() {
    Player::Chosen();
    Calm();
}
void Player_IceWizard::LeavesRoom() { Calm(); }
void Player_IceWizard::Calm() {
    Stop(&Player_IceWizard::SwordAttack);
    iceAura->SwitchOn();
}

void Player_IceWizard::CountHit() {
    if (++hitCount >= needHitCount) CallSwords(std::min(comboCount + 1, int(std::size(swordsShown))));
}

void Player_IceWizard::CallSwords(int combo) {
    Stop(&Player_IceWizard::SwordAttack);  // which forgets the combo
    comboCount = combo;
    float rate = combo == int(std::size(swordsShown)) && Level() >= sharpLevel ? sharpDamageRate : swordDamageRates[combo - 1];
    iceSwordDamage = MyMath::Math::CeilToInt(rate * float(GetDamage()));
    Run(&Player_IceWizard::SwordAttack);
}

Routine Player_IceWizard::SwordAttack() {
    for (int i = 0; i < swords.Count(); ++i) swords[i]->Switch(i < swordsShown[comboCount - 1]);
    iceSword->SwitchOn();
    Tweens::Kill(*iceSword);
    iceSword->LocalRotation(0);
    Tweens::Rotate(*iceSword, 360 * skillTime, skillTime).Ease(Ease::Linear);
    Finally melted([this] {
        hitCount = comboCount = 0;
        iceSword->SwitchOff();
    });
    for (int i = 0; i < volleysEachSecond * skillTime; ++i) {
        static_cast<Player_IceWizard_Attack&>(*thisPlayerAttack).Volley(iceSwordDamage);
        co_await Seconds(1.0f / volleysEachSecond);
    }
}

void Player_IceWizard_Attack::Attack(Ref<Character> target, int damage) {
    if (target) static_cast<Player_IceWizard&>(Hero()).CountHit();
    PlayerAttack::Attack(target, damage);
}

void Player_IceWizard_Attack::Volley(int damage) {
    bool any = false;
    for (auto [dx, dy] : {std::pair{0, 1}, {0, -1}, {1, 0}, {1, 1}, {1, -1}, {-1, 0}, {-1, 1}, {-1, -1}}) {
        auto cell = Hero().ThisNode->GetNode(dx, dy);
        if (!cell) continue;
        Ref<Character> target;
        if (cell->tile->IsCore())
            target = ReachCore(cell);
        else if (cell->tile->IsAttackableTile(Hero().ThisNode, attackCheckLayer, Hero().Accuracy))
            target = cell->tile->character;
        if (!target) continue;
        Cut(target, damage);
        any = true;
    }
    if (!any) return;
    Singletons::followCamera->Shake(0);
    Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->iceSwordAttackSFX);
}

Routine Player_IceWizard_Attack::Skill() {
    auto& wizard = static_cast<Player_IceWizard&>(Hero());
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
    Hero().isHide = Hero().Frozen = Hero().IsImmotal = on;
    Hero().isAttackable = !on;
    Hero().FrozenRenderer->object().Switch(on);
}
