// How a hero strikes. The controller chooses the target and starts the animation; its events deal the blow. What all
// heroes share stands here: the hit rule, the charged skill. Each kind puts in its own steps.
#pragma once
#include <functional>
#include <optional>

#include "characters/character.h"
#include "core/pools/pool_kinds.h"
#include "engine/base/list.h"

class Player;
class Projectile;
struct Victim;

// A blow as the hit rule takes it: what differs between the sword, the skill and the arrow.
struct Blow {
    enum Kind { Melee, Side, Skill, Shot, SpecialShot };  // Side: whoever stands beside the target
    Kind kind = Melee;
    int damage = 1;
    float rate = 1;  // of the damage; rounded up
    Direction direction = Direction::Common;
    bool isOwn = true;                  // the hero's own, not a relic's: it sets off relics and kill effects
    bool drinks = true;                 // it may steal life
    bool isNoSpread = false;            // relics don't spread it to others
    std::optional<Particles> particle;  // his weapon's if it is empty
    bool wakesRelics = true;            // those that answer each blow
    Shared<Node> from;                  // whence it came; the hero's cell if it is empty
    bool isByHand = true;               // he feels it as it lands
    Ref<Character> aimedAt;             // suffers it even if a relic has just struck him

    bool CallsPet() const { return isOwn && kind != Skill && kind != Side; }
    bool CutsFrost() const { return kind == Melee; }
    bool FansAway() const { return isOwn && (kind == Melee || kind == Side || kind == Shot); }
};

class PlayerAttack : public Component {
public:
    uint32_t attackCheckLayer = 0, skillCheckLayer = 0;  // whom blows and skills may hit
    Ref<Character> Target;                               // of the pending blow
    Callbacks<> Lands;                                   // the moment of the blow, whoever it meets
    Player& Hero() const { return *hero_; }

    // Chooses whom the blow will reach: whoever stands there, if the hero's chances allow it.
    virtual void Aim(const Shared<Node>& cell);
    // Whoever turns a blow away shows this. If he only sees it coming, he does so as it lands.
    void Meets(Particles shield, Vec2 place);
    // The ghost king behind his core on that cell, unless he turns the blow away.
    static Ref<Character> ReachCore(const Shared<Node>& cell);

    virtual void Attack(Ref<Character> target, int damage);
    virtual void SkillAttack(Ref<Character> target);
    virtual void OnHit(Ref<Character> target);
    virtual void OnSkillHit(Ref<Character> target) { SkillAttack(target); }
    virtual void OnFire(Ref<Character>) {}
    virtual void OnSkillFire(Ref<Character>) {}

    void CutAround(int damage);                        // at the eight cells around him
    static int MasteryBonus(const Character& target);  // who knows a kind by heart strikes it harder
    // The hit rule. One pool loses points, relics add theirs, the hero may drink life, and a kill sets off more.
    void Strike(Ref<Character> target, const Blow& blow);
    bool IsStriking() const { return isStriking_; }  // his own blow is just being felt, and no relic's

protected:
    void Create() override;
    void Enable() override;
    void Disable() override;

    // What the hit rule asks of a kind.
    virtual float SkillDamageRate() const { return 1; }
    virtual bool SkillBursts() const;  // around its target
    virtual bool DrinksLife() const { return true; }
    virtual bool UsesRelics() const { return true; }  // they sharpen his blows and follow them
    virtual void Killed(Ref<Character>, const Blow&) {}

    // The charged skill: held, let go, released in time. Most strike whoever stands before the hero.
    virtual bool ChargesSkill() const { return true; }
    virtual void SkillChargeStart(Direction direction);
    virtual void SkillChargeEnd();
    virtual void SkillAcitve();
    virtual Routine Skill();  // counts it, and uses it
    Routine UseSkill();
    virtual void StartSkill();  // all that doesn't wait for the animation's blow
    virtual bool ThrowsSpearLast() const { return false; }
    // A shot from his cell to where he looks; `set` changes what isn't as usual.
    void Shoot(Projectiles kind, int damage, const std::function<void(Projectile&)>& set = nullptr);
    // A blow outside the hit rule: only its damage counts, but relics follow it.
    void Cut(Ref<Character> target, int damage);
    // Runs over the floor from his cell, a cell each tenth of a second, and strikes whom it crosses.
    Routine Gust(Direction direction, Particles look, Blow blow);
    // Everybody on those cells, except who turns the blow away. If it comes from a cell, knights may face it.
    void StrikeAll(const std::function<bool(int dx, int dy)>& shape, uint32_t layers, Blow blow, const Shared<Node>& guardedFrom = {});
    // Does a great blow reach him from afar? It may go wrong, with the sign that tells why.
    bool Reaches(const Victim& victim);
    void Drink(const Character& target);                        // life steal
    Shared<Node> BesideOrHere(const Shared<Node>& cell) const;  // a free cell next to that one, else his own
    void Flash();                                               // light and a jolt: something great begins
    void PayLife(const char* cause);                            // a point, past everything that guards him
    void CountSkill();                                          // it was used
    void ThrowSpear();                                          // a relic's, with each skill
    void EndAttack();                                           // a blow shows a hidden hero and forgets its target

private:
    // The animation's events.
    void Hit();
    void Land();     // whoever it meets
    void Rebound();  // from whoever turned his blow away
    void SkillHit();
    void Fire();
    void SkillFire() { OnSkillFire(Target); }

    Ref<Player> hero_;
    bool isAiming_ = false, isStriking_ = false;
    std::function<void()> shield_;                       // that the pending blow will meet
    List<std::string> hits{"Enemy", "AirEnemy", "Eye"};  // layers

    FIELDS(hits)
    CALLS(PlayerAttack, Hit, SkillHit, Fire, SkillFire)
};

// The attack of one kind of hero, who is known by his own class.
template <class Kind>
class AttackOf : public PlayerAttack {
public:
    Kind& Hero() const { return static_cast<Kind&>(PlayerAttack::Hero()); }
};
