#include "grid/traps/trap.h"

#include "characters/player.h"
#include "core/my_math.h"
#include "core/pools/object_pool_manager.h"
#include "core/profile/infomation.h"
#include "core/sound/sound_manager.h"
#include "engine/objects/layers.h"
#include "run/game_manager.h"

namespace {
constexpr int enemyFactor = 10;            // enemies have that many more hit points than heroes
constexpr float bloodMageExtra = 0.5f;

void HurtHero(Player& hero, int damage, const char* hitText) {
    if (hero.UsesBarrier(damage)) {
        Singletons::objectPoolManager->PopFromPool(Particles::PerfectShield, hero.object().Position());
        Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->shieldSFX);
        return;
    }
    ++Singletons::gameManager->stageMistake;
    Singletons::infomation->BeHit = hitText;
    hero.attackedEnemy = nullptr;
    hero.TakeDamage(damage);
    if (hero.playerType == PlayerType::BloodMage && hero.HP() >= 1)
        hero.HP(std::max(0, hero.HP() - MyMath::Math::RoundToInt(float(damage) * bloodMageExtra)));
}
}  // namespace

void Trap::Create() { _animator = object().GetBelow<Animator>(); }

bool Trap::IndexInMask(int layer) const { return checkLayer.Contains(Layers::NameOf(layer)); }

Ref<Character> Trap::VictimOf(const Collider& contact) const {
    return IndexInMask(contact.object().layer) ? contact.object().Get<Character>() : nullptr;
}

void Trap::Hurt(Ref<Character> victim, int damage, const char* hitText) {
    if (!victim || victim->IsBlinkTrap || victim->IsImmotal) return;
    if (victim->thisPlayer)
        HurtHero(*victim->thisPlayer, damage, hitText);
    else
        victim->TakeDamage(damage * enemyFactor);
    if (victim->ExistHP()) victim->BlinkTrap(0);
}
