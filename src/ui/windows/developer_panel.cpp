#include "ui/windows/developer_panel.h"

#include <charconv>

#include "engine/app/application.h"
#include "engine/device/store.h"
#include "relics/buff_debuff_manager.h"
#include "ui/ui_manager.h"
#include "ui/windows/gift_window.h"

COMPONENT(DeveloperPanel)

namespace {
constexpr const char* switches[] = {"OpenInfiniteRevive", "OpenRewardAds"};  // revives without limit; rewards without videos
}

void DeveloperPanel::Create() {
    object().Switch(Application::IsForDevelopers());
    ShowSwitches();
}

void DeveloperPanel::Fold() { developerTools->Switch(!developerTools->IsOn()); }

void DeveloperPanel::Add(ItemType kind) {
    int amount = 0;
    const std::string& typed = developerAmount->text;
    std::from_chars(typed.data(), typed.data() + typed.size(), amount);
    bool isRelic = kind == ItemType::BuffDebuff;
    if (isRelic && !NameOf(AlterType(amount)).empty()) Singletons::buffDebuffManager->AlterOn(AlterType(amount));
    if (!isRelic && amount) Singletons::uiManager->giftWindow->Give(kind, amount);
}

void DeveloperPanel::Flip(std::string key) {
    auto& store = Store::Plain();
    store.Has(key) ? store.Delete(key) : store.Write(key, "");
    ShowSwitches();
}

void DeveloperPanel::ShowSwitches() {
    developerSwitches->text.clear();
    for (const char* key : switches) developerSwitches->text += std::string(key) + (Store::Plain().Has(key) ? ": on\n" : ": off\n");
}
