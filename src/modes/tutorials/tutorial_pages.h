// A few pages to leaf through; the last one closes them.
#pragma once
#include "engine/base/list.h"
#include "engine/objects/component.h"

class TutorialPages : public Component {
public:
    void Open();
    void NextPage() { Show(tutorialIndex + 1); }
    void PrevPage() { Show(tutorialIndex - 1); }
    void ClosePopup();

private:
    void Show(int page);

    int tutorialIndex = 0;
    List<Ref<Object>> pages;
    Ref<Object> previous, next, done;

    FIELDS(pages, previous, next, done)
    CALLS(TutorialPages, NextPage, PrevPage, ClosePopup)
};
