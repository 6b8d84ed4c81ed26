#include "engine/draw/light.h"

#include "engine/draw/renderer.h"
#include "engine/draw/screen.h"
#include "engine/draw/world_graphic.h"
#include "engine/draw/world_painter.h"
#include "engine/time/clock.h"

COMPONENT(Light)

namespace {
// Light falls off in steps, fine enough to look soft and coarse enough to stay pixels. Where two steps meet they are
// mixed dot by dot.
constexpr float Steps = 9, FullUpTo = 0.25f;  // part of the radius
constexpr float Mix[2][2] = {{0.125f, 0.625f}, {0.875f, 0.375f}};
constexpr double FlickersASecond = 7;
constexpr int WidestGlow = 288;  // in art pixels; a wider light fills the screen and is this one, stretched

Texture darkness;
std::unordered_map<int, Texture> glows;  // by their width in art pixels

// The screen in art pixels.
SDL_Rect Dots(float pixel) {
    return {0, 0, int(std::ceil(float(Screen::Width()) / pixel)), int(std::ceil(float(Screen::Height()) / pixel))};
}

// A light of that width in art pixels; each is drawn once.
SDL_Texture* Glow(int width) {
    Texture& glow = glows[width];
    if (glow.Raw()) return glow.Raw();
    std::vector<uint32_t> pixels;
    for (int y = 0; y < width; ++y)
        for (int x = 0; x < width; ++x) {
            float middle = float(width - 1) / 2, away = std::hypot(float(x) - middle, float(y) - middle) / (float(width) / 2);
            float dark = std::clamp((away - FullUpTo) / (1 - FullUpTo), 0.0f, 1.0f), bright = (1 - dark) * (1 - dark) * (1 + 2 * dark);
            bright = std::floor(bright * Steps + Mix[y % 2][x % 2]) / Steps;
            pixels.push_back(uint32_t(bright * 255) << 24 | 0xffffff);
        }
    glow = Texture(width, width, pixels.data());
    SDL_SetTextureBlendMode(glow.Raw(), SDL_BLENDMODE_BLEND);  // near a lamp all takes on its colour
    return glow.Raw();
}

// Without a graphics card this is five times as fast as drawing the darkness over the picture.
void MultiplyInSoftware(SDL_Rect area, int pixel) {
    static std::vector<uint32_t> dark, wide, picture;  // the darkness, a row of it as wide as the screen, the screen
    int width = Screen::Width(), height = Screen::Height(), dots = area.w / pixel;
    dark.resize(size_t(dots * (area.h / pixel)));
    wide.resize(size_t(area.w));
    picture.resize(size_t(width * height));
    {
        PaintInto from(darkness.Raw());
        SDL_RenderReadPixels(Renderer::Raw(), nullptr, SDL_PIXELFORMAT_ARGB8888, dark.data(), dots * 4);
    }
    SDL_RenderReadPixels(Renderer::Raw(), nullptr, SDL_PIXELFORMAT_ARGB8888, picture.data(), width * 4);
    for (int y = 0, shown = -1; y < height; ++y) {
        if (int next = (y - area.y) / pixel; next != shown) {
            shown = next;
            for (int i = 0; i < dots; ++i) std::fill_n(&wide[size_t(i * pixel)], pixel, dark[size_t(shown * dots + i)]);
        }
        auto* shade = reinterpret_cast<const uint8_t*>(wide.data());
        auto* target = reinterpret_cast<uint8_t*>(&picture[size_t(y * width)]);
        for (int i = 0; i < width * 4; ++i) target[i] = uint8_t(target[i] * (shade[i] + 1) >> 8);
    }
    SDL_UpdateTexture(Renderer::Frame(), nullptr, picture.data(), width * 4);
}

// Paints a glow over the area, as far as the target shows it: without a graphics card each point beyond costs as much.
void PaintGlow(SDL_Texture* glow, int dots, SDL_Rect area, SDL_Rect target) {
    SDL_Rect seen;
    if (!SDL_IntersectRect(&area, &target, &seen)) return;
    auto first = [&](int from, int start) { return (from - start) * dots / area.w; };
    auto last = [&](int to, int start) { return ((to - start) * dots + area.w - 1) / area.w; };
    SDL_Rect part{first(seen.x, area.x), first(seen.y, area.y), 0, 0};
    part.w = last(seen.x + seen.w, area.x) - part.x;
    part.h = last(seen.y + seen.h, area.y) - part.y;
    auto stretched = [&](int dot) { return dot * area.w / dots; };
    SDL_Rect shown{area.x + stretched(part.x), area.y + stretched(part.y), 0, 0};
    shown.w = area.x + stretched(part.x + part.w) - shown.x;
    shown.h = area.y + stretched(part.y + part.h) - shown.y;
    SDL_RenderCopy(Renderer::Raw(), glow, &part, &shown);
}

// Between -1 and 1, another way for each light.
float Tremble(uint32_t light) {
    double time = Time::Now() * FlickersASecond + light * 1.7;
    return float(std::sin(time) + std::sin(time * 2.3)) / 2;
}
}  // namespace

void Light::Enable() { WorldPainter::Add(*this); }
void Light::Disable() { WorldPainter::Remove(*this); }

void Light::Paint(const View& view, float pixel) const {
    float reach = radius * object().WorldScale().x * (1 + flicker * Tremble(Slot()));
    int width = 2 * int(std::lround(reach * view.cell / pixel));
    if (width <= 0 || color.a <= 0) return;
    Vec2 place = view.ToScreen(object().Position()) / pixel;
    SDL_Rect target = Dots(pixel);
    SDL_Rect area{int(std::lround(place.x)) - width / 2, target.h - int(std::lround(place.y)) - width / 2, width, width};
    int dots = std::min(width, WidestGlow);
    SDL_Texture* glow = Glow(dots);
    Renderer::Tint(glow, color);
    PaintGlow(glow, dots, area, target);
}

// Drawn a dot for each art pixel, then multiplied over the picture.
void Light::PaintDarkness(::Color ambient, const View& view) {
    float pixel = std::max(Screen::PixelSize(), 1.0f);
    auto [x, y, width, height] = Dots(pixel);
    if (!darkness.HasSize(width, height)) darkness = Texture::Target(width, height, SDL_BLENDMODE_MOD);
    {
        PaintInto dark(darkness.Raw());
        SDL_Color dim = Renderer::Bytes(ambient);
        SDL_SetRenderDrawColor(Renderer::Raw(), dim.r, dim.g, dim.b, 255);
        SDL_RenderClear(Renderer::Raw());
        for (const Light* light : WorldPainter::Active<Light>())
            if (WorldPainter::IsStanding(light->object())) light->Paint(view, pixel);
    }
    SDL_Rect whole{0, 0, int(float(width) * pixel), int(float(height) * pixel)};
    whole.y = Screen::Height() - whole.h;  // both grids begin at the lower left
    if (Renderer::InSoftware()) return MultiplyInSoftware(whole, int(pixel));
    SDL_RenderCopy(Renderer::Raw(), darkness.Raw(), nullptr, &whole);
}
