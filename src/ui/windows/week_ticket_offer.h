// The button of a weekly ticket for a video, a few times a day.
#pragma once
#include "engine/widgets/text.h"

class WeekTicketOffer : public Component {
protected:
    void Update() override;

private:
    void Ask();
    void Ended(bool watched);

    int dayMaxGetWeekTicketDay = 2;
    Ref<Text> label;

    FIELDS(dayMaxGetWeekTicketDay, label)
    CALLS(WeekTicketOffer, Ask)
};
