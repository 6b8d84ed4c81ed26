#include "loot/pets/pet_strikes.h"

#include "characters/player.h"
#include "core/my_math.h"
#include "core/pools/object_pool_manager.h"
#include "engine/base/random.h"
#include "relics/buff_debuff_manager.h"
#include "relics/effects/victims.h"

COMPONENT(PetStrike)
COMPONENT(PetPush)

void PetStrike::Attack(Ref<Character> target) {
    if (!Random::Chance(attackRate)) return;
    if (strikesAll)
        for (auto& victim : Victims()) Strike(victim);
    else if (target)
        Strike({target, target->ThisNode});
}

void PetStrike::Strike(const Victim& victim) {
    if (!victim.who) return;  // another one's fall has taken it along
    auto show = [place = victim.Place()](Particles what) { ShowAt(what, place); };
    show(Particles::PurpleFireBomb);
    if (!Random::Chance(Hero().Accuracy)) return show(Particles::Miss);
    if (victim.who->IsImmotal) return show(Particles::PerfectShield);
    show(Particles::Slash_04);
    int damage = MyMath::Math::CeilToInt(std::max(0.0f, Random::Range(leastRate, mostRate)) * float(Hero().GetDamage()));
    if (damage > 0 && victim.who->ExistHP()) victim.who->TakeDamage(damage);
}

void PetPush::Attack(Ref<Character> target) {
    if (Random::Chance(palmLeafFanRate) && target && target->ExistHP()) Singletons::buffDebuffManager->PalmLeafFan(target, Hero().ThisNode);
}
