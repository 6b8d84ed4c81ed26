// The command `film FILE.png SECONDS` of play scripts: from now on every second frame of the hero and what is about him,
// row by row in one picture. So a blow can be looked at as the hand feels it.
#include <SDL2/SDL_image.h>

#include <algorithm>
#include <stdexcept>

#include "characters/player.h"
#include "engine/app/play.h"
#include "engine/draw/camera.h"
#include "engine/draw/pictures/picture_book.h"
#include "engine/draw/screen.h"
#include "engine/objects/world.h"
#include "run/game_manager.h"

namespace {
constexpr float cellsAcross = 5;
constexpr int inRow = 8, everyFrame = 2, margin = 4;
constexpr float frame = 1.0f / 60;

struct Film {
    std::string file;
    int pictures = 0, frames = 0;
    Vec2 corner{0, 0}, size{0, 0};
    SDL_Surface* strip = nullptr;
} film;

void Expose() {
    if (!film.strip || film.frames++ % everyFrame) return;
    Screen::Draw();
    Screen::Capture("film", film.corner, film.size);
    const Picture& shown = *PictureBook::Find("film");
    const int index = film.frames / everyFrame;
    for (int y = 0; y < shown.height; ++y)
        std::copy_n(&shown.pixels[size_t(y * shown.width)], shown.width,
                    static_cast<uint32_t*>(film.strip->pixels) + (index / inRow * (int(film.size.y) + margin) + y) * film.strip->pitch / 4 +
                        index % inRow * (int(film.size.x) + margin));
    if (index + 1 < film.pictures) return;
    IMG_SavePNG(film.strip, film.file.c_str());
    SDL_FreeSurface(std::exchange(film.strip, nullptr));
}

const bool known = Play::Add("film FILE.png SECONDS", "the next ones, a picture each 0.03 s, about the hero", [](PlayWords& words) {
    if (film.strip) throw std::runtime_error("the film before isn't over");
    film = {.file = words.Next<std::string>("a file")};
    film.pictures = std::max(1, int(words.Next<float>("seconds") / frame / everyFrame));
    const auto& camera = *Camera::Main();
    const Vec2 hero = Singletons::gameManager->CurPlayer()->object().Position();
    film.corner = camera.WorldToScreen(hero - cellsAcross / 2);
    film.size = camera.WorldToScreen(hero + cellsAcross / 2) - film.corner;
    const int rows = (film.pictures + inRow - 1) / inRow;
    film.strip = SDL_CreateRGBSurfaceWithFormat(0, std::min(film.pictures, inRow) * (int(film.size.x) + margin),
                                                rows * (int(film.size.y) + margin), 32, SDL_PIXELFORMAT_ARGB8888);
    static const bool once = (World::EachFrameDraw(&Expose), true);
    (void)once;
});
}  // namespace
