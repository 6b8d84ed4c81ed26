#include "ui/arcade/wave_buff_window.h"

#include "characters/player.h"
#include "engine/content/template.h"
#include "engine/time/tween.h"
#include "engine/widgets/canvas.h"
#include "modes/arcade_wave_buffs.h"
#include "run/game_manager.h"
#include "ui/ui_manager.h"

COMPONENT(WaveBuffCard)
COMPONENT(WaveBuffWindow)

namespace {
constexpr const char* tiers[] = {"bronze", "silver", "master"};
constexpr float slideTime = 0.4f, slidePause = 0.15f;

ArcadeWaveBuffs& Buffs() { return *ArcadeWaveBuffs::Instance(); }
}  // namespace

void WaveBuffCard::Show(const ArcadeWaveBuff& buff) {
    slot->sprite = Sprite("buff_card_" + std::string(tiers[buff.level]));
    logo->sprite = Sprite("buff_logo_" + std::string(tiers[buff.level]));
    title->text = Buffs().GetTitle(buff);
    info->text = Buffs().GetWaveBuffText(buff);
}

void WaveBuffWindow::ArcadePopUpOn() {
    if (arcadeBuffPopUp->IsOn()) return;
    Stop(&WaveBuffWindow::SlideIn);
    Run(&WaveBuffWindow::SlideIn);
}

void WaveBuffWindow::Refresh() {
    for (int i = 0; i < offers.Count(); ++i) offers[i]->Show(Buffs().arcadeWaveBuffList[i]);
    changeButton->object().Switch(!Buffs().isBuffChagne);
}

Routine WaveBuffWindow::SlideIn() {
    // The menu may have opened in this very frame, and the hero may even give up in it.
    auto isBusy = [] {
        auto& game = *Singletons::gameManager;
        return Singletons::uiManager->IsWindowOpen() || !game.FloorStart || !game.CurPlayer()->ExistHP();
    };
    if (isBusy()) co_await While(isBusy);
    Refresh();
    Singletons::uiManager->OpenPopup(*arcadeBuffPopUp);
    isBuffClick = false;
    for (auto& offer : offers) offer->object().LocalPosition({Canvas::Width, offer->object().LocalPosition().y});
    for (int i = 0; i < offers.Count(); ++i) {
        Tweens::LocalMoveX(offers[i]->object(), 0, slideTime).Ease(Ease::OutBack, 0.5f);
        co_await Seconds(slidePause);
    }
    co_await Seconds(slideTime - slidePause);
    isBuffClick = true;
}

void WaveBuffWindow::ArcadePopUpOff() {
    if (isBuffClick) Singletons::uiManager->ClosePopup(*arcadeBuffPopUp);
}

void WaveBuffWindow::Select(int offer) {
    if (!std::exchange(isBuffClick, false)) return;
    Singletons::uiManager->ClosePopup(*arcadeBuffPopUp);
    Buffs().SelectWaveBuff(offer);
}

void WaveBuffWindow::ArcadePopUpBuffChange() {
    if (!isBuffClick || std::exchange(Buffs().isBuffChagne, true)) return;
    Buffs().SetWaveBuff();
    Refresh();
}

void WaveBuffWindow::ArcadeWaveBuffListPopUpOpen() {
    for (auto& row : rows->Children()) row->Destroy();
    for (auto& buff : Buffs().selectedArcadeWaveBuffList) {
        Object& row = MakeObject("ui/game/wave_buff_card", &*rows);
        row.Get<WaveBuffCard>()->Show(buff);
        row.SwitchOn();
    }
    Singletons::uiManager->OpenPopup(*arcadeWaveBuffInfoPopup);
}
void WaveBuffWindow::ArcadeWaveBuffListPopUpClose() { Singletons::uiManager->ClosePopup(*arcadeWaveBuffInfoPopup); }
