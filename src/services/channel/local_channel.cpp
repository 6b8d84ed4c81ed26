#include "services/channel/local_channel.h"

#include "engine/base/format.h"
#include "engine/content/value.h"
#include "engine/device/device.h"
#include "services/channel/archive_file.h"
#include "services/channel/event_manager.h"
#include "services/channel/gift_codes.h"
#include "services/channel/k7_sdk_callback.h"
#include "services/channel/local_channel_data.h"
#include "services/channel/video_supply.h"

void LocalChannel::Request(SendAndroid request, const std::string& text) {
    switch (request) {
        case SendAndroid::Login: return Reply(FromAndroid::LoginSuccess, "local");
        case SendAndroid::onLogout: return Reply(FromAndroid::LogOut, "");
        case SendAndroid::switchAccount: return Reply(FromAndroid::onSwitchAccount, "");
        case SendAndroid::ShowRewardedVideo: return EventManager::Instance().DispatchClientEvent(ClientEventType::ShowVideo);
        case SendAndroid::Gift: return GiftCodes::Redeem(text);
        case SendAndroid::getBlockedWords:
            return Reply(FromAndroid::OnSelectResult, LocalChannelData::Get().IsBlocked(text) ? "True_True" : "True_False");
        case SendAndroid::setGameArchive: return ArchiveFile::Write(text);
        case SendAndroid::getGameArchive: return Reply(FromAndroid::GameArchive, ArchiveFile::Read());
        case SendAndroid::ClearGameArchive: return ArchiveFile::Delete();
        case SendAndroid::Exit: return Device::Quit();
        default: return;
    }
}

int LocalChannel::Ask(ChannelQuestion question, VideoFor whom) {
    switch (question) {
        case ChannelQuestion::getVideoFlag: return VideoSupply::Wait(whom).count() == 0;
        case ChannelQuestion::getVideoWait: return int(VideoSupply::Wait(whom).count());
        case ChannelQuestion::isNetwork: return 1;
        default: return 0;
    }
}

void LocalChannel::Reply(FromAndroid type, const std::string& msg) {
    K7SDKCallback::InitCallback().recieveMessageFromAndroid(Format(R"({{"type": {0}, "msg": {1}}})", int(type), Value(msg).Dump()));
}
