// The room behind a warning door: its altar breaks unless the enemies fall in time.
#pragma once
#include "grid/rooms/map_special.h"

class MapAbyssSpecialEnemy : public MapSpecial {
public:
    MapAbyssSpecialEnemy() { mapType = MapType::MapSpecialEnemy; }

    float alterBreakTime = 10, alterBreakTimer = 0;  // seconds in all, and left

protected:
    void Create() override;
    void Enable() override;
    void Disable() override;

private:
    Routine AlterBreakCheck();
    void ShowTimer() const;
    void HideTimer() const;

    FIELDS(alterBreakTime)
};
