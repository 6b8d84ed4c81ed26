// Stands in the channel's place while it lives, and answers when the test says so:
//
//     TestChannel channel;
//     Play::Tap("GoldVideo");
//     channel.Video(true);   // seen to its end
#pragma once
#include <vector>

#include "services/channel/k7_sdk_callback.h"
#include "services/channel/k7_sdk_interface.h"

class TestChannel : public Channel {
public:
    TestChannel() { K7SDKInterface::Instance().Use(this); }
    ~TestChannel() override { K7SDKInterface::Instance().Use(nullptr); }

    bool hasVideo = true, hasNetwork = true, isBroken = false;
    struct Sent {
        SendAndroid request;
        std::string text;
        bool operator==(const Sent&) const = default;
    };
    std::vector<Sent> sent;

    static void Reply(const std::string& data) { K7SDKCallback::InitCallback().recieveMessageFromAndroid(data); }
    static void Video(bool watched) { Reply(watched ? R"({"type": 7, "msg": "1"})" : R"({"type": 7, "msg": "0"})"); }

    void Request(SendAndroid request, const std::string& text) override {
        if (isBroken) throw std::runtime_error("the line is dead");
        sent.push_back({request, text});
    }
    int Ask(ChannelQuestion question, VideoFor) override {
        if (isBroken) throw std::runtime_error("the line is dead");
        if (question == ChannelQuestion::isNetwork) return hasNetwork;
        return question == ChannelQuestion::getVideoFlag && hasVideo;
    }
};
