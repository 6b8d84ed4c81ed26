#include "ui/arcade/first_visit.h"

#include "core/popup.h"
#include "engine/device/store.h"
#include "engine/widgets/pointing.h"
#include "ui/ui_manager.h"

COMPONENT(FirstVisit)

namespace {
constexpr const char* keys[] = {"FirstOpenArcade",
                                "RuvoFirstEnterAracdeMonsterWave",
                                "RuvoFirstEnterQueenAracdeMonsterWave",
                                "RuvoFirstEnterElementalMasterAracdeMonsterWave",
                                "RuvoFirstEnterArcherAracdeMonsterWave",
                                "RuvoFirstEnterGunnerAracdeMonsterWave"};
}

void FirstVisit::Show(ArcadeLesson lesson) {
    if (!teaches || Store::Secure().Has(keys[int(lesson)])) return;
    Store::Secure().Write(keys[int(lesson)], "");
    due_.push_back(lesson);
    if (due_.Count() == 1) ShowNext();
}

void FirstVisit::ShowNext() { Singletons::uiManager->OpenPopup(*pictures[int(due_.front())]); }

void FirstVisit::Close() {
    if (due_.empty()) return;
    pictures[int(due_.front())]->SwitchOff();
    due_.erase(due_.begin());
    if (!due_.empty()) return ShowNext();
    if (auto below = Popup::Top()) Pointing::AppearsUnderTaps(below->object());  // nobody has seen yet what lies there
}
