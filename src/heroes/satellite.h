// The orb that circles the hero and strikes whom it touches. This stands on the point about which it turns.
#pragma once
#include "engine/base/list.h"
#include "engine/physics/collider.h"

class Enemy;

class Satellite : public Component {
protected:
    void Enable() override;
    void Update() override;
    void ContactEnter(Collider& other) override;
    void ContactExit(Collider& other) override;

private:
    List<Ref<Enemy>> Touched() const;
    Routine AttackCoroutine();

    List<Ref<Object>> touched_;
};
