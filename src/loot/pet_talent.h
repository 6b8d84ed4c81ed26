// Something that a companion does for the hero, as long as it is out.
#pragma once
#include "engine/objects/object.h"
#include "loot/pet.h"
#include "run/game_manager.h"

class PetTalent : public Component {
public:
    virtual void MapChangeInit() {}
    virtual void MapChange() {}
    virtual void Attack(Ref<Character>) {}
    virtual void Damaged() {}
    virtual void DestoryEnemy() {}

protected:
    Pet& Own() const { return *object().Get<Pet>(); }
    static Player& Hero() { return *Singletons::gameManager->CurPlayer(); }
};
