#include "grid/rooms/arcade_wave_map_stage.h"

#include "grid/objects/door.h"
#include "ui/ui_manager.h"

COMPONENT(ArcadeWaveMapStage)

void ArcadeWaveMapStage::DoorSetting() {
    for (auto& door : DoorList) MakeNormal(*door);
}
std::string ArcadeWaveMapStage::StageName() const { return Singletons::uiManager->GetStageText(); }
