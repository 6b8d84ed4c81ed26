#include "small_room.h"

#include <filesystem>

#include "engine/app/application.h"
#include "engine/base/one_of.h"
#include "engine/draw/tilemap.h"

void SmallRoom::SetUp() {
    GameTest::SetUp();
    Load("Game");
    Run(3);  // until the curtain is open
}

void SmallRoom::Open(const std::vector<std::string>& rows, PlayerType hero) {
    Object& object = Object::Make("Room", &Singletons::gridManager->object(), false);
    for (const char* group : {"Enemy", "Trap", "Obstacle", "Prop"}) Object::Make(group, &object);
    int columns = int(rows[0].size()), height = int(rows.size());
    auto each = [&](auto&& visit) {
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < columns; ++x) visit(x, y, rows[size_t(height - 1 - y)][size_t(x)]);
    };
    Map& room = object.Add<Map>();
    room.mapType = MapType::MapStage;
    room.mapIndex = GridManager::FixedRooms;
    room.safeAreaStartX = room.safeAreaEndX = room.safeAreaStartY = room.safeAreaEndY = -1;
    auto& ground = object.Add<Tilemap>();
    ground.Resize(columns, height);
    each([&](int x, int y, char cell) {
        if (cell != '~') ground.Put(x, y, Sprite(cell == '#' ? "stage0_wall_pillar" : "stage0_floor_0"));
        if (cell == '@') room.prevPosition = {float(x), float(y)};
    });
    Singletons::gameManager->SwitchPlayer(hero);
    Singletons::gridManager->Initialize(&room);
    each([&](int x, int y, char cell) {
        if (cell == '=') Cell(x, y)->tile->TileType = TileType::Frozen;
        if (cell == ',') Cell(x, y)->tile->TileType = TileType::Swamp;
    });
    Hero().SetHP(Hero().GetMaxHP());
    Hero().ShieldRate = 0;  // no blow is lost by chance
}

void SmallRoom::OpenYard(PlayerType hero) {
    Open({"###########", "#.........#", "#.........#", "#....@....#", "#.........#", "#.........#", "###########"}, hero);
}

std::vector<std::string> SmallRoom::BossRooms() {
    std::vector<std::string> rooms;
    std::filesystem::path folder = Application::ContentFolder() + "/rooms";
    for (const char* kind : {"bosses", "waves"})
        for (auto& file : std::filesystem::directory_iterator(folder / kind)) {
            std::string name = file.path().lexically_relative(folder).replace_extension();
            if (!IsOneOf(name, "waves/arena", "waves/arc")) rooms.push_back(name);  // nobody great waits there
        }
    std::ranges::sort(rooms);
    return rooms;
}

void SmallRoom::Enter(const std::string& name) {
    auto& grid = *Singletons::gridManager;
    grid.Initialize(&grid.BuildMap(Template<Map>("rooms/" + name), GridManager::FixedRooms, 0, grid.selectedStage));
}

Enemy& SmallRoom::Put(const char* name, int x, int y) {
    Enemy& enemy = Make(Template<Enemy>(name), Room().object().Find("Enemy").Raw());
    enemy.object().Position(Cell(x, y)->position);
    enemy.object().SwitchOn();
    return enemy;
}

void SmallRoom::MoveHero(int x, int y) {
    Hero().StandOn(Cell(x, y));
    Hero().object().Position(Cell(x, y)->position);
}
