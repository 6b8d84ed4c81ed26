// The publisher's side of the game: log-in, videos, gift codes, the copy of the profile. It takes coded requests, answers
// questions at once, and sends replies later to K7SDKCallback. LocalChannel plays it on the player's own machine.
#pragma once
#include <string>

#include "engine/base/named_enum.h"

// The numbers are those of the channel.
NAMED_ENUM(SendAndroid, Login = 1, ShowInterVideo = 3, BannerAD = 4, ShowRewardedVideo = 5, Gift = 6, Exit = 8, ShowSplash = 11,
           queryGameData = 12, OpenMoment = 13, HideBanner = 14, hideBigNative = 16, checkBigNative = 17, OpenMoreGame = 18,
           showBigNative = 19, UmCustomEvent = 20, switchAccount = 22, onLogout = 23, UmRegisterEvent = 24, setGameArchive = 25,
           getGameArchive = 26, getBlockedWords = 30, ClearGameArchive = 31, showHiddenVideo = 32, ShowFloatIcon = 34, HideFloatIcon = 35,
           ReportEvent = 36, SelectmutualPush = 37, setUserProperty = 38, updateApk = 45)

NAMED_ENUM(FromAndroid, InitSDKSuccessful = 0, InitSDKFail = 1, LoginSuccess = 2, LoginFail = 3, onRedeemResult = 6, onResult = 7,
           onResourceResult = 8, LogOut = 9, onSwitchAccount = 10, GameArchive = 12, OnSelectResult = 13)

// Questions; the flags ask whether something is ready, `getVideoWait` in how many seconds a video will be.
NAMED_ENUM(ChannelQuestion, getIntersFlag, getVideoFlag, getBigNativeFlag, getHiddenVideoFlag, isSupportExit, isNetwork,
           requestChannelValue, getVideoWait)

// A video is kept for whoever has fallen.
NAMED_ENUM(VideoFor, Anybody, TheFallen)

class Channel {
public:
    virtual ~Channel() = default;
    virtual void Request(SendAndroid request, const std::string& text) = 0;
    virtual int Ask(ChannelQuestion question, VideoFor whom) = 0;
};
