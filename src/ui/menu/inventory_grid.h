// The inventory behind its tab: a slot for each thing that the player owns, and what the pressed one is.
#pragma once
#include "engine/base/list.h"
#include "ui/menu/inventory_slot.h"

class InventoryGrid : public Component {
public:
    List<Ref<InventorySlot>> inventorySlots, inventoryLockSlots;
    void InventoryInit();                   // draws what the player owns
    void PurchaseInventorySlot(int count);  // a row of locked ones always follows

protected:
    void Enable() override;

private:
    InventorySlot& AddSlot();
    void AddInventorySlot();
    void AddInventoryLockSlot();
    void InventoryItemInfoPopupOpen(int index);
    void Measure();

    int rawSlotCount = 6;  // slots a row
    Ref<Rect> inventroyContent;

    FIELDS(rawSlotCount, inventroyContent)
    CALLS(InventoryGrid, PurchaseInventorySlot)
};
