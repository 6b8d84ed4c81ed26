// A door of the dwarves' passage. Whoever has beaten its boss may pay to open it, each time anew.
#pragma once
#include "engine/animation/animator.h"
#include "engine/base/list.h"
#include "engine/draw/sprite_renderer.h"
#include "enemies/monster_type.h"
#include "grid/objects/trap_door.h"

class ShortCutDoor : public Trap_Door {
public:
    int unlockPrice = 2000;
    bool isStageUnLock = false, isUnLock = false;

    bool IsPassable() const override { return isUnLock; }
    void Use(PlayerMove& hero) override;
    void KeyUnLock();  // the hero pays

protected:
    void Create() override;
    void Enable() override;

private:
    void ShowState();

    List<MonsterType> bosses;  // one victory is enough
    Ref<Animator> stageLock;
    Ref<Object> goldLock;
    Ref<WorldText> unlockPriceText;
    Ref<SpriteRenderer> thisRenderer;

    FIELDS(unlockPrice, bosses, stageLock, goldLock, unlockPriceText, thisRenderer)
};
