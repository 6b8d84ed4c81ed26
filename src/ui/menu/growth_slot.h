// A place for something that grows for good: its picture and level, or nothing as long as it is unknown.
#pragma once
#include "engine/widgets/image.h"
#include "engine/widgets/pointer_area.h"
#include "engine/widgets/text.h"

class GrowthSlot : public Component {
public:
    Ref<PointerArea> area;
    Ref<Object> newPin;

    void Show(const Sprite& icon, const std::string& level);
    void Clear();
    void Glow(Color color);  // in that colour when it can't grow any more
    void Rest();

private:
    Ref<Image> icon, outline;
    Ref<Text> level;

    FIELDS(area, newPin, icon, outline, level)
};
