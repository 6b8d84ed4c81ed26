// Takes the channel's replies and hands each to whoever waits for it. They are foreign input: what can't be read is logged
// and changes nothing.
#pragma once
#include <string>

#include "engine/objects/component.h"

class K7SDKCallback : public Component {
public:
    static K7SDKCallback& InitCallback();  // made when first asked for; it outlives the scenes

    bool IsLogin = false;

    // A JSON record with the "type" of the reply (see FromAndroid) and its "msg".
    void recieveMessageFromAndroid(const std::string& data);

private:
    void Dowork(int type, const std::string& msg);
    void OnLoginSuccess(const std::string& uid);
    void OnRewardVideo(const std::string& code);
    void OnRedeemResult(const std::string& msg);
    void OnBlockedWordsResult(const std::string& msg);
};
