// Pictures that explain the arcade, each the first time only. A press closes one, and the next that is due follows.
#pragma once
#include "engine/base/list.h"
#include "engine/base/named_enum.h"
#include "engine/objects/component.h"

NAMED_ENUM(ArcadeLesson, Machine, Waves, Queen, ElementalMaster, Archer, Gunner)

class FirstVisit : public Component {
public:
    void Show(ArcadeLesson lesson);

private:
    void ShowNext();
    void Close();

    bool teaches = true;
    List<Ref<Object>> pictures;  // by lesson
    List<ArcadeLesson> due_;

    FIELDS(teaches, pictures)
    CALLS(FirstVisit, Close)
};
