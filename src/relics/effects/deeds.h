// What relics and synergies do by themselves. The manager runs it: all of it ends with the relics.
#pragma once
#include "engine/time/routine.h"
#include "grid/node.h"

class BuffDebuffManager;
class Character;

namespace Deeds {
// For as long as they are held.
Routine Lightning(BuffDebuffManager& relics);
Routine Ice(BuffDebuffManager& relics);
Routine TargetA(BuffDebuffManager& relics);
Routine PetAbyssPlant(BuffDebuffManager& relics);
Routine Meteor(BuffDebuffManager& relics);
Routine Stardust(BuffDebuffManager& relics);
Routine StarPowder(BuffDebuffManager& relics);
Routine Shuriken(BuffDebuffManager& relics);
Routine Contract(BuffDebuffManager& relics);
Routine Laser(BuffDebuffManager& relics);
Routine SecondShadow(BuffDebuffManager& relics);
Routine MedusaFace(BuffDebuffManager& relics);
Routine EternalTorch(BuffDebuffManager& relics);

// Once, after a blow or a step.
Routine BeeAttack(BuffDebuffManager& relics, Ref<Character> target);
Routine Boomerang(BuffDebuffManager& relics, Ref<Character> target);
Routine StaticSword(BuffDebuffManager& relics, Ref<Character> target);
Routine GodHand(BuffDebuffManager& relics, Shared<Node> middle);
Routine TargetB(BuffDebuffManager& relics, Shared<Node> cell);
}  // namespace Deeds
