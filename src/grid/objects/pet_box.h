// A crate with a companion. Once it is open, pets may be chosen in the camp.
#pragma once
#include "grid/objects/prison.h"

class PetBox : public Prison {
protected:
    void PlaySound() const override;
    Routine Free() override;
};
