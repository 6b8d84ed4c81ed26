#include "services/channel/k7_sdk_callback.h"

#include <charconv>
#include <stdexcept>

#include "engine/base/log.h"
#include "engine/content/value.h"
#include "engine/objects/object.h"
#include "loot/treasure_manager.h"
#include "services/channel/k7_sdk_interface.h"
#include "services/sdk_manager.h"

COMPONENT(K7SDKCallback)

namespace {
[[noreturn]] void Refuse(const std::string& what) { throw std::invalid_argument("the channel's reply has " + what); }

int Whole(std::string_view text) {
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size()) Refuse("no whole number where one belongs");
    return number;
}

std::string TextOf(const Value& record, std::string_view member) {
    Value value = record[member];
    if (!value.IsText()) Refuse("no text \"" + std::string(member) + "\"");
    return value.Text();
}

bool Truth(std::string text) {
    for (char& letter : text) letter = char(std::tolower(static_cast<unsigned char>(letter)));
    if (text != "true" && text != "false") Refuse("no truth value where one belongs");
    return text == "true";
}
}  // namespace

K7SDKCallback& K7SDKCallback::InitCallback() {
    static Ref<K7SDKCallback> instance;
    if (!instance) {
        Object& object = Object::Make("QelReceive");
        object.Persist();
        instance = object.Add<K7SDKCallback>();
    }
    return *instance;
}

void K7SDKCallback::recieveMessageFromAndroid(const std::string& data) {
    Guarded(this, "reply", [&] {
        Value reply = Value::ParseText(data), type = reply["type"];
        Dowork(Whole(type.IsNumber() ? type.Dump() : TextOf(reply, "type")), TextOf(reply, "msg"));
    });
}

void K7SDKCallback::Dowork(int type, const std::string& msg) {
    auto& waiting = K7SDKInterface::Instance();
    switch (FromAndroid(type)) {
        case FromAndroid::InitSDKSuccessful: return waiting.OnInitSDKSuccessful();
        case FromAndroid::InitSDKFail: return waiting.OnInitSDKFail();
        case FromAndroid::LoginSuccess: return OnLoginSuccess(msg);
        case FromAndroid::LoginFail: return waiting.OnLoginFail();
        case FromAndroid::onRedeemResult: return OnRedeemResult(msg);
        case FromAndroid::onResult: return OnRewardVideo(msg);
        case FromAndroid::onResourceResult: return waiting.OnResourceResult(msg);
        case FromAndroid::LogOut: return waiting.OnLoginOut();
        case FromAndroid::onSwitchAccount: return waiting.OnSwitchAccount();
        case FromAndroid::GameArchive: return waiting.OnGameArchiveResult(msg);
        case FromAndroid::OnSelectResult: return OnBlockedWordsResult(msg);
    }
}

void K7SDKCallback::OnLoginSuccess(const std::string& uid) {
    auto& waiting = K7SDKInterface::Instance().OnLoginSuccess;
    if (waiting.IsSet()) {
        waiting();
        IsLogin = true;
    }
    SDKManager::Instance().uid = uid;
}

void K7SDKCallback::OnRewardVideo(const std::string& code) {
    // Emptied first, for what the grant does may ask for the next video.
    auto waiting = std::exchange(K7SDKInterface::Instance().OnRewardVideo, {});
    if (!waiting.IsSet()) return;
    waiting(code);
    if (code == "1" && Singletons::treasureManager) Singletons::treasureManager->AddChestExperience();
}

void K7SDKCallback::OnRedeemResult(const std::string& msg) {
    Value verdict = Value::ParseText(msg), kind = verdict["propType"], number = verdict["propNumber"];
    if (!number.IsNumber()) Refuse("no number \"propNumber\"");
    K7SDKInterface::Instance().OnRedeemResult(Whole(number.Dump()), kind.IsNumber() ? kind.Dump() : TextOf(verdict, "propType"),
                                              TextOf(verdict, "msg"));
}

// Such as "True_false".
void K7SDKCallback::OnBlockedWordsResult(const std::string& msg) {
    size_t first = msg.find('_');
    if (first == msg.npos) Refuse("one truth value instead of two");
    size_t second = msg.find('_', first + 1);
    K7SDKInterface::Instance().OnBlockedWordsResult(Truth(msg.substr(0, first)), Truth(msg.substr(first + 1, second - first - 1)));
}
