// The channel on the player's own machine. Nothing leaves it: events, boards and banners come to nothing here.
#pragma once
#include "services/channel/channel.h"

class LocalChannel : public Channel {
public:
    void Request(SendAndroid request, const std::string& text) override;
    int Ask(ChannelQuestion question, VideoFor whom) override;

    static void Reply(FromAndroid type, const std::string& msg);
};
