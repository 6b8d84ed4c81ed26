// The hero's life in the second interface.
#pragma once
#include "engine/base/list.h"
#include "engine/objects/component.h"

class Slider;
class Text;

class PanelUIHpBar : public Component {
public:
    Ref<Object> hpBar;
    Ref<Slider> hpSlider;
    Ref<Text> heartText;
    List<Ref<Object>> shields;

private:
    FIELDS(hpBar, hpSlider, heartText, shields)
};
