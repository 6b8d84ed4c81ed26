// A hero's place in the roster.
#pragma once
#include "engine/widgets/image.h"
#include "engine/widgets/pointer_area.h"
#include "heroes/player_type.h"

class HeroSlot : public Component {
public:
    Ref<PointerArea> area;
    void Show(PlayerType hero, bool hasJoined);
    void Mark(bool on) { mark->Switch(on); }

private:
    Ref<Image> hero;
    Ref<Object> mark;

    FIELDS(area, hero, mark)
};
