// The first room of the abyss. It shows the level of whoever has been through, and the priest's mark while a run waits
// to be gone on with.
#pragma once
#include "engine/draw/world_text.h"
#include "grid/rooms/map_stage.h"

class MapAbyssStart : public MapStage {
public:
    Ref<Object> abyssLevelObject, priestMarkObject;
    Ref<WorldText> abyssLevelText;

protected:
    void FirstEnter() override;

private:
    FIELDS(abyssLevelObject, abyssLevelText, priestMarkObject)
};
