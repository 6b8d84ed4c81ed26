// What lies behind the doors: thousands of runs on the draws alone, and some on real rooms.
#include "characters/player_move.h"
#include "grid/objects/abyss_gate.h"
#include "grid/objects/door.h"
#include "grid/objects/gate.h"
#include "room_fixture.h"

class RoomDraws : public RoomTest {};

TEST_F(RoomDraws, LeadThroughFreshRoomsToTheBoss) {
    constexpr int runs = 200;
    for (int stage = 0; stage < Grid().StageDataCount(); ++stage)
        for (int run = 0; run < runs; ++run) {
            SCOPED_TRACE("stage " + std::to_string(stage) + ", run " + std::to_string(run));
            Random::Seed(uint64_t(run));
            Grid().SelectStage(stage);
            auto& seen = Grid().containMapIndexList;
            seen.clear();
            for (int left = Grid().GetCurStageCount(); left > 1; --left) {
                int index = Grid().GetRandomMapIndex();
                ASSERT_EQ(GridManager::Ordinary, Grid().KindOf(index));
                ASSERT_EQ(left - 1, Grid().GetCurStageCount());
                int pool = Grid().StageData().mapLevelDatas[Singletons::gameManager->floorLevel].maps.Count();
                if (seen.Count() < pool) ASSERT_FALSE(seen.Contains(index)) << "twice, while others were left";
                seen.push_back(index);
            }
            ASSERT_EQ(GridManager::Boss, Grid().KindOf(Grid().GetRandomBossMapIndex()));
            ASSERT_EQ(0, Grid().GetCurStageCount());
            ASSERT_EQ(GridManager::Boss, Grid().KindOf(Grid().GetRandomMapIndex())) << "nothing else is left";
        }
}

TEST_F(RoomDraws, HaveAnAnswerWhereNothingFits) {
    Grid().SelectStage(1);
    Grid().StageDatas[1].mapLevelDatas[StageData::BossPool].maps.clear();
    Grid().MapIndexSetting();
    Grid().curMapSpread = {};
    EXPECT_EQ(Room().mapIndex, Grid().GetRandomMapIndex());
    EXPECT_EQ(Room().mapIndex, Grid().GetRandomBossMapIndex());
}

// From the first room to the last boss of the dungeon, by each of the three ways.
TEST_F(RoomDraws, EveryStageCanBeCrossed) {
    for (int way = 0; way < 3; ++way) {
        Grid().SelectStage(1);
        Map* room = &Grid().BuildMap(GridManager::LobbyStart, 0);
        std::string passed;
        for (int rooms = 0;; ++rooms) {
            ASSERT_LT(rooms, 100) << passed;
            Grid().Initialize(room);
            passed += " " + Room().object().name + "(" + std::to_string(Grid().selectedStage) + ")";
            if (Grid().isBossMap && Grid().selectedStage == 8 && Grid().GetCurStageCount() == 0) break;
            Trap_Door* exit = nullptr;
            if (Room().mapType == MapType::MapIntersection) {
                exit = Room().GateList[way].Raw();
                Room().ChooseWay(*exit);
            }
            for (auto& door : Room().DoorList) {
                auto cell = Grid().GetNode(door->object().Position());
                bool leadsOn = door.Raw() != Room().EntranceDoor() && cell->tile->TileTrigger == TileTrigger::Door;
                if (leadsOn && !exit) exit = door.Raw();
            }
            ASSERT_TRUE(exit) << "no way out:" << passed;
            ASSERT_GT(exit->connectMapIndex, 0) << passed;
            room = &Grid().BuildMap(exit->connectMapIndex, exit->connectMapFloor);
        }
        EXPECT_TRUE(passed.find("Prince") != passed.npos) << passed;
    }
}
