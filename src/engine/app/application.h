// Opens the window, runs the frames, closes all. The same program plays scripts without a window (see Play).
#pragma once
#include <string>

class Application {
public:
    static int Main(int argc, char** argv);

    // Opens everything but the window: layers, stores, world. Tests use it too.
    static void Open(const std::string& storeFolder);
    static void Close();

    // Started with --developer: the game shows its tools.
    static bool IsForDevelopers();

    // The game's own wish; never more than the display shows.
    static void FrameRate(int framesASecond);

    // The folder content/, found from the program's place or the working folder.
    static const std::string& ContentFolder();
};
