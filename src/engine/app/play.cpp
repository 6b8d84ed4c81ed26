#include "engine/app/play.h"

#include <SDL_keyboard.h>

#include <cstdio>
#include <map>
#include <sstream>
#include <stdexcept>

#include "engine/animation/animator.h"
#include "engine/app/application.h"
#include "engine/base/log.h"
#include "engine/base/one_of.h"
#include "engine/base/random.h"
#include "engine/base/type_name.h"
#include "engine/content/scenes.h"
#include "engine/device/store.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/input/input.h"
#include "engine/objects/layers.h"
#include "engine/objects/world.h"
#include "engine/widgets/canvas.h"

namespace {
constexpr float frame = 1.0f / 60;

using Words = std::istringstream;
using GameCommand = std::function<void(const std::string& rest)>;

std::map<std::string, GameCommand, std::less<>>& OfGame() {
    static std::map<std::string, GameCommand, std::less<>> commands;
    return commands;
}

[[noreturn]] void Fail(const std::string& why) {
    throw std::runtime_error(why);
}

template <class T>
T Next(Words& words, const char* what) {
    T value{};
    if (!(words >> value)) Fail(std::string("expected ") + what);
    return value;
}

std::string Rest(Words& words) {
    std::string rest;
    std::getline(words >> std::ws, rest);
    return rest.substr(0, rest.find_last_not_of(" \t\r") + 1);
}

Object& Existing(const std::string& name) {
    Ref<Object> object = World::Find(name);
    if (!object) Fail("there is no active object " + name);
    return *object;
}

Vec2 Towards(std::string_view direction) {
    if (direction == "up") return {0, 1};
    if (direction == "down") return {0, -1};
    if (direction == "left") return {-1, 0};
    if (direction == "right") return {1, 0};
    Fail("expected up, down, left or right");
}

// The thumb starts in the middle of the screen, clear of bars and menus.
void Drag(std::string_view direction) {
    Vec2 way = Towards(direction) * float(Screen::Width()) / 4.0f;
    Vec2 thumb{float(Screen::Width()) / 2, float(Screen::Height()) / 2};
    Input::PressPointer(thumb);
    World::Frame(frame);
    Input::MovePointer(thumb + way);
    World::Frame(frame);
}

void LetGo() {
    Input::ReleasePointer();
    World::Frame(frame);
}

void TapAt(Vec2 screenPoint) {
    Input::PressPointer(screenPoint);
    World::Frame(frame);
    LetGo();
}

void TapWords(Words& words) {
    std::string what = Rest(words);
    Vec2 point;
    Words numbers(what);
    if (numbers >> point.x >> point.y)
        Play::Tap(point);
    else
        Play::Tap(what);
}

void Shoot(Words& words) {
    Screen::Draw();
    Screen::Save(Next<std::string>(words, "a file"));
}

const std::map<std::string, void (*)(Words&), std::less<>> whilePlaying{
    {"wait", [](Words& words) { Play::Wait(Next<float>(words, "seconds")); }},
    {"until",
     [](Words& words) {
         std::string object = Rest(words);
         if (!Play::Until(object)) Fail(object + " didn't appear");
     }},
    {"swipe", [](Words& words) { Play::Swipe(Next<std::string>(words, "a direction")); }},
    {"hold",
     [](Words& words) {
         auto direction = Next<std::string>(words, "a direction");
         Play::Hold(direction, Next<float>(words, "seconds"));
     }},
    {"key", [](Words& words) { Play::Key(Rest(words)); }},
    {"tap", &TapWords},
    {"shot", &Shoot},
    {"print", [](Words& words) { std::fputs(Play::Describe(Existing(Rest(words))).c_str(), stdout); }},
    {"tree",
     [](Words& words) {
         std::string name = Rest(words);
         std::fputs(Play::Tree(name.empty() ? World::Root() : Existing(name)).c_str(), stdout);
     }},
};

// A script that is being played. The game starts with the first command that needs it.
class Script {
public:
    ~Script() {
        if (stands_) Application::Close();
    }

    void Carry(const std::string& line) {
        Words words(line);
        std::string name;
        if (!(words >> name) || name[0] == '#') return;
        if (Prepares(name, words)) return;
        if (auto own = OfGame().find(name); own != OfGame().end()) {
            Stand();
            return own->second(Rest(words));
        }
        auto command = whilePlaying.find(name);
        if (command == whilePlaying.end()) Fail("there is no command " + name);
        Start();
        command->second(words);
    }

private:
    bool Prepares(const std::string& name, Words& words) {
        if (name == "size") {
            width_ = Next<int>(words, "a width");
            height_ = Next<int>(words, "a height");
            if (width_ <= 0 || height_ <= 0) Fail("a screen has a width and a height");
            if (started_) Screen::Resize(width_, height_);
            return true;
        }
        if (!IsOneOf(name, "seed", "scene", "set", "profile")) return false;
        if (started_) Fail(name + " comes too late: the game has started");
        if (name == "seed") seed_ = Next<uint64_t>(words, "a number");
        if (name == "scene") scene_ = Rest(words);
        if (name == "profile") {
            if (stands_) Fail("profile must come before what is written into it");
            profile_ = Rest(words);
        }
        if (name == "set") Set(words);
        return true;
    }

