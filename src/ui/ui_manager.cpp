#include "ui/ui_manager.h"

#include "characters/player.h"
#include "core/game_manager.h"
#include "core/infomation.h"
#include "core/string_manager.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/time/tween.h"
#include "engine/widgets/canvas_group.h"
#include "grid/grid_manager.h"
#include "heroes/player_type.h"

COMPONENT(UIManager)

namespace {
constexpr float popupTime = 0.2f, popupStart = 0.8f;
constexpr float hpShakeTime = 0.5f;
constexpr float infoTime = 0.3f;
constexpr float clearRise = 10, clearStays = 1, clearFade = 0.5f;
}  // namespace

Ref<Object> UIManager::AddShieldIcon() {
    Object& icon = MakeObject("ui/shield", shields.front()->Parent());
    icon.SwitchOn();
    return Ref<Object>(icon);
}

void UIManager::ShakeHPBar() {
    Tweens::Kill(*hpBar);
    hpBar->LocalPosition(hpBarRest_);
    Tweens::Shake(*hpBar, hpShakeTime, 1, 10);
}

void UIManager::Start() {
    hpBarRest_ = hpBar->LocalPosition();
    Singletons::infomation->LanguageChange.Add(this, &UIManager::StageNameSet);
}

void UIManager::FloorUISetting() { StageNameSet(); }

void UIManager::ShowInfo(const std::string& text) {
    if (text == infoText->text) return;
    Tweens::Kill(*infoText);
    if (!text.empty()) infoText->text = text;
    Tweens::Fade(*infoText, text.empty() ? 0 : 1, infoTime).Then(this, [this, text] { infoText->text = text; });
}

void UIManager::ShowBossClear() {
    bossNameText->text = Singletons::stringManager->GetString("BossClear");
    Object& panel = bossPanel->object();
    panel.SwitchOn();
    panel.LocalPosition({0, 0});
    bossPanel->alpha = 1;
    Tweens::LocalMoveY(panel, clearRise, clearFade).Delay(clearStays);
    Tweens::Fade(*bossPanel, 0, clearFade).Delay(clearStays).Then(this, [this] { bossPanel->object().SwitchOff(); });
}

void UIManager::ShowDPS(float damageASecond) {
    dpsText->text = Format(Singletons::stringManager->GetString("DPS"),
                           Singletons::stringManager->GetString(NameOf(Singletons::gameManager->selectedPlayerType)), damageASecond);
}
void UIManager::HideDPS() { dpsText->text.clear(); }

// Popups. They lie over each other, and the back key closes the uppermost.

void UIManager::OpenPopup(Object& popup) {
    if (popup.IsOn()) return;
    popup.SwitchOn();
    popups_.push_back(Ref<Object>(popup));
    popup.Scale(popupStart);
    Tweens::Scale(popup, 1, popupTime).Ease(Ease::OutBack).Unscaled();
    if (auto group = popup.Get<CanvasGroup>()) Tweens::Fade(*group, 1, popupTime).From(0.0f).Unscaled();
}

void UIManager::ClosePopup(Object& popup) {
    popups_.Remove(Ref<Object>(popup));
    popup.SwitchOff();
}

bool UIManager::CloseTopPopup() {
    std::erase_if(popups_, [](auto& popup) { return !popup || !popup->IsOn(); });
    if (popups_.empty()) return false;
    Ref<Object> top = popups_.back();
    top == pausePopup ? Singletons::gameManager->GameResume() : ClosePopup(*top);
    return true;
}

void UIManager::OpenPause() { OpenPopup(*pausePopup); }
void UIManager::ClosePause() { ClosePopup(*pausePopup); }
void UIManager::OpenQuitPopup() { OpenPopup(*quitPopup); }
void UIManager::CloseQuitPopup() { ClosePopup(*quitPopup); }

// What a revival costs is still to be decided; without an offer the hero has given up.
void UIManager::OpenRevivePopup() {
    NOT_BUILT();
    Singletons::gameManager->CurPlayer()->IsRevive = 1;
}

bool UIManager::IsWindowOpen() const { return !popups_.empty(); }
bool UIManager::IsInputBlocked() const { return !popups_.empty(); }

void UIManager::InventoryInit() { NOT_BUILT(); }
void UIManager::ShowNewPin(int, bool) { NOT_BUILT(); }

void UIManager::OpenChest() { NOT_BUILT(); }
void UIManager::OpenCandleReward() { NOT_BUILT(); }
void UIManager::OpenDestinyAlter() { NOT_BUILT(); }
void UIManager::OpenBalanceAlter() { NOT_BUILT(); }
void UIManager::OpenAbyssMiddleSaveDeleteEnterPopup() { NOT_BUILT(); }
void UIManager::OpenRuvoNoticePanel() { NOT_BUILT(); }
