#include "characters/player.h"

#include "characters/player_move.h"
#include "core/my_math.h"
#include "core/pools/object_pool_manager.h"
#include "core/profile/infomation.h"
#include "core/sound/sound_manager.h"
#include "engine/base/finally.h"
#include "engine/device/device.h"
#include "engine/device/store.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "heroes/player_attack.h"
#include "heroes/player_data.h"
#include "lobby/achieve_manager.h"
#include "lobby/monster_shop_manager.h"
#include "loot/artifact_manager.h"
#include "loot/balance_alter_manager.h"
#include "loot/pet.h"
#include "loot/priest_manager.h"
#include "loot/treasure_manager.h"
#include "modes/abyss_manager.h"
#include "modes/arcade_manager.h"
#include "relics/buff_debuff_manager.h"
#include "run/follow_camera.h"
#include "run/game_manager.h"

COMPONENT(Player)

using namespace MyMath;

namespace {
constexpr float backAttackTime = 10;
constexpr int maxDamage = 99999;
constexpr float leastAttackDelay = 0.1f, leastSkillTime = 0.2f, mostMoveSpeed = 10, mostVampireRate = 10;
constexpr float hideAlpha = 0.5f;
constexpr int heroOrder = 1001, rowOrder = 10;
constexpr std::string_view crouch = "crouch";

// The bonuses of the pet that is out; without one they change nothing. In the arcade it leaves some heroes alone.
const Pet::Gifts& PetBonus(std::initializer_list<PlayerType> aloneInArcade = {}) {
    static const Pet::Gifts none;
    Ref<Pet> pet = Singletons::gameManager->CurPet();
    bool isAlone =
        Singletons::arcadeManager->IsArcadeMode && std::ranges::count(aloneInArcade, Singletons::gameManager->selectedPlayerType);
    return pet && !isAlone ? pet->gifts : none;
}
BuffDebuffManager& Relics() { return *Singletons::buffDebuffManager; }
ArtifactManager& Artifacts() { return *Singletons::artifactManager; }
float StatRate() { return Singletons::arcadeManager->ArcadeStoneArtifactStatRate; }

// The relic he has chosen to carry in every run; some modes forbid it.
void GrantPassive(const List<AlterType>& relics, int choice) {
    if (choice < 0 || choice >= relics.Count()) return;
    if (Singletons::arcadeManager->MayStartWith(relics[choice])) Relics().AlterOn(relics[choice]);
}
}  // namespace

const PlayerData& Player::Data() const { return *_data; }
std::pair<int, int> Player::Share(int life, int shield) const {
    if (!HasLife()) return {0, life + shield};
    if (!HasShield()) return {life + shield, 0};
    return {life, shield};
}
Ref<SpriteRenderer> Player::SkillGaugeRenderer() const { return skillGauge ? skillGauge->Get<SpriteRenderer>() : nullptr; }

void Player::Create() {
    Character::Create();
    thisPlayer = this;
    thisPlayerMove = object().GetBelow<PlayerMove>();
    for (int i = 0; i < 2; ++i) shacklesRenderer.push_back(shacklesObject->Child(i)->Get<SpriteRenderer>());
    Init();
}

void Player::Init() {
    Character::Init();
    Singletons::infomation->InitSkin(*this);
    const PlayerData& data = Data();
    ShieldRate = data.ShieldRate;
    MoveSpeed = data.MoveSpeed;
    Accuracy = data.Accuracy;
    VampireRate = data.VampireRate;
    DefencedAttackRate = data.DefencedAttackRate;
    AttackDamage = data.AttackDamage;
    AttackDamagePlus = 0;
    AttackDelayTime = data.AttackDelayTime;
    AttackDistance = data.AttackDistance;
    _skillTime = data.SkillTime;
    MaxHP = data.HP;
    LevelInit();
    AnimaitonSpeedInit();

    // Past the rules: the gate may be closed.
    if (HasShield()) _shield = StartShield();
    _hp = GetMaxHP();
    HPChange();
}

