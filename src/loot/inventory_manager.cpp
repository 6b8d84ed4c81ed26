#include "loot/inventory_manager.h"

#include <charconv>

#include "engine/base/one_of.h"
#include "engine/device/store.h"
#include "loot/artifact_manager.h"
#include "ui/menu/inventory_grid.h"
#include "ui/menu/under_menu.h"
#include "ui/ui_manager.h"

COMPONENT(InventoryManager)

using Type = InventoryItemType;

namespace {
// What the player would miss if coming back at a camp fire took it from him again.
constexpr Type keptAtRevive[] = {Type::Hourglass, Type::FallToken, Type::HalloweenToken, Type::ChristmasToken};

int CountOf(Type type, const List<InventoryItem>& items) {
    auto held = std::ranges::find(items, type, &InventoryItem::type);
    return held == items.end() ? 0 : held->count;
}

// In its old place, or at the end; what there is none of has no place.
void Put(Type type, int count, List<InventoryItem>& items) {
    count = std::clamp(count, 0, InventoryManager::most);
    auto held = std::ranges::find(items, type, &InventoryItem::type);
    if (held == items.end()) {
        if (count > 0) items.push_back({type, count});
    } else if ((held->count = count) == 0) {
        items.erase(held);
    }
}

std::string Write(const List<InventoryItem>& items) {
    std::string text;
    for (const InventoryItem& item : items) {
        if (!text.empty()) text += ';';
        text += NameOf(item.type) + '_' + std::to_string(item.count);
    }
    return text;
}

// What can't be read, isn't known to this version or counts nothing is left out; of each kind there is one entry.
List<InventoryItem> Read(const std::string& text) {
    List<InventoryItem> items;
    for (size_t begin = 0; begin < text.size();) {
        size_t end = std::min(text.find(';', begin), text.size());
        std::string_view item(text.data() + begin, end - begin);
        begin = end + 1;
        size_t gap = item.find('_');
        if (gap == item.npos) continue;
        auto type = Parse<Type>(item.substr(0, gap));
        const char* last = item.data() + item.size();
        int count = 0;
        auto [stop, error] = std::from_chars(item.data() + gap + 1, last, count);
        if (!type || type == Type::Total || error != std::errc() || stop != last || count < 1) continue;
        const int held = CountOf(*type, items);
        Put(*type, held + std::min(count, InventoryManager::most - held), items);
    }
    return items;
}
}  // namespace

bool InventoryManager::IsKeptAtRevive(Type type) { return std::ranges::find(keptAtRevive, type) != std::end(keptAtRevive); }

InventoryItemGrade InventoryManager::GradeOf(Type type) {
    using enum InventoryItemGrade;
    switch (type) {
        case Type::BronzeKey:
        case Type::MonsterEssence1:
        case Type::MonsterEssence2:
        case Type::MonsterEssence3:
        case Type::MonsterEssence4:
        case Type::MonsterEssence5:
        case Type::MonsterEssence6: return Grade1;
        case Type::SilverKey: return Grade2;
        case Type::PhotonCore: return Grade4;
        case Type::Hourglass:
        case Type::RoyalKey:
        case Type::AbyssEye: return Grade5;
        default: return Grade3;
    }
}

void InventoryManager::Create() {
    inventorySlotCount = std::clamp(Store::Secure().Int("InventorySlotCount"), slots, mostSlots);
    // An empty bag isn't a new one.
    Store::Secure().Has("Inventory") ? InventoryDataSet(Store::Secure().Text("Inventory")) : GiveFirstItems();
    TakeArtifacts();
}

void InventoryManager::Start() {
    AnnounceAll();
    Singletons::uiManager->inventoryGrid->InventoryInit();
}

// The pieces of artifacts are counted elsewhere; here they are only shown.
void InventoryManager::TakeArtifacts() {
    for (Type type : {Type::Artifact0, Type::Artifact1, Type::Artifact2, Type::Artifact3}) {
        int pieces = Singletons::artifactManager->Artifact[int(type) - int(Type::Artifact0)];
        if (pieces > 0 && GetItemCount(type) != pieces) SetItem(type, pieces);
    }
}

void InventoryManager::AnnounceAll() {
    for (Type type : ValuesOf<Type>()) ItemChange(type);
}

int InventoryManager::GetItemCount(Type type) const { return CountOf(type, items_); }
int InventoryManager::GetItemCount(ItemType type) const {
    auto same = Convert<Type>(type);
    return same ? GetItemCount(*same) : 0;
}

Type InventoryManager::KeyTo(LockType lock) {
    static constexpr Type keys[] = {Type::BronzeKey, Type::SilverKey, Type::GoldKey, Type::RoyalKey};
    return keys[int(lock)];
}

void InventoryManager::SetItem(Type type, int count) {
    const bool isNew = GetItemCount(type) == 0;
    Put(type, count, items_);
    if (isNew && count > 0) Singletons::uiManager->underMenu->ShowNewPin(UnderPanel::Inventroy, true);
    Save();
    ItemChange(type);
}

void InventoryManager::Save() {
    InventoryInit();
    Singletons::uiManager->inventoryGrid->InventoryInit();
}

void InventoryManager::InventoryInit() { Store::Secure().Write("Inventory", Write(InventoryList())); }

List<InventoryItem> InventoryManager::InventoryList() const {
    List<InventoryItem> stacks;
    for (auto [type, count] : items_) {
        for (; type == Type::SkinToken && count > MaxStack; count -= MaxStack) stacks.push_back({type, MaxStack});
        stacks.push_back({type, count});
    }
    return stacks;
}

void InventoryManager::GiveFirstItems() {
    Change(Type::SilverKey, firstSilverKeys);
    Change(Type::Hourglass, 3);
}

void InventoryManager::InventoryDataSet(const std::string& text) {
    CheckPointInventory = text;
    items_ = Read(text);
    AnnounceAll();
}

void InventoryManager::KeepCheckPointInventory() { CheckPointInventory = Store::Secure().Text("Inventory"); }

void InventoryManager::Present(Type type, int amount) {
    Change(type, amount);
    if (IsKeptAtRevive(type)) return;
    auto items = Read(CheckPointInventory);
    Put(type, CountOf(type, items) + amount, items);
    CheckPointInventory = Write(items);
}

void InventoryManager::ResetCheckPointInventory() {
    const auto before = std::exchange(items_, Read(CheckPointInventory));
    for (Type type : keptAtRevive) Put(type, CountOf(type, before), items_);
    AnnounceAll();
    Save();
    Singletons::uiManager->underMenu->ShowNewPin(UnderPanel::Inventroy, false);
}
