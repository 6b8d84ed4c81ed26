// What the hero is worth at present. It looks ten times a second while it is shown.
#pragma once
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/text.h"
#include "engine/widgets/toggle.h"
#include "ui/menu/stat_line.h"

class StatPanel : public Component {
public:
    Ref<CanvasGroup> statInfoCanvasGroup;  // faded out while somebody speaks
    void ShowStat();                       // or hide it, as the toggle stands
    void RefreshStat();

protected:
    void Enable() override;

private:
    Routine StatRefreshCoroutine();
    bool IsShown() const;

    Ref<Toggle> underInfoToggle;
    Ref<Object> statObject;
    Ref<Text> attackText, attackSpeedText, moveSpeedText, shieldRateText;
    StatLine attack_, attackSpeed_, moveSpeed_, shieldRate_{"%"};

    FIELDS(statInfoCanvasGroup, underInfoToggle, statObject, attackText, attackSpeedText, moveSpeedText, shieldRateText)
    CALLS(StatPanel, ShowStat)
};
