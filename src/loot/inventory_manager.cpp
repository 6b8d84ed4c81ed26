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
    Singleton::Create();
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

int* InventoryManager::CounterOf(Type type) {
    switch (type) {
        case Type::BronzeKey: return &Key[LockType::Bronze];
        case Type::SilverKey: return &Key[LockType::Silver];
        case Type::GoldKey: return &Key[LockType::Gold];
        case Type::RoyalKey: return &Key[LockType::Royal];
        case Type::Hourglass: return &Hourglass;
        case Type::SkinToken: return &SkinToken;
        case Type::Chaosshard: return &Chaosshard;
        case Type::SpiritCore: return &SpiritCore;
        case Type::FallToken: return &FallToken;
        case Type::HalloweenToken: return &HalloweenToken;
        case Type::ChristmasToken: return &ChristmasToken;
        case Type::ArcadeCoin: return &ArcadeCoin;
        case Type::WeeklyTicket: return &WeeklyTicket;
        default: return nullptr;
    }
}

void InventoryManager::Announce(Type type) {
    switch (type) {
        case Type::BronzeKey:
        case Type::SilverKey:
        case Type::GoldKey:
        case Type::RoyalKey: return KeyChange();
        case Type::Hourglass: return HourglassChange();
        case Type::SkinToken: return SkinTokenChange();
        case Type::Chaosshard: return ChaosshardChange();
        case Type::SpiritCore: return SpiritCoreChange();
        case Type::ArcadeCoin: return ArcadeCoinChange();
        case Type::WeeklyTicket: return WeeklyTicketChange();
        case Type::FallToken:
        case Type::HalloweenToken:
        case Type::ChristmasToken: return EventTokenChange();
        default: return;
    }
}

void InventoryManager::AnnounceAll() {
    for (Type type : {Type::BronzeKey, Type::Hourglass, Type::SkinToken, Type::Chaosshard, Type::SpiritCore, Type::ArcadeCoin,
                      Type::WeeklyTicket, Type::FallToken})
        Announce(type);
}

void InventoryManager::Change(Type type, int amount) {
    if (int* counter = CounterOf(type)) *counter += amount;
    AddItem(type, amount);
    Announce(type);
}

int InventoryManager::Find(Type type) const {
    auto found = std::ranges::find(inventoryList_, type, &InventoryItem::type);
    return found == inventoryList_.end() ? -1 : int(found - inventoryList_.begin());
}

int InventoryManager::GetItemCount(Type type) const {
    int index = Find(type);
    return index < 0 ? 0 : inventoryList_[index].count;
}

int InventoryManager::GetItemCount(ItemType type) const {
    auto same = Convert<Type>(type);
    return same ? GetItemCount(*same) : 0;
}

void InventoryManager::AddItem(Type type, int amount) {
    int index = Find(type);
    if (index < 0)
        Append(type, amount);
    else if ((inventoryList_[index].count += amount) == 0)
        inventoryList_.erase(inventoryList_.begin() + index);
    Save();
}

void InventoryManager::SetItem(Type type, int count) {
    if (int* counter = CounterOf(type)) *counter = count;
    int index = Find(type);
    if (index < 0) {
        if (count > 0) Append(type, count);
    } else if ((inventoryList_[index].count = count) == 0) {
        inventoryList_.erase(inventoryList_.begin() + index);
    }
    Save();
    Announce(type);
}

void InventoryManager::Append(Type type, int count) {
    inventoryList_.push_back({type, count});
    Singletons::uiManager->underMenu->ShowNewPin(UnderPanel::Inventroy, true);
}

void InventoryManager::Save() {
    InventoryInit();
    Singletons::uiManager->inventoryGrid->InventoryInit();
}

void InventoryManager::InventoryInit() { Store::Secure().Write("Inventory", Write(inventoryList_)); }

std::string InventoryManager::Write(const std::vector<InventoryItem>& items) {
    std::string text;
    for (const InventoryItem& item : items) {
        if (!text.empty()) text += ';';
        text += NameOf(item.type) + '_' + std::to_string(item.count);
    }
    return text;
}

// What can't be read, isn't known to this version or counts nothing is left out; of each kind there is one entry.
std::vector<InventoryItem> InventoryManager::Read(const std::string& text) {
    std::vector<InventoryItem> items;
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
        auto known = std::ranges::find(items, *type, &InventoryItem::type);
        InventoryItem& held = known != items.end() ? *known : items.emplace_back(InventoryItem{*type, 0});
        held.count += std::min(count, most - held.count);
    }
    return items;
}

void InventoryManager::GiveFirstItems() {
    Change(Type::SilverKey, firstSilverKeys);
    Change(Type::Hourglass, 3);
}

void InventoryManager::Lay(Type type, int count) {
    for (; type == Type::SkinToken && count > MaxStack; count -= MaxStack) inventoryList_.push_back({type, MaxStack});
    if (count > 0) inventoryList_.push_back({type, count});
}

void InventoryManager::InventoryDataSet(const std::string& text) {
    CheckPointInventory = text;
    for (auto [type, count] : Read(text)) {
        if (int* counter = CounterOf(type)) *counter = count;
        Lay(type, count);
        Announce(type);
    }
}

void InventoryManager::KeepCheckPointInventory() { CheckPointInventory = Store::Secure().Text("Inventory"); }

void InventoryManager::Present(Type type, int amount) {
    Change(type, amount);
    if (IsKeptAtRevive(type)) return;
    auto items = Read(CheckPointInventory);
    auto held = std::ranges::find(items, type, &InventoryItem::type);
    held == items.end() ? items.push_back({type, amount}) : void(held->count += amount);
    CheckPointInventory = Write(items);
}

void InventoryManager::ResetCheckPointInventory() {
    inventoryList_.clear();
    for (Type type : ValuesOf<Type>())
        if (int* counter = CounterOf(type); counter && !IsKeptAtRevive(type)) *counter = 0;
    for (auto [type, count] : Read(CheckPointInventory)) {
        int* counter = CounterOf(type);
        if (IsKeptAtRevive(type))
            count = ItemExist(type) ? 0 : *counter;
        else if (counter)
            *counter = count;
        Lay(type, count);
    }
    for (Type type : keptAtRevive)
        if (int count = *CounterOf(type); count > 0 && !ItemExist(type)) inventoryList_.push_back({type, count});
    AnnounceAll();
    Save();
    Singletons::uiManager->underMenu->ShowNewPin(UnderPanel::Inventroy, false);
}
