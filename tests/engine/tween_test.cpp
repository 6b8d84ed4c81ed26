#include "engine/time/tween.h"

#include "engine/bare_world.h"
#include "engine/base/random.h"

namespace {
class Mover : public Component {
public:
    bool busyInside = true;
    int landed = 0;
    float value = 0;
    void Land() {
        busyInside = Tweens::Any(object());
        ++landed;
    }
    // Counts how often a wait of the same length as a tween ended before it.
    int early = 0;
    Routine Races(float seconds) {
        float x = object().Position().x + 1;
        Tweens::MoveX(object(), x, seconds);
        co_await Seconds(seconds);
        if (object().Position().x != x) ++early;
    }
};
using TweenTest = BareWorld;
}  // namespace

TEST_F(TweenTest, CountsThroughDelayAndPauseButNotInItsOwnEnd) {
    auto& mover = New<Mover>();
    Object& object = mover.object();
    Tweens::MoveX(object, 5, 0.3f).Delay(0.2f).Then(&mover, &Mover::Land);
    object.LocalPosition({1, 0});  // the start is read at the first tick
    World::Run(0.1f);
    EXPECT_TRUE(Tweens::Any(object));
    EXPECT_EQ(object.Position().x, 1);
    Time::Scale(0);
    World::Run(1);
    EXPECT_TRUE(Tweens::Any(object));
    Time::Scale(1);
    World::Run(0.5f);
    EXPECT_EQ(object.Position().x, 5);
    EXPECT_EQ(mover.landed, 1);
    EXPECT_FALSE(mover.busyInside);
}

TEST_F(TweenTest, KillingLeavesItWhereItIsAndCallsNothing) {
    auto& mover = New<Mover>();
    Tweens::MoveX(mover.object(), 1, 1).Ease(Ease::Linear).Then(&mover, &Mover::Land);
    World::Run(0.5f);
    Tweens::Kill(mover.object());
    World::Run(1);
    EXPECT_NEAR(mover.object().Position().x, 0.5f, 0.05f);

    // Killed in its own step, where it also starts others.
    int steps = 0;
    Tweens::Value(
        &mover, [] { return 0.0f; },
        [&](float) {
            ++steps;
            for (int i = 0; i < 1000; ++i) Tweens::Timer(&mover, 0.01f);
            Tweens::Kill("self");
        },
        1, 1)
        .Id("self")
        .Then(&mover, &Mover::Land);
    EXPECT_TRUE(Tweens::Any("self"));
    World::Run(0.1f);
    EXPECT_EQ(steps, 1);
    EXPECT_EQ(mover.landed, 0);
    EXPECT_EQ(Tweens::Count(), 0u);

    Tweens::MoveX(mover.object(), 2, 0.1f).Then(&mover, &Mover::Land);
    mover.object().Destroy();
    World::Run(0.2f);
    EXPECT_EQ(Tweens::Count(), 0u);
}

TEST_F(TweenTest, LandsBeforeWhoeverWaitedJustAsLong) {
    std::vector<Ref<Mover>> movers;
    Random::Seed(1);
    for (int i = 0; i < 500; ++i) {
        movers.push_back(New<Mover>());
        movers.back()->Run(&Mover::Races, Random::Range(0.01f, 0.9f));
        Frame(Random::Range(0.004f, 0.03f));
    }
    World::Run(1);
    for (auto& mover : movers) EXPECT_EQ(mover->early, 0);
}

TEST_F(TweenTest, LoopsRestartSwingAndAddUp) {
    struct Case {
        Loop loop;
        float afterOneAndAHalf, atEnd;
    };
    for (auto [loop, middle, end] : {Case{Loop::Restart, 0.5f, 1}, {Loop::BackAndForth, 0.5f, 0}, {Loop::Incremental, 1.5f, 2}}) {
        auto& mover = New<Mover>();
        Tweens::MoveX(mover.object(), 1, 1).Ease(Ease::Linear).Loops(2, loop);
        World::Run(1.5f, 0.05f);
        EXPECT_NEAR(mover.object().Position().x, middle, 0.01f);
        World::Run(1, 0.05f);
        EXPECT_NEAR(mover.object().Position().x, end, 0.01f);
    }
}
