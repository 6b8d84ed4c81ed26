// A run into the abyss that was kept: the priest takes the hero back to it for gold, and whoever begins anew loses it.
#pragma once
#include "engine/widgets/text.h"

class AbyssSaveWindow : public Component {
public:
    void OpenAbyssMiddleSave();
    void CloseAbyssMiddleSave();
    void LoadAbyssMiddleSave();

    void OpenAbyssMiddleSaveDeletePopup();
    void CloseAbyssMiddleSaveDeletePopup();
    void DeleteAbyssMiddleSave();

private:
    static std::string Label();  // where the run stands, and since when

    Ref<Object> abyssMiddleSave, abyssMiddleSaveAlterList, abyssMiddleSaveDeletePopup;
    Ref<Text> abyssMiddleSaveText, abyssMiddleSaveDeleteText, abyssMiddleSavePriceText;

    FIELDS(abyssMiddleSave, abyssMiddleSaveAlterList, abyssMiddleSaveDeletePopup, abyssMiddleSaveText, abyssMiddleSaveDeleteText,
           abyssMiddleSavePriceText)
    CALLS(AbyssSaveWindow, CloseAbyssMiddleSave, LoadAbyssMiddleSave, CloseAbyssMiddleSaveDeletePopup, DeleteAbyssMiddleSave)
};
