// What is about to be struck can be seen, wherever it lies.
#include "enemies/warning.h"

#include "bosses/boss.h"
#include "characters/alert_frame.h"
#include "engine/draw/camera.h"
#include "engine/draw/pictures/picture_book.h"
#include "engine/draw/screen.h"
#include "game/small_room.h"

class WarningTest : public SmallRoom {
protected:
    static std::vector<uint32_t> Seen() {
        Screen::CaptureWorld("seen", {0, 0}, {Screen::Width(), Screen::Height()});
        return PictureBook::Find("seen")->pixels;
    }
    static bool IsFramed() { return Hero().object().GetBelow<AlertFrame>()->IsShown(); }
};

TEST_F(WarningTest, NothingFlatHidesAMarkedCell) {
    for (auto& name : BossRooms()) {
        Enter(name);
        Room().object().Find("Enemy")->SwitchOff();
        auto free = Boss::CellsWhere([](const Node& cell) { return cell.tile->IsFloorTileEnemy(); });
        auto before = Seen();
        Warning warning(free);
        auto after = Seen();
        float side = Camera::Main()->WorldToScreen({1, 0}).x - Camera::Main()->WorldToScreen({0, 0}).x;
        for (auto& cell : free) {
            Vec2 corner = Camera::Main()->WorldToScreen(cell->position - Vec2(0.5f, 0.5f));
            int changed = 0, all = 0;
            for (int x = int(corner.x); x < int(corner.x + side); ++x)
                for (int y = int(corner.y); y < int(corner.y + side); ++y) {
                    if (x < 0 || y < 0 || x >= Screen::Width() || y >= Screen::Height()) continue;
                    size_t pixel = size_t((Screen::Height() - 1 - y) * Screen::Width() + x);
                    ++all;
                    changed += before[pixel] != after[pixel];
                }
            if (all) EXPECT_GT(changed, all / 3) << name << ": " << cell->x << ", " << cell->y;
        }
    }
}

TEST_F(WarningTest, TheFrameGoesWithTheHeroWhileHisCellIsMarked) {
    Open({"######", "#@...#", "######"});
    Warning two({Cell(1, 1), Cell(2, 1)}), overlapping(Cell(2, 1));
    EXPECT_TRUE(IsFramed());
    MoveHero(2, 1);
    EXPECT_TRUE(IsFramed());
    MoveHero(3, 1);
    EXPECT_FALSE(IsFramed());
}
