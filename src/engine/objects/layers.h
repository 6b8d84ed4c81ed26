// Named layers: they say which colliders meet, and code tests them. content/data/layers.json lists them.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

class Layers {
public:
    static int Named(std::string_view name);  // throws for an unknown name
    static const std::string& NameOf(int layer);
    static uint32_t Mask(std::string_view name) { return 1u << Named(name); }
    static bool Meet(int a, int b);  // do their colliders meet?
    static void Load();              // reads the list; without one only "Default" exists
};
