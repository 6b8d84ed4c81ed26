// A line that the player types.
#pragma once
#include "engine/objects/component.h"
#include "engine/widgets/event.h"

class Text;

class InputField : public Component {
public:
    using OnlySeenOrHeard = void;
    Event change, submit;
    int limit = 32;
    std::string text;
    bool IsFocused() const { return focused_; }

protected:
    void Disable() override;
    void Update() override;

private:
    friend class Pointing;
    bool focused_ = false;
    Ref<Text> shown;

    FIELDS(change, submit, limit, text)
    OPTIONAL(shown)
};
