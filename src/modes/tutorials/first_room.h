// Where the hero wakes up after his fall. A profile in the archive is offered first.
#pragma once
#include "engine/objects/component.h"

class FirstRoom : public Component {
public:
    void TutorialCloudLoad();
    void TutorialCloudLoadCancle();

protected:
    void Start() override;

private:
    Routine WakeUp();

    Ref<Object> tutorialCloudLoadPopup;

    FIELDS(tutorialCloudLoadPopup)
    CALLS(FirstRoom, TutorialCloudLoad, TutorialCloudLoadCancle)
};
