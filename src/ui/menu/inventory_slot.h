// A slot of the inventory: locked, empty, or with something in it.
#pragma once
#include "engine/widgets/image.h"
#include "engine/widgets/pointer_area.h"
#include "engine/widgets/text.h"
#include "loot/inventory_manager.h"

class InventorySlot : public Component {
public:
    Ref<PointerArea> slotEventTrigger;

    void Lock() { Frame("slot_locked"); }
    void Clear() { Frame("slot"); }
    void Show(const InventoryItem& item);

private:
    void Frame(const char* sprite);

    Ref<Image> itemSlot, itemIcon;
    Ref<Text> itemCount;

    FIELDS(slotEventTrigger, itemSlot, itemIcon, itemCount)
};
