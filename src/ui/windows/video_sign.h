// The screen on a button that asks for a video: dark while there is none, with the time until the next one comes.
#pragma once
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"
#include "services/channel/channel.h"

class VideoSign : public Component {
public:
    VideoFor whom = VideoFor::Anybody;

protected:
    void Update() override;
    void Disable() override { Show(true, 0); }

private:
    void Show(bool isThere, int seconds);

    Ref<Image> screen;
    Ref<Text> wait;
    Ref<Object> label;  // gives way to the time

    FIELDS(whom, screen, wait)
    OPTIONAL(label)
};
