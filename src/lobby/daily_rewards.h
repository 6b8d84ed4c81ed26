// What the camp gives for coming back: every day one of three gifts, and for a newcomer fourteen more, one a day. Days are
// those of the game's clock; a missed one is not lost.
#pragma once
#include "engine/base/list.h"
#include "engine/content/template.h"
#include "engine/objects/component.h"
#include "modes/daily_reward.h"

class Text;

struct DailyGift {
    DailyReward reward = DailyReward::Total;
    int count = 1;
    RECORD(reward, count)
};
struct DailyGifts {
    List<List<DailyGift>> days;
    List<DailyGift> all;
    RECORD(days, all)
};

class DailyRewards : public Component {
public:
    static bool IsChoiceDue();
    static bool IsDayDue();
    static int DaysTaken();

    void OpenDailyPopup();
    void CloseDailyPopup();
    void SelectDailyReward(int choice);
    void TakeVideoChoice();  // once its video was seen

    void OpenDailyWeekPopup();
    void CloseDailyWeekPopup();
    void SelectDailyWeekReward();

protected:
    void Update() override;  // shows the buttons of what is due

private:
    bool NeedsVideo(int choice) const { return choice == choices.Count() - 1; }
    void TakeChoice(int choice);
    void ShowWeek();
    void Show(const List<DailyGift>& gifts, Object& where) const;
    static void Give(const List<DailyGift>& gifts);
    static void Give(const DailyGift& gift);

    List<List<DailyGift>> choices;  // one of them a day, the last for a video
    bool givesDays = true;          // the fourteen for a newcomer
    Ref<Object> dailyButton, dailyWeekButton, dailyPopup, dailyListPopup, dailyWeekPopup, dailyWeekListPopup, dailyChoices, dailyWeekDays;
    Ref<Text> dailyWeekTitle;
    Template<> choiceTemplate{"ui/game/daily_choice"}, dayTemplate{"ui/game/daily_day"}, giftTemplate{"ui/game/small_gift"};

    FIELDS(choices, givesDays, dailyButton, dailyWeekButton, dailyPopup, dailyListPopup, dailyWeekPopup, dailyWeekListPopup, dailyChoices,
           dailyWeekDays, dailyWeekTitle, choiceTemplate, dayTemplate, giftTemplate)
    CALLS(DailyRewards, OpenDailyPopup, CloseDailyPopup, SelectDailyReward, OpenDailyWeekPopup, CloseDailyWeekPopup, SelectDailyWeekReward)
};
