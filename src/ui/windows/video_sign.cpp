#include "ui/windows/video_sign.h"

#include "engine/base/format.h"
#include "services/sdk_manager.h"

COMPONENT(VideoSign)

void VideoSign::Update() {
    auto& videos = SDKManager::Instance();
    bool isThere = videos.IsVideoFlag(whom);
    Show(isThere, isThere ? 0 : videos.VideoWait(whom));
}

void VideoSign::Show(bool isThere, int seconds) {
    screen->sprite = isThere ? "icon_ad" : "icon_ad_none";
    wait->object().Switch(seconds > 0);
    if (label) label->Switch(!seconds);
    if (seconds) wait->text = Format("{0}:{1:00}", seconds / 60, seconds % 60);
}
