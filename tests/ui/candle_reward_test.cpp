#include "core/pools/object_pool_manager.h"
#include "engine/draw/camera.h"
#include "ui/interface_world.h"
#include "ui/menu/under_menu.h"
#include "ui/windows/candle_reward.h"

namespace {
class CandleRewardTest : public InterfaceTest {
protected:
    void SetUp() override {
        InterfaceTest::SetUp();
        New<ObjectPoolManager>("Pools");
        hero->MaxHP = 6;
        hero->SetHP(5);
        Singletons::alterManager->ownAlterList = {AlterType::Ice};
        Singletons::buffDebuffManager->curPlayer = hero;
    }
    static CandleReward& Fire() { return *Ui().candleReward; }
};
}  // namespace

TEST_F(CandleRewardTest, TheHeroWarmsUpAsFarAsHeCan) {
    Fire().OpenCandleReward();
    Run(0.3f);
    Play::Tap("HeartCard");
    EXPECT_EQ(hero->HP(), 5) << "the cards are still coming in";
    EXPECT_TRUE(Ui().IsWindowOpen());
    Run(0.5f);
    Play::Tap("HeartCard");
    EXPECT_EQ(hero->HP(), 6);
    hero->SetHP(1);
    AtFire::Restore();
    EXPECT_EQ(hero->HP(), 6) << "what the fire gave him stays his";
    EXPECT_FALSE(Ui().IsWindowOpen());
    EXPECT_TRUE(Ui().underMenu->underCanvasGroup->interactable);
}

TEST_F(CandleRewardTest, ARelicIsOnlyPromisedIfThereIsOne) {
    New<Camera>("Camera");
    auto& relics = *Singletons::buffDebuffManager;
    Fire().OpenCandleReward();
    Run(1);
    Play::Tap("RelicCard");
    ASSERT_EQ(relics.relics.Count(), 1);
    EXPECT_EQ(relics.relics[0].kind, AlterType::Ice);

    Singletons::alterManager->ownAlterList.clear();
    Fire().OpenCandleReward();
    Run(1);
    Play::Tap("RelicCard");
    EXPECT_EQ(relics.relics.Count(), 1);
    EXPECT_TRUE(Ui().IsWindowOpen());
}
