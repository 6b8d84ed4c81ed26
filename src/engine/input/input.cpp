#include "engine/input/input.h"

#include <SDL_keyboard.h>

#include <algorithm>
#include <deque>
#include <map>
#include <set>

namespace {
// A key or a pointer, with what happened to it in this frame.
struct Button {
    bool held = false, down = false, up = false;
    bool Changed() const { return down || up; }
    void Press() { down = !std::exchange(held, true) || down; }
    void Release() { up = std::exchange(held, false) || up; }
};

enum class Kind { PressKey, ReleaseKey, PressPointer, MovePointer, ReleasePointer, Wheel, Text, ReleaseAll };
struct Report {
    Kind kind;
    std::string text;  // the key, or what was typed
    int finger = 0;
    Vec2 at{0, 0};
    float notches = 0;
};

struct State {
    std::deque<Report> reports;
    std::map<std::string, Button, std::less<>> keys;
    std::map<int, Button> pointers;
    Vec2 pointer{0, 0};
    bool hovers = false, cancelled = false;
    float wheel = 0;
    std::string typed;
    bool isTyping = false, wasTyping = false;  // now, and when the frame began
};
State state;

const Button& Key(std::string_view name) {
    static const Button untouched;
    auto key = state.keys.find(name);
    return key == state.keys.end() ? untouched : key->second;
}
const Button& FirstPointer() {
    return state.pointers[0];
}

template <class F>
bool AnyButton(F test) {
    auto has = [&](auto& entry) { return test(entry.second); };
    return std::any_of(state.keys.begin(), state.keys.end(), has) ||
           std::any_of(state.pointers.begin(), state.pointers.end(), has);
}

// A press and its release never fall into the same frame: whoever asks once a frame would miss them.
bool MustWait(const Report& report) {
    switch (report.kind) {
        case Kind::PressKey:
        case Kind::ReleaseKey:
            return state.keys[report.text].Changed();
        case Kind::PressPointer:
        case Kind::ReleasePointer:
            return state.pointers[report.finger].Changed();
        case Kind::ReleaseAll:
            return AnyButton([](const Button& button) { return button.down; });
        default:
            return false;
    }
}

void MoveTo(const Report& report) {
    if (report.finger == 0) state.pointer = report.at;
}

void Take(const Report& report) {
    switch (report.kind) {
        case Kind::PressKey:
            state.keys[report.text].Press();
            break;
        case Kind::ReleaseKey:
            state.keys[report.text].Release();
            break;
        case Kind::PressPointer:
            MoveTo(report);
            state.pointers[report.finger].Press();
            break;
        case Kind::MovePointer:
            MoveTo(report);
            if (!state.pointers[report.finger].held) state.hovers = true;
            break;
        case Kind::ReleasePointer:
            state.pointers[report.finger].Release();
            break;
        case Kind::Wheel:
            state.wheel += report.notches;
            break;
        case Kind::Text:
            state.typed += report.text;
            break;
        case Kind::ReleaseAll:
            state.cancelled = true;
            for (auto& [name, key] : state.keys) key.Release();
            for (auto& [finger, pointer] : state.pointers) pointer.Release();
            break;
    }
}
}  // namespace

bool Input::KeyDown(std::string_view key) {
    return Key(key).down;
}
bool Input::KeyHeld(std::string_view key) {
    return Key(key).held;
}
bool Input::KeyUp(std::string_view key) {
    return Key(key).up;
}

bool Input::PointerDown() {
    return FirstPointer().down;
}
bool Input::PointerHeld() {
    return FirstPointer().held;
}
bool Input::PointerUp() {
    return FirstPointer().up;
}
Vec2 Input::Pointer() {
    return state.pointer;
}
int Input::TouchCount() {
    return int(
        std::count_if(state.pointers.begin(), state.pointers.end(), [](auto& entry) { return entry.second.held; }));
}
bool Input::Cancelled() { return state.cancelled; }
bool Input::Hovers() {
    return state.hovers;
}
float Input::Wheel() {
    return state.wheel;
}

void Input::Typing(bool on) {
    state.isTyping = on;
    on ? SDL_StartTextInput() : SDL_StopTextInput();
}
bool Input::IsTyping() {
    return state.isTyping || state.wasTyping;
}
const std::string& Input::TypedText() {
    return state.typed;
}

bool Input::AnyDown() {
    return AnyButton([](const Button& button) { return button.down; });
}
bool Input::AnyHeld() {
    return AnyButton([](const Button& button) { return button.held; });
}

void Input::PressKey(std::string_view key) {
    state.reports.push_back({Kind::PressKey, std::string(key)});
}
void Input::ReleaseKey(std::string_view key) {
    state.reports.push_back({Kind::ReleaseKey, std::string(key)});
}
void Input::PressPointer(Vec2 at, int finger) {
    state.reports.push_back({Kind::PressPointer, "", finger, at});
}
void Input::MovePointer(Vec2 to, int finger) {
    state.reports.push_back({Kind::MovePointer, "", finger, to});
}
void Input::ReleasePointer(int finger) {
    state.reports.push_back({Kind::ReleasePointer, "", finger});
}
void Input::TurnWheel(float notches) {
    state.reports.push_back({.kind = Kind::Wheel, .notches = notches});
}
void Input::Type(std::string_view text) {
    state.reports.push_back({Kind::Text, std::string(text)});
}
void Input::ReleaseAll() {
    state.reports.push_back({Kind::ReleaseAll});
}

void Input::BeginFrame() {
    for (auto& [name, key] : state.keys) key.down = key.up = false;
    for (auto& [finger, pointer] : state.pointers) pointer.down = pointer.up = false;
    state.wheel = 0;
    state.cancelled = false;
    state.typed.clear();
    state.wasTyping = state.isTyping;
    while (!state.reports.empty() && !MustWait(state.reports.front())) {
        Take(state.reports.front());
        state.reports.pop_front();
    }
}

void Input::Reset() {
    state = State();
}
