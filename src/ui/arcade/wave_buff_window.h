// The choice between the waves: three offers slide in. They can be exchanged once, and put aside for a while.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"

struct ArcadeWaveBuff;

// A card that tells what a buff does. Its colour is its tier's.
class WaveBuffCard : public Component {
public:
    void Show(const ArcadeWaveBuff& buff);

private:
    Ref<Image> slot, logo;
    Ref<Text> title, info;

    FIELDS(slot, logo, title, info)
};

class WaveBuffWindow : public Component {
public:
    void ArcadePopUpOn();  // also brings back what was put aside
    void ArcadePopUpOff();
    void Select(int offer);
    void ArcadePopUpBuffChange();

    // What he has chosen so far.
    void ArcadeWaveBuffListPopUpOpen();
    void ArcadeWaveBuffListPopUpClose();

private:
    void Refresh();
    Routine SlideIn();

    Ref<Object> arcadeBuffPopUp, arcadeWaveBuffInfoPopup, rows;
    List<Ref<WaveBuffCard>> offers;
    Ref<Button> changeButton;
    bool isBuffClick = false;  // they have come to rest

    FIELDS(arcadeBuffPopUp, arcadeWaveBuffInfoPopup, rows, offers, changeButton)
    CALLS(WaveBuffWindow, ArcadePopUpOn, ArcadePopUpOff, Select, ArcadePopUpBuffChange, ArcadeWaveBuffListPopUpOpen,
          ArcadeWaveBuffListPopUpClose)
};
