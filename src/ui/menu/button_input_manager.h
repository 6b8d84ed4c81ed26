// The buttons for the thumb: in the middle of their tab, small if the player likes, or at the side of the one hand that
// holds the phone. What they do is the SwipeDetector's affair.
#pragma once
#include "characters/direction.h"
#include "core/singleton.h"
#include "engine/base/list.h"
#include "engine/widgets/button.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text.h"

class ButtonInputManager : public Singleton<ButtonInputManager, Singletons::ButtonInputManager> {
public:
    void ShowController();  // as the settings say
    void OneHandSwap();
    void OneHandSizeChange();
    void ChangeButtonSize();  // of the pad in the middle

    // A long press makes them small, or large again.
    void ControllerChangeStart();
    void ControllerChangeExit();
    void ControllerChangeEnd();

protected:
    void Create() override;
    void Enable() override;
    void Update() override;

private:
    struct Arrow {
        Ref<Button> button;
        Direction direction;
    };
    List<Arrow> arrows_;  // of all pads
    Ref<Object> controllerCenter, controllerCenterMini;
    List<Ref<Object>> controllerLeft, controllerRight;        // one for each size
    Ref<Object> controllerLeftButton, controllerRightButton;  // where the other hand finds the way back
    Ref<Text> controllerLeftRatioText, controllerRightRatioText;
    List<std::string> controllerRatioText{"70%", "60%", "50%"};
    Ref<Slider> controllerChangeIndicator;

    FIELDS(controllerCenter, controllerCenterMini, controllerLeft, controllerRight, controllerLeftButton, controllerRightButton,
           controllerLeftRatioText, controllerRightRatioText, controllerRatioText, controllerChangeIndicator)
    CALLS(ButtonInputManager, OneHandSwap, OneHandSizeChange, ControllerChangeStart, ControllerChangeExit, ControllerChangeEnd)
};
