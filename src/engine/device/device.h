// The rest of the device. Where a desktop has no such thing, a small honest stand-in.
#pragma once
#include <functional>
#include <optional>
#include <string>

#include "engine/base/callbacks.h"
#include "engine/time/clock.h"

class Device {
public:
    // Without a window the game plays a script or a test, and leaves the desktop alone.
    static bool HasWindow();

    static bool Reachable();                                      // is there a network? Answers at once; none without a window
    static void PretendReachable(std::optional<bool> reachable);  // for tests

    static std::string Language();  // of the system, such as "en" or "zh-Hant"
    static std::string Region();    // such as "KR"
    static std::string Version();   // of the game
    static std::string Name();
    static std::string System();
    static std::string Folder();                            // where the game may keep its files
    static std::string ShortPath(const std::string& path);  // with ~ for the player's own folder
    static std::string PictureFolder();                     // where the player looks for pictures
    static std::string DocumentFolder();                    // and for documents

    static std::string KeyName(const std::string& key);  // what stands on this keyboard where Input's "W" lies

    static std::string Clipboard();
    static void Clipboard(const std::string& text);
    static void Open(const std::string& address);  // http, https and mailto only
    static bool CanVibrate();
    static void Vibrate(float seconds);  // a connected controller

    // Asks a web server for its date; the answer comes in a later frame, empty when there is none.
    template <class C>
    static void AskTime(C* owner, const std::string& address, std::function<void(std::optional<Time::WallTime>)> answer) {
        AskTimeFor(Ref<Component>(owner), address, std::move(answer));
    }

    static Callbacks<bool> FocusChange;  // gained (true) or lost
    static Callbacks<bool> PauseChange;  // went to the background (true) or came back
    static Callbacks<> BeforeQuit;
    static Callbacks<bool&> WindowClosing;  // by its X; whoever asks the player first sets this, and the game goes on

    static void CloseWindow();  // the player has pressed its X
    static void Quit();
    static bool IsQuitting();

    static void Step();   // delivers answers; once a frame
    static void Close();  // forgets who listens and what was asked
    // Ends the program, when all else is closed. Where a thread still asks the web, the libraries that it uses stay as they are.
    [[noreturn]] static void End(int status);

private:
    static void AskTimeFor(Ref<Component> owner, const std::string& address, std::function<void(std::optional<Time::WallTime>)> answer);
};
