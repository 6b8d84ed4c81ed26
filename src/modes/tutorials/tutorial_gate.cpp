#include "modes/tutorials/tutorial_gate.h"

#include "core/pools/object_pool_manager.h"
#include "engine/base/one_of.h"
#include "grid/grid_manager.h"
#include "modes/tutorials/tutorial1_manager.h"
#include "modes/tutorials/tutorial2_manager.h"
#include "modes/tutorials/tutorial3_manager.h"
#include "modes/tutorials/tutorial4_manager.h"
#include "modes/tutorials/tutorial5_manager.h"
#include "modes/tutorials/tutorial_clear_manager.h"
#include "modes/tutorials/tutorial_die_manager.h"

namespace {
// A tutorial that is over has destroyed itself and forbids nothing.
template <class T>
bool Allows(const Ref<T>& tutorial, bool (*atStep)(int step)) {
    return !tutorial || atStep(tutorial->tutorialTextIndex);
}

bool AllowsSoonOrInFight(int step) {
    return step == 0 || step == 3 || !Singletons::gridManager->curMap->enemyList.empty() ||
           !Singletons::objectPoolManager->InUse(Pooled::SummonEnemy).empty();
}
bool AllowsFourth(int step) { return IsOneOf(step, 0, 3, 4) || step >= 8; }
}  // namespace

bool TutorialGate::AllowsStep(Direction direction, bool byButton) {
    bool up = direction == Direction::Up;
    if (Singletons::tutorial1Manager && !(up && byButton)) return false;
    if (Singletons::tutorial2Manager && !up) return false;
    return Allows(Singletons::tutorial2Manager, [](int step) { return IsOneOf(step, 2, 9, 12, 16, 21) || step >= 28; }) &&
           Allows(Singletons::tutorial3Manager, [](int step) { return step >= 7; }) &&
           Allows(Singletons::tutorial4Manager, AllowsFourth) &&
           Allows(Singletons::tutorial5Manager, [](int step) { return step == 0; }) &&
           Allows(Singletons::tutorialDieManager, [](int step) { return IsOneOf(step, 0, 4); }) &&
           Allows(Singletons::tutorialClearManager, AllowsSoonOrInFight);
}

bool TutorialGate::AllowsCharge() {
    return !Singletons::tutorial1Manager && !Singletons::tutorial2Manager && !Singletons::tutorial3Manager &&
           Allows(Singletons::tutorial4Manager, AllowsFourth) &&
           Allows(Singletons::tutorial5Manager, [](int step) { return step == 0; }) &&
           Allows(Singletons::tutorialDieManager, [](int step) { return step == 0; }) &&
           Allows(Singletons::tutorialClearManager, AllowsSoonOrInFight);
}
