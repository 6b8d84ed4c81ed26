// All pictures of the game by name. Files are looked through once, at the first question; a picture is read when it is
// first asked for.
//
// A file of content/sprites holds any number of pictures: a line with the name and, if it has one, the border (left,
// right, top, bottom), then the rows, a character of the palette a pixel, then an empty line. Outside a picture '#'
// begins a comment. A PNG takes the place of the picture of its name.
#pragma once
#include <string>
#include <string_view>

#include "engine/draw/pictures/picture.h"

constexpr float ArtPixelsACell = 16;  // of the world

class PictureBook {
public:
    static const Picture* Find(std::string_view name);  // null when there is none
    static void AddText(std::string text);              // as a file has it; the first of a name stays
    static const Picture& Put(Picture picture);         // takes the place of an older one of that name
    static void FreeTextures();                         // they are made anew when next drawn
    // The picture repeated over an area of that size in art pixels.
    static const Picture& Repeated(const Picture& picture, int width, int height);
    // Only its middle columns; the whole picture if it isn't wider.
    static const Picture& Middle(const Picture& picture, int width);
};
