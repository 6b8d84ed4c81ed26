// The way to the channel: what is sent there, and who waits for which reply.
#pragma once
#include "engine/base/callbacks.h"
#include "services/channel/channel.h"

// One at a time waits for a reply; whoever is gone by then is forgotten.
template <class... A>
class ReplySlot {
public:
    template <class C, class F>
    void Set(C* owner, F callback) {
        Clear();
        waiting_.Add(owner, callback);
    }
    void Clear() { waiting_.Clear(); }
    bool IsSet() const { return !waiting_.Empty(); }
    void operator()(A... arguments) const { waiting_(arguments...); }

private:
    Callbacks<A...> waiting_;
};

class K7SDKInterface {
public:
    static K7SDKInterface& Instance();

    ReplySlot<> OnInitSDKSuccessful, OnInitSDKFail, OnLoginSuccess, OnLoginFail, OnLoginOut, OnSwitchAccount;
    ReplySlot<std::string> OnRewardVideo;                     // "1" when it was seen to its end; each video empties it
    ReplySlot<int, std::string, std::string> OnRedeemResult;  // amount, kind, verdict
    ReplySlot<std::string> OnResourceResult, OnGameArchiveResult;
    ReplySlot<bool, bool> OnBlockedWordsResult;  // the check ran, a word is blocked

    // Tells whether it was handed over; if not, no reply will come.
    bool Send(SendAndroid request, const std::string& text = "");
    int Ask(ChannelQuestion question, VideoFor whom = VideoFor::Anybody);  // 0 when the channel fails to answer

    void Use(Channel* channel);  // instead of the one on this machine; empty for that one again

private:
    K7SDKInterface();
    Channel* channel_;
};
