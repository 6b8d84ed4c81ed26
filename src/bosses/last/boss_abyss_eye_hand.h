// A hand of the abyss eye. It lies on two cells.
#pragma once
#include "enemies/enemy.h"

class Boss_AbyssEyeHand : public Enemy {
public:
    void Rise();  // again, whole

protected:
    void Enable() override;
    void Disable() override;
    bool SharesDamage() const override { return false; }

private:
    void TakeSide(bool takes);
};