    // Each value is read from only one of the stores; the other doesn't mind.
    void Set(Words& words) {
        auto key = Next<std::string>(words, "a key");
        std::string value = Rest(words);
        Stand();
        Store::Secure().Write(key, value);
        Store::Plain().Write(key, value);
    }

    void Stand() {
        if (!std::exchange(stands_, true)) Application::Open(profile_);
    }

    void Start() {
        if (std::exchange(started_, true)) return;
        Stand();
        Random::Seed(seed_);
        Screen::OpenHidden(width_, height_);
        scene_.empty() ? Scenes::Load(0) : Scenes::Load(scene_);
        Scenes::Step();
    }

    int width_ = 432, height_ = 864;
    uint64_t seed_ = 1;
    std::string scene_, profile_;
    bool stands_ = false, started_ = false;
};

std::string PlaceOf(const Object& object) {
    auto pair = [](Vec2 v) { return "(" + ShowNumber(double(v.x)) + ", " + ShowNumber(double(v.y)) + ")"; };
    return "at " + pair(object.Position()) + ", turned " + ShowNumber(double(object.Rotation())) + ", scale " +
           pair(object.WorldScale());
}

void AddFields(const Component& component, std::string& text) {
    ClassInfo* info = ClassInfo::Of(component);
    if (!info) return;
    for (auto& field : info->fields)
        if (field.kind->show)
            text += "    " + field.name + " = " +
                    field.kind->show(reinterpret_cast<const char*>(&component) + field.offset) + "\n";
}

void AddTree(const Object& object, int depth, std::string& text) {
    text += std::string(size_t(depth) * 2, ' ') + object.name + (object.IsOn() ? "" : " (off)") + "\n";
    for (auto& child : object.Children()) AddTree(*child, depth + 1, text);
}
}  // namespace

int Play::Run(std::istream& text) {
    bool failed = false;
    {
        Script script;
        std::string line;
        for (int number = 1; !failed && std::getline(text, line); ++number) {
            try {
                script.Carry(line);
            } catch (std::exception& failure) {
                std::fprintf(stderr, "line %d, %s: %s\n", number, line.c_str(), failure.what());
                failed = true;
            }
        }
    }
    return failed || !Log::Errors().empty();
}

bool Play::Add(std::string name, GameCommand command) {
    return OfGame().emplace(std::move(name), std::move(command)).second;
}

void Play::Wait(float seconds) {
    World::Run(seconds, frame);
}

bool Play::Until(const std::string& object, float atMost) {
    for (double end = Time::Real() + double(atMost); !World::Find(object); World::Frame(frame))
        if (Time::Real() >= end) return false;
    return true;
}

void Play::Swipe(std::string_view direction) {
    Drag(direction);
    LetGo();
}

void Play::Hold(std::string_view direction, float seconds) {
    Drag(direction);
    Wait(seconds);
    LetGo();
}

void Play::Key(std::string_view key) {
    if (SDL_GetScancodeFromName(std::string(key).c_str()) == SDL_SCANCODE_UNKNOWN)
        Fail("there is no key " + std::string(key));
    Input::PressKey(key);
    World::Frame(frame);
    Input::ReleaseKey(key);
    World::Frame(frame);
}

void Play::Tap(Vec2 canvasPoint) {
    TapAt(Canvas::ToScreen(canvasPoint));
}

void Play::Tap(const std::string& name) {
    Object& object = Existing(name);
    Rect* rect = object.CanvasRect();
    if (!rect) return TapAt(Camera::Main()->WorldToScreen(object.Position()));
    Canvas::LayoutAll();  // it may have been switched on just now
    Vec2 middle = (rect->LowerLeft() + rect->UpperRight()) / 2.0f;
    Ref<Object> hit = Canvas::ObjectAt(middle);
    if (!hit || !(hit->IsBelow(object) || object.IsBelow(*hit)))
        Fail(name + (hit ? " is covered by " + hit->name : " takes no presses"));
    Tap(middle);
}

std::string Play::Tree(const Object& object) {
    std::string text;
    AddTree(object, 0, text);
    return text;
}

std::string Play::Describe(const Object& object) {
    std::string text = object.name + (object.Active() ? "" : " (off)");
    if (!object.tag.empty()) text += ", tag " + object.tag;
    text += ", layer " + Layers::NameOf(object.layer) + "\n  " + PlaceOf(object) + "\n";
    for (auto& owned : object.Components()) {
        const Component& component = *owned;
        text += "  " + TypeName(typeid(component)) + (component.IsOn() ? "" : " (off)") + "\n";
        if (auto* animator = dynamic_cast<const Animator*>(&component))
            text += "    state " + std::string(animator->State()) + "\n";
        AddFields(component, text);
    }
    return text;
}
