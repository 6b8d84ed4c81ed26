#include "enemies/enemy_attack.h"

#include "characters/player.h"
#include "core/game_manager.h"
#include "core/infomation.h"
#include "core/my_math.h"
#include "core/object_pool_manager.h"
#include "core/sound_manager.h"
#include "engine/base/random.h"
#include "enemies/enemy.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "loot/artifact_manager.h"
#include "loot/pet.h"
#include "modes/arcade_manager.h"
#include "relics/buff_debuff_manager.h"

COMPONENT(EnemyAttack)

namespace {
constexpr float bloodMageRate = 0.5f;      // he bleeds half of each blow again

BuffDebuffManager& Relics() { return *Singletons::buffDebuffManager; }
Player& Hero() { return *Singletons::gameManager->CurPlayer(); }

// What a kind's blow looks like beyond its swing: where, and whether with a boom.
enum class Where { Own, Facing, Beside };
struct StrikeLook {
    MonsterType kind;
    Particles particle;
    Where where;
    bool booms;
};
constexpr StrikeLook strikeLooks[] = {
    {MonsterType::DarkKnightGeneral, Particles::DarkWave, Where::Facing, true},
    {MonsterType::VoidKnight, Particles::DarkWave, Where::Facing, true},
    {MonsterType::SlimeKing, Particles::DarkWave, Where::Own, true},
    {MonsterType::Golem, Particles::StoneEdge, Where::Beside, false},
    {MonsterType::ChaosGolem, Particles::AbyssEdge, Where::Beside, false},
    {MonsterType::WhiteKnightGeneral, Particles::HolyExplosion, Where::Facing, true},
    {MonsterType::Prince, Particles::Piercing, Where::Facing, false},
    {MonsterType::Princess, Particles::Piercing, Where::Facing, false},
    {MonsterType::MightyVoidKnight, Particles::MightyWave, Where::Facing, true},
};
}  // namespace

void EnemyAttack::Create() { _enemy = object().GetAbove<Enemy>(); }
int EnemyAttack::OwnDamage() const { return _enemy->AttackDamage; }

void EnemyAttack::Hit() {
    ShowStrike();
    const Player& hero = Hero();
    if (hero.IsBlink || hero.IsBlinkTrap || hero.IsImmotal || !hero.ThisNode) return;
    for (auto& cell : _enemy->AttackNode)
        if (cell->index == hero.ThisNode->index) return Attack(_enemy->object().Position());
}

void EnemyAttack::ShowStrike() const {
    for (auto& look : strikeLooks) {
        if (look.kind != _enemy->enemyType) continue;
        List<Shared<Node>> cells;
        if (look.where == Where::Own) cells = {_enemy->ThisNode};
        if (look.where == Where::Facing) cells = {_enemy->ThisNode->GetNode(_enemy->Direction())};
        if (look.where == Where::Beside) cells = _enemy->AttackNode;
        for (auto& cell : cells)
            if (cell && !cell->tile->IsBlockedTile()) Singletons::objectPoolManager->PopFromPool(look.particle, cell->position);
        if (look.booms) Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->novaSFX);
    }
}

void EnemyAttack::Strike(int damage, std::optional<Vec2> from) {
    Player& hero = Hero();
    if (hero.IsBlink || hero.IsBlinkTrap || hero.IsImmotal) return;
    damage = Changed(damage);
    if (from && hero.Guards(*from, damage)) return ShowBlock(Particles::PerfectShield);
    if (Blocks(damage)) return;
    if (hero.UsesBarrier(damage)) return ShowBlock(Particles::PerfectShield);

    ++Singletons::gameManager->stageMistake;
    if (hero.ExistHP()) TakeFrom(damage);
    if (!hero.ExistHP()) return;
    hero.Blink(0);
    if (_isMelleType) AnswerBlow(damage);
    Relics().EnemyAttack(_enemy);
    if (auto pet = Singletons::gameManager->CurPet()) pet->Damaged();
}

int EnemyAttack::Changed(int damage) const {
    auto& relics = Relics();
    if (relics.IsBloodstainedDagger) damage *= relics.data.BloodstainedDaggerReceivedDamage;
    if (relics.IsHolyShield) {
        damage = std::max(MyMath::Math::CeilToInt(relics.data.HolyShieldfixedDamageRate * float(damage)), 1);
        Singletons::objectPoolManager->PopFromPool(Particles::Barrior, Hero().object().Position()).Parent(&Hero().object());
    }
    return relics.ContractOn ? 0 : damage;
}

void EnemyAttack::ShowBlock(Particles particle) {
    Singletons::objectPoolManager->PopFromPool(particle, Hero().object().Position());
    Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->shieldSFX);
}

bool EnemyAttack::RaisesShield() {
    if (!Random::Chance(Hero().GetShieldRate())) return false;
    ShowBlock(Particles::Shield);
    return true;
}

// Relics that wake when the hero blocks.
void EnemyAttack::AnswerBlock() {
    auto& relics = Relics();
    if (relics.IsAthenaShield && Random::Range(0, 2) == 0) relics.PetrifyRoom(relics.data.AthenaShieldStonedTime);
    if (relics.IsSoulShield) relics.SoulPiece(&Hero());
    if (relics.IsPropolis) relics.Propolis();
}

bool EnemyAttack::BlocksShot() {
    if (!RaisesShield()) return false;
    AnswerBlock();
    return true;
}

bool EnemyAttack::Blocks(int damage) {
    if (!RaisesShield()) return false;
    auto& relics = Relics();
    if (_isMelleType && relics.ThornShieldRate > 0 && _enemy->IsAttackAble() && _enemy->enemyType != MonsterType::Arc)
        relics.Reflect(_enemy, relics.data.ThornShieldReflectDamage * damage);
    AnswerBlock();
    return true;
}

// The shield first; what exceeds it is lost.
void EnemyAttack::TakeFrom(int damage) {
    Player& hero = Hero();
    Singletons::infomation->BeHit = NameOf(_enemy->enemyType);
    hero.attackedEnemy = _enemy;
    hero.TakeDamage(damage);
    if (hero.playerType == PlayerType::BloodMage && hero.HP() >= 1)
        hero.HP(hero.HP() - MyMath::Math::RoundToInt(float(damage) * bloodMageRate));
    if (hero.HP() < 0) hero.SetHP(0);
    if (!Relics().IsAnvil) return;
    Singletons::objectPoolManager->PopFromPool(Particles::AttackUp, hero.object().Position());
    Relics().AnvilPlusAttack(Relics().AnvilPlusAttack() + Relics().data.AnvilPlusAttackBuff);
}

// What a blow at close quarters costs the attacker, or the hero besides.
void EnemyAttack::AnswerBlow(int damage) {
    _enemy->BlowLanded();
    if (!_enemy->IsAttackAble() || _enemy->enemyType == MonsterType::Arc) return;
    if (Relics().IsThorn) Relics().Reflect(_enemy, Relics().data.ThornReflectRate * damage);
    auto& artifacts = *Singletons::artifactManager;
    if (artifacts.isArtifact2 && !Singletons::arcadeManager->IsArcadeMode && Random::Chance(artifacts.artifactReflectRate))
        Relics().Reflect(_enemy, artifacts.Artifact2ReflectDamageRate * damage);
}
