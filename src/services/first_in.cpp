#include "services/first_in.h"

#include "engine/base/log.h"
#include "engine/content/scenes.h"
#include "engine/device/device.h"
#include "engine/input/input.h"
#include "engine/objects/object.h"
#include "services/channel/k7_sdk_callback.h"
#include "services/sdk_manager.h"

COMPONENT(FirstIn)

namespace {
constexpr double signTime = 1;
}

void FirstIn::Start() {
    object().Persist();
    auto& channel = K7SDKInterface::Instance();
    channel.OnLoginSuccess.Set(this, &FirstIn::Entered);
    channel.OnLoginFail.Set(this, &FirstIn::Refused);
    auto leave = [] { K7SDKCallback::InitCallback().IsLogin = false; };
    channel.OnSwitchAccount.Set(this, leave);
    channel.OnLoginOut.Set(this, leave);
    Run(&FirstIn::Login);
}

Routine FirstIn::Login() {
    co_await Until([until = Time::Real() + signTime] { return Time::Real() >= until || Input::AnyDown(); });
    SDKManager::Instance().Login();
}

void FirstIn::Entered() { Scenes::Load(1); }

void FirstIn::Refused() {
    Log::Error("Login failed!");
    if (std::exchange(hasRetried_, true)) return Device::Quit();
    SDKManager::Instance().Login();
}
