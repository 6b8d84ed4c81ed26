#include "modes/arcade_coins.h"

#include "core/manager.h"
#include "core/profile/date_text.h"
#include "core/sound/sound_manager.h"
#include "core/texts/string_manager.h"
#include "engine/base/format.h"
#include "engine/device/store.h"
#include "grid/grid_manager.h"
#include "loot/inventory_manager.h"

COMPONENT(ArcadeCoins)

namespace {
using std::chrono::hours, std::chrono::seconds;
constexpr const char* key = "ArcadeCoinTime";
}  // namespace

void ArcadeCoins::Create() {
    Singleton::Create();
    arcadeCoinTime_ = ParseDate(Store::Secure().Text(key)).value_or(Now());
}

Time::WallTime ArcadeCoins::Now() const { return Singletons::manager->ServerTimeNow(); }

// The bag shows them as well, once there is a machine to put them into. Whoever turns his clock back doesn't wait longer.
void ArcadeCoins::Update() {
    if (auto latest = Now() + hours(arcadeCoinMaxCount); arcadeCoinTime_ > latest) FullAt(latest);
    auto& inventory = *Singletons::inventoryManager;
    if (Singletons::gridManager->selectedStage > 0 && inventory.ArcadeCoin != Count()) inventory.SetItem(InventoryItemType::ArcadeCoin, Count());
}

void ArcadeCoins::FullAt(Time::WallTime when) {
    arcadeCoinTime_ = when;
    Store::Secure().Write(key, DateText(when));
}

int ArcadeCoins::Count() const {
    auto left = arcadeCoinTime_ - Now();
    if (left <= seconds(0)) return arcadeCoinMaxCount;
    return std::max(arcadeCoinMaxCount - 1 - int(left / hours(1)), 0);
}

bool ArcadeCoins::Spend() {
    if (Count() <= 0) return false;
    FullAt(Count() == arcadeCoinMaxCount ? Now() + hours(1) - seconds(1) : arcadeCoinTime_ + hours(1));
    return true;
}

void ArcadeCoins::Gain(int count) {
    if (Count() == arcadeCoinMaxCount) return;
    FullAt(arcadeCoinTime_ - hours(count));
    Singletons::soundManager->PlayOneShotSFX(Singletons::soundManager->coinChargeSFX);
}

void ArcadeCoins::BuyWithSkinTokens() {
    auto& inventory = *Singletons::inventoryManager;
    if (Count() == arcadeCoinMaxCount || inventory.SkinToken < skinTokenPrice) return;
    Store::OneWrite purchase;
    inventory.Change(InventoryItemType::SkinToken, -skinTokenPrice);
    Gain(1);
}

std::string ArcadeCoins::ChargeText() const {
    auto& texts = *Singletons::stringManager;
    int left = int(std::chrono::duration_cast<seconds>(arcadeCoinTime_ - Now()).count()) % 3600;
    if (Count() == arcadeCoinMaxCount) return texts.GetString("ArcadeCoinChargeReady");
    std::string next = Format(texts.GetString("ArcadeCoinCharge"), Format("{0}:{1:00}:{2:00}", 0, left / 60, left % 60));
    return Count() ? next : texts.GetString("ArcadeCoinEmpty") + "\n" + next;
}
