// What relics do when the hero is struck, and how they strike back.
#include "bosses/boss_body.h"
#include "bosses/boss_hand.h"
#include "characters/player.h"
#include "core/my_math.h"
#include "engine/base/random.h"
#include "enemies/enemy.h"
#include "relics/buff_debuff_manager.h"
#include "relics/effects/shows.h"
#include "relics/effects/victims.h"

namespace {
constexpr int cloudTurns = 2;      // actions for which he stays hidden
constexpr float ninjaRate = 0.5f;  // the advanced ninja vanishes half as often again

bool IsNear(const Node& one, const Node& other) { return Shapes::Square(RelicState::iceSize)(one.x - other.x, one.y - other.y); }

// The great ones burn their fingers, if they guard themselves.
void BurnAttacker(BuffDebuffManager& relics, Ref<Enemy> attacker) {
    auto burn = [&](Ref<Enemy> who) { relics.Ignite(who, relics.data.BurningHeartTickCount, relics.DefenseFireRate); };
    if (attacker->FeelsThorns()) return burn(attacker);
    if (auto body = attacker->object().Get<Boss_Body>())
        for (auto& hand : body->Hands())
            if (hand && hand->object().Active() && float(Random::Range(0, 100)) < relics.DefenseFireRate) burn(hand);
}
}  // namespace

void BuffDebuffManager::EnemyAttack(Ref<Enemy> attacker) {
    Player& hero = *curPlayer;
    if (Has(AlterType::Cloud) && !hero.isHide && Random::Chance(data.CloudRate * (Has(SynergyType::AdvancedNinja) ? 1 + ninjaRate : 1))) {
        Show(AlterType::Cloud);
        ShowAtHero(Particles::Smoke);
        hero.Gain({.shield = data.CloudShield, .orAttack = true});
        hero.Hide(cloudTurns);
    }
    if (Has(AlterType::Perfume) && Random::Chance(data.PerfumeRate)) {
        Show(AlterType::Perfume);
        hero.Gain({.shield = data.PerfumeShieldBuff, .orAttack = true});
    }
    if (Has(AlterType::VendingMachine) && Random::Chance(data.VendingMachine)) MatDrop(*attacker);
    if (Has(AlterType::ReverseIcicle) && Random::Chance(data.ReverseIcicleRate) && IsNear(*hero.ThisNode, *attacker->ThisNode))
        FrozenDebuffAttack(attacker);
    if (Has(AlterType::SoulPiece) || Has(SynergyType::SoulShield)) SoulPiece();
    if (Has(SynergyType::Propolis)) Propolis();
    if (Has(AlterType::BurningHeart)) BurnAttacker(*this, attacker);
}

void BuffDebuffManager::Reflect(Ref<Character> attacker, int damage) {
    ShowAtHero(Particles::Reflect);
    attacker->SufferTrap(damage);
}

void BuffDebuffManager::DefencedAttack(Ref<Character> target, float damage, float rate) {
    target->SufferTrap(MyMath::Math::CeilToInt(damage * rate));
}
