// Relics that lend the hero something for a while: attack, a better guard, light.
#include "characters/player.h"
#include "core/my_math.h"
#include "enemies/enemy.h"
#include "engine/base/finally.h"
#include "engine/base/random.h"
#include "engine/time/tween.h"
#include "grid/grid_manager.h"
#include "relics/buff_debuff_manager.h"
#include "relics/effects/deeds.h"
#include "relics/effects/shows.h"
#include "relics/effects/victims.h"
#include "run/game_manager.h"

namespace {
constexpr float rollTime = 2, faceTime = 1;  // of a die
constexpr float stanceBeat = 1;
constexpr int arrowSpeed = 10, flagReach = 2;
constexpr float flagBeat = 0.1f;
constexpr Vec2 besideHim{-0.4375f, 0.3125f};  // or he would hide the flag

// A torch begins with one light and goes over to another.
struct TorchGlow {
    float from, to;
    float BuffData::* seconds;
};
constexpr TorchGlow spiritTorch{0.3f, 4, &BuffData::SpiritTorchTime}, abyssTorch{4, 0.5f, &BuffData::AbyssTorchTime};
}  // namespace

// Hearts.

void BuffDebuffManager::HeartTaken(bool reached, bool isSmall) {
    if (reached && isSmall && Has(SynergyType::Buffet) && curPlayer->HasLife() && Random::Chance(data.BuffetRate))
        curPlayer->Gain({.life = 1, .maximum = MaxLife::Grows});
    if (reached && Has(SynergyType::PurpleHeart) && curPlayer->HasShield() && curPlayer->Gain({.shield = 1})) {
        SynergyEffectCenter(SynergyType::PurpleHeart);
        SynergyEffectIcon(SynergyType::PurpleHeart);
    }
    if (!isSmall || !Has(AlterType::NatureForce) || ++NatureForceCount % 2) return;
    NatureForceCount = 0;  // every second one makes him stronger
    NatureForcePlusAttack += data.NatureForceAttackPlus;
    ShowAtHero(Particles::AttackUp);
}

// Dice, one roll for each room.

Routine BuffDebuffManager::Roll(Ref<Animator> die, int face) {
    die->object().Get<SpriteRenderer>()->sprite = Sprite("die_" + std::to_string(face - 1));
    die->object().SwitchOn();
    Finally over([die] {
        if (die) die->object().SwitchOff();
    });
    die->Bool("Roll", true);
    co_await Seconds(rollTime);
    die->Bool("Roll", false);
    co_await Seconds(faceTime);
}

void BuffDebuffManager::Dice() {
    int face = Random::Range(1, 7);
    DicePlusAttack = face > 3 ? data.DiceAttackBuff : curPlayer->AttackDamage > 1 ? data.DiceAttackDebuff : 0;
    if (face > 3) ShowAtHero(Particles::AttackUp);
    Run(&BuffDebuffManager::Roll, curPlayer->diceAnimator, face);
}

// Enemies who come from now on are weaker.
void BuffDebuffManager::HeartDice() {
    int face = Random::Range(1, 7);
    HeartDiceHP = data.HeartDiceEnemyHpRate * float(face);
    Run(&BuffDebuffManager::Roll, curPlayer->heartDiceAnimator, face);
}

Routine BuffDebuffManager::LuckyPelago() {
    Show(SynergyType::LuckyPelago);
    int face = Random::Range(1, 7);
    Run(&BuffDebuffManager::Roll, curPlayer->luckyPelagoDiceAnimator, face);
    co_await Seconds(rollTime);
    LuckyPelagoAttackRate = data.LuckyPelagoDamageRate * float(face);
    ShowAtHero(Particles::AttackUp);
}

// A bonus that each room renews and that runs out.
Routine BuffDebuffManager::BrokenHourglass() {
    for (;;) {
        co_await Until(MayAct);
        co_await Seconds(data.BrokenHourglassAttackMinusTime);
        if (BrokenHourglassDamage > 1) BrokenHourglassDamage = std::max(BrokenHourglassDamage - data.BrokenHourglassAttackMinus, 0);
    }
}

// Now and then a truce: nobody hurts the hero, and he hurts nobody.
Routine Deeds::Contract(BuffDebuffManager& relics) {
    Finally over([&relics] { relics.ContractOn = false; });
    for (;;) {
        co_await Until(MayAct);
        co_await Seconds(relics.data.ContractTime);
        if (!Random::Chance(relics.data.ContractRate)) continue;
        relics.Show(AlterType::Contract);
        relics.ContractOn = true;
        co_await Seconds(relics.data.ContractDurationTime);
        relics.ContractOn = false;
    }
}

// The strength of the first enemy whom he strikes, or of the first strong one, is his for as long as he goes on striking.
void BuffDebuffManager::Reflux(const Character& target) {
    RefluxTime = data.RefluxTime;
    if (!IsRunning(&BuffDebuffManager::RefluxCoroutine)) Run(&BuffDebuffManager::RefluxCoroutine);
    if (!target.thisEnemy || RefluxStrength > 1 || target.AttackDamage <= RefluxStrength) return;
    PlusAttackDamage += (target.AttackDamage - RefluxStrength) * data.RefluxPlusAttack;
    RefluxStrength = target.AttackDamage;
    ShowAtHero(Particles::AttackUp);
}

