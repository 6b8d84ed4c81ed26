// For play scripts: whole rooms, single things in them, and what stands at a point of a picture.
#include <cstdio>

#include "characters/player.h"
#include "characters/player_move.h"
#include "enemies/enemy.h"
#include "engine/app/play.h"
#include "engine/content/blueprint.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/widgets/canvas.h"
#include "grid/grid_manager.h"
#include "grid/objects/usable.h"
#include "grid/palette_swap_manager.h"
#include "grid/tile.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"
#include "run/transition_manager.h"

namespace {
std::string Known(const std::string& name, const char* what) {
    if (!Blueprint::Exists(name)) PlayWords::Expected(what, name);
    return name;
}

void PutInto(const std::string& room) {
    GridManager& grid = *Singletons::gridManager;
    grid.Initialize(&grid.BuildMap(Template<Map>(room), GridManager::FixedRooms, 0, grid.selectedStage));  // an ordinary one, not the lobby
}

void Begin(PlayWords& words) {
    GridManager& grid = *Singletons::gridManager;
    const int stage = words.Next<int>("a stage");
    if (stage < 0 || stage >= grid.StageDataCount()) PlayWords::Expected("a stage of the game", std::to_string(stage));
    grid.SelectStage(stage);
    grid.Initialize(&grid.BuildMap(grid.GetRandomMapIndex(), 1));
}

void Enter(PlayWords& words) {
    std::string room = Known("rooms/" + words.Rest(), "a room");
    Singletons::transitionManager->FloorTransitionOut("");
    Play::Wait(0.6f);
    Singletons::buffDebuffManager->MapChangeInit();
    PutInto(room);
    Singletons::gameManager->CurPlayer()->thisPlayerMove->Arrive();
}

void Put(PlayWords& words) {
    std::string name = Known(words.Next<std::string>("a thing"), "a thing such as enemies/golem");
    int x = words.Next<int>("a column"), y = words.Next<int>("a row");
    auto cell = Singletons::gridManager->GetNode(x, y);
    if (!cell) PlayWords::Expected("a cell of this room", std::to_string(x) + " " + std::to_string(y));
    Object& room = Singletons::gridManager->curMap->object();
    Object& thing = MakeObject(name, &room, cell->position);
    if (thing.Get<Enemy>()) thing.Parent(room.Find("Enemy").Raw());
    thing.SwitchOn();
    Singletons::gridManager->Join(thing);
}

void Use(PlayWords& words) {
    std::string name = words.Rest();
    Ref<Object> thing = World::Find(name);
    if (!thing || !thing->Get<Usable>()) PlayWords::Expected("something that the hero can use", name);
    thing->Get<Usable>()->Use(*Singletons::gameManager->CurPlayer()->thisPlayerMove);
}

void TellAt(PlayWords& words) {
    float x = words.Next<float>("pixels from the left"), y = words.Next<float>("pixels from above");
    Vec2 screen{x, float(Screen::Height()) - y};
    Vec2 canvas = Canvas::FromScreen(screen);
    Play::TellPictures(screen);
    Ref<Object> widget = Canvas::ObjectAt(canvas);
    std::printf("tap %.0f %.0f: %s\n", double(canvas.x), double(canvas.y), widget ? Play::PathOf(*widget).c_str() : "no widget");
    if (!Singletons::gridManager || !Singletons::gridManager->curMap) return;
    auto cell = Singletons::gridManager->GetNode(Camera::Main()->ScreenToWorld(screen));
    if (!cell) return;
    Tile& tile = *cell->tile;
    std::printf("cell %d %d: %s", cell->x, cell->y, NameOf(tile.TileType).c_str());
    if (tile.triggerObj) std::printf(", %s %s", NameOf(tile.TileTrigger).c_str(), tile.triggerObj->name.c_str());
    if (tile.character) std::printf(", %s", tile.character->object().name.c_str());
    std::printf("\n");
}

const bool stage = Play::Add("stage NUMBER", "begins in its first room; 9 to 15 lie in the abyss", &Begin);
const bool room = Play::Add("room NAME", "puts the hero into it: crypt/bridge, say",
                            [](PlayWords& words) { PutInto(Known("rooms/" + words.Rest(), "a room")); });
const bool enter = Play::Add("enter ROOM", "the same through the curtain: a boss shows himself, relics wake up", &Enter);
const bool put = Play::Add("put THING X Y", "onto that cell: enemies/golem 4 3, say", &Put);
const bool use = Play::Add("use THING", "as if the hero pushed against it", &Use);
const bool palette = Play::Add("palette", "the camp in other colours, drawn at random", [](PlayWords&) {
    const Map& room = *Singletons::gridManager->curMap;
    Singletons::paletteSwapManager->SwapPaletteLobby(room.tileMap, room.cliffTileMap);
});
const bool at = Play::Add("at X Y", "what lies under this pixel of a picture, and how to tap it", &TellAt);
}  // namespace
