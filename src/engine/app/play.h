// Plays the real game from a text with one command a line, without a window and as fast as it can. Empty lines and those
// that begin with # count for nothing. `help` lists the commands, also those that the game adds.
#pragma once
#include <functional>
#include <istream>
#include <string>
#include <string_view>

#include "engine/app/play_words.h"
#include "engine/base/ref.h"
#include "engine/base/vectors.h"

class Object;

class Play {
public:
    // Returns 0, or 1 when a command failed or an error was logged.
    static int Run(std::istream& script);

    // A command that only the game knows: Add("relic NAME...", "the hero takes these", ...). The game starts for
    // it, unless it only prepares one.
    using Command = std::function<void(PlayWords& words)>;
    enum Needs { Nothing, Profile, Game };
    static bool Add(const std::string& usage, std::string purpose, Command command, Needs needs = Game);

    // The game starts in this scene, unless it has started already. For commands that need a certain one.
    static void Start(const std::string& scene);
    static void StartAnew();  // as the script has prepared it, but with other luck

    // The same from C++; the game must stand.
    static void Wait(float seconds);
    static bool Until(const std::string& object, float atMost = 30);
    static void Swipe(std::string_view direction);
    static void Hold(std::string_view direction, float seconds);
    static void Key(std::string_view key);
    static void Tap(Vec2 canvasPoint);
    static void Tap(const std::string& object);
    static void AwaitSight(Ref<Object> widget);  // until a player has seen it, and it takes presses
    static std::string Tree(const Object& object);
    static std::string Describe(const Object& object);
    static std::string PathOf(const Object& widget);  // what `tap` takes
    static void TellPictures(Vec2 screenPoint);       // who shows what there
    static void CheckTexts();                         // those on the screen that can't be read are errors in the log
};
