#include "engine/time/routine.h"

#include "engine/bare_world.h"
#include "engine/time/scheduler.h"

namespace {
// Writes down what its routines live through; a Mark shows when a frame is really freed.
class Probe : public Component {
public:
    struct Mark {
        std::string& log;
        ~Mark() { log += "~"; }
    };
    std::string log;
    int count = 0;
    Ref<Probe> other;

    Routine Counts() {
        for (;;) {
            co_await NextFrame;
            ++count;
        }
    }
    Routine Says(std::string text, int number) {
        log += "a";
        co_await NextFrame;
        log += text + std::to_string(number);
        co_await Seconds(0);
        log += "!";
    }
    Routine StopsItself() {
        Mark mark{log};
        co_await NextFrame;
        Stop(&Probe::StopsItself);
        log += "on";
        co_await NextFrame;
        log += "never";
    }
    Routine SwitchesParentOff() {
        Mark mark{log};
        co_await NextFrame;
        object().Parent()->SwitchOff();
        log += "on";
        co_await NextFrame;
        log += "never";
    }
    Routine DestroysItself() {
        object().Destroy();
        log += "on";
        co_await NextFrame;
        log += "never";
    }
    Routine WaitsForStopped() {
        Mark mark{log};
        co_await Run(&Probe::StopsItself);
        log += "never";
    }
    Routine Throws() {
        co_await NextFrame;
        (void)other->count;
        log += "never";
    }
    Routine WaitsForThrower() {
        co_await Run(&Probe::Throws);
        log += "on";
    }
    Routine ConditionHolds() {
        for (;;) {
            co_await Until([] { return true; });
            ++count;
        }
    }
    Routine ConditionEndsItself() {
        Mark mark{log};
        co_await Until([this, text = std::string("a text that is too long for the small buffer")] {
            object().SwitchOff();
            log += text.substr(0, 1);
            return true;
        });
        log += "never";
    }
    Routine WaitsForOther() {
        co_await other->Run(&Probe::Counts);
        log += "on";
    }
    Routine Waits(float seconds, bool real) {
        if (real)
            co_await RealSeconds(seconds);
        else
            co_await Seconds(seconds);
        log += real ? "r" : "s";
    }
};

using RoutineTest = BareWorld;
}  // namespace

TEST_F(RoutineTest, FirstPartRunsAtOnceAndZeroSecondsStillHandBack) {
    auto& probe = New<Probe>();
    RoutineRef run = probe.Run(&Probe::Says, "a word that lives on the heap because it is long", 3);
    EXPECT_EQ(probe.log, "a");
    Frame();
    EXPECT_TRUE(probe.log.ends_with("long3"));
    Frame();
    EXPECT_TRUE(probe.log.ends_with("!"));
    EXPECT_FALSE(run);
}

TEST_F(RoutineTest, StoppingItselfOrItsObjectRunsOnToTheNextWait) {
    auto& stops = New<Probe>();
    stops.Run(&Probe::StopsItself);
    Frame();
    EXPECT_EQ(stops.log, "on~");

    Object& parent = Object::Make("parent");
    auto& below = New<Probe>("below", &parent);
    below.Run(&Probe::SwitchesParentOff);
    Frame();
    EXPECT_EQ(below.log, "on~");
    parent.SwitchOn();
    Frame();
    EXPECT_EQ(below.log, "on~") << "a routine must not come back with its object";

    auto& dies = New<Probe>();
    Ref<Probe> reference(dies);
    dies.Run(&Probe::DestroysItself);
    EXPECT_EQ(dies.log, "on");
    Frame();
    EXPECT_FALSE(reference);
}

TEST_F(RoutineTest, RunsSideBySideStopByHandleOrAllByName) {
    auto& probe = New<Probe>();
    RoutineRef first = probe.Run(&Probe::Counts);
    probe.Run(&Probe::Counts);
    probe.Run(&Probe::Counts);
    Frame();
    EXPECT_EQ(probe.count, 3);
    Component::Stop(first);
    Frame();
    EXPECT_EQ(probe.count, 5);
    probe.Stop(&Probe::Counts);
    EXPECT_FALSE(probe.IsRunning(&Probe::Counts));
    Frame();
    EXPECT_EQ(probe.count, 5);
}

TEST_F(RoutineTest, WaiterEndsWithAStoppedRoutineAndGoesOnAfterAThrow) {
    auto& waits = New<Probe>();
    waits.Run(&Probe::WaitsForStopped);
    Frame();
    EXPECT_EQ(waits.log, "~on~");

    auto& survives = New<Probe>("survivor");
    survives.Run(&Probe::WaitsForThrower);
    Frame();
    EXPECT_EQ(survives.log, "on");
    ASSERT_EQ(Log::Errors().size(), 1u);
    EXPECT_NE(Log::Errors()[0].find("survivor"), std::string::npos);
    expected = Log::Errors();
}

TEST_F(RoutineTest, WaitingForWhatNeverBeganGoesOn) {
    auto& off = New<Probe>();
    off.object().SwitchOff();
    auto& probe = New<Probe>();
    probe.other = off;
    probe.Run(&Probe::WaitsForOther);
    EXPECT_EQ(probe.log, "");
    Frame();
    EXPECT_EQ(probe.log, "on");
}

TEST_F(RoutineTest, AConditionThatHoldsStillHandsBackAndMayEndItsOwnRoutine) {
    auto& probe = New<Probe>();
    probe.Run(&Probe::ConditionHolds);
    for (int i = 0; i < 3; ++i) Frame();
    EXPECT_EQ(probe.count, 3);

    auto& ends = New<Probe>();
    ends.Run(&Probe::ConditionEndsItself);
    Frame();
    EXPECT_EQ(ends.log, "a~");
}

TEST_F(RoutineTest, PauseStopsGameWaitsOnly) {
    auto& probe = New<Probe>();
    Time::Scale(0);
    probe.Run(&Probe::Waits, 0.05f, false);
    probe.Run(&Probe::Waits, 0.05f, true);
    World::Run(0.2f);
    EXPECT_EQ(probe.log, "r");
    Time::Scale(1);
    World::Run(0.2f);
    EXPECT_EQ(probe.log, "rs");
    EXPECT_EQ(Scheduler::Running(), 0u);
}
