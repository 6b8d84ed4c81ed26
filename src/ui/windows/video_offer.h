// The button of a video that can be seen again only after a while: it says what there is, or how long until then.
#pragma once
#include "engine/widgets/text.h"
#include "services/timed_offers.h"

class VideoOffer : public Component {
public:
    TimedOffer offer = TimedOffer::Gold;
    std::string ready = "ADGet";  // the id of the text while it is due

protected:
    void Update() override;

private:
    void Ask();

    Ref<Text> label;

    FIELDS(offer, ready, label)
    CALLS(VideoOffer, Ask)
};
