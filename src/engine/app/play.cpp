#include "engine/app/play.h"

#include <SDL_keyboard.h>

#include <cstdio>
#include <map>
#include <stdexcept>

#include "engine/animation/animator.h"
#include "engine/app/application.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/base/type_name.h"
#include "engine/content/scenes.h"
#include "engine/device/store.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/input/input.h"
#include "engine/objects/layers.h"
#include "engine/objects/world.h"
#include "engine/sound/audio_source.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/pointing.h"
#include "engine/widgets/text.h"

namespace {
constexpr float frame = 1.0f / 60;

struct Known {
    std::string usage, purpose;
    Play::Command carry;
    Play::Needs needs;
};

std::map<std::string, Known, std::less<>>& Commands() {
    static std::map<std::string, Known, std::less<>> commands;
    return commands;
}

[[noreturn]] void Fail(const std::string& why) { throw std::runtime_error(why); }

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
    PlayWords::Expected("up, down, left or right", std::string(direction));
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

void TapWords(PlayWords& words) {
    std::string what = words.Rest();
    Vec2 point;
    std::istringstream numbers(what);
    if (numbers >> point.x >> point.y)
        Play::Tap(point);
    else
        Play::Tap(what);
}

void Expect(PlayWords& words) {
    auto name = words.Next<std::string>("an object");
    std::string expected = words.Rest();
    Ref<Text> text = Existing(name).GetBelow<Text>();
    if (!text) Fail(name + " has no text");
    if (text->text != expected) Fail(name + " says \"" + text->text + "\"");
}

// What is heard again and again should sound a little different each time.
void TellSounds(PlayWords&) {
    static double since = 0;
    double minutes = (Time::Real() - std::exchange(since, Time::Real())) / 60;
    std::vector<std::pair<int, std::string>> sounds;
    for (auto& [name, count] : std::exchange(AudioSource::starts, {})) sounds.emplace_back(-count, name);
    std::ranges::sort(sounds);
    std::printf("%.1f minutes\n", minutes);
    for (auto& [count, name] : sounds) std::printf("%6d %6.1f a minute  %s\n", -count, -count / minutes, name.c_str());
}

void Help(PlayWords&) {
    for (auto& [name, command] : Commands()) std::printf("%-28s %s\n", command.usage.c_str(), command.purpose.c_str());
}

// A script that is being played. The game starts with the first command that needs it.
class Script {
public:
    Script() { playing_ = this; }
    ~Script() {
        if (stands_) Application::Close();
        playing_ = nullptr;
    }

    void Carry(const std::string& line) {
        PlayWords words(line);
        if (words.AtEnd() || line[line.find_first_not_of(" \t")] == '#') return;
        auto name = words.Next<std::string>("a command");
        auto command = Commands().find(name);
        if (command == Commands().end()) Fail("there is no command " + name + "; help lists them");
        if (command->second.needs == Play::Game) Start();
        if (command->second.needs == Play::Profile) Stand();
        command->second.carry(words);
        if (!started_) preparations_.push_back(line);
    }

    // What is said before the game starts.
    static void Size(PlayWords& words) {
        int width = words.Next<int>("a width"), height = words.Next<int>("a height");
        if (width <= 0 || height <= 0) Fail("a screen has a width and a height");
        playing_->width_ = width;
        playing_->height_ = height;
        if (playing_->started_) Screen::Resize(width, height);
    }
    static void Seed(PlayWords& words) { NotYetStarted().seed_ = words.Next<uint64_t>("a number"); }
    static void Scene(PlayWords& words) { NotYetStarted().scene_ = words.Rest(); }
    static void StartIn(const std::string& scene) {
        if (!playing_->started_) playing_->scene_ = scene;
        playing_->Start();
    }
    static void StartAnew() {
        Application::Close();
        playing_->started_ = playing_->stands_ = false;
        for (auto& line : std::exchange(playing_->preparations_, {})) playing_->Carry(line);
        playing_->seed_ += ++playing_->restarts_;
        playing_->Start();
    }
    static void Profile(PlayWords& words) {
        if (NotYetStarted().stands_) Fail("profile must come before what is written into it");
        playing_->profile_ = words.Rest();
    }
    // Each value is read from only one of the stores; the other doesn't mind.
    static void Set(PlayWords& words) {
        auto key = words.Next<std::string>("a key");
        std::string value = words.Rest();
        NotYetStarted();
        Store::Secure().Write(key, value);
        Store::Plain().Write(key, value);
    }

private:
    static Script& NotYetStarted() {
        if (playing_->started_) Fail("this comes too late: the game has started");
        return *playing_;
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
        World::Frame(frame);  // everything in it starts
    }

