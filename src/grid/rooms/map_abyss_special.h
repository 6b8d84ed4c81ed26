// The altar room of the abyss. Its guests come in the arcade too.
#pragma once
#include "grid/rooms/map_special.h"

class MapAbyssSpecial : public MapSpecial {
public:
    std::string StageNameWithDungeonLevel() const override { return StageName(); }

protected:
    bool MayHaveGuests() const override { return true; }
};
