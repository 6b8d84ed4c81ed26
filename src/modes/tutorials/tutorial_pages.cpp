#include "modes/tutorials/tutorial_pages.h"

#include "ui/ui_manager.h"

COMPONENT(TutorialPages)

void TutorialPages::Open() {
    Show(0);
    Singletons::uiManager->OpenPopup(object());
}
void TutorialPages::ClosePopup() { Singletons::uiManager->ClosePopup(object()); }

void TutorialPages::Show(int page) {
    if (page < 0 || page >= pages.Count()) return;
    tutorialIndex = page;
    for (int i = 0; i < pages.Count(); ++i) pages[i]->Switch(i == page);
    bool isLast = page == pages.Count() - 1;
    previous->Switch(page > 0);
    next->Switch(!isLast);
    done->Switch(isLast);
}
