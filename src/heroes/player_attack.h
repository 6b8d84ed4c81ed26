// How a hero strikes. The controller chooses the target and starts the animation; its events deal the blow. What all
// heroes share stands here: the hit rule, the charged skill. Each kind puts in its own steps.
#pragma once
#include "characters/character.h"
#include "core/pool_kinds.h"
#include "engine/base/list.h"

class Player;

// A blow as the hit rule takes it: what differs between the sword, the skill and the arrow.
struct Blow {
    enum Kind { Melee, Skill, Shot, SpecialShot };
    Kind kind = Melee;
    int damage = 1;
    float rate = 1;                        // of the damage; rounded up
    Direction direction = Direction::Common;
    bool isOwn = true;                     // the hero's own, not a relic's: it sets off relics and kill effects
    bool isNoSpread = false;               // relics don't spread it to others
    Particles particle = Particles::Slash_04;
    Shared<Node> from;                     // whence it came; the hero's cell if it is empty

    bool CallsPet() const { return isOwn && kind != Skill; }
    bool CutsFrost() const { return kind == Melee; }
    bool FansAway() const { return isOwn && (kind == Melee || kind == Shot); }
};

class PlayerAttack : public Component {
public:
    uint32_t attackCheckLayer = 0, skillCheckLayer = 0;  // whom blows and skills may hit
    Ref<Character> Target;                 // of the pending blow
    Player& Hero() const { return *hero_; }

    // Chooses whom the blow will reach: whoever stands there, if the hero's chances allow it.
    virtual void Aim(const Shared<Node>& cell);
    // The ghost king behind his core on that cell, unless he turns the blow away.
    static Ref<Character> ReachCore(const Shared<Node>& cell);

    virtual void Attack(Ref<Character> target, int damage);
    virtual void SkillAttack(Ref<Character> target);
    virtual void OnHit(Ref<Character> target);
    virtual void OnSkillHit(Ref<Character> target) { SkillAttack(target); }
    virtual void OnFire(Ref<Character>) {}
    virtual void OnSkillFire(Ref<Character>) {}

    // The hit rule. One pool loses points, relics add theirs, the hero may drink life, and a kill sets off more.
    void Strike(Ref<Character> target, const Blow& blow);

protected:
    void Create() override;
    void Enable() override;
    void Disable() override;

    virtual float SkillDamageRate() const { return 1; }
    virtual bool ChargesSkill() const { return true; }
    virtual Routine Skill();
    void EndAttack();                      // a blow shows a hidden hero and forgets its target

private:
    // The animation's events.
    void Hit();
    void SkillHit();
    void Fire() { OnFire(Target); }
    void SkillFire() { OnSkillFire(Target); }

    void SkillChargeStart(Direction direction);
    void SkillChargeEnd();
    void SkillAcitve();
    void Drink(const Character& target);

    Ref<Player> hero_;
    List<std::string> hits{"Enemy", "AirEnemy", "Eye"};  // layers

    FIELDS(hits)
    CALLS(PlayerAttack, Hit, SkillHit, Fire, SkillFire)
};
