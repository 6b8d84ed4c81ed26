#include "heroes/javelin_spear.h"

#include "characters/character.h"
#include "core/my_math.h"
#include "core/pools/object_pool_manager.h"
#include "relics/buff_debuff_manager.h"

COMPONENT(JavelinSpear)

void JavelinSpear::Strike(Character& target, Vec2 place) {
    Projectile::Strike(target, place);
    if (!bursts) return;
    auto& relics = *Singletons::buffDebuffManager;
    relics.Nova(target.ThisNode->Copy(), MyMath::Math::CeilToInt(DamageRate() * float(damage) * relics.data.NovaDamRate));
}

void JavelinSpear::Return() {
    if (EndFlight()) Singletons::objectPoolManager->PushToPool(JavelinSpearType, object());
}
