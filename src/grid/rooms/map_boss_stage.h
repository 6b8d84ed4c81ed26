// The room of a boss. Where a stage ends, its exit already belongs to the next one.
#pragma once
#include <optional>

#include "enemies/monster_type.h"
#include "grid/rooms/run_map.h"
#include "modes/npc_type.h"

class Cage;
class PetBox;

class MapBossStage : public RunMap {
public:
    MapBossStage() { mapType = MapType::MapBoss; }

    MonsterType boss = MonsterType::Total;  // whose hall it is, also after his fall
    Ref<Cage> npcCage;                      // what the boss may guard, besides the way
    Ref<PetBox> petBox;

    Ref<Enemy> LivingBoss() const override;
    bool HasWayBack() const override { return false; }
    void DoorSetting() override;
    std::string StageName() const override;
    std::string StageNameWithDungeonLevel() const override { return StageName(); }

protected:
    void Enable() override;
    void FirstEnter() override;

private:
    void LockUpPrisoner();
    std::optional<NPCType> Prisoner(MonsterType boss) const;
    Routine CampfireOn();
    void LeadOn(Trap_Door& exit);

    OPTIONAL(npcCage, petBox)
};
