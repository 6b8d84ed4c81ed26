/*
 * Resets, saves and restores what the hero holds, adds up the damage that relics lend him, and has
 * the small helpers for light, eyes and poison that the rules share. Clear is the common ground: a
 * new run and HoldAgain both start from it. KeepCheckPoint copies the two lists at a camp fire,
 * and HoldAgain later builds the state up from such copies, relic by relic. RelicsChange is called
 * once at the end, when the lists are whole again.
 */
#include "relics/buff_debuff_manager.h"

#include "bosses/boss_ghost_core.h"
#include "characters/player.h"
#include "core/my_math.h"
#include "core/pools/object_pool_manager.h"
#include "enemies/enemy.h"
#include "engine/base/log.h"
#include "engine/time/tween.h"
#include "grid/grid_manager.h"
#include "grid/objects/door.h"
#include "loot/pet.h"
#include "modes/arcade_manager.h"
#include "run/game_manager.h"

COMPONENT(BuffDebuffManager)

namespace {
constexpr float lightTime = 0.5f, wholeRoom = 20;
constexpr int anvilMost = 20, holyWaterMost = 20, boundlessCredit = 99999;

// So much for each full round of steps, none without a length of the round.
int ForSteps(int steps, int round, int each) { return round ? steps / round * each : 0; }
}  // namespace

void BuffDebuffManager::Start() {
    // Has to come before Clear, which works on curPlayer without asking whether there is one.
    curPlayer = Singletons::gameManager->CurPlayer();
    Clear();
    ShowLight();  // a companion came before him
}

void BuffDebuffManager::PlusMaxHP(int value) {
    // Stored before the hero is told, so that his display reads the new value.
    plusMaxHP_ = value;
    if (curPlayer) curPlayer->HPChange();
}
void BuffDebuffManager::AnvilPlusAttack(int value) { anvilPlusAttack_ = std::min(value, anvilMost); }
void BuffDebuffManager::HolyWaterPlusAttack(int value) { holyWaterPlusAttack_ = std::clamp(value, 0, holyWaterMost); }
void BuffDebuffManager::CreditCardDamage(int value) {
    // In a rage mode even the 0 that Clear passes becomes 99999.
    creditCardDamage_ = Singletons::arcadeManager->IsRageMode ? boundlessCredit : value;
    CreditCardDamageChange();
}

// The bonuses of Dice and Sunflower count only while the relic is held. The others are added as
// they stand, so whatever ends them must set them back. A bare step count is what he has walked;
// the one in data is the length of a round.
int BuffDebuffManager::GetAttackDamage() const {
    return PlusAttackDamage + (Has(AlterType::Dice) ? DicePlusAttack : 0) + anvilPlusAttack_ + HeaterPlusAttack +
           (Has(AlterType::Sunflower) ? SunflowerPlusAttack : 0) + holyWaterPlusAttack_ + ObsessionPlusDamage + GlassBookPlusAttack +
           DevilPledgePlusAttack + NatureForcePlusAttack + BrokenHourglassDamage +
           ForSteps(DecimalStepCount, data.DecimalStepCount, data.DecimalAttackBuff) +
           ForSteps(BinaryStepCount, data.BinaryStepCount, data.BinaryAttackBuff);
}

void BuffDebuffManager::ClearBuffDebuff() {
    Clear();
    RelicsChange();
}

void BuffDebuffManager::Clear() {
    StopRoutines();
    // The eyes go out before the reset below, as Has must still find the relics.
    if (Has(AlterType::RedEye)) ShowRedEyes(false);
    if (Has(AlterType::BlueEye)) ShowBlueEyes(false);
    PoisonOff();
    if (auto room = Singletons::gridManager->curMap)
        for (auto& living : {room->enemyList, room->ghostList})
            for (auto& enemy : living) enemy->BreakFree();
    // Resets the RelicEffects part alone; data, the callbacks and the lists kept at the camp fire
    // survive. The private sums lie outside it and follow by hand, two of them through their
    // setters so that the displays hear of it.
    static_cast<RelicEffects&>(*this) = {};
    anvilPlusAttack_ = holyWaterPlusAttack_ = 0;
    CreditCardDamage(0);
    PlusMaxHP(0);

    Player& hero = *curPlayer;
    for (auto worn : {hero.haloObject, hero.angelWingObject, hero.shacklesObject, hero.smokeObject, hero.satellite, hero.glassBarriorObject,
                      hero.revengeFire, hero.glory, hero.iceLordSynergy})
        if (worn) worn->SwitchOff();
    hero.thisRenderer->Color(Color::White.WithAlpha(hero.thisRenderer->Color().a));  // the heater had reddened him
    hero.AnimaitonSpeedInit();
    // After the reset, since ShowLight multiplies by LightScale and does nothing while PurpleEye
    // is held.
    LightUp(1);
}

// What is only lent for a moment goes back first.
void BuffDebuffManager::KeepCheckPoint() {
    Stop(&BuffDebuffManager::RefluxCoroutine);
    Stop(&BuffDebuffManager::ValhallaFlagCoroutine);
    if (Has(AlterType::Fortress)) RestartFortress();
    relicsAtFire_ = relics;
    synergiesAtFire_ = synergies;
}

void BuffDebuffManager::Renewed() {
    CreditCardDamageChange();
    ShowLight();
}

