// A trap that shoots in fixed directions, at fixed times.
#pragma once
#include "characters/direction.h"
#include "core/pools/pool_kinds.h"
#include "grid/traps/trap.h"

class Trap_Fire : public Trap {
public:
    TrapProjectiles ArrowType() const { return _arrowType; }
    int ArrowDamage() const { return _arrowDamage; }
    int ArrowSpeed() const { return _arrowSpeed; }
    const char* HitText() const { return hitText.c_str(); }

protected:
    void Enable() override;
    void Shoot(Direction direction);
    virtual Routine Volley() = 0;
    virtual void Warn(bool) {}  // it is about to shoot

private:
    Routine ArrowAttackCoroutine();

    std::string hitText = "Arrow";  // what the hero fell to
    TrapProjectiles _arrowType = TrapProjectiles::Total;
    int _arrowDamage = 1;
    float _arrowTime = 2, _arrowStartDelay = 0;  // seconds between volleys, and before the first wait
    int _arrowSpeed = 10;                        // cells a second

    FIELDS(hitText, _arrowType, _arrowDamage, _arrowTime, _arrowStartDelay, _arrowSpeed)
};
