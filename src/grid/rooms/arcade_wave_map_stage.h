// The arena of the waves: four boxes, altars that take shards, a button that begins the next wave, and the door to the
// bosses.
#pragma once
#include "grid/props/start_button.h"
#include "grid/rooms/run_map.h"

class ArcadeWaveMapStage : public RunMap {
public:
    ArcadeWaveMapStage() { mapType = MapType::MapSpecialEnemy; }

    Ref<Object> BossRoomPointer;  // an arrow over that door
    void SetStartButton(bool pressed) { startButton->Press(pressed); }

    void DoorSetting() override;
    std::string StageName() const override;
    std::string StageNameWithDungeonLevel() const override { return StageName(); }

private:
    Ref<StartButton> startButton;

    FIELDS(BossRoomPointer, startButton)
};
