// A pot or a stone: the hero breaks it, and something may lie in it. Stones need the hammer.
#pragma once
#include "core/pools/pool_kinds.h"
#include "engine/base/list.h"
#include "grid/objects/usable.h"
#include "grid/props/drop_items.h"

class Item;
class Node;
class Player;

class DestroyObstacle : public Usable {
public:
    bool isPot = true;  // else a stone

    void Use(PlayerMove& hero) override;
    bool IsBreakable() const;
    static Ref<DestroyObstacle> BreakableOn(const Node& cell);  // none, if nothing there can be broken now
    void Break();                                               // at once, with its sound and splinters

private:
    void GiveWay();  // its cell is free, and what was in it lies there
    void Burst();
    Routine AwaitBlade(Ref<Player> hero);

    List<DropItems> dropItemsData;
    Particles splinters = Particles::StoneBreak;
    List<Ref<Item>> hidden_;  // what lies there already, behind it
    bool isStruck_ = false, isGone_ = false;

    FIELDS(isPot, dropItemsData, splinters)
};
