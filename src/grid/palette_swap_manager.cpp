#include "grid/palette_swap_manager.h"

#include "engine/draw/tilemap.h"
#include "grid/grid_manager.h"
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

void ColourRoom(Ref<Tilemap> room, Ref<Tilemap> cliff, const List<std::string>& palettes, int index) {
    if (Singletons::arcadeManager->IsWaveMode || palettes.empty()) return;
    const std::string& palette = palettes[std::clamp(index, 0, palettes.Count() - 1)];
    Colour(room, palette);
    Colour(cliff, palette);
    if (auto pits = room ? room->object().Find("Pit") : nullptr) Colour(pits->Get<Tilemap>(), palette);
}
}  // namespace

void PaletteSwapManager::CheckPalette(Ref<Tilemap> room, Ref<Tilemap> cliff) const {
    ColourRoom(room, cliff, stagePalettes, Singletons::gridManager->selectedStage);
}
void PaletteSwapManager::CheckPaletteLobby(Ref<Tilemap> room, Ref<Tilemap> cliff) const {
    ColourRoom(room, cliff, lobbyPalettes, Singletons::arcadeManager->TileSkinIndex());
}
