// Lines over the world, to see what code is thinking; each is there for one picture. What goes wrong is told to Log.
#pragma once
#include "engine/base/vectors.h"

class Debug {
public:
#ifdef NDEBUG
    static constexpr bool isDebugBuild = false;
#else
    static constexpr bool isDebugBuild = true;
#endif
    static void DrawLine(Vec2 from, Vec2 to, Color color = Color::White);
    static void DrawRay(Vec2 from, Vec2 direction, Color color = Color::White) { DrawLine(from, from + direction, color); }
};
