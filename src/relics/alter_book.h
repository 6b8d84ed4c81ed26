// The book of relics in the lobby.
#pragma once
#include "core/singleton.h"

class AlterBook : public Singleton<AlterBook, Singletons::alterBook> {
public:
    Ref<Object> getNewAlterResultPopup, getNewAlterPopup, infoPopup;
    void OpenAlterBook();
    void CloseAlterBook();
    void CloseGetNewAlterResultPopup();
    void CloseGetNewAlterPopup();
    void AlterInfoPopupClose();
};
