// Keeps the text of its object, on a canvas or in the world, in the player's language.
#pragma once
#include "engine/objects/component.h"

class Text;
class WorldText;

class TextStringChange : public Component {
public:
    std::string changeText;  // the id
    std::string blankStr;    // stands before it
    void StringChange();     // after the id has changed

protected:
    void Create() override;
    void Enable() override;
    void Disable() override;

private:
    Ref<Text> text;
    Ref<WorldText> text2;

    FIELDS(changeText, blankStr)
};
