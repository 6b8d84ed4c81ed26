// The second interface's buttons for the thumb. They pass on what they are asked, as its other panels do.
#pragma once
#include "engine/objects/component.h"

class PanelUIControllerButtons : public Component {
public:
    void Refresh();
    void SwipeUpButton();
    void SwipeDownButton();
    void SwipeLeftButton();
    void SwipeRightButton();
    void ChangeButtonPosition();
    void ChangePositionButtonRatio();
    void ChangeButtonSize();

private:
    CALLS(PanelUIControllerButtons, Refresh, SwipeUpButton, SwipeDownButton, SwipeLeftButton, SwipeRightButton, ChangeButtonPosition,
          ChangePositionButtonRatio, ChangeButtonSize)
};
