#include "engine/animation/animator.h"

#include "engine/animation/animation_end.h"
#include "engine/draw/sprite_renderer.h"
#include "fixture.h"

namespace {
// Strikes as enemies do: sets the bool, waits for the end, and counts the hits that the clip calls.
class Striker : public Component {
public:
    int hits = 0;
    bool boolAtHit = false, over = false;

    std::string seen;

    void Strike() { Run(&Striker::StrikeOnce); }
    void AppearAndDie() { Run(&Striker::AppearAndDieAtOnce); }
    void Hit() {
        ++hits;
        boolAtHit = object().GetBelow<Animator>()->Bool("Attack");
    }

private:
    Routine StrikeOnce() {
        Ref<Animator> animator = object().GetBelow<Animator>();
        animator->Bool("Attack", true);
        co_await AnimationEnd(animator, "Attack");
        over = true;
    }
    Routine AppearAndDieAtOnce() {
        Ref<Animator> animator = object().GetBelow<Animator>();
        co_await NextFrame;
        animator->Play("Appear");
        animator->Bool("Die", true);
        co_await NextFrame;
        seen = animator->State();
    }
    CALLS(Striker, Hit)
};
COMPONENT(Striker)

class AnimatorTest : public GameTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        Object& body = Object::Make("Enemy", nullptr, false);
        striker = body.Add<Striker>();
        Object& look = Object::Make("Look", &body);
        renderer = look.Add<SpriteRenderer>();
        animator = look.Add<Animator>();
        animator->Use("creature");
        body.SwitchOn();
        Frame();
    }
    Ref<Striker> striker;
    Ref<SpriteRenderer> renderer;
    Ref<Animator> animator;
};

TEST_F(AnimatorTest, AnAttackHitsOnceAndThenLetsItsOwnerGoOn) {
    striker->Strike();
    Run(animator->Length("Attack") * 0.5f);
    EXPECT_EQ(striker->hits, 0);
    EXPECT_FALSE(striker->over);
    Run(animator->Length("Attack"));
    EXPECT_EQ(striker->hits, 1);
    EXPECT_TRUE(striker->boolAtHit);
    EXPECT_FALSE(animator->Bool("Attack"));
    EXPECT_TRUE(striker->over);
    EXPECT_EQ(animator->State(), "Idle");
}

TEST_F(AnimatorTest, DeathCutsAnAttackShort) {
    striker->Strike();
    Run(0.1f);
    animator->Bool("Die", true);
    Run(0.1f);
    EXPECT_FALSE(animator->Bool("Attack"));
    EXPECT_TRUE(striker->over);
    animator->Bool("Move", true);
    Run(2);
    EXPECT_EQ(animator->State(), "Die");
    EXPECT_EQ(striker->hits, 0);
}

// Frost takes back an attack that has not begun; nobody may wait for it for ever.
TEST_F(AnimatorTest, WaitingEndsWhenTheWayIntoTheStateIsClosed) {
    animator->Speed(0);
    striker->Strike();
    Run(0.2f);
    EXPECT_FALSE(striker->over);
    animator->ResetBools();
    Run(0.1f);
    EXPECT_TRUE(striker->over);
}

TEST_F(AnimatorTest, ALungeGoesTowardsTheDirectionAndLeavesThePlaceAlone) {
    const Vec2 ways[] = {{0, 1}, {0, -1}, {-1, 0}, {1, 0}};
    for (int direction = 0; direction < 4; ++direction) {
        animator->Float("Direction", float(direction));
        animator->Play("Attack");
        Run(animator->Length("Attack") * 0.6f);
        Vec2 moved = renderer->pose.move, way = ways[direction];
        EXPECT_GT(moved.x * way.x + moved.y * way.y, 0.2f) << direction;
        EXPECT_EQ(renderer->object().LocalPosition(), Vec2(0, 0));
    }
}

TEST_F(AnimatorTest, WhatIsDrawnOverAnAttackNeitherDelaysNorEndsIt) {
    animator->Float("Direction", 0);  // the lunge itself goes up
    striker->Strike();
    Frame();
    animator->Over("reel", {-1, 0});
    animator->StandStill(0.05f);
    Frame();
    const Vec2 still = renderer->pose.stretch;
    Frame();
    EXPECT_EQ(renderer->pose.stretch, still);
    float pushed = 0;
    for (float left = 0.2f; left > 0; left -= Time::Delta()) {
        Frame();
        pushed = std::min(pushed, renderer->pose.move.x);
    }
    EXPECT_LT(pushed, -0.1f);
    EXPECT_EQ(animator->Over(), "");
    EXPECT_EQ(animator->State(), "Attack");
    Run(animator->Length("Attack") * 0.56f - 0.2f);
    EXPECT_EQ(striker->hits, 1);
}

// What one frame enters, the routines of the next one see.
TEST_F(AnimatorTest, EveryStateLastsAFrame) {
    striker->AppearAndDie();
    Run(0.1f);
    EXPECT_EQ(striker->seen, "Appear");
    EXPECT_EQ(animator->State(), "Die");
}

TEST_F(AnimatorTest, AWrongNameIsAnError) {
    animator->Bool("Atack", true);
    ExpectError("no parameter Atack");
}
}  // namespace
