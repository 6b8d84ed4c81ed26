// The body of a boss with many limbs. It fills three cells and never moves, and nothing reaches it while one of its hands
// still fights.
#pragma once
#include "bosses/boss.h"

class Boss_Hand;

class Boss_Body : public Boss {
public:
    bool IsAttackAble() const override { return !_isDefence; }
    const List<Ref<Boss_Hand>>& Hands() const { return hands; }

protected:
    void Enable() override;
    void Disable() override;
    void Fallen() override;

    void Defence(bool on);
    bool HasHands() const;
    virtual void StandsAlone() {}  // each frame without hands

    bool _isDefence = true;
    List<Ref<Boss_Hand>> hands;

private:
    Routine WatchHands();
    void TakeSides(bool takes);

    Ref<Object> guard;                                   // shines about it as long as nothing reaches it
    Vec2 openSize{0.5f, 0.5f}, guardedSize{2.5f, 0.5f};  // of its collider

    FIELDS(hands, guard)
};

// Raises the ground under the hero, or along whole lines, and twice as often once it stands alone.
class Boss_Gaurdian : public Boss_Body {
protected:
    void Enable() override;

private:
    Routine Targetting();
    bool MayStrike() const;
    List<Shared<Node>> Targets();
    Routine Attack(List<Shared<Node>> cells);

    bool strikesLines = false;
    int volleys_ = 0;

    FIELDS(strikesLines)
};

// Sends a beam down its column, and twice grows new hands.
class Boss_Python : public Boss_Body {
protected:
    void Enable() override;
    void StandsAlone() override;

private:
    Routine Attack();
    Routine Beam();

    int phase = 0;  // how often its hands have grown again
};
