// A line that the player types.
#pragma once
#include "engine/objects/component.h"
#include "engine/widgets/event.h"

class Text;

class InputField : public Component {
public:
    using OnlySeenOrHeard = void;
    Event change, submit;
    int limit = 32;  // characters
    bool interactable = true;
    std::string text;

protected:
    void Enable() override;
    void Disable() override;
    void Update() override;

private:
    friend class Pointing;
    static void FocusOnly(InputField* field);  // no other one takes what is typed
    void Focus(bool on);
    void TakeTyped();
    void Erase();
    void Show();
    bool focused_ = false;
    float untilRepeat_ = 0;
    Ref<Text> shown;  // none given: the first text below

    FIELDS(change, submit, limit, interactable, text)
    OPTIONAL(shown)
};
