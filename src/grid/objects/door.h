// A door in a wall. Enemies hold it shut, then a lock may; a key or the right relic opens it.
#pragma once
#include "characters/direction.h"
#include "characters/lock_type.h"
#include "engine/animation/animator.h"
#include "engine/draw/world_text.h"
#include "grid/objects/trap_door.h"

class Door : public Trap_Door {
public:
    Direction direction = Direction::Up;   // the wall it stands in
    LockType lockType = LockType::Bronze;
    bool isUnLock = false, unlockAnimation = false, isKeyUnLock = false;
    Ref<WorldText> lockText;

    bool IsPassable() const override { return isUnLock; }
    void Use(PlayerMove& hero) override;   // tries the relics and keys that fit
    void KeyUnLock();
    void EmptyKey();                       // shows which key is missing

protected:
    void Enable() override;

private:
    Routine WatchLock();
    void ShowLooks();

    FIELDS(direction, lockType)
    OPTIONAL(lockText)
};
