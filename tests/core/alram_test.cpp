/*
 * Opens the alert prefab through its singleton and checks what it shows and which answers run a
 * callback. SetUp must come first, since it switches the prefab on and Alert() dereferences the
 * singleton unchecked. The tests then look up objects by name.
 */
#include "core/alram.h"

#include "engine/widgets/text.h"
#include "fixture.h"

namespace {
class AlramTest : public GameTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        MakeObject("ui/alert").SwitchOn();
    }
    static Alram& Alert() { return *Singletons::alram; }
    static int Characters() {
        int shown = 0;
        // Active() adds 1 or 0, so this counts the characters on show.
        for (auto& child : Find("npcAnimation").Children()) shown += child->Active();
        return shown;
    }
};
}  // namespace

TEST_F(AlramTest, ShowsAsManyButtonsAsAsked) {
    EXPECT_FALSE(World::Find("window"));
    for (int buttons : {0, 1, 2}) {
        Alert().Open("Wait", buttons);
        EXPECT_TRUE(Alert().IsOpend());
        EXPECT_EQ(Find("text").Get<Text>()->text, "Wait");
        EXPECT_EQ(bool(World::Find("oneButton")), buttons == 1);
        EXPECT_EQ(bool(World::Find("twoButton")), buttons == 2);
        EXPECT_EQ(Characters(), 1);
    }
    Alert().Close();
    EXPECT_FALSE(World::Find("window"));
}

TEST_F(AlramTest, OnlyTheLastQuestionIsAnsweredAndOnlyWhenConfirmed) {
    std::string done;
    Alert().Open(&Alert(), [&] { done += "first "; }, "First?", 2);
    // Opened before the first is answered, this replaces its callback; both running would give
    // "first second ".
    Alert().Open(&Alert(), [&] { done += "second "; }, "Second?", 2);
    Frame();
    Play::Tap("Yes");
    EXPECT_EQ(done, "second ");
    EXPECT_FALSE(Alert().IsOpend());

    Alert().Open(&Alert(), [&] { done += "third "; }, "Third?", 2);
    Frame();
    Play::Tap("No");
    // After a No the callback must be gone, so even a direct Confirm() adds nothing.
    Alert().Confirm();
    EXPECT_EQ(done, "second ");
}

TEST_F(AlramTest, AnAnswerMayOpenTheNextQuestion) {
    // The callback opens a question from inside Confirm(), which must not close it again
    // afterwards.
    Alert().Open(&Alert(), [] { Alert().Open("And now?", 2); }, "Ready?", 1);
    Alert().Confirm();
    EXPECT_TRUE(Alert().IsOpend());
    EXPECT_EQ(Find("text").Get<Text>()->text, "And now?");
}
