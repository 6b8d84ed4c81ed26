// A hero's place in the roster.
#pragma once
#include "engine/widgets/image.h"
#include "engine/widgets/pointer_area.h"
#include "engine/widgets/text.h"
#include "heroes/player_type.h"

class HeroSlot : public Component {
public:
    static constexpr Color unknown{0.2f, 0.2f, 0.2f, 1};  // who isn't there yet is a shadow

    Ref<PointerArea> area;
    void Show(PlayerType hero, bool withAbyssLevel);
    void Mark(bool on) { mark->Switch(on); }

private:
    Ref<Image> hero, medalMark;
    Ref<Text> abyssLevel;
    Ref<Object> mark;

    FIELDS(area, hero, medalMark, abyssLevel, mark)
};
