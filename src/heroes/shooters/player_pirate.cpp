#include "heroes/shooters/player_pirate.h"

#include "core/my_math.h"
#include "core/pools/object_pool_manager.h"
#include "core/sound/sound_manager.h"
#include "enemies/enemy.h"
#include "engine/base/finally.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "heroes/projectile.h"
#include "relics/buff_debuff_manager.h"
#include "relics/effects/victims.h"

#include <glm/geometric.hpp>

COMPONENT(Player_Pirate)
COMPONENT(Player_Pirate_Attack)

namespace {
constexpr LevelGrant levels[] = {{}, {.attack = 1}, {}, {.hp = 1}, {}};
constexpr int burstLevel = 3, heavyLevel = 5;
constexpr float shotRate = 0.5f, shellRate = 2, heavyShellRate = 4, fragmentRate = 0.5f, novaRate = 1.5f;
constexpr float shellTime = 0.25f, cellRests = 1;
constexpr float unlimited = std::numeric_limits<float>::infinity();
constexpr Direction slanting[] = {Direction::UpLeft, Direction::DownRight, Direction::DownLeft, Direction::UpRight};
constexpr Direction straight[] = {Direction::Up, Direction::Left, Direction::Down, Direction::Right};

void Scar(Character& target) {
    if (target.thisEnemy) target.thisEnemy->SetScar(true);
}
}  // namespace

void Player_Pirate::LevelInit() {
    Grant(levels);
    Player::LevelInit();
}
void Player_Pirate::ShotLands(const Projectile& shot, Character& target) {
    if (shot.projectilesType == OfSkin(SkillProjectilesType)) Scar(target);
}

int Player_Pirate_Attack::Part(float rate) const { return MyMath::Math::CeilToInt(rate * float(Hero().GetDamage())); }

void Player_Pirate_Attack::Attack(Ref<Character> target, int damage) {
    auto enemy = target ? target->thisEnemy : nullptr;
    if (enemy && enemy->IsScarred() && enemy->ExistHP() && !shellingDelayList.Contains(enemy->ThisNode)) {
        enemy->SetScar(false);
        Run(&Player_Pirate_Attack::Shelling, enemy->ThisNode);
    }
    PlayerAttack::Attack(target, damage);
}

void Player_Pirate_Attack::SkillAttack(Ref<Character>) {
    Shoot(Hero().OfSkin(Hero().SkillProjectilesType), Part(shotRate), [](Projectile& shot) {
        shot.distance = unlimited;
        shot.isPlainShot = false;
    });
    EndAttack();
}

// A shell falls on whoever is nearest to that cell. No other comes for the same cell until it is over.
Routine Player_Pirate_Attack::Shelling(Shared<Node> startNode) {
    shellingDelayList.push_back(startNode);
    Finally over([this, startNode] { shellingDelayList.Remove(startNode); });
    co_await NextFrame;
    Ref<Map> room = Singletons::gridManager->curMap;
    List<Victim> victims = Victims();
    std::erase_if(victims, [](const Victim& victim) { return !victim.who->ExistHP() || !victim.cell->tile->IsItemDropTile(); });
    auto nearest = std::ranges::min_element(
        victims, {}, [&](const Victim& victim) { return victim.isCore ? -1 : glm::distance(victim.cell->position, startNode->position); });
    if (nearest == victims.end()) co_return;
    Victim victim = *nearest;
    ShowAt(Hero().OfSkin(Hero().ShellProjectilesType), victim.cell->position);
    co_await Seconds(shellTime);
    if (room != Singletons::gridManager->curMap) co_return;
    Sound(&SoundClips::novaSFX);
    if (victim.MaySuffer()) {
        Scar(*victim.who);
        victim.Suffer(Part(Hero().Level() >= heavyLevel ? heavyShellRate : shellRate));
        if (!victim.who->ExistHP()) Singletons::buffDebuffManager->KillEffects(victim.who);
    }
    if (Hero().Level() >= burstLevel) Hero().HasUltimateB() ? PirateNova(victim.cell) : Burst(victim.cell);
    co_await Seconds(cellRests);
}

void Player_Pirate_Attack::Burst(const Shared<Node>& cell) {
    auto fly = [&](Direction direction) {
        Shoot(Hero().OfSkin(Hero().SkillProjectilesType), Part(fragmentRate), [&](Projectile& fragment) {
            fragment.object().Position(cell->position);
            fragment.firstNode = cell;
            fragment.accuracy = 100;
            fragment.distance = unlimited;
            fragment.isPlayerAttack = fragment.isPlainShot = false;
            fragment.SetDirection(direction);
        });
    };
    for (Direction direction : slanting) fly(direction);
    if (Hero().HasUltimateA())
        for (Direction direction : straight) fly(direction);
}

void Player_Pirate_Attack::PirateNova(const Shared<Node>& cell) {
    auto& relics = *Singletons::buffDebuffManager;
    ShowAt(Particles::Nova, cell->position);
    for (auto& victim : Victims(*cell, Shapes::Ring)) {
        if (!victim.Suffer(Part(novaRate))) continue;
        Scar(*victim.who);
        if (relics.Has(AlterType::Dynamite) && !victim.who->ExistHP()) relics.KillEffects(victim.who);
    }
}
