#include "engine/device/device.h"
#include "fixture.h"
#include "services/sdk_manager.h"
#include "services/test_channel.h"

namespace {
class LogInTest : public GameTest {
protected:
    TestChannel channel;
    int Requests() const { return int(std::ranges::count(channel.sent, TestChannel::Sent{SendAndroid::Login, ""})); }
};
}  // namespace

TEST_F(LogInTest, TheSignLeadsToTheTitle) {
    Load("LogIn");
    Run(0.5f);
    EXPECT_EQ(Requests(), 0);
    Run(0.6f);
    EXPECT_EQ(Requests(), 1);
    channel.Reply(R"({"type": 2, "msg": "somebody"})");
    EXPECT_EQ(SDKManager::Instance().uid, "somebody");
    Scenes::Step();
    EXPECT_EQ(Scenes::Active(), "0.Splash");
    SDKManager::Instance().Login();
    EXPECT_EQ(Requests(), 1) << "he is logged in";
    channel.Reply(R"({"type": 9, "msg": ""})");
    SDKManager::Instance().Login();
    EXPECT_EQ(Requests(), 2);
}

TEST_F(LogInTest, ItTriesTwice) {
    ExpectError("Login failed");
    Load("LogIn");
    Run(1.1f);
    channel.Reply(R"({"type": 3, "msg": ""})");
    EXPECT_EQ(Requests(), 2);
    EXPECT_FALSE(Device::IsQuitting());
    channel.Reply(R"({"type": 3, "msg": ""})");
    EXPECT_TRUE(Device::IsQuitting());
}
