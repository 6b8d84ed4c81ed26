#include "ui/menu/inventory_slot.h"

#include "ui/icons.h"
#include "ui/short_number.h"

COMPONENT(InventorySlot)

void InventorySlot::Frame(const char* sprite) {
    itemSlot->sprite = sprite;
    itemIcon->object().SwitchOff();
    itemCount->object().SwitchOff();
}

void InventorySlot::Show(const InventoryItem& item) {
    itemSlot->sprite = Sprite("slot_grade_" + std::to_string(int(InventoryManager::GradeOf(item.type)) + 1));
    itemIcon->sprite = GetItemSprite(item.type);
    itemIcon->object().SwitchOn();
    itemCount->text = (item.count < 100 ? "X " : "") + ShortNumber(item.count);
    itemCount->object().SwitchOn();
}
