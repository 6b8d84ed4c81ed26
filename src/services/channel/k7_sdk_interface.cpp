#include "services/channel/k7_sdk_interface.h"

#include "services/channel/local_channel.h"

namespace {
LocalChannel local;
}

K7SDKInterface::K7SDKInterface() : channel_(&local) {}

K7SDKInterface& K7SDKInterface::Instance() {
    static K7SDKInterface instance;
    return instance;
}

void K7SDKInterface::Use(Channel* channel) { channel_ = channel ? channel : &local; }

bool K7SDKInterface::Send(SendAndroid request, const std::string& text) {
    bool handedOver = false;
    Guarded(nullptr, "a request to the channel", [&] {
        channel_->Request(request, text);
        handedOver = true;
    });
    return handedOver;
}

int K7SDKInterface::Ask(ChannelQuestion question, VideoFor whom) {
    int answer = 0;
    Guarded(nullptr, "a question to the channel", [&] { answer = channel_->Ask(question, whom); });
    return answer;
}
