#include "grid/room_fixture.h"
#include "modes/world_map_manager.h"
#include "run/transition_manager.h"

class WorldMap : public RoomTest {
protected:
    static std::string Fogs() {  // over the areas that the cases know; stages in between have later ones
        std::string seen;
        for (auto& fog : Singletons::worldMapManager->worldMapObject->Find("worldMapTransform/areaFogImage")->Children())
            seen += fog->IsOn() ? '#' : '.';
        return seen.substr(0, 9);
    }
};

TEST_F(WorldMap, TheFogLiftsOnTheWayThatHeroWent) {
    struct {
        int stage, way;
        const char *before, *after;
    } cases[] = {{0, 0, "#########", ".########"},
                 {1, 0, ".########", "..#######"},
                 {4, 1, "..#######", "..##.####"},
                 {5, 1, "..##.####", "..##..###"},
                 {8, 2, "..####..#", "..####..."}};
    for (auto& c : cases) {
        Grid().selectedStage = c.stage;
        Grid().intersection = c.way;
        auto& map = *Singletons::worldMapManager;
        map.Run(&WorldMapManager::ChangeArea, c.stage);
        Run(1);
        EXPECT_EQ(c.before, Fogs()) << c.stage;
        Run(c.stage ? 4 : 1.5f);
        EXPECT_EQ(c.after, Fogs()) << c.stage;
        Run(4);
        EXPECT_FALSE(map.worldMapObject->IsOn());
        Singletons::transitionManager->FloorTransitionIn("");
        Run(1);
    }
}
