// A companion. It floats beside the hero, takes no cell, and nothing can hurt it. What it does for him are its talents, which
// hear from it what happens; many have none and just come along.
#pragma once
#include "engine/base/list.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/objects/component.h"
#include "loot/pet_type.h"

class Character;
class PetTalent;

class Pet : public Component {
public:
    PetType petType = PetType::Total;
    Ref<SpriteRenderer> thisRenderer;

    // What it lends the hero, until it is put away.
    struct Gifts {
        float LightScale = 1, AttackDelayRate = 1, MoveSpeedRate = 0, PlusShieldRate = 0, VampireRate = 0;
        int AttackPlus = 0;
    };
    Gifts gifts;

    void PlaceAtHero();                  // at his left, at once
    void MapChangeInit();                // the hero leaves a room
    void MapChange();                    // and has entered one
    void Attack(Ref<Character> target);  // he has struck somebody, who may have fallen
    void Damaged();                      // an enemy has hurt him
    void DestoryEnemy();                 // somebody has fallen

protected:
    void Create() override;
    void Enable() override;

private:
    Routine Move();
    Vec2 WayToHero() const;  // to its place beside him, on the side where it is
    void FloatCloser();
    void LookAtHero();  // and is drawn behind him, unless it is below

    float MoveSpeed = 2;  // cells a second
    std::vector<Ref<PetTalent>> talents_;

    FIELDS(petType, MoveSpeed, thisRenderer)
};