// The lists must not be the manager's own relics and synergies, which Clear empties before they
// are read.
void BuffDebuffManager::HoldAgain(const List<HeldRelic>& held, const List<HeldSynergy>& formed, Idle idle) {
    Clear();
    // First, for beside some of them a relic does nothing. But the white card grants one beside relics that go on working.
    auto form = [&](bool isLate) {
        for (auto& synergy : formed) {
            // With Idle::Unknown the synergies granted by the card wait for the second call, so
            // Works judges the relics without them. With AsRecorded all of them go in at the first
            // call, and the second adds none.
            if ((idle == Idle::Unknown && synergy.byCard) != isLate) continue;
            SynergyOn(synergy.kind);
            if (auto active = std::ranges::find(synergies, synergy.kind, &HeldSynergy::kind); active != synergies.end())
                active->byCard = synergy.byCard;
        }
    };
    form(false);
    auto isDealtAnew = [](const HeldRelic& relic) { return relic.kind == AlterType::RainbowQuestionmark; };
    for (auto& relic : held) {
        if (isDealtAnew(relic)) continue;
        bool isRecorded = idle == Idle::AsRecorded;
        // An index of -1 is no valid place, so each relic goes to the end and the order is kept.
        Give({relic.kind, isRecorded ? relic.works : Works(relic.kind), relic.rainbow}, -1);
        if (isRecorded) relics.back().life = relic.life;  // a synergy may hold back now what it gave then
    }
    int place = 0;  // once all others are held, or it might become one of them
    for (auto& relic : held) {
        auto drawn = isDealtAnew(relic) ? Draw() : std::nullopt;
        if (drawn) Give(*drawn, place, true);
        // With a relic, a question mark and a relic, the first loop has put the two relics at 0
        // and 1. Here the first moves place to 1, and the drawn one goes in there, between them.
        // If nothing can be drawn, place stays, for nothing was added.
        if (drawn || !isDealtAnew(relic)) ++place;
    }
    form(true);
    if (Has(SynergyType::Buffet)) BuffetCount = std::max(BuffetCount, data.BuffetCount);          // beside it no meal counts
    for (auto* visited : {&RainbowQuestionmarkMap, &AngelicDevotionMap}) IsFirstVisit(*visited);  // this room has nothing new for him
    CheckSynergies();
    RelicsChange();
}

// What the rules of single relics share.

void BuffDebuffManager::PoisonOn() { curPlayer->poisonDebuff = curPlayer->Run(&Character::Poison, data.PoisonHP, data.PoisonTime); }
// The handle is emptied in the same step, so no old one is left to be stopped again.
void BuffDebuffManager::PoisonOff() { Stop(std::exchange(curPlayer->poisonDebuff, {})); }

void BuffDebuffManager::ShowRedEyes(bool on) {
    auto& room = *Singletons::gridManager->curMap;
    // Walks copies, so the room's own lists may change meanwhile.
    for (auto& living : {List(room.enemyList), List(room.ghostList)})
        for (auto& enemy : living) enemy->SetRedEye(on);
    if (room.ghostCore) room.ghostCore->SetRedEye(on);
}
void BuffDebuffManager::ShowBlueEyes(bool on) { Singletons::gridManager->curMap->ShowBlueEyes(on); }

float BuffDebuffManager::PetLight() const {
    auto pet = Singletons::gameManager->CurPet();
    return pet ? pet->gifts.LightScale : 1;
}
void BuffDebuffManager::ShowLight() {
    if (Has(SynergyType::PurpleEye) || !curPlayer) return;
    Object& light = *curPlayer->lightTransform;
    // A tween still running would pull the same scale towards its old goal.
    Tweens::Kill(light);
    // The three factors multiply: 1.5 from a torch, 0.8 from relics and 1 without a pet make 1.2.
    Tweens::Scale(light, curPlayer->lightScale * LightScale * PetLight(), lightTime);
}
void BuffDebuffManager::LightUp(float scale) {
    curPlayer->lightScale = scale;
    ShowLight();
}
// A fixed size that ignores the factors; the next ShowLight undoes it.
void BuffDebuffManager::SeeEverything() { Tweens::Scale(*curPlayer->lightTransform, wholeRoom, lightTime); }
void BuffDebuffManager::TorchOff() {
    Stop(&BuffDebuffManager::TorchLight);
    LightUp(1);
}

void BuffDebuffManager::FollowHitPoints(int hp, int shield) {
    // Without the relic this passes 0, so a bonus left over from it goes at the next change.
    HolyWaterPlusAttack(Has(AlterType::HolyWater) ? shield * data.HolyWaterShieldRate : 0);
    if (Has(AlterType::Barrier)) {
        bool inNeed = hp <= data.BarrierEventHP;
        // The rate still being 0 shows that he has only now come into need, so the effect plays
        // once and not at every change.
        if (inNeed && BarrierShieldRate == 0) ShowAtHero(Particles::DefenceUp);
        BarrierShieldRate = inNeed ? data.BarrierShieldRate : 0;
    }
    if (!Has(AlterType::LastLeaf)) return;
    bool hangs = hp <= data.LastLeafHp && shield == 0;
    if (hangs && !LastLeafOn) Show(AlterType::LastLeaf);
    LastLeafOn = hangs;
}

// Each blow that he takes improves his guard for the rest of the room.
void BuffDebuffManager::RegeneratorActive() {
    ShowAtHero(Particles::DefenceUp);
    RegeneratorShieldRate = std::min(RegeneratorShieldRate + data.RegeneratorShieldRate, data.RegeneratorShieldRateLimit);
}
