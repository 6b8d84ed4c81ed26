// A door in a wall. Enemies hold it shut, then a lock may; a key or the right relic opens it.
#pragma once
#include "characters/direction.h"
#include "characters/lock_type.h"
#include "core/at_fire.h"
#include "engine/animation/animator.h"
#include "engine/draw/sprite_renderer.h"
#include "grid/objects/trap_door.h"

class Door : public Trap_Door {
public:
    Direction direction = Direction::Up;  // the wall it stands in
    LockType lockType = LockType::Bronze;
    bool isEnemyLock = false;  // the room isn't clear
    bool isKeyUnLock = false;  // a key, relic or skill was used
    AtFire atFire_{isKeyUnLock};
    bool isUnLock = true, unlockAnimation = false;
    Ref<SpriteRenderer> thisRenderer;

    // What lies behind it, told by its looks.
    void SetNormal() { LookAs("normal"); }
    void SetSpecial() { LookAs("special"); }
    void SetWarning() { LookAs("warning"); }

    bool IsPassable() const override { return isUnLock; }
    bool IsOpening() const override;
    void Use(PlayerMove& hero) override;  // tries the relics and keys that fit
    void KeyUnLock();
    void EmptyKey();  // shows which key is missing

protected:
    void Create() override;
    void Enable() override;

private:
    Routine UpdateCoroutine();
    Routine LockOff();
    void LockOnOff();
    void ShowLock();
    void HideLocks();
    bool MayOpen() const;
    void SpendKey();
    bool IsLockFree() const;
    void CountPassedLevel();
    void LookAs(const std::string& look);
    void ShowState();
    static bool IsRoomClear(bool plantsMayStay);
    static bool TakesKeys();

    std::string look_ = "normal";
    List<Ref<Animator>> lockAnimator;  // by LockType

    FIELDS(direction, lockType, thisRenderer, lockAnimator)
};
