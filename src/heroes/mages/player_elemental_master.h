// The elemental master: fire, ice, wind and earth lie about while he fights. The last one he took rides on his next blow;
// when he has had all four, they break over a quarter of the room.
#pragma once
#include <bitset>

#include "characters/player.h"
#include "grid/room_counts.h"
#include "heroes/ice_swords.h"
#include "heroes/player_attack.h"

class Player_ElementalMaster : public Player {
public:
    List<Particles> ElementalFireSkinType{Particles::FireBomb}, ElementalWindSkinType{Particles::WindBreak},
        SkillSkinType{Particles::ElementalBreak};  // by skin
    Ref<IceSwords> iceSwords;

    void LevelInit() override;
    bool FeedsSkill() const override { return IsElementalFull(); }
    void ResetStock() override;
    bool UsesBarrier(int damage) override;
    void GetElemental(ElementalType elementalType) override;

    ElementalType MyElemental() const { return _myElemental; }
    void MyElemental(ElementalType element);
    bool IsElementalFull() const { return _elementalOn.all(); }
    void Forget();  // everything he has taken
    void RaiseStone();
    float SkillDamageRate() const;

protected:
    void Enable() override;
    float LastDamageRate() override { return ultimateAttackDamageRate; }

private:
    void ElementalInit();  // shows what he has
    Routine ElementalRespawn();
    Routine EarthBarrior();
    Routine UltimateAttackDamage();

    ElementalType _myElemental = ElementalType::Total;
    std::bitset<4> _elementalOn;
    RoomCounts _elementalDropMap;  // those that lie about
    AtFire atFire_{this, &Player_ElementalMaster::ElementalInit, _myElemental, _elementalOn, _elementalDropMap};
    float ultimateAttackDamageRate = 1;
    Ref<Object> _stoneBarrior;
    Ref<SpriteRenderer> elementalCircleImage;
    List<Ref<SpriteRenderer>> elementalSocketImages;

    FIELDS(ElementalFireSkinType, ElementalWindSkinType, SkillSkinType, iceSwords, _stoneBarrior, elementalCircleImage,
           elementalSocketImages)
};

class Player_ElementalMaster_Attack : public AttackOf<Player_ElementalMaster> {
public:
    void OnHit(Ref<Character> target) override;

protected:
    void SkillAcitve() override;
    void StartSkill() override;

private:
    void Burst();
};
