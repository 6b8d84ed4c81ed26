#include "grid/props/popup_stand.h"

#include "ui/arcade/arcade_window.h"
#include "ui/ui_manager.h"

COMPONENT(PopupStand)

void PopupStand::Use(PlayerMove&) {
    switch (window) {
        case StandWindow::LeaderBoard: return Singletons::uiManager->OpenRuvoNoticePanel();
        case StandWindow::DestinyAlter: return Singletons::uiManager->OpenDestinyAlter();
        case StandWindow::BalanceAlter: return Singletons::uiManager->OpenBalanceAlter();
        case StandWindow::Chest: return Singletons::uiManager->OpenChest();
        case StandWindow::Arcade: return Singletons::uiManager->arcadeWindow->OpenArcade();
    }
}
