// Companions that make the hero stronger, or bring him what lies about.
#pragma once
#include "core/at_fire.h"
#include "loot/pet_talent.h"

// For so many kills without a scratch he gets a little more of something.
class PetStreak : public PetTalent {
public:
    void Damaged() override { destoryEnemyCount = 0; }
    void DestoryEnemy() override;

protected:
    void Enable() override { destoryEnemyCount = rows_ = given_ = 0; }

private:
    void Give();  // for the rows that are full, or takes back

    int destoryEnemyCount = 0, destoryEnemyCheck = 20;
    int rows_ = 0, given_ = 0;
    AtFire atFire_{this, &PetStreak::Give, destoryEnemyCount, rows_};
    int attackPlus = 0;
    float shieldRate = 0;  // percent points

    FIELDS(destoryEnemyCheck, attackPlus, shieldRate)
};

// Now and then it holds a shield before him.
class PetGuard : public PetTalent {
protected:
    void Enable() override { Run(&PetGuard::ShieldUp); }

private:
    Routine ShieldUp();

    float shieldUpTime = 5, shieldUpCoolTime = 30, shieldRate = 5;

    FIELDS(shieldUpTime, shieldUpCoolTime, shieldRate)
};

// Whatever lies near it comes to him.
class PetMagnet : public PetTalent {
protected:
    void Enable() override { Run(&PetMagnet::Magnet); }

private:
    Routine Magnet();

    float magnetDistance = 2;  // cells

    FIELDS(magnetDistance)
};
