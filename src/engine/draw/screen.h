// The window, or the picture that stands for it in a test.
#pragma once
#include <functional>
#include <string>

#include "engine/base/vectors.h"

class Screen {
public:
    static void OpenWindow(const std::string& title, int width, int height);
    static void OpenHidden(int width, int height);  // draws with the software renderer into memory
    static void Close();
    static bool IsOpen();
    static void Resize(int width, int height);  // of a hidden screen

    static int Width();
    static int Height();
    static float PixelSize();  // screen pixels an art pixel takes
    static float SideBar();    // what a window shows on either side of the canvas

    static void Draw();                                      // one picture of the world and the canvases
    static void EachCanvasDraw(std::function<void()> work);  // paints over the world, with Painter
    static void Save(const std::string& file);               // the last picture as PNG

    // A rectangle of the last picture, in screen pixels, as a sprite of that name.
    static void Capture(const std::string& spriteName, Vec2 lowerLeft, Vec2 size);
    // The same of the world as it is now, without the canvases.
    static void CaptureWorld(const std::string& spriteName, Vec2 lowerLeft, Vec2 size);

private:
    static void PaintWorld();
};