int Player::StartShield() const {
    auto& shop = *Singletons::monsterShopManager;
    int shield =
        Data().Shield + levelPlusShield + Math::FloorToInt(float(Artifacts().artifactShield + Artifacts().stoneShield) * StatRate());
    shield += Singletons::priestManager->PlayerShield + Singletons::treasureManager->PlusShield + shop.purchaseShield;
    return HasLife() ? shield : shield + shop.purchaseHP;
}

void Player::LevelInit() {
    if (Singletons::infomation->SelectedUltimateSkillA(playerType))
        UltimateSkillA();
    else if (Singletons::infomation->SelectedUltimateSkillB(playerType))
        UltimateSkillB();
    Artifacts().Init();
}

bool Player::HasUltimateA() const { return Singletons::infomation->SelectedUltimateSkillA(playerType); }
bool Player::HasUltimateB() const { return Singletons::infomation->SelectedUltimateSkillB(playerType); }
int Player::Level() const { return Singletons::infomation->playerLevel[playerType]; }

LevelGrant Player::Granted(int level) const {
    LevelGrant sum;
    for (auto& grant : levels_.first(std::min(size_t(level), levels_.size()))) {
        sum.hp += grant.hp;
        sum.shield += grant.shield;
        sum.attack += grant.attack;
        sum.distance += grant.distance;
        sum.shieldRate += grant.shieldRate;
        sum.accuracy += grant.accuracy;
        sum.skillTimeRate *= grant.skillTimeRate;
        sum.attackDelayRate *= grant.attackDelayRate;
        sum.moveSpeedRate *= grant.moveSpeedRate;
    }
    return sum;
}

int Player::Grant(const LevelGrant (&levels)[5]) {
    levels_ = levels;
    LevelGrant all = Granted(Level());
    levelPlusHP = all.hp;
    levelPlusShield = all.shield;
    AttackDamage += all.attack;
    AttackDistance += all.distance;
    ShieldRate += all.shieldRate;
    Accuracy += all.accuracy;
    _skillTime *= all.skillTimeRate;
    AttackDelayTime *= all.attackDelayRate;
    MoveSpeed *= all.moveSpeedRate;
    return Level();
}

void Player::AnimaitonSpeedInit() {
    AnimaitonMoveSpeedInit();
    AnimaitonAttackSpeedInit();
}
void Player::AnimaitonMoveSpeedInit() { thisAnimator->Float("MoveSpeed", jumpClipLength * GetMoveSpeed()); }
void Player::AnimaitonAttackSpeedInit() { thisAnimator->Float("AttackSpeed", attackClipLength / GetAttackDelay()); }

void Player::Enable() {
    Character::Enable();
    isMoveable = isAttackable = true;
    skillOn = slideOn = false;
    PlayerHPSetting();
}

void Player::Disable() {
    Character::Disable();
    Keep(nullptr);
}

void Player::ReadyAgain() {
    if (thisPlayerAttack) thisPlayerAttack->Target = nullptr;
    isAttackable = isMoveable = true;
    skillOn = slideOn = false;
    if (thisPlayerMove) thisPlayerMove->skillStart = false;
    Relics().HeaterPlusAttack = Relics().HeaterStepCount = 0;
    if (Relics().Has(AlterType::Satellite)) satellite->SwitchOn();
}

// Derived stats.

int Player::GetMaxHP() {
    int least = HasLife() ? 1 : 0;
    if (Relics().Has(AlterType::DevilPledge) || Relics().Has(AlterType::AngelicDevotion) || Relics().Has(SynergyType::PhoenixFeather))
        return least;
    int sum = MaxHP + levelPlusHP + Relics().PlusMaxHP() + Singletons::priestManager->PlayerHP + Singletons::treasureManager->PlusHP;
    if (HasLife()) sum += Singletons::monsterShopManager->purchaseHP;
    return std::max(sum, least);
}

