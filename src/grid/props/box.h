// A treasure box. It opens once, leaves one thing and is gone.
#pragma once
#include "engine/animation/animator.h"
#include "engine/base/list.h"
#include "grid/objects/usable.h"
#include "grid/props/drop_items.h"

class Box : public Usable {
public:
    void Use(PlayerMove& hero) override;
    void BoxOpen();

private:
    Routine DestroyBox();
    void Drop();

    List<DropItems> boxItemsData;
    Ref<Animator> animator;
    bool _isUsedBox = false;

    FIELDS(boxItemsData, animator)
};
