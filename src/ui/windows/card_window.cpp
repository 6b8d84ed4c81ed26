#include "ui/windows/card_window.h"

#include "engine/time/tween.h"
#include "ui/price_tag.h"
#include "ui/ui_manager.h"

COMPONENT(CardWindow)

namespace {
constexpr float raised = 5, raiseTime = 0.15f, dealTime = 0.3f, dealWait = 0.05f, dealtFrom = -90, toMiddle = 45, besidePrice = -24;
const Color aside = Color::Hex(0x8c8796);
}  // namespace

void CardWindow::Lay(Deal deal, Taken taken) {
    deal_ = std::move(deal);
    taken_ = std::move(taken);
    picked_.clear();
    for (int i = 0; i < deal_.picks && deal_.cards.Count() == deal_.picks; ++i) picked_.push_back(i);  // no choice
    for (int i = 0; i < cardSlots.Count(); ++i) {
        Object& slot = cardSlots[i]->object();
        slot.Switch(i < deal_.cards.Count());
        if (!slot.IsOn()) continue;
        cardSlots[i]->sprite = deal_.cards[i].picture;
        Tweens::Kill(slot);
        slot.LocalPosition({deal_.cards.Count() == 1 ? toMiddle : 0, 0});
        Tweens::LocalMoveY(slot, 0, dealTime).From(dealtFrom).Delay(dealWait * float(i)).Ease(Ease::OutBack);
    }
    leaveButton->object().Switch(deal_.mayLeave);
    for (auto& [icon, picture] : {std::pair(takeIcon, deal_.isQuestion ? "icon_heart" : "icon_check"),
                                  {leaveIcon, deal_.isQuestion ? "icon_heart_empty" : "icon_close"}}) {
        icon->sprite = Sprite(picture);
        icon->NativeSize();
    }
    Show();
    Singletons::uiManager->OpenPopup(*cardPopup);
}

void CardWindow::Press(int card) {
    const bool isChoice = deal_.cards.Count() > deal_.picks;
    if (!picked_.Remove(card) || !isChoice) {
        if (picked_.Count() == deal_.picks) picked_.erase(picked_.begin());
        picked_.push_back(card);
    }
    Show();
}

// One that is picked rises above the others.
void CardWindow::Show() {
    for (int i = 0; i < deal_.cards.Count(); ++i) {
        bool isPicked = picked_.Contains(i);
        cardSlots[i]->Color(deal_.cards[i].isOfUse && (isPicked || picked_.empty()) ? Color::White : aside);
        if (!picked_.empty()) Tweens::LocalMoveY(cardSlots[i]->object(), isPicked ? raised : 0, raiseTime);
    }
    const Card shown = picked_.empty() ? Card{} : deal_.cards[picked_.back()];
    cardName->text = shown.name;
    cardInfo->text = shown.info;
    ShowPrice(*cardPrice, ItemType::Gold, shown.price, shown.price ? "{0}" : "");
    takeIcon->object().LocalPosition({shown.price ? besidePrice : 0, 0});
    takeButton->interactable = MayTake();
}

bool CardWindow::MayTake() const {
    return picked_.Count() == deal_.picks && std::ranges::all_of(picked_, [this](int card) { return deal_.cards[card].isOfUse; });
}
void CardWindow::Take() {
    if (MayTake()) Finish(picked_);
}
void CardWindow::Leave() {
    if (deal_.mayLeave) Finish({});
}
void CardWindow::Back() {
    if (!deal_.isQuestion) Leave();
}

// Pressed twice, it answers once.
void CardWindow::Finish(const List<int>& cards) {
    Taken taken = std::exchange(taken_, nullptr);
    if (!taken) return;
    taken(List<int>(cards));
    if (!taken_) Singletons::uiManager->ClosePopup(*cardPopup);
}
