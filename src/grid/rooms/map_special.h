// A room aside with relic altars, behind a special door. Two of the lobby's people may turn up in it.
#pragma once
#include "grid/rooms/run_map.h"

class MapSpecial : public RunMap {
public:
    MapSpecial() { mapType = MapType::MapSpecial; }

    Ref<Object> monsterScholar, darkShaman;
    float monsterScholarRate = 50, darkShamanRate = 50;  // chances in percent

    void DoorSetting() override;
    std::string StageName() const override;
    std::string StageNameWithDungeonLevel() const override;

protected:
    void FirstEnter() override;
    virtual bool MayHaveGuests() const;

private:
    void InviteScholar();
    bool ShamanComes() const;

    FIELDS(monsterScholarRate, darkShamanRate)
    OPTIONAL(monsterScholar, darkShaman)
};
