// Plays the real game from a text with one command a line, without a window and as fast as it can:
//
//     seed 7 | scene Game | set KEY VALUE | profile DIR     before the start
//     size 1080 2340                                        of the screen (432 by 864 to begin with)
//     wait 1.5 | until OBJECT                                steps; `until` gives up after 30 s
//     swipe up | hold right 1.2 | key W | key Escape
//     tap 72 40 | tap OBJECT
//     shot FILE.png | print OBJECT | tree [OBJECT]
//
// Empty lines and those that begin with # count for nothing. The game adds commands of its own with Add, such as
// `language Korea`, `room crypt/bridge` or `relic Nova`.
#pragma once
#include <functional>
#include <istream>
#include <string>
#include <string_view>

#include "engine/base/vectors.h"

class Object;

class Play {
public:
    // Returns 0, or 1 when a command failed or an error was logged.
    static int Run(std::istream& script);

    // A command that only the game knows; it gets the rest of its line and may stand before the start.
    static bool Add(std::string name, std::function<void(const std::string& rest)> command);

    // The same from C++; the game must stand.
    static void Wait(float seconds);
    static bool Until(const std::string& object, float atMost = 30);
    static void Swipe(std::string_view direction);
    static void Hold(std::string_view direction, float seconds);
    static void Key(std::string_view key);
    static void Tap(Vec2 canvasPoint);
    static void Tap(const std::string& object);
    static std::string Tree(const Object& object);
    static std::string Describe(const Object& object);
};
