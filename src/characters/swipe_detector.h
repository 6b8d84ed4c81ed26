// Turns touches, the mouse, the keys and the buttons on the screen into directions and skills. Who acts on them
// subscribes to its events; mirrored directions leave it mirrored already.
#pragma once
#include "characters/direction.h"
#include "core/singleton.h"
#include "engine/base/callbacks.h"

class Player;

class SwipeDetector : public Singleton<SwipeDetector, Singletons::swipeDetector> {
public:
    static Callbacks<> OnSwipeUp, OnSwipeDown, OnSwipeLeft, OnSwipeRight;
    static Callbacks<Direction> OnSkillChargeStart;
    static Callbacks<> OnSkillChargeEnd, OnSkillActive;

    Ref<Player> curPlayer;              // the hero being steered
    bool isLongDistanceAttack = false;  // an archer keeps shooting while the press is held
    float SkillPressTimer() const { return pressTimer_; }

    // Releases of the buttons on the screen. They are steps, not clicks: the hero acts on them as on any other press.
    void SwipeUpButton() { released_ = Direction::Up; }
    void SwipeDownButton() { released_ = Direction::Down; }
    void SwipeLeftButton() { released_ = Direction::Left; }
    void SwipeRightButton() { released_ = Direction::Right; }

protected:
    void Start() override;
    void Update() override;

private:
    void FollowPresses();
    void StartPress();
    void HoldPress();
    void EndPress();
    void EndOnButton();
    void FollowKeys();
    void ForgetPresses();
    void ForgetReleased();
    void StartEarly();

    Direction DraggedDirection() const;  // Common while the drag is too short or lies between two directions
    Direction JustMissed() const;
    Direction Mirrored(Direction direction) const;
    bool IsHeroFree() const;
    bool IsOnButton() const;  // still, the press that began on it
    bool MayShoot() const;
    bool MayStep(Direction direction, bool byButton) const;
    bool MayCharge() const;
    float LongestTap() const;
    void Charge(Direction direction, bool vibratesAtStart);  // one frame of holding
    void ShowCharge(float part);
    void SignalMilestones();
    void RaiseStep(Direction direction);
    void Release(Direction direction, bool vibrates);  // steps, or lets the skill go when it is charged
    void EndCharge();
    void ResetCharge();
    Direction Meant() const;  // where the press would send him now
    void Vibrate(bool isLong = false) const;

    void StopLongDistanceAttack();
    Routine LongDistanceAttack();
    Routine CheckAttackable(Ref<Player> player);
    Routine CheckMoveable(Ref<Player> player);

    float swipeWidthRate = 0.05f;  // part of the picture's width that a swipe must pass
    float pressTimer_ = 0;
    int milestones_ = 0;
    bool clickDown_ = false;  // beside the buttons
    Ref<Object> button_;      // that is held
    Vec2 pressStart_{0, 0}, pressNow_{0, 0};
    double pressedAt_ = 0;
    Direction keyDirection_ = Direction::Common, released_ = Direction::Common;

    FIELDS(swipeWidthRate)
    CALLS(SwipeDetector, SwipeUpButton, SwipeDownButton, SwipeLeftButton, SwipeRightButton)
};
