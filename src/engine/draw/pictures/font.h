// The letters and signs of GNU Unifont, each drawn once onto a shared sheet, with a second one as its outline.
#pragma once
#include <SDL2/SDL.h>

#include <string>

class Font {
public:
    static constexpr int Grid = 16;  // pixels from line to line

    struct Glyph {
        int advance = 0;
        SDL_Texture* sheet = nullptr;  // none for a space
        SDL_Rect fill{}, edge{};       // on the sheet
        SDL_Point fillAt{}, edgeAt{};  // in the letter's cell, from its upper left
    };
    static const Glyph& Find(char32_t letter);
    // Also without a screen.
    static int Advance(char32_t letter);
    static bool Has(char32_t letter);
    // The same text with figures of blocks, as coarse as the pictures: for the few numbers that are read in a fight.
    static std::string Blocks(std::string_view text);

    // Letters are taken from this font where it has them; an empty name takes all from the common one.
    static void Prefer(const std::string& name);
};
