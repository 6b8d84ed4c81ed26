// What relics lay on their victims: stone, stun, ice and fire.
#include "characters/player.h"
#include "engine/base/finally.h"
#include "engine/base/random.h"
#include "enemies/enemy.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "relics/buff_debuff_manager.h"
#include "relics/effects/shows.h"
#include "relics/effects/victims.h"

namespace {
// It burns on wherever the hero goes, but hurts nobody whose room he has left.
Routine Burn(BuffDebuffManager& relics, Ref<Character> target, int damage, int ticks, bool reachesHeart) {
    target->Ail(&Character::Fire, true);
    Finally out([target] {
        if (target) target->Ail(&Character::Fire, false);
    });
    auto burns = [target] { return target && target->ExistHP(); };
    while (ticks > 0 && burns()) {
        co_await Seconds(relics.data.FireLoopTime);
        co_await Until([=] { return !burns() || target->object().Active(); });
        auto enemy = burns() ? target->thisEnemy : nullptr;
        if (!burns() || (enemy && !(reachesHeart ? enemy->IsAttackAbleVision() : enemy->IsAttackAble()))) break;
        if (!target->SufferTrap(damage)) continue;
        ShowAt(Particles::FireTick, target->object().Position());
        --ticks;
    }
}
}  // namespace

void BuffDebuffManager::Stoned(Ref<Character> target, float seconds) {
    if (!target->MayBeHeld() || (target->thisEnemy && target->thisEnemy->Data().defiesStone)) return;
    target->TurnToStone(seconds);
}

void BuffDebuffManager::Stun(Ref<Character> target, float seconds) {
    if (!target->MayBeHeld() || target->Stun || (target->thisEnemy && !target->thisEnemy->IsFrozenable())) return;
    target->Daze(seconds);
}

void BuffDebuffManager::FrozenDebuffAttack(Ref<Character> target) {
    if (Victim{target, target->ThisNode}.Freeze(SnowFlowerRate)) Sound(&SoundClips::frozenSFX);
}

void BuffDebuffManager::PetrifyRoom(float seconds) {
    ShowAt(Particles::PertrificationWave, curPlayer->ThisNode->position);
    for (auto& victim : Victims()) Stoned(victim.who, seconds);
}

void BuffDebuffManager::FireDebuffAttack(Ref<Character> target, int damage, int ticks, float rate, bool reachesHeart) {
    if (target->Fire || float(Random::Range(0, 100)) >= rate) return;
    Run(Burn(*this, target, damage, ticks, reachesHeart));
}

void BuffDebuffManager::Ignite(Ref<Character> target, int ticks, float rate) {
    FireDebuffAttack(target, Damage(data.FireTickDamageRate), ticks, rate);
}

// Straight away from the attacker; from a corner up or down before it is sideways.
void BuffDebuffManager::PalmLeafFan(Ref<Character> target, Shared<Node> from) {
    auto enemy = target->thisEnemy;
    if (!enemy || enemy->IsGreat()) return;
    auto& cell = *enemy->ThisNode;
    auto away = [](int difference) { return (difference > 0) - (difference < 0); };
    int dx = away(cell.x - from->x), dy = away(cell.y - from->y);
    for (auto [x, y] : {std::pair{0, dy}, {dx, 0}}) {
        auto behind = x || y ? cell.GetNode(x, y) : nullptr;
        if (behind && behind->tile->IsMovableTileEnemy()) return enemy->ForceMove(behind);
    }
}
