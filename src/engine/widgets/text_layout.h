// Breaks a text into lines that fit a width and joins symbols of the same look into pieces. All is measured in screen
// pixels, so that every symbol lies on the screen's own grid.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/base/vectors.h"
#include "engine/draw/pictures/font.h"
#include "engine/widgets/markup.h"

struct TextPiece {
    std::string text;  // empty for a picture
    Sprite sprite;
    std::optional<Color> color;  // none: that of the text
    int scale = 1;               // screen pixels a pixel of the font takes
    int x = 0, width = 0;        // from the beginning of its line
};

struct TextLine {
    std::vector<TextPiece> pieces;
    int width = 0, height = 0;
};

struct TextLayout {
    std::vector<TextLine> lines;
    int width = 0, height = 0;
};

// How many screen pixels a pixel of the font takes when a line is to be that high.
int FontScale(float lineHeight);

// `unit`: screen pixels that a canvas unit takes.
TextLayout LayOutText(const std::vector<Symbol>& symbols, int width, float unit);