int Player::GetDamage() {
    if (Relics().ContractOn) return 0;
    int base = AttackDamage + AttackDamagePlus + Singletons::arcadeManager->GetAttackDamage() + Relics().GetAttackDamage() +
               PetBonus({PlayerType::IceWizard}).AttackPlus;
    float damage = float(Artifacts().artifactAttack + Artifacts().stoneAttack) * StatRate() + float(base);
    if (Singletons::gridManager->IsAbyss()) damage += float(Singletons::priestManager->AttackDamage);
    int result = Math::CeilToInt(damage * (Relics().AttackDamageRate + Relics().LuckyPelagoAttackRate + AddedDamageRate()));
    result = Math::CeilToInt(OwnDamageRate() * float(result));
    if (Relics().Has(AlterType::LastLeaf) && HP() <= Relics().data.LastLeafHp && Shield() == 0)
        result = Math::CeilToInt(Relics().data.LastLeafDamageRate * float(result));
    if (Singletons::gridManager->isBossMap) result = Math::CeilToInt((Artifacts().stoneBossDamageRate * StatRate() + 1) * float(result));
    result = Math::CeilToInt(LastDamageRate() * float(result));
    return Math::Clamp(result, 1, maxDamage);
}

float Player::GetAttackDelay() {
    auto& arcade = *Singletons::arcadeManager;
    float factor = Relics().PlusAttackDelayRate * arcade.ArcadeAttackSpeedPlus * Relics().TimeAttackSpeedRate *
                   PetBonus({PlayerType::Gunner, PlayerType::Samurai}).AttackDelayRate *
                   arcade.arcadeStoneStatAttackDelayCal(Artifacts().stoneAttackSpeed);
    float delay = AttackDelayTime * OwnDelayRate() / factor;
    return delay > leastAttackDelay ? delay : leastAttackDelay;
}

float Player::GetMoveSpeed() {
    float added = Relics().Shoes + Relics().PlusMoveSpeedRate + Singletons::arcadeManager->ArcadeMoveSpeedPlus +
                  Relics().TimeMoveSpeedRate + PetBonus().MoveSpeedRate +
                  (Artifacts().artifactMoveSpeed + Artifacts().stoneMoveSpeed) * StatRate();
    return std::min(MoveSpeed * (1 + added), mostMoveSpeed);
}

float Player::GetShieldRate() {
    _totalShieldRate = ShieldRate + AddedShieldRate() + Relics().ShieldRate + Relics().ThornShieldRate +
                       float(Relics().RegeneratorShieldRate) + (Relics().Has(AlterType::Barrier) ? Relics().BarrierShieldRate : 0) +
                       Relics().FortressShieldRate + (Artifacts().stoneDefenseRate + Artifacts().artifactDefenseRate) * StatRate() +
                       Singletons::treasureManager->PlusShieldRate + PetBonus({PlayerType::VisionMage}).PlusShieldRate;
    return std::min(_totalShieldRate, Singletons::gameManager->maxShieldRate);
}

float Player::GetSkillTime() { return std::max(_skillTime * Relics().SkillTimeRate, leastSkillTime); }

float Player::GetVampireRate() {
    _totalVampireRate = VampireRate + Relics().VampireRate + Relics().RevengeVampireRate + PetBonus().VampireRate +
                        Artifacts().stoneVampireRate * StatRate();
    return std::min(_totalVampireRate, mostVampireRate);
}

void Player::PassiveAlterA() {
    auto& profile = *Singletons::infomation;
    GrantPassive(profile.PlusLevelDataData().PlusLevelPassive[playerType].passiveAlterA, profile.PassiveAlterA(playerType));
}
void Player::PassiveAlterB() {
    auto& profile = *Singletons::infomation;
    GrantPassive(profile.PlusLevelDataData().PlusLevelPassive[playerType].passiveAlterB, profile.PassiveAlterB(playerType));
}

Routine Player::BackAttacked() {
    IsBackAttacked = true;
    Finally over([this] { IsBackAttacked = false; });
    co_await Seconds(backAttackTime);
}

