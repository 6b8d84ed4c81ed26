// The SDL renderer behind the screen, and its textures. Only the files of this folder know them.
#pragma once
#include <SDL2/SDL.h>

#include <cstdint>
#include <utility>

#include "engine/base/vectors.h"

class Renderer {
public:
    static SDL_Renderer* Raw();
    static bool InSoftware();
    static int Opening();  // another number each time a screen is opened or closed

    static SDL_Color Bytes(Color color);
    static void Tint(SDL_Texture* texture, Color color);  // multiplies all that is drawn of it

    // The picture being painted; it is shown when it is whole.
    static SDL_Texture* Frame();
};

// All painting goes into this texture until the end of the block.
class PaintInto {
public:
    explicit PaintInto(SDL_Texture* target) : outer_(SDL_GetRenderTarget(Renderer::Raw())) {
        SDL_RenderGetClipRect(Renderer::Raw(), &clip_);
        SDL_SetRenderTarget(Renderer::Raw(), target);
    }
    ~PaintInto() {
        SDL_SetRenderTarget(Renderer::Raw(), outer_);
        if (outer_) SDL_RenderSetClipRect(Renderer::Raw(), &clip_);
    }
    PaintInto(const PaintInto&) = delete;

private:
    SDL_Texture* outer_;
    SDL_Rect clip_{};
};

// Is empty again as soon as the screen it was made for is closed.
class Texture {
public:
    Texture() = default;
    Texture(int width, int height, const uint32_t* argb);
    static Texture Target(int width, int height, SDL_BlendMode mode = SDL_BLENDMODE_NONE);  // one to paint into
    Texture(Texture&& other) noexcept : raw_(std::exchange(other.raw_, nullptr)), opening_(other.opening_) {}
    Texture& operator=(Texture&& other) noexcept {
        std::swap(raw_, other.raw_);
        std::swap(opening_, other.opening_);
        return *this;
    }
    ~Texture() {
        if (Raw()) SDL_DestroyTexture(raw_);
    }

    SDL_Texture* Raw() const { return opening_ == Renderer::Opening() ? raw_ : nullptr; }
    bool HasSize(int width, int height) const {
        int w = 0, h = 0;
        return Raw() && !SDL_QueryTexture(raw_, nullptr, nullptr, &w, &h) && w == width && h == height;
    }

private:
    SDL_Texture* raw_ = nullptr;
    int opening_ = 0;
};
