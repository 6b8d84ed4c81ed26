// The first room of the abyss. Whoever has been through sees his level there and meets the grim mystic; the priest's mark
// shows that a run waits to be gone on with.
#pragma once
#include "engine/draw/world_text.h"
#include "grid/rooms/map_stage.h"

class MapAbyssStart : public MapStage {
public:
    Ref<Object> abyssLevelObject, priestMarkObject, hardcoreMystic;
    Ref<WorldText> abyssLevelText;
    void ShowLevel();

protected:
    void FirstEnter() override;

private:
    FIELDS(abyssLevelObject, abyssLevelText, priestMarkObject, hardcoreMystic)
};