Routine BuffDebuffManager::RefluxCoroutine() {
    Finally over([this] { PlusAttackDamage -= std::exchange(RefluxStrength, 0) * data.RefluxPlusAttack; });
    while (RefluxTime > 0) {
        co_await NextFrame;
        RefluxTime -= Time::Delta();
    }
}

// Marks an enemy. Who kills it in time is rewarded; who is killed by it may come back for revenge.
Routine BuffDebuffManager::Obsession() {
    co_await Until(MayAct);
    co_await Until([] { return !Victims().empty(); });
    List<Ref<Enemy>> enemies = Singletons::gridManager->curMap->enemyList;
    if (enemies.empty()) co_return;
    ObsessionTarget = Random::Pick(enemies);
    Ref<Object> mark = Singletons::objectPoolManager->CreateAttachEffect(PlayerAttachEffect::Obsession, ObsessionTarget->object(), {0, 0});
    Finally over([this, mark] {
        if (mark) mark->Destroy();
        ObsessionTarget = nullptr;
    });
    co_await Seconds(data.ObsessionTime);
}

// He who stands his ground becomes a fortress: each second his guard improves and arrows fly. A step ends it.
void BuffDebuffManager::RestartFortress() {
    Stop(&BuffDebuffManager::Fortress);
    Run(&BuffDebuffManager::Fortress);
}

Routine BuffDebuffManager::Fortress() {
    Finally over([this] {
        if (std::exchange(FortressShieldRate, 0) > 0) AttackDamageRate -= data.FortressDamageRate;
    });
    co_await While([this] { return Tweens::Any(curPlayer->object()); });
    for (;;) {
        co_await Until(MayAct);
        co_await Seconds(stanceBeat);
        bool isFirst = FortressShieldRate == 0, mayGrow = curPlayer->GetShieldRate() < Singletons::gameManager->maxShieldRate;
        if (isFirst) AttackDamageRate += data.FortressDamageRate;
        if (isFirst || mayGrow) {
            FortressShieldRate += data.FortressPlusShieldRate;
            ShowAtHero(!isFirst ? Particles::DefenceUp : mayGrow ? Particles::AttackDefenceUp : Particles::AttackUp);
        }
        for (Direction side : straightWays)
            Shoot(Projectiles::Projectile_Arrow, curPlayer->ThisNode, Damage(data.FortressProjectilesDamageRate), arrowSpeed, side);
    }
}

// A flag on the hero's cell. Near it he is stronger; after it has gone another one takes its time.
Routine BuffDebuffManager::ValhallaFlagCoroutine() {
    int bonus = MyMath::Math::CeilToInt(data.ValhallaFlagPlusAttack * float(curPlayer->AttackDamage + GetAttackDamage())), lent = 0;
    Finally over([this, &lent] { PlusAttackDamage -= std::exchange(lent, 0); });
    {
        StandingEffect flag(Particles::ValhallaFlag, curPlayer->object().Position() + besideHim);
        Shared<Node> cell = curPlayer->ThisNode;
        for (float left = data.ValhallaFlagTime; left > 0; left -= flagBeat) {
            auto& hero = *curPlayer->ThisNode;
            bool isNear = Shapes::Square(flagReach)(hero.x - cell->x, hero.y - cell->y);
            if (isNear && !lent) ShowAtHero(Particles::AttackUp);
            PlusAttackDamage += (isNear ? bonus : 0) - lent;
            lent = isNear ? bonus : 0;
            co_await Seconds(flagBeat);
        }
    }
    PlusAttackDamage -= std::exchange(lent, 0);
    co_await Seconds(data.ValhallaFlagLoopTime);
}

// The hero's light grows or shrinks while he fights. The purple eye needs none of it.
Routine BuffDebuffManager::TorchLight() {
    if (Has(SynergyType::PurpleEye)) co_return;
    bool isFight = IsOneOf(Singletons::gridManager->curMap->mapType, MapType::MapStage, MapType::MapBoss);
    if (!isFight) {
        LightUp(1);
        co_return;
    }
    const TorchGlow torch = Has(AlterType::SpiritTorch) ? spiritTorch : abyssTorch;
    auto shine = [this](float scale) {
        curPlayer->lightScale = scale;
        Tweens::Kill(*curPlayer->lightTransform);
        curPlayer->lightTransform->Scale(scale * LightScale * PetLight());
    };
    curPlayer->lightScale = torch.from;
    if (!Singletons::gridManager->curMap->LivingBoss()) shine(torch.from);  // who shows himself first, in full light
    co_await Until(MayAct);
    const float seconds = data.*torch.seconds;
    for (float age = 0; age < seconds && !Has(SynergyType::PurpleEye); age += Time::Delta()) {
        shine(torch.from + (torch.to - torch.from) * age / seconds);
        co_await NextFrame;
    }
}
