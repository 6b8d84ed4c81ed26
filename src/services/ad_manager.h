// Plays the videos of the channel on this machine: the game's own people cross a small stage. The game stands still and is
// silent meanwhile, and whoever closes the curtain early earns nothing.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/text.h"

class ADManager : public Component {
public:
    void ShowVideo();
    void CloseVideo();

protected:
    void Create() override;

private:
    Routine PlayVideo();
    Routine CrossStage();
    void End(const char* code);

    Ref<Object> video;
    Ref<Text> videoTimeText;
    List<Ref<Object>> figures;             // in the order of their entrance

    FIELDS(video, videoTimeText, figures)
    CALLS(ADManager, CloseVideo)
};
