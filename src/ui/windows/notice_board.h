// The notice board of the camp: letters to the players, and what the season holds. It also tells once a day of a season that
// runs, and buys back the tokens of those that have passed.
#pragma once
#include "engine/base/list.h"
#include "engine/content/template.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"

class NoticeBoard : public Component {
public:
    void OpenRuvoNoticePanel();

protected:
    void Start() override { Run(&NoticeBoard::Greet); }

private:
    Routine Greet();
    void Close();
    void SelectNotice(int page);
    void ShowLetters();

    void NoticeCheck();
    void NoticeClose();
    void NoticeCloseToday();

    void OfferExchange();
    void ExchangeEventToken();
    void CloseExchange();

    Ref<Object> noticePanel, noticePaper, letters, noticePopup, noticePopupTransform, exchangeEventTokenPopup, exchangePaper;
    List<Ref<Object>> NoticeObj;  // the pages
    List<Ref<Button>> pageTabs;
    Ref<Image> seasonImage, noticeImage, exchangeEventTokenImage;
    Ref<Text> seasonText, noticeText, exchangeEventTokenText, exchangeGoldText;
    Template<> letterTemplate{"ui/game/letter"};

    FIELDS(noticePanel, noticePaper, letters, noticePopup, noticePopupTransform, exchangeEventTokenPopup, exchangePaper, NoticeObj,
           pageTabs, seasonImage, noticeImage, exchangeEventTokenImage, seasonText, noticeText, exchangeEventTokenText, exchangeGoldText,
           letterTemplate)
    CALLS(NoticeBoard, OpenRuvoNoticePanel, Close, SelectNotice, NoticeClose, NoticeCloseToday, ExchangeEventToken, CloseExchange)
};
