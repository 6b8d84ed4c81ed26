// The orb that circles the hero and strikes whom it touches. This stands on the point about which it turns.
#pragma once
#include "engine/base/list.h"
#include "engine/physics/collider.h"

class Character;

class Satellite : public Component {
protected:
    void Enable() override;
    void Update() override;
    void ContactEnter(Collider& other) override;
    void ContactExit(Collider& other) override;

private:
    Routine AttackCoroutine();

    List<Ref<Character>> touched_;
};
