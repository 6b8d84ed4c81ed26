// The game's front to the channel. Every video of the game is shown through ShowReward:
//
//     SDKManager::Instance().ShowReward(&RewardADReward::PurchaseGoldReward);
//     SDKManager::Instance().ShowReward(this, &RevivePopup::VideoEnded);  // is told also when it was broken off
#pragma once
#include "engine/device/store.h"
#include "engine/objects/component.h"
#include "services/channel/k7_sdk_interface.h"

class RewardADReward;

class SDKManager : public Component {
public:
    static SDKManager& Instance();  // made when first asked for; it outlives the scenes

    std::string uid;  // of the player who has logged in

    // Shows a video and grants the reward once it was seen to its end. Without a video, or without a network, the player
    // is told so; the result says whether one began.
    bool ShowReward(void (RewardADReward::*grant)(), VideoFor whom = VideoFor::Anybody);
    // The same for an offer that has to know how it ended: `ended(true)` when it was seen to its end.
    template <class C, class F>
    bool ShowReward(C* offer, F ended, VideoFor whom = VideoFor::Anybody) {
        return PlayVideo(whom, [=](ReplySlot<std::string>& reply) {
            reply.Set(offer, [=](std::string code) {
                Store::OneWrite reward;
                std::invoke(ended, offer, code == "1");
            });
        });
    }
    bool IsVideoFlag(VideoFor whom = VideoFor::Anybody) const { return Ask(ChannelQuestion::getVideoFlag, whom); }
    int VideoWait(VideoFor whom = VideoFor::Anybody) const { return Ask(ChannelQuestion::getVideoWait, whom); }  // seconds
    bool IsNetwork() const { return Ask(ChannelQuestion::isNetwork); }

    void Login();  // unless he is logged in already
    void switchAccount() { Send(SendAndroid::switchAccount); }
    void Logout() { Send(SendAndroid::onLogout); }
    void Exit() { Send(SendAndroid::Exit); }
    void updateApk() { Send(SendAndroid::updateApk); }

    bool GetGift(const std::string& code) { return Send(SendAndroid::Gift, code); }
    bool setGameArchive(const std::string& version, const std::string& archive) {
        return Send(SendAndroid::setGameArchive, version + "_" + archive);
    }
    bool getGameArchive(const std::string& version) { return Send(SendAndroid::getGameArchive, version); }
    void ClearGameArchive(const std::string& version) { Send(SendAndroid::ClearGameArchive, version); }
    void getBlockedWords(const std::string& text) { Send(SendAndroid::getBlockedWords, text.empty() ? "default" : text); }

    // Counts for channels that gather them.
    void UmCustomEvent(const std::string& event) { Send(SendAndroid::UmCustomEvent, event); }

private:
    static bool Send(SendAndroid request, const std::string& text = "") { return K7SDKInterface::Instance().Send(request, text); }
    static int Ask(ChannelQuestion question, VideoFor whom = VideoFor::Anybody) { return K7SDKInterface::Instance().Ask(question, whom); }
    bool PlayVideo(VideoFor whom, const std::function<void(ReplySlot<std::string>&)>& wait);
};
