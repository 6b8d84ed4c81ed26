#include "engine/widgets/input_field.h"

#include "engine/input/input.h"
#include "engine/time/clock.h"
#include "engine/widgets/text.h"

COMPONENT(InputField)

namespace {
constexpr float FirstRepeat = 0.4f, NextRepeat = 0.05f;  // seconds that the eraser is held
constexpr float Blink = 0.5f;
Ref<InputField> focused;

bool StartsCharacter(char byte) { return (byte & 0xC0) != 0x80; }
int CountCharacters(const std::string& text) { return int(std::count_if(text.begin(), text.end(), StartsCharacter)); }
}  // namespace

void InputField::Enable() {
    if (!shown) shown = object().GetBelow<Text>();
    if (shown) shown->plain = true;  // what a player types is no markup
    Show();
}

void InputField::Disable() { Focus(false); }

void InputField::FocusOnly(InputField* field) {
    if (focused && focused != field) focused->Focus(false);
    if (field && field->interactable) field->Focus(true);
}

void InputField::Focus(bool on) {
    if (focused_ == on) return;
    focused_ = on;
    focused = on ? Ref<InputField>(this) : Ref<InputField>();
    Input::Typing(on);
    Show();
}

void InputField::Update() {
    if (focused_) {
        std::string before = text;
        TakeTyped();
        Erase();
        if (text != before) change.Raise(*this);
        if (Input::KeyDown("Escape")) Focus(false);
        if (Input::KeyDown("Return")) {
            Focus(false);
            submit.Raise(*this);
        }
    }
    Show();
}

void InputField::TakeTyped() {
    const std::string& typed = Input::TypedText();
    int room = limit - CountCharacters(text);
    for (size_t i = 0; i < typed.size(); ++i) {
        if (StartsCharacter(typed[i]) && room-- <= 0) return;
        if (static_cast<unsigned char>(typed[i]) >= ' ') text += typed[i];
    }
}

void InputField::Erase() {
    if (!Input::KeyHeld("Backspace")) return;
    untilRepeat_ = Input::KeyDown("Backspace") ? 0 : untilRepeat_ - Time::RealDelta();
    if (untilRepeat_ > 0) return;
    untilRepeat_ = Input::KeyDown("Backspace") ? FirstRepeat : NextRepeat;
    while (!text.empty() && !StartsCharacter(text.back())) text.pop_back();
    if (!text.empty()) text.pop_back();
}

void InputField::Show() {
    if (!shown) return;
    bool cursor = std::fmod(Time::Real(), 2 * Blink) < Blink;
    shown->text = focused_ ? text + (cursor ? "|" : " ") : text;
}
