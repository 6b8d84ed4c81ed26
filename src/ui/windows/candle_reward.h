// The gift of a camp fire that was just lit: warmth for the hero, or a relic out of the ashes. One of the two has to be
// taken, and it stays his if he comes back to this fire.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/button.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "relics/alter_type.h"

class CandleReward : public Component {
public:
    void OpenCandleReward();
    void SelectCandleRewardHP();
    void SelectCandleRewardAlter();
    void SelectCandleRewardAD();  // both, for a video

private:
    void CloseCandleReward();
    Routine CloseAsHeFalls();
    void TakeInput(bool on);
    List<AlterType> Relics() const;  // that may still be dealt

    Ref<CanvasGroup> candlePopup;
    List<Ref<Object>> candleCardTransforms;
    Ref<Button> relicButton, candleADButton;
    Ref<Image> warmthIcon;
    Ref<Object> candleAbyssMiddleSaveWarning;

    FIELDS(candlePopup, candleCardTransforms, relicButton, candleADButton, warmthIcon, candleAbyssMiddleSaveWarning)
    CALLS(CandleReward, SelectCandleRewardHP, SelectCandleRewardAlter, SelectCandleRewardAD)
};
