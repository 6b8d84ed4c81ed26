// The companion who sits at the fire of the roster. A press on him opens the choice of all, once one has been freed.
#pragma once
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"

class PetButton : public Component {
public:
    void Show();                           // who is chosen now

protected:
    void Enable() override { Show(); }

private:
    Ref<Button> petSelectOpen;
    Ref<Image> petAtFire;
    Ref<Object> petLock;

    FIELDS(petSelectOpen, petAtFire, petLock)
};