    static inline Script* playing_ = nullptr;
    int width_ = 432, height_ = 864;
    uint64_t seed_ = 1;
    std::string scene_, profile_;
    std::vector<std::string> preparations_;  // the lines before the start
    uint64_t restarts_ = 0;
    bool stands_ = false, started_ = false;
};

const bool known = [] {
    auto before = [](const char* usage, const char* purpose, auto command, Play::Needs needs = Play::Nothing) {
        Play::Add(usage, purpose, command, needs);
    };
    before("help", "lists the commands", &Help);
    before("size WIDTH HEIGHT", "of the screen; 432 by 864 to begin with", &Script::Size);
    before("seed NUMBER", "of all that is drawn by chance; before the start", &Script::Seed);
    before("scene NAME", "in which the game starts", &Script::Scene);
    before("profile FOLDER", "plays on with what is kept there; before the start", &Script::Profile);
    before("set KEY VALUE", "in the profile, before the start", &Script::Set, Play::Profile);

    Play::Add("wait SECONDS", "lets the game go on", [](PlayWords& words) { Play::Wait(words.Next<float>("seconds")); });
    Play::Add("until OBJECT", "waits for it, at most 30 s", [](PlayWords& words) {
        std::string object = words.Rest();
        if (!Play::Until(object)) Fail(object + " didn't appear");
    });
    Play::Add("swipe DIRECTION", "up, down, left or right", [](PlayWords& words) { Play::Swipe(words.Next<std::string>("a direction")); });
    Play::Add("hold DIRECTION SECONDS", "swipes and keeps the finger there", [](PlayWords& words) {
        auto direction = words.Next<std::string>("a direction");
        Play::Hold(direction, words.Next<float>("seconds"));
    });
    Play::Add("key NAME", "W or Escape, say", [](PlayWords& words) { Play::Key(words.Rest()); });
    Play::Add("tap OBJECT | tap X Y", "at once; the interface is 144 wide and counts from the lower left", &TapWords);
    Play::Add("shot FILE.png", "takes a picture", [](PlayWords& words) {
        Screen::Draw();
        Screen::Save(words.Next<std::string>("a file"));
    });
    Play::Add("sounds", "how often each was heard since this was last asked", &TellSounds);
    Play::Add("expect OBJECT TEXT", "fails when it says something else", &Expect);
    Play::Add("print OBJECT", "its place, components and fields",
              [](PlayWords& words) { std::fputs(Play::Describe(Existing(words.Rest())).c_str(), stdout); });
    return Play::Add("tree [OBJECT]", "all that hangs below it", [](PlayWords& words) {
        std::fputs(Play::Tree(words.AtEnd() ? World::Root() : Existing(words.Rest())).c_str(), stdout);
    });
}();

std::string PlaceOf(const Object& object) {
    auto pair = [](Vec2 v) { return "(" + ShowNumber(double(v.x)) + ", " + ShowNumber(double(v.y)) + ")"; };
    return "at " + pair(object.Position()) + ", turned " + ShowNumber(double(object.Rotation())) + ", scale " + pair(object.WorldScale());
}

void AddFields(const Component& component, std::string& text) {
    ClassInfo* info = ClassInfo::Of(component);
    if (!info) return;
    for (auto& field : info->fields)
        if (field.kind->show)
            text += "    " + field.name + " = " + field.kind->show(reinterpret_cast<const char*>(&component) + field.offset) + "\n";
}

void AddTree(const Object& object, int depth, std::string& text) {
    text += std::string(size_t(depth) * 2, ' ') + object.name + (object.IsOn() ? "" : " (off)") + "\n";
    for (auto& child : object.Children()) AddTree(*child, depth + 1, text);
}
}  // namespace

int Play::Run(std::istream& text) {
    Log::ForAuthors();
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

bool Play::Add(const std::string& usage, std::string purpose, Command command, Needs needs) {
    std::string name = usage.substr(0, usage.find(' '));
    return Commands().emplace(name, Known{usage, std::move(purpose), std::move(command), needs}).second;
}

void Play::Start(const std::string& scene) { Script::StartIn(scene); }

void Play::StartAnew() { Script::StartAnew(); }

void Play::Wait(float seconds) { World::Run(seconds, frame); }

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
    if (SDL_GetScancodeFromName(std::string(key).c_str()) == SDL_SCANCODE_UNKNOWN) Fail("there is no key " + std::string(key));
    Input::PressKey(key);
    World::Frame(frame);
    Input::ReleaseKey(key);
    World::Frame(frame);
}

void Play::Tap(Vec2 canvasPoint) { TapAt(Canvas::ToScreen(canvasPoint)); }

void Play::Tap(const std::string& name) {
    AwaitSight(Existing(name));
    Object& object = Existing(name);
    Rect* rect = object.CanvasRect();
    if (!rect) return TapAt(Camera::Main()->WorldToScreen(object.Position()));
    Canvas::LayoutAll();  // it may have been switched on just now
    Vec2 middle = (rect->LowerLeft() + rect->UpperRight()) / 2.0f;
    Ref<Object> hit = Canvas::ObjectAt(middle);
    if (!hit || !(hit->IsBelow(object) || object.IsBelow(*hit))) Fail(name + (hit ? " is covered by " + hit->name : " takes no presses"));
    Tap(middle);
}

void Play::AwaitSight(Ref<Object> widget) {
    while (widget && Pointing::IsNew(*widget)) World::Frame(frame);
}

std::string Play::PathOf(const Object& widget) {
    std::string path = widget.name;
    for (Object* above = widget.Parent(); above && above->CanvasRect(); above = above->Parent()) path = above->name + "/" + path;
    return path;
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
        if (auto* animator = dynamic_cast<const Animator*>(&component)) text += "    state " + std::string(animator->State()) + "\n";
        AddFields(component, text);
    }
    return text;
}
