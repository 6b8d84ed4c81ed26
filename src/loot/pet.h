// The companion: it follows the hero, lends him its bonuses and answers to what he does.
#pragma once
#include "engine/draw/sprite_renderer.h"
#include "engine/objects/component.h"
#include "loot/pet_type.h"

class Character;
class Player;

class Pet : public Component {
public:
    PetType petType = PetType::Total;
    Ref<Player> player;
    Ref<SpriteRenderer> thisRenderer;
    float MoveSpeed = 2;                   // cells a second
    float LightScale = 1, AttackDelayRate = 1, MoveSpeedRate = 0, PlusShieldRate = 0, SkillTimeRate = 1, VampireRate = 0;
    int AttackPlus = 0;

    virtual void MapChangeInit() {}        // the hero leaves a room
    virtual void MapChange() {}            // and has entered one
    virtual void Attack(Ref<Character>) {}
    virtual void Damaged() {}
    virtual void DestoryEnemy() {}

private:
    FIELDS(petType, MoveSpeed, thisRenderer)
};
