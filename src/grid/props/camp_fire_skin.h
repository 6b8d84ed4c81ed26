// Dresses a camp fire in the skin that the player has chosen in the arcade. Without a fire it is only a picture of one,
// as on the panel of heroes.
#pragma once
#include "engine/animation/animator.h"
#include "engine/base/list.h"

class CampFireSkin : public Component {
public:
    void SetSkin(int index);  // ignored when there is no such skin

protected:
    void Start() override;

private:
    List<Ref<Animator>> campFireSkins;

    FIELDS(campFireSkins)
};
