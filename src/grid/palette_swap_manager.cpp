#include "grid/palette_swap_manager.h"

#include "engine/base/random.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/draw/tilemap.h"
#include "grid/grid_manager.h"
#include "grid/hall_dress.h"
#include "grid/map.h"
#include "modes/arcade_manager.h"

COMPONENT(PaletteSwapManager)

namespace {
void Colour(Ref<Tilemap> tiles, const std::string& palette) {
    for (int x = 0; tiles && x < tiles->Columns(); ++x)
        for (int y = 0; y < tiles->Rows(); ++y) {
            const std::string& name = tiles->At(x, y).Name();
            if (!name.empty()) tiles->Put(x, y, Sprite(palette + name.substr(name.find('_'))));
        }
}

// Columns, graves, torches and what lies about look as the place does, where it has some of its own.
void Furnish(Map& room, const std::string& palette) {
    for (auto& thing : room.object().AllBelow<SpriteRenderer>(true))
        if (std::string own = palette + "_" + thing->sprite.Name(); Sprite::Exists(own)) thing->sprite = Sprite(own);
}

void ColourRoom(Ref<Tilemap> room, Ref<Tilemap> cliff, const std::string& palette) {
    if (Singletons::arcadeManager->IsWaveMode || palette.empty()) return;
    Colour(room, palette);
    Colour(cliff, palette);
    if (!room) return;
    for (const char* layer : {"Pit", "Sides"})
        if (auto parts = room->object().Find(layer))
            for (auto& tiles : parts->AllBelow<Tilemap>(true)) Colour(tiles, palette);
    Furnish(*room->object().GetAbove<Map>(), palette);
}
}  // namespace

void PaletteSwapManager::CheckPalette(Ref<Tilemap> room, Ref<Tilemap> cliff) const {
    ColourRoom(room, cliff, Singletons::gridManager->StageData().tiles);
}
void PaletteSwapManager::DressHall(Map& room) const {
    if (!room.tileMap) return;
    HallDress dress(room, room.TileSet());
    if (!Singletons::arcadeManager->IsWaveMode) dress.PutOn();
    dress.Surround();
}
void PaletteSwapManager::CheckPaletteLobby(Ref<Tilemap> room, Ref<Tilemap> cliff) const {
    ColourRoom(room, cliff, lobbyPalettes[std::clamp(Singletons::arcadeManager->TileSkinIndex(), 0, lobbyPalettes.Count() - 1)]);
}
void PaletteSwapManager::SwapPaletteLobby(Ref<Tilemap> room, Ref<Tilemap> cliff) const {
    ColourRoom(room, cliff, Random::Pick(lobbyPalettes));
}