void Player::SortAt(int row) {
    thisRenderer->order = heroOrder - rowOrder * row;
    if (FrozenRenderer) FrozenRenderer->order = thisRenderer->order + 1;
    if (StonedRenderer) StonedRenderer->order = thisRenderer->order + 1;
    if (auto gauge = SkillGaugeRenderer()) gauge->order = thisRenderer->order + 2;
    for (auto& shackle : shacklesRenderer) shackle->order = thisRenderer->order - 2;
}

// Only his picture turns and crouches; where he looks changes with what he does.
void Player::Poise(::Direction towards) {
    bool isCrouched = thisAnimator->Over() == crouch;
    if (towards != ::Direction::Common) {
        thisRenderer->flipX = towards == ::Direction::Right;
        if (thisAnimator->Over().empty()) thisAnimator->Over(crouch);
    } else if (isCrouched) {
        thisRenderer->flipX = Direction() == ::Direction::Right;
        thisAnimator->Over("rise");
    }
}

void Player::Keep(const Shared<Node>& cell) {
    if (keptCell_) keptCell_->tile->isKept = false;
    keptCell_ = cell;
    if (cell) cell->tile->isKept = true;
}

void Player::AppearAt(const Shared<Node>& cell) {
    Keep(nullptr);
    StandOn(cell);
    object().Position(cell->position);
    SortAt(cell->y);
    thisPlayerMove->ConnectCheck();
}

// The run.

void Player::StartRun() {
    Refill();
    GrantStartRelics();
}

void Player::RefillShield() {
    if (HasShield()) SetShield(StartShield());
}
void Player::Refill() {
    RefillShield();
    SetHP(GetMaxHP());
}

void Player::RefillBlessed() {
    Singletons::priestManager->BlessInit();
    Refill();
    Singletons::priestManager->GetBless();
    SetHP(GetMaxHP());
}

void Player::StartAbyssRun() {
    RefillBlessed();
    if (!Singletons::abyssManager->AbyssEnter()) Singletons::abyssManager->AbyssEnter(1);
    GrantStartRelics();
}

void Player::GrantStartRelics() {
    if (playerType == PlayerType::Pirate && Singletons::infomation->playerLevel[playerType] > 0) Relics().AlterOn(AlterType::Dice);
    PassiveAlterA();
    PassiveAlterB();
    if (playerType == PlayerType::Shaman && Singletons::infomation->SelectedUltimateSkillA(playerType))
        Relics().AlterOn(AlterType::RainbowQuestionmark);
}

void Player::Hide(int turns) {
    isHide = true;
    curHideTurn += turns;
    thisRenderer->Color(GetHideColor());
}
void Player::HideFor(float seconds) {
    Stop(&Player::HideCoroutine);
    Run(&Player::HideCoroutine, seconds);
}
Routine Player::HideCoroutine(float seconds) {
    isHide = true;
    curHideTurn = 0;
    thisRenderer->Color(GetHideColor());
    co_await Seconds(seconds);
    if (isHide && curHideTurn == 0) Unhide();
}
void Player::HideTick() {
    if (isHide && curHideTurn > 0 && --curHideTurn == 0) Unhide();
}
// Who hides for a time, and not for a number of turns, stays hidden.
void Player::Reveal() {
    if (isHide && curHideTurn > 0) Unhide();
}

// In the middle of whatever he is doing.
void Player::TurnToStone(float seconds) {
    thisPlayerAttack->Target = nullptr;
    Character::TurnToStone(seconds);
}

void Player::Confuse(float seconds) {
    reverseObject->SwitchOn();
    isReverse = true;
    reverseTimer = seconds;
}

void Player::ComeOut() {
    if (isHide) Unhide();
}
void Player::Unhide() {
    isHide = false;
    curHideTurn = 0;
    thisRenderer->Color(GetOriginFromHideColor());
}

Color Player::GetHideColor() const { return thisRenderer->Color().WithAlpha(hideAlpha); }
Color Player::GetOriginFromHideColor() const { return thisRenderer->Color().WithAlpha(1); }
