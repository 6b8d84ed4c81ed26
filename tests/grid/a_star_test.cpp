// Ways over rooms drawn as text: '#' wall, '~' pit, 'o' obstacle, 'e' somebody, 'D' door.
#include "grid/a_star.h"
#include "room_fixture.h"

class PathFinding : public RoomTest {
protected:
    // The cells of the way from 's' to 'g', 0 when there is none.
    static int Way(std::vector<std::string> rows, bool air) {
        Enter("waves/arena");
        Shared<Node> start, goal;
        for (int y = 0; y < Grid().numOfY; ++y)
            for (int x = 0; x < Grid().numOfX; ++x) {
                auto node = Grid().GetNode(x, y);
                int row = int(rows.size()) - 1 - y;
                char cell = row >= 0 && x < int(rows[0].size()) ? rows[size_t(row)][size_t(x)] : '#';
                node->tile = MakeShared<Tile>();
                node->tile->TileType = cell == '#' ? TileType::Wall : cell == '~' ? TileType::Empty : TileType::Floor;
                if (cell == 'o') node->tile->TileTrigger = TileTrigger::Obstacle;
                if (cell == 'D') node->tile->TileTrigger = TileTrigger::Door;
                if (cell == 'e') node->tile->character = &Hero();
                if (cell == 's') start = node;
                if (cell == 'g') goal = node;
            }
        goal->tile->character = &Hero();  // the goal may be taken
        int lengths[2];
        for (int order : {0, 1}) {
            auto way = air ? AStar::FindPathAir(*start, *goal, order) : AStar::FindPath(*start, *goal, order);
            lengths[order] = way.Count();
            if (way.empty()) continue;
            EXPECT_EQ(start, way.front());
            EXPECT_EQ(goal, way.back());
        }
        EXPECT_EQ(lengths[0], lengths[1]);
        return lengths[0];
    }
};

TEST_F(PathFinding, GoesTheShortestFreeWay) {
    struct Case {
        std::vector<std::string> rows;
        int ground, air;
    };
    const Case cases[] = {{{"s..g"}, 4, 4},       {{"s~g", "..."}, 5, 3}, {{"sog", "..."}, 5, 5}, {{"seg", "..."}, 5, 5},
                          {{"sDg", "..."}, 5, 5}, {{"s#g", "~~~"}, 0, 5}, {{"s#g"}, 0, 0}};
    for (auto& [rows, ground, air] : cases) {
        SCOPED_TRACE(rows[0]);
        EXPECT_EQ(ground, Way(rows, false));
        EXPECT_EQ(air, Way(rows, true));
    }
}
