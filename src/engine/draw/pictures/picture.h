// The pixels of a picture, and the textures that are made of them when they are first drawn.
#pragma once
#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "engine/draw/renderer.h"

struct Picture {
    std::string name;
    int width = 0, height = 0;
    struct Border {
        int left = 0, right = 0, top = 0, bottom = 0;
        bool operator==(const Border&) const = default;
    } border;                      // stays as it is when the picture is stretched
    std::vector<uint32_t> pixels;  // ARGB, upper row first

    uint32_t At(int x, int y) const { return pixels[size_t(y * width + x)]; }
    // The picture as rectangles: all its filled pixels, or all its empty ones.
    std::vector<SDL_Rect> Areas(bool filled) const;

    enum class Paint { Plain, White, Grey };
    static constexpr int BurnSteps = 12;
    struct Version {
        Paint paint = Paint::Plain;
        bool flipX = false, flipY = false;
        int burnt = 0;  // of BurnSteps
        int scale = 1;  // screen pixels a pixel takes in the texture
    };
    SDL_Texture* TextureOf(const Version& version) const;
    void FreeTextures() { textures_.clear(); }

private:
    std::vector<uint32_t> Painted(const Version& version) const;

    mutable std::vector<std::pair<int, Texture>> textures_;  // by the number of their version; mostly one or two
};
