#include "grid/traps/trap_thorn.h"

#include "characters/character.h"
#include "core/pools/object_pool_manager.h"
#include "core/sound/sound_manager.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"

COMPONENT(Trap_Thorn)

namespace {
constexpr float warning = 1, upTime = 0.617f;
}

void Trap_Thorn::Enable() {
    _isAttack = false;
    Run(&Trap_Thorn::SpearAttackCoroutine);
}

Routine Trap_Thorn::SpearAttackCoroutine() {
    for (float down = _spearStartDelay + _spearTime;; down = _spearTime) {
        co_await Until([] { return Singletons::gameManager->FloorStart; });
        co_await Seconds(down);
        _animator->Bool("Attack", true);
        co_await Seconds(warning);
        _isAttack = true;
        Sound(&SoundClips::thornSFX);
        Strike();
        co_await Seconds(upTime);
        _isAttack = false;
    }
}

void Trap_Thorn::ContactEnter(Collider& other) {
    if (!IndexInMask(other.object().layer)) return;
    onTrap = VictimOf(other);
    if (_isAttack) Strike();
}

void Trap_Thorn::ContactExit(Collider& other) {
    if (IndexInMask(other.object().layer)) onTrap = nullptr;
}

void Trap_Thorn::Strike() {
    if (!onTrap) return;
    if (!onTrap->thisPlayer || !Singletons::buffDebuffManager->Has(AlterType::StoneBoots))
        return Hurt(onTrap, _spearDamage, "Thorn", object().Position());
    ShowAt(Particles::PerfectShield, onTrap->object().Position());
    Sound(&SoundClips::shieldSFX);
}
