#include "services/ad_manager.h"

#include "core/sound/sound_manager.h"
#include "engine/base/finally.h"
#include "engine/device/store.h"
#include "engine/time/tween.h"
#include "services/channel/event_manager.h"
#include "services/channel/local_channel.h"
#include "services/channel/local_channel_data.h"
#include "services/channel/video_supply.h"

COMPONENT(ADManager)

namespace {
constexpr float wings = 90, crossing = 2.6f, hopHeight = 6, hopTime = 0.16f;  // how the figures cross the stage

void Silence(bool on) {
    auto& sounds = *Singletons::soundManager;
    sounds.musicAudio->Mute(on || sounds.MusicMute());
    sounds.sfxAudio->Mute(on || sounds.SfxMute());
}
}  // namespace

void ADManager::Create() {
    EventManager::Instance().RegisterClientEventListener(ClientEventType::ShowVideo, this, &ADManager::ShowVideo);
}

void ADManager::ShowVideo() {
    video->SwitchOn();
    Run(&ADManager::PlayVideo);
}

Routine ADManager::PlayVideo() {
    co_await Run(&ADManager::CrossStage);
    Store::OneWrite payment;               // a video for what it brings
    VideoSupply::TakeOne();
    End("1");
}

Routine ADManager::CrossStage() {
    auto stillness = Time::pauses.During(PausedBy::Video);
    Finally loudAgain([] { Silence(false); });
    Silence(true);

    float length = float(LocalChannelData::Get().videoSeconds), wait = (length - crossing) / float(figures.Count() - 1);
    for (int i = 0; i < figures.Count(); ++i) {
        Tweens::LocalMoveX(*figures[i], wings, crossing).From(-wings).Delay(float(i) * wait).Ease(Ease::Linear).Unscaled();
        Tweens::LocalMoveY(*figures[i], hopHeight, hopTime).From(0.0f).Loops(Endless, Loop::BackAndForth).Unscaled();
    }
    for (int left = int(length); left > 0; --left) {
        videoTimeText->text = std::to_string(left);
        co_await RealSeconds(1);
    }
}

void ADManager::CloseVideo() {
    StopRoutines();
    End("0");
}

void ADManager::End(const char* code) {
    for (auto& figure : figures) Tweens::Kill(*figure);
    video->SwitchOff();
    LocalChannel::Reply(FromAndroid::onResult, code);
}
