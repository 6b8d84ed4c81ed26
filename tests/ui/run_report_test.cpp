#include "core/texts/string_manager.h"
#include "engine/widgets/text.h"
#include "game/small_room.h"
#include "run/transition_manager.h"

class RunReportTest : public SmallRoom {
protected:
    void End(bool cleared) {
        Open({"#####",
              "#.@.#",
              "#####"});
        Singletons::gameManager->stageGetGold = 42;
        Singletons::infomation->BeHit = "Slime";
        Singletons::infomation->ClearBoss = "SlimeKing";
        auto& curtains = *Singletons::transitionManager;
        curtains.Run(cleared ? &TransitionManager::ClearStart : &TransitionManager::ResultStart);
    }
    static std::string Line(const char* line) { return Find("lines").Find(line)->Get<Text>()->text; }
};

TEST_F(RunReportTest, ThePaperTellsWhoEndedTheRunAndLeadsBackToTheFire) {
    End(false);
    Run(8);
    EXPECT_EQ(Line("Gold"), "42");
    EXPECT_EQ(Line("End"), Singletons::stringManager->GetString("Slime"));
    Play::Tap("leaveButton");
    Run(6);
    EXPECT_EQ(Singletons::gridManager->curMap->object().name, "Lobby");
    EXPECT_EQ(Hero().HP(), Hero().MaxHP);
    EXPECT_FALSE(Singletons::transitionManager->IsCovering());
}

TEST_F(RunReportTest, ATapHurriesThePaperOn) {
    End(true);
    Run(2);
    EXPECT_FALSE(World::Find("leaveButton"));
    Play::Tap(Vec2{72, 100});
    Run(0.5f);
    EXPECT_TRUE(World::Find("leaveButton"));
    EXPECT_EQ(Line("End"), Singletons::stringManager->GetString("SlimeKing"));
}
