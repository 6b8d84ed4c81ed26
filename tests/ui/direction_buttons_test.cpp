// The buttons on the screen steer the real hero.
#include "enemies/enemy.h"
#include "engine/widgets/canvas.h"
#include "grid/room_fixture.h"

namespace {
class DirectionButtonsTest : public RoomTest {
protected:
    void SetUp() override {
        RoomTest::SetUp();
        Enter("crypt/quiet_hall");
        for (auto& enemy : List<Ref<Enemy>>(Room().enemyList)) enemy->object().SwitchOff();
        PutHero(4, 4);
        Run(0.2f);
    }
    static void Hold(const char* button, float seconds) {
        Rect& box = *Find(button).CanvasRect();
        Input::PressPointer(Canvas::ToScreen((box.LowerLeft() + box.UpperRight()) / 2.0f));
        Run(seconds);
    }
    static std::pair<int, int> Place() { return {Hero().ThisNode->x, Hero().ThisNode->y}; }
};
}  // namespace

TEST_F(DirectionButtonsTest, EachLeadsItsWay) {
    for (auto [button, place] : {std::pair("SwipeButton_Up", std::pair(4, 5)),
                                 {"SwipeButton_Right", {5, 5}},
                                 {"SwipeButton_Down", {5, 4}},
                                 {"SwipeButton_Left", {4, 4}}}) {
        Play::Tap(button);
        Run(1);
        EXPECT_EQ(Place(), place) << button;
    }
}

TEST_F(DirectionButtonsTest, HeldItChargesTheSkillAndBesideItNothingHappens) {
    Hold("SwipeButton_Up", 0.5f);
    EXPECT_TRUE(Hero().skillGauge->IsOn());
    Input::MovePointer(Canvas::ToScreen({72, 200}));
    Frame();
    Input::ReleasePointer();
    Run(1);
    EXPECT_FALSE(Hero().skillGauge->IsOn());
    EXPECT_EQ(Place(), std::pair(4, 4));
}
