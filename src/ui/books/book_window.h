// The books of the camp behind one cover: monsters, achievements, relics. A pressed picture tells what it is; below it stands
// what can be done with the page.
#pragma once
#include "engine/content/template.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text.h"
#include "ui/books/book_pages.h"

class BookWindow : public Component {
public:
    void OpenPage(BookPage page);
    void Close();
    void ShowFound(AlterType relic);  // a new one: the page tells what it does

private:
    void Refresh();  // something on the page has changed
    void ShowSection(const BookSection& section);
    void Choose(const BookEntry& entry);
    void ShowActions();
    void ShowMastery(int reached);

    // Relics.
    void BanAlter();
    void OpenBanExpandPopUp();
    void CloseBanExpandPopUp();
    void PlusBanCount();
    void GetNewAlterGold();
    void GetNewAlterAD();
    // Achievements.
    void GetMaxAchieveReward(int reward);

    BookPage page_ = BookPage::Monsters;
    AlterType chosen_ = AlterType::Total;  // the relic that would be banned
    Ref<Object> bookPopup, bookPaper, bookRows, relicActions, relicFinding, achieveActions, banExpandPopUp;
    Ref<ScrollView> bookScroll;
    Ref<Image> entryPicture;
    Ref<Text> masteryText, banExpandText, entryName, entryText, entryNote, banText, banPriceText, goldGachaText;
    List<Ref<Object>> entryStars;
    List<Ref<Button>> pageTabs, achieveRewardButtons;
    Ref<Button> banButton, banPlusButton;
    Template<> sectionTemplate{"ui/game/book_section"}, entryTemplate{"ui/game/book_entry"};

    FIELDS(bookPopup, bookPaper, bookRows, relicActions, relicFinding, achieveActions, banExpandPopUp, masteryText, banExpandText,
           bookScroll, entryPicture, entryName, entryText, entryNote, banText, banPriceText, goldGachaText, entryStars, pageTabs,
           achieveRewardButtons, banButton, banPlusButton, sectionTemplate, entryTemplate)
    CALLS(BookWindow, OpenPage, Close, BanAlter, OpenBanExpandPopUp, CloseBanExpandPopUp, PlusBanCount, GetNewAlterGold, GetNewAlterAD,
          GetMaxAchieveReward)
};
