#include "heroes/player_archer.h"

#include <limits>

#include "core/infomation.h"
#include "core/my_math.h"
#include "core/object_pool_manager.h"
#include "core/sound_manager.h"
#include "grid/grid_manager.h"
#include "heroes/projectile.h"
#include "modes/arcade_manager.h"
#include "relics/buff_debuff_manager.h"

COMPONENT(Player_Archer)
COMPONENT(Player_Archer_Attack)

namespace {
constexpr LevelGrant levels[] = {{.hp = 1}, {.attackDelayRate = 0.9f}, {.attack = 1}, {.hp = 1, .distance = 1}, {.distance = 1}};
constexpr int volleyLength[] = {5, 5, 5, 4, 4, 3};  // by level
constexpr int waveShotsLess = 2;           // in the arcade wave of his own
constexpr int burstLevel = 5;              // from then on his strong arrows burst
constexpr float unlimited = std::numeric_limits<float>::infinity();

// The diagonals beside each direction.
std::pair<Direction, Direction> Beside(Direction direction) {
    switch (direction) {
        case Direction::Up: return {Direction::UpRight, Direction::UpLeft};
        case Direction::Down: return {Direction::DownLeft, Direction::DownRight};
        case Direction::Left: return {Direction::DownLeft, Direction::UpLeft};
        default: return {Direction::UpRight, Direction::DownRight};
    }
}

// A skin without an entry of its own shoots as the first.
Projectiles OfSkin(const List<Projectiles>& kinds, int skin) { return kinds[skin < kinds.Count() ? skin : 0]; }
}  // namespace

void Player_Archer::LevelInit() {
    SkillProjectilesCount = volleyLength[Grant(levels)];
    Player::LevelInit();
}

void Player_Archer::ShotLands(const Projectile& arrow, Character& target) {
    bool bursts = Singletons::infomation->playerLevel[playerType] == burstLevel &&
                  arrow.projectilesType == OfSkin(SkillProjectilesType, skinIndex);
    auto& relics = *Singletons::buffDebuffManager;
    if (bursts) relics.Nova(target.ThisNode->Copy(), MyMath::Math::CeilToInt(relics.data.NovaDamRate * float(arrow.damage)));
}

Player_Archer& Player_Archer_Attack::Archer() const { return static_cast<Player_Archer&>(Hero()); }

void Player_Archer_Attack::OnFire(Ref<Character> target) {
    bool isArchersWave = Singletons::gridManager->curMap->mapType == MapType::MapSpecialEnemy &&
                         Singletons::arcadeManager->arcadeMode == ArcadeMode::EnemyWave_RuvoArcher;
    int shots = Archer().SkillProjectilesCount - (isArchersWave ? waveShotsLess : 0);
    if (++Archer().AttackCount < shots) return Attack(target, Hero().GetDamage());
    Archer().AttackCount = 0;
    Singletons::soundManager->PlayOneShotSFX(SoundManager::PlayerSkill(Hero().playerType));
    SkillAttack(target);
}

void Player_Archer_Attack::Attack(Ref<Character>, int damage) {
    Shoot(false, damage, Hero().Direction());
    Singletons::soundManager->PlayOneShotSFX(SoundManager::PlayerAttack(Hero().playerType));
    EndAttack();
}

void Player_Archer_Attack::SkillAttack(Ref<Character>) {
    int damage = MyMath::Math::CeilToInt(Archer().skillDamageRate * float(Hero().GetDamage()));
    Shoot(true, damage, Hero().Direction());
    if (Singletons::infomation->SelectedUltimateSkillA(Hero().playerType)) {
        auto [one, other] = Beside(Hero().Direction());
        Shoot(true, damage, one);
        Shoot(true, damage, other);
    }
    EndAttack();
    auto& relics = *Singletons::buffDebuffManager;
    if (relics.IsJavelinBombSpear)
        relics.JavelinBombSpear();
    else if (relics.IsJavelinSpear)
        relics.JavelinSpear();
}

void Player_Archer_Attack::Shoot(bool isSkill, int damage, Direction direction) {
    Projectiles kind = OfSkin(isSkill ? Archer().SkillProjectilesType : Archer().AttackProjectilesType, Hero().skinIndex);
    Singletons::objectPoolManager->PopFromPool(kind, Hero().ThisNode->position, [&](Object& object) {
        auto& arrow = *object.Get<Projectile>();
        arrow.firstNode = Hero().ThisNode;
        arrow.playerAttack = this;
        arrow.damage = damage;
        arrow.accuracy = Hero().Accuracy;
        arrow.distance = isSkill ? unlimited : float(Hero().AttackDistance);
        arrow.attackCheckLayer = attackCheckLayer;
        arrow.isPlayerAttack = true;
        arrow.isPierce = false;
        arrow.isPlainShot = !isSkill;
        arrow.SetDirection(direction);
    });
}
