#include "ui/interface_world.h"

namespace {
struct Place {
    int stage, left, room = GridManager::FixedRooms, floor = 2;  // of 10 rooms
    const char* name = "Room";
    bool isBoss = false;
    int way = 0;
};

class NamesOfPlacesTest : public InterfaceTest {
protected:
    void SetUp() override {
        InterfaceTest::SetUp();
        Singletons::stringManager = Object::Make("No texts", nullptr, false).Add<StringManager>();  // so that ids show
        Grid().StageDatas.resize(16);
        for (auto& stage : Grid().StageDatas) stage.mapSpread.mapCount = {6, 4};
    }
    static GridManager& Grid() { return *Singletons::gridManager; }
    UIManager& At(const Place& place) {
        Grid().selectedStage = place.stage;
        Grid().curMapSpread.mapCount = {place.left};
        Grid().isBossMap = place.isBoss;
        Grid().intersection = place.way;
        room->mapIndex = place.room;
        room->floor = place.floor;
        room->object().name = place.name;
        return Ui();
    }
};
}  // namespace

TEST_F(NamesOfPlacesTest, FloorsCountDown) {
    const std::pair<Place, const char*> floors[] = {
        {{4, 7}, "B 8F"},
        {{4, 9}, "AlterRoom"},
        {{4, 9, GridManager::Shortcut}, "DwarfPassage"},
        {{.stage = 4, .left = 9, .isBoss = true}, "Boss"},
        {{.stage = 4, .left = 0, .isBoss = true}, "Boss"},
        {{.stage = 4, .left = 3, .name = "Stage4_Middle"}, "MiddleBoss"},
        {{4, 3, GridManager::Checkpoint}, "AlterRoom"},
        {{10, 3, GridManager::AbyssPassageA}, "Passage"},
        {{.stage = 13, .left = 10, .floor = 1}, "B 10F"},
        {{13, 9}, "MiddleBoss"},
    };
    for (auto& [place, told] : floors)
        EXPECT_EQ(At(place).GetFloorText(), told) << "stage " << place.stage << ", " << place.left << " rooms left";
    Singletons::arcadeManager->IsWaveMode = true;
    EXPECT_EQ(Ui().GetFloorText(), "StageArcadeWave");
}

TEST_F(NamesOfPlacesTest, StagesAreToldOnTheWayAndAtTheEnd) {
    struct Told {
        Place place;
        const char *now, *before, *atTheEnd;
    };
    const Told stages[] = {
        {{.stage = 0, .left = 0, .isBoss = true}, "Stage0", "Camp", "Stage0"},
        {{1, 5}, "Stage1", "Camp", "Stage1"},
        {{4, 5}, "Stage4", "Stage1", "Stage4"},
        {{.stage = 5, .left = 0, .isBoss = true}, "Stage5", "Stage4", "Stage4"},
        {{.stage = 8, .left = 0, .isBoss = true, .way = 1}, "Stage8", "Stage5", "Stage5"},
        {{.stage = 8, .left = 0, .name = "BossMap_Prince", .isBoss = true}, "Stage8", "Stage3", "Stage8"},
        {{.stage = 9, .left = 0, .isBoss = true}, "Stage9", "Camp", "Stage8"},
        {{10, 5}, "Stage10", "Stage9", "Stage10"},
        {{.stage = 13, .left = 0, .isBoss = true}, "Stage12", "Stage10", "Stage12"},
        {{15, 5}, "Stage12", "Stage10", "Stage12"},
    };
    for (auto& [place, now, before, atTheEnd] : stages) {
        UIManager& ui = At(place);
        EXPECT_EQ(ui.GetStageText(), now) << place.stage;
        EXPECT_EQ(ui.GetPrevStageText(), before) << place.stage;
        EXPECT_EQ(ui.GetStageTextResult(), atTheEnd) << place.stage;
    }
    Singletons::arcadeManager->IsArcadeMode = true;
    Singletons::arcadeManager->arcadeMode = ArcadeMode::RageModeAbyss;
    EXPECT_EQ(Ui().GetStageText(), "StageArcadeRageAbyss");
    EXPECT_EQ(Ui().GetStageTextResult(), "StageArcadeRageAbyss");
}
