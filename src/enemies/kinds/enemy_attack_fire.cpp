#include "enemies/kinds/enemy_attack_fire.h"

#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "core/sound/sound_manager.h"
#include "enemies/enemy_projectile.h"
#include "enemies/kinds/enemy_long_distance.h"
#include "enemies/warning.h"
#include "engine/base/finally.h"
#include "engine/base/one_of.h"
#include "engine/time/tween.h"
#include "run/game_manager.h"

COMPONENT(EnemyAttackFire)

namespace {
constexpr float warningTime = 1, bombHeight = 0.35f, spread = 45;
constexpr float skyHeight = 7;  // whence bombs fall, above their mark

bool IsBomb(EnemyProjectiles kind) {
    using enum EnemyProjectiles;
    return IsOneOf(kind, EnemyProjectile_FireBomb, EnemyProjectile_ReverseBomb, EnemyProjectile_AbyssFireBomb);
}
}  // namespace

void EnemyAttackFire::Create() { _enemy = object().GetAbove<Enemy_LongDistance>(); }
void EnemyAttackFire::Fire() { OnFire(_enemy->AttackProjectilesType()); }

void EnemyAttackFire::OnFire(EnemyProjectiles kind) {
    if (IsBomb(kind)) {
        Run(&EnemyAttackFire::WaitBomb, kind);
        return;
    }
    Shoot(kind, 0);
    if (_enemy->enemyType == MonsterType::CurseMage)
        for (float turn : {spread, -spread}) Shoot(kind, turn);
}

void EnemyAttackFire::Shoot(EnemyProjectiles kind, float turn) {
    Singletons::objectPoolManager->PopFromPool(kind, _enemy->object().Position(), [&](Object& shot) {
        auto projectile = shot.Get<EnemyProjectile>();
        projectile->enemy = _enemy;
        projectile->SetDirection(_enemy->Direction(), turn);
    });
}

// It falls where the hero stood when the warning showed. A shooter who dies meanwhile takes it with him.
Routine EnemyAttackFire::WaitBomb(EnemyProjectiles kind) {
    Shared<Node> cell = Singletons::gameManager->CurPlayer()->ThisNode;
    Vec2 mark = cell->position + Vec2(0, bombHeight);
    Ref<EnemyProjectile> bomb = Singletons::objectPoolManager
                                    ->PopFromPool(kind, mark + Vec2(0, skyHeight),
                                                  [&](Object& object) {
                                                      // clang-format off
        object.Get<EnemyProjectile>()->enemy = _enemy;
        object.Get<EnemyProjectile>()->falls = true;
    }).Get<EnemyProjectile>();
    // clang-format on
    Finally lost([bomb] {
        if (bomb && bomb->falls) bomb->Return();
    });
    {
        Warning warning(cell);
        Tweens::MoveY(bomb->object(), mark.y, warningTime).Ease(Ease::InQuad);
        co_await Seconds(warningTime);
    }
    bomb->Burst();
    if (_enemy->enemyType == MonsterType::RoyalWizard) Sound(&SoundClips::enemyRoyalWizardAttackSFX);
}
