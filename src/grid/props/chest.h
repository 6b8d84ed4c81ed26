// The treasure chest of the lobby. It grows with its level.
#pragma once
#include "engine/animation/animator.h"
#include "engine/base/list.h"

class Chest : public Component {
public:
    Ref<Animator> thisAnimator;  // of the model that is shown
    void ChestSetting();         // shows the model of the present level

protected:
    void Create() override;
    void Enable() override;

private:
    List<Ref<Animator>> chestObject;  // from the smallest

    FIELDS(chestObject)
};
