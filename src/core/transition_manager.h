// The curtains between rooms, and the screens that end a run.
#pragma once
#include "core/singleton.h"
#include "engine/widgets/canvas_group.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"

class TransitionManager : public Singleton<TransitionManager, Singletons::transitionManager> {
public:
    // Closes the curtain and the play gate; opens the curtain, then the gate. The text names the place.
    void FloorTransitionOut(const std::string& stageName);
    void FloorTransitionIn(const std::string& stageName);
    void ScreenFadeInBlack();
    void ScreenFadeOutBlack();
    void LobbyArrived();

    Routine ResultStart();                 // the hero has died
    Routine ClearStart();                  // a stage is cleared

protected:
    void Create() override;
};
