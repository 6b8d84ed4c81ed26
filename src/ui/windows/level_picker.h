// How deep, or how hard: the player steps to a level and confirms it.
#pragma once
#include <functional>

#include "engine/widgets/text.h"

class LevelPicker : public Component {
public:
    struct Choice {
        int now, least, most, leap;                  // a press of the outer buttons goes so far
        std::function<std::string(int level)> note;  // what the player should know about it
    };
    template <class C>
    void Open(C* owner, Choice choice, void (C::*chosen)(int)) {
        Ask(std::move(choice), [owner = Ref<C>(owner), chosen](int level) {
            if (owner) (owner.Raw()->*chosen)(level);
        });
    }

    void Step(int by);
    void Leap(int direction) { Step(direction * choice_.leap); }
    void Confirm();
    void Close();

private:
    void Ask(Choice choice, std::function<void(int)> chosen);

    Ref<Object> levelPopup;
    Ref<Text> levelText, levelMostText, levelNote;
    Choice choice_{};
    std::function<void(int)> chosen_;

    FIELDS(levelPopup, levelText, levelMostText, levelNote)
    CALLS(LevelPicker, Step, Leap, Confirm, Close)
};
