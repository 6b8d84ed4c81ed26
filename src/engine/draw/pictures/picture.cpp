#include "engine/draw/pictures/picture.h"

namespace {
constexpr uint32_t HalfAlpha = 0x80000000;
constexpr uint32_t Ember = 0xfff6cf5b, Glow = 0xffe8893a;  // the edge of a fire that eats a picture
constexpr float EmberWidth = 0.06f, GlowWidth = 0.14f;

float Hash(int x, int y) {
    uint32_t h = uint32_t(x) * 374761393u + uint32_t(y) * 668265263u;
    h = (h ^ (h >> 13)) * 1274126177u;
    return float((h ^ (h >> 16)) & 0xffff) / 65536;
}

// When a pixel burns away, from 0 to 1: in patches, with ragged edges.
float BurnTime(int x, int y) {
    constexpr int Patch = 5;
    int column = x / Patch, row = y / Patch;
    float u = float(x % Patch) / Patch, v = float(y % Patch) / Patch;
    float upper = Hash(column, row) * (1 - u) + Hash(column + 1, row) * u;
    float lower = Hash(column, row + 1) * (1 - u) + Hash(column + 1, row + 1) * u;
    return 0.75f * (upper * (1 - v) + lower * v) + 0.25f * Hash(x + 91, y + 37);
}

uint32_t Burnt(uint32_t pixel, float time, float burn) {
    float left = time - burn * (1 + GlowWidth);
    if (left < -GlowWidth) return 0;
    if (left < -GlowWidth + EmberWidth) return pixel & 0xff000000 ? Ember : 0;
    return left < 0 && pixel & 0xff000000 ? Glow : pixel;
}

uint32_t Grey(uint32_t pixel) {
    uint32_t light = ((pixel >> 16 & 255) * 77 + (pixel >> 8 & 255) * 150 + (pixel & 255) * 29) >> 8;
    return (pixel & 0xff000000) | light * 0x010101;
}
}  // namespace

SDL_Texture* Picture::TextureOf(const Version& version) const {
    int number = ((version.scale * (BurnSteps + 1) + version.burnt) * 3 + int(version.paint)) * 4 + version.flipX * 2 + version.flipY;
    auto found = std::find_if(textures_.begin(), textures_.end(), [=](auto& made) { return made.first == number; });
    if (found == textures_.end()) found = textures_.emplace(textures_.end(), number, Texture());
    if (!found->second.Raw()) found->second = Texture(width * version.scale, height * version.scale, Painted(version).data());
    return found->second.Raw();
}

std::vector<uint32_t> Picture::Painted(const Version& version) const {
    std::vector<uint32_t> painted;
    painted.reserve(pixels.size() * size_t(version.scale * version.scale));
    for (int row = 0; row < height; ++row) {
        for (int column = 0; column < width; ++column) {
            int x = version.flipX ? width - 1 - column : column, y = version.flipY ? height - 1 - row : row;
            uint32_t pixel = At(x, y);
            if (version.burnt) pixel = Burnt(pixel, BurnTime(x, y), float(version.burnt) / BurnSteps);
            if (version.paint == Paint::White) pixel |= 0xffffff;
            if (version.paint == Paint::Grey) pixel = Grey(pixel);
            painted.insert(painted.end(), size_t(version.scale), pixel);
        }
        for (int copy = 1; copy < version.scale; ++copy) {
            size_t length = size_t(width * version.scale);
            painted.insert(painted.end(), painted.end() - ptrdiff_t(length), painted.end());
        }
    }
    return painted;
}

// Runs of equal rows grow into one rectangle.
std::vector<SDL_Rect> Picture::Areas(bool filled) const {
    std::vector<SDL_Rect> areas;
    size_t above = 0;
    for (int y = 0; y < height; ++y) {
        size_t begin = areas.size();
        for (int x = 0; x < width; ++x) {
            if ((At(x, y) >= HalfAlpha) != filled) continue;
            int left = x;
            while (x + 1 < width && (At(x + 1, y) >= HalfAlpha) == filled) ++x;
            areas.push_back({left, y, x + 1 - left, 1});
        }
        bool same = begin - above == areas.size() - begin && begin != above;
        for (size_t i = 0; same && begin + i < areas.size(); ++i)
            same = areas[above + i].x == areas[begin + i].x && areas[above + i].w == areas[begin + i].w;
        if (same) {
            for (size_t i = above; i < begin; ++i) ++areas[i].h;
            areas.resize(begin);
        } else {
            above = begin;
        }
    }
    return areas;
}
