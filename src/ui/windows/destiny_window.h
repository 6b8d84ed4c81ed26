// The question of a destiny altar: whom to follow from now on, the prince or the princess.
#pragma once
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"

class DestinyWindow : public Component {
public:
    void Open();
    void DestinyChangeYes();  // the other one, for gold
    void DestinyChangeNo();   // things stay as they are
    void Close();             // nothing is decided yet

private:
    Ref<Object> destinyAlterPopup;
    Ref<Text> destinyAlterBackgroundText;
    Ref<Image> destinyAlterPopupThumbnail;

    FIELDS(destinyAlterPopup, destinyAlterBackgroundText, destinyAlterPopupThumbnail)
    CALLS(DestinyWindow, Open, DestinyChangeYes, DestinyChangeNo, Close)
};
