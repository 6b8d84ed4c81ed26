// Up to three cards or relics lie before the player. The one he presses tells what it is; the green button takes it.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"

struct Card {
    Sprite picture;
    std::string name, info;
    int price = 0;        // in gold
    bool isOfUse = true;  // else it can be read, not taken
};

class CardWindow : public Component {
public:
    struct Deal {
        List<Card> cards;
        int picks = 1;            // how many he takes
        bool mayLeave = true;     // else he has to choose
        bool isQuestion = false;  // does he like it? Leaving answers it too: only the button does
    };
    // Tells which were taken; none when he left. Whoever deals again at once keeps the window open.
    using Taken = std::function<void(const List<int>& cards)>;
    template <class C>
    void Open(C* owner, Deal deal, void (C::*taken)(const List<int>&)) {
        Lay(std::move(deal), [owner = Ref<C>(owner), taken](const List<int>& cards) {
            if (owner) (owner.Raw()->*taken)(cards);
        });
    }

    void Press(int card);
    void Take();
    void Leave();
    void Back();

private:
    void Lay(Deal deal, Taken taken);
    bool MayTake() const;
    void Finish(const List<int>& cards);
    void Show();

    Ref<Object> cardPopup;
    Ref<Image> takeIcon, leaveIcon;
    List<Ref<Image>> cardSlots;
    Ref<Text> cardName, cardInfo, cardPrice;
    Ref<Button> takeButton, leaveButton;

    Deal deal_;
    Taken taken_;
    List<int> picked_;  // the last one pressed comes last

    FIELDS(cardPopup, takeIcon, leaveIcon, cardSlots, cardName, cardInfo, cardPrice, takeButton, leaveButton)
    CALLS(CardWindow, Press, Take, Leave, Back)
};
