// The king's chair: it stands in the way on three cells.
#pragma once
#include "engine/base/shared.h"
#include "engine/objects/component.h"
#include "engine/objects/object.h"
#include "grid/tile_type.h"

class KingChair : public Component {
protected:
    void Enable() override { Fill(TileTrigger::Obstacle, object()); }
    void Disable() override { Fill(TileTrigger::Empty, nullptr); }

private:
    void Fill(TileTrigger content, Ref<Object> chair);
};
