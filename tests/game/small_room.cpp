#include "small_room.h"

void SmallRoom::SetUp() {
    GameTest::SetUp();
    Load("Game");
    Run(3);                                // until the curtain is open
}

void SmallRoom::Open(const std::vector<std::string>& rows, PlayerType hero) {
    auto& grid = *Singletons::gridManager;
    Object& object = Object::Make("Room", &grid.object(), false);
    for (const char* group : {"Enemy", "Trap", "Obstacle"}) Object::Make(group, &object);
    Map& room = object.Add<Map>();
    room.mapType = MapType::MapStage;
    room.mapIndex = GridManager::FixedRooms;
    room.safeAreaStartX = room.safeAreaEndX = room.safeAreaStartY = room.safeAreaEndY = -1;
    grid.numOfX = room.numOfX = int(rows[0].size());
    grid.numOfY = room.numOfY = int(rows.size());
    room.MakeNodes();
    for (int y = 0; y < room.numOfY; ++y)
        for (int x = 0; x < room.numOfX; ++x) {
            char cell = rows[size_t(room.numOfY - 1 - y)][size_t(x)];
            room.NodeAt(x, y)->tile->TileType = cell == '#' ? TileType::Wall : cell == '~' ? TileType::Empty : TileType::Floor;
            if (cell == '@') room.prevPosition = room.NodeAt(x, y)->position;
        }
    Singletons::gameManager->SwitchPlayer(hero);
    grid.Initialize(&room);
    Hero().SetHP(Hero().GetMaxHP());
    Hero().ShieldRate = 0;                 // no blow is lost by chance
}

Enemy& SmallRoom::Put(const char* name, int x, int y) {
    Enemy& enemy = Make(Template<Enemy>(name), Room().object().Find("Enemy").Raw());
    enemy.object().Position(Cell(x, y)->position);
    enemy.object().SwitchOn();
    return enemy;
}

void SmallRoom::MoveHero(int x, int y) {
    Hero().ThisNode->tile->character = nullptr;
    Hero().ThisNode = Hero().PrevNode = Cell(x, y);
    Hero().ThisNode->tile->character = &Hero();
    Hero().object().Position(Cell(x, y)->position);
}

float SmallRoom::Until(const std::function<bool()>& holds, float limit) {
    double start = Time::Now();
    while (!holds() && Time::Now() - start < limit) Frame();
    return float(Time::Now() - start);
}
