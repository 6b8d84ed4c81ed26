#include "core/alram.h"
#include "core/manager.h"
#include "engine/device/device.h"
#include "engine/widgets/text.h"
#include "services/channel/video_supply.h"
#include "services/reward_ad_reward.h"
#include "services/sdk_manager.h"
#include "services/test_channel.h"
#include "ui/interface_world.h"

namespace {
class ChannelTest : public InterfaceTest {
protected:
    void SetUp() override {
        InterfaceTest::SetUp();
        New<RewardADReward>();
    }
    static bool Ask() { return SDKManager::Instance().ShowReward(&RewardADReward::ChaosshardReward); }
    static int Shards() { return Singletons::inventoryManager->GetItemCount(InventoryItemType::Chaosshard); }
    static std::string Told() { return Singletons::alram->IsOpend() ? Find("Alert").Find("text")->Get<Text>()->text : ""; }
};

struct Asker : Component {
    std::vector<bool> ends;
    void Ended(bool watched) { ends.push_back(watched); }
};
}  // namespace

TEST_F(ChannelTest, AVideoIsPaidOnceAndOnlyWhenItWasSeenToItsEnd) {
    TestChannel channel;
    EXPECT_TRUE(Ask());
    EXPECT_EQ(channel.sent, (std::vector<TestChannel::Sent>{{SendAndroid::ShowRewardedVideo, ""}}));
    channel.Video(false);
    channel.Video(true);  // belongs to no request
    EXPECT_EQ(Shards(), 0);
    Ask();
    channel.Video(true);
    channel.Video(true);
    EXPECT_EQ(Shards(), 1);
}

TEST_F(ChannelTest, WithoutAVideoThePlayerIsToldAndNobodyWaits) {
    TestChannel channel;
    channel.hasVideo = false;
    EXPECT_FALSE(Ask());
    EXPECT_EQ(Told(), Singletons::stringManager->GetString("ADNotLoad"));
    channel.hasNetwork = false;
    EXPECT_FALSE(Ask());
    EXPECT_EQ(Told(), Singletons::stringManager->GetString("NoInternet"));
    channel.Video(true);
    EXPECT_EQ(Shards(), 0);

    ExpectError("the line is dead");
    channel.isBroken = true;
    EXPECT_FALSE(Ask());
}

// What a developer has left behind in the store spares nobody else his videos.
TEST_F(ChannelTest, ADevelopersSwitchIsHisAlone) {
    TestChannel channel;
    Store::Plain().Write("OpenRewardAds", "");
    EXPECT_TRUE(Ask());
    EXPECT_EQ(Shards(), 0);
    channel.Video(true);
    EXPECT_EQ(Shards(), 1);
}

TEST_F(ChannelTest, AnOfferThatHasToKnowIsToldOfBothEndsWhileItStands) {
    TestChannel channel;
    auto& asker = New<Asker>();
    for (bool watched : {true, false}) {
        SDKManager::Instance().ShowReward(&asker, &Asker::Ended);
        channel.Video(watched);
    }
    EXPECT_EQ(asker.ends, (std::vector<bool>{true, false}));
    SDKManager::Instance().ShowReward(&asker, &Asker::Ended);
    asker.object().Destroy();
    Frame();
    channel.Video(true);  // its scene is gone
}

TEST_F(ChannelTest, WhatCantBeReadChangesNothing) {
    TestChannel channel;
    ExpectError("");
    Ask();
    for (const char* broken : {"", "{", "[]", "7", R"({"type": 7})", R"({"type": 7.5, "msg": "1"})", R"({"type": "x", "msg": "1"})",
                               R"({"type": 99999999999, "msg": "1"})", R"({"type": 7, "msg": 1})", R"({"type": 6, "msg": "{}"})",
                               R"({"type": 13, "msg": "True"})", R"({"type": 13, "msg": "yes_no"})", R"({"type": 11, "msg": "1"})"})
        channel.Reply(broken);
    EXPECT_EQ(Shards(), 0);
    channel.Reply(R"({"type": "7", "msg": "1", "more": []})");
    EXPECT_EQ(Shards(), 1);
}

TEST_F(ChannelTest, BrokenRepliesDoNoHarm) {
    TestChannel channel;
    ExpectError("");
    const char* whole[] = {R"({"type": 7, "msg": "1"})", R"({"type": "2", "msg": "somebody"})", R"({"type": 13, "msg": "True_false"})",
                           R"({"type": 6, "msg": "{\"propNumber\": 70, \"propType\": \"golds\", \"msg\": \"success\"}"})"};
    int replies = std::getenv("REPLIES") ? std::atoi(std::getenv("REPLIES")) : 2000;
    for (int i = 0; i < replies; ++i) {
        std::string reply = whole[i % std::size(whole)];
        for (int changes = Random::Range(1, 5); changes > 0; --changes) {
            size_t at = size_t(Random::Range(0, int(reply.size())));
            switch (Random::Range(0, 3)) {
                case 0: reply[at] = char(Random::Range(0, 256)); break;
                case 1: reply.erase(at, size_t(Random::Range(1, 9))); break;
                default: reply.insert(at, reply.substr(size_t(Random::Range(0, int(reply.size()))), 9));
            }
            if (reply.empty()) break;
        }
        channel.Reply(reply);
    }
}

// On the player's own machine.

TEST_F(ChannelTest, TheGameStandsStillDuringAVideo) {
    Ask();
    double before = Time::Now();
    Run(4.9f);
    EXPECT_EQ(Time::Now(), before);
    EXPECT_EQ(Shards(), 0);
    Run(0.3f);
    EXPECT_GT(Time::Now(), before);
    EXPECT_EQ(Shards(), 1);
    EXPECT_FALSE(World::Find("video"));

    Ask();
    Run(4);
    Play::Tap("CloseVideo");
    Run(2);
    EXPECT_EQ(Shards(), 1) << "closed early";
    EXPECT_EQ(VideoSupply::Count(), 4);
}

TEST_F(ChannelTest, VideosAreScarceAndComeBack) {
    using namespace std::chrono_literals;
    for (int i = 0; i < 4; ++i) VideoSupply::TakeOne();
    EXPECT_FALSE(Ask()) << "the last one is kept";
    EXPECT_EQ(SDKManager::Instance().VideoWait(), 600);
    EXPECT_TRUE(SDKManager::Instance().IsVideoFlag(VideoFor::TheFallen));
    VideoSupply::TakeOne();
    EXPECT_FALSE(SDKManager::Instance().IsVideoFlag(VideoFor::TheFallen));
    EXPECT_EQ(SDKManager::Instance().VideoWait(VideoFor::TheFallen), 600);
    auto at = [](Time::WallTime now) {
        Time::FixWall(now);
        Device::FocusChange(true);  // the clock is set again
        Frame();
        return VideoSupply::Count();
    };
    auto now = Time::Wall();
    Device::PretendReachable(false);
    EXPECT_EQ(at(now + 9min), 0);
    EXPECT_EQ(at(now + 11min), 1);
    EXPECT_EQ(at(now + 49min), 4);
    EXPECT_EQ(at(now + 500h), 5);
}
