// Types out what somebody says, letter by letter, with a sound. One speaks at a time.
#pragma once
#include "core/singleton.h"

class Text;

class TextController : public Singleton<TextController, Singletons::textController> {
public:
    // Start it or wait for it: co_await Singletons::textController->TextControl(text, {line}, true, true, shadow);
    // `skip`: a press shows the whole line at once. `autoEnd`: nobody needs to press after a whole line. The shadow gets
    // the same letters without their colours.
    Routine TextControl(Ref<Text> text, std::vector<std::string> lines, bool skip = true, bool autoEnd = true, Ref<Text> shadow = {});
    bool isTextControl = false;  // somebody is speaking

private:
    float intervalForCharacterDisplay = 0.05f;

    FIELDS(intervalForCharacterDisplay)
};
