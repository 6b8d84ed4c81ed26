#include "relics/buff_debuff_manager.h"

#include "characters/player.h"
#include "core/game_manager.h"
#include "core/my_math.h"
#include "core/object_pool_manager.h"
#include "engine/base/log.h"
#include "engine/content/data.h"
#include "enemies/enemy.h"
#include "modes/arcade_manager.h"

COMPONENT(BuffDebuffManager)

namespace {
constexpr int anvilMost = 20, holyWaterMost = 20, boundlessCredit = 99999;

// So much for each full round of steps, none without a length of the round.
int ForSteps(int steps, int round, int each) { return round ? steps / round * each : 0; }
}  // namespace

void BuffDebuffManager::Create() {
    Singleton::Create();
    data = ReadData<BuffData>("buff_data");
}

void BuffDebuffManager::Start() { curPlayer = Singletons::gameManager->CurPlayer(); }

void BuffDebuffManager::PlusMaxHP(int value) {
    plusMaxHP_ = value;
    if (curPlayer) curPlayer->HPChange();
}
void BuffDebuffManager::AnvilPlusAttack(int value) { anvilPlusAttack_ = std::min(value, anvilMost); }
void BuffDebuffManager::HolyWaterPlusAttack(int value) { holyWaterPlusAttack_ = std::clamp(value, 0, holyWaterMost); }
void BuffDebuffManager::CreditCardDamage(int value) {
    creditCardDamage_ = Singletons::arcadeManager->IsRageMode ? boundlessCredit : value;
    CreditCardDamageChange();
}

int BuffDebuffManager::GetAttackDamage() const {
    return PlusAttackDamage + DicePlusAttack + anvilPlusAttack_ + HeaterPlusAttack + SunflowerPlusAttack +
           holyWaterPlusAttack_ + ObsessionPlusDamage + GlassBookPlusAttack + DevilPledgePlusAttack + BrokenHourglassDamage +
           ForSteps(DecimalStepCount, data.DecimalStepCount, data.DecimalAttackBuff) +
           ForSteps(BinaryStepCount, data.BinaryStepCount, data.BinaryAttackBuff);
}

void BuffDebuffManager::Reset() {
    static_cast<RelicState&>(*this) = {};
    anvilPlusAttack_ = holyWaterPlusAttack_ = 0;
    CreditCardDamage(0);
    PlusMaxHP(0);
}

void BuffDebuffManager::FollowHitPoints(int hp, int shield) {
    HolyWaterPlusAttack(IsHolyWater ? shield * data.HolyWaterShieldRate : 0);
    if (IsBarrier) {
        bool inNeed = hp <= data.BarrierEventHP;
        if (inNeed && BarrierShieldRate == 0)
            Singletons::objectPoolManager->PopFromPool(Particles::DefenceUp, curPlayer->object().Position());
        BarrierShieldRate = inNeed ? data.BarrierShieldRate : 0;
    }
    if (!IsLastLeaf) return;
    bool hangs = hp <= data.LastLeafHp && shield == 0;
    if (hangs && !LastLeafOn) {
        AlterEffectCenter(AlterType::LastLeaf);
        AlterEffectIcon(AlterType::LastLeaf);
    }
    LastLeafOn = hangs;
}

// What a blocked blow still does. The target's own rules take it from there.
void BuffDebuffManager::DefencedAttack(Ref<Character> target, float damage, float rate) {
    target->TakeDamage(MyMath::Math::CeilToInt(damage * rate));
}

// Without relics the hooks have nothing to do. The relics themselves come later.

bool BuffDebuffManager::AlterCheck(AlterType) const { return true; }
void BuffDebuffManager::ClearBuffDebuff() { Reset(); }
void BuffDebuffManager::PlayerMove() {
    if (!alterList.empty() || !synergyList.empty()) NOT_BUILT();
}
void BuffDebuffManager::PlayerAttack(Ref<Character>, bool, Direction) {
    if (!alterList.empty() || !synergyList.empty()) NOT_BUILT();
}
void BuffDebuffManager::EnemyAttack(Ref<Character>) {
    if (!alterList.empty() || !synergyList.empty()) NOT_BUILT();
}
void BuffDebuffManager::EnemyDie(Ref<Enemy>) {
    if (!alterList.empty() || !synergyList.empty()) NOT_BUILT();
}
void BuffDebuffManager::MapChangeInit() {
    if (!alterList.empty() || !synergyList.empty()) NOT_BUILT();
}
void BuffDebuffManager::ChangeMap() {
    if (!alterList.empty() || !synergyList.empty()) NOT_BUILT();
}
void BuffDebuffManager::PocketOn() {
    if (!alterList.empty() || !synergyList.empty()) NOT_BUILT();
}
bool BuffDebuffManager::Rescue() {
    if (!alterList.empty() || !synergyList.empty()) NOT_BUILT();
    return false;
}
int BuffDebuffManager::Revival() {
    if (!alterList.empty() || !synergyList.empty()) NOT_BUILT();
    return 0;
}

void BuffDebuffManager::AlterOn(AlterType, int) { NOT_BUILT(); }
void BuffDebuffManager::AlterOff(int, bool) { NOT_BUILT(); }
void BuffDebuffManager::SynergyOn(SynergyType) { NOT_BUILT(); }
void BuffDebuffManager::SynergyOff(SynergyType) { NOT_BUILT(); }
void BuffDebuffManager::KilledBySword(Ref<Character>) { NOT_BUILT(); }
void BuffDebuffManager::RegeneratorActive() { NOT_BUILT(); }
void BuffDebuffManager::ChargeCreditCard(int) { NOT_BUILT(); }
void BuffDebuffManager::ShadowAttack(Shared<Node>, Direction) { NOT_BUILT(); }
void BuffDebuffManager::Static(Ref<Enemy>) { NOT_BUILT(); }
void BuffDebuffManager::Nova(Shared<Node>, int) { NOT_BUILT(); }
void BuffDebuffManager::BigBangNova(Shared<Node>, int) { NOT_BUILT(); }
void BuffDebuffManager::PalmLeafFan(Ref<Character>, Shared<Node>) { NOT_BUILT(); }
void BuffDebuffManager::FireDebuffAttack(Ref<Character>, int, int, float) { NOT_BUILT(); }
void BuffDebuffManager::JavelinSpear() { NOT_BUILT(); }
void BuffDebuffManager::JavelinBombSpear() { NOT_BUILT(); }
void BuffDebuffManager::Execution() { NOT_BUILT(); }
void BuffDebuffManager::PetrifyRoom(float) { NOT_BUILT(); }
void BuffDebuffManager::Propolis() { NOT_BUILT(); }
void BuffDebuffManager::SurpriseBox() { NOT_BUILT(); }
void BuffDebuffManager::Reflect(Ref<Character>, int) { NOT_BUILT(); }
void BuffDebuffManager::SoulCageActive(Vec2) { NOT_BUILT(); }
void BuffDebuffManager::SoulPiece(Ref<Character>) { NOT_BUILT(); }
void BuffDebuffManager::Stoned(Ref<Character>) { NOT_BUILT(); }
void BuffDebuffManager::AlterEffectCenter(AlterType, float, float) { NOT_BUILT(); }
void BuffDebuffManager::AlterEffectIcon(AlterType, float) { NOT_BUILT(); }
void BuffDebuffManager::SynergyEffectCenter(SynergyType, float, float) { NOT_BUILT(); }
void BuffDebuffManager::SynergyEffectIcon(SynergyType, float) { NOT_BUILT(); }
