// The game scene with the hero in a room of the test's choice.
#pragma once
#include "characters/player.h"
#include "enemies/enemy.h"
#include "engine/content/blueprint.h"
#include "fixture.h"
#include "grid/grid_manager.h"
#include "grid/map.h"
#include "grid/tile.h"
#include "run/game_manager.h"

class RoomTest : public GameTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        Load("Game");
        Run(3);  // until the curtain is open
    }

    static GridManager& Grid() { return *Singletons::gridManager; }
    static Player& Hero() { return *Singletons::gameManager->CurPlayer(); }
    static Map& Room() { return *Grid().curMap; }

    // The hero stands in its entrance; nobody has moved yet.
    static Map& Enter(const std::string& room) {
        Grid().Initialize(&Grid().BuildMap(Template<Map>("rooms/" + room), 0, 0, Grid().selectedStage));
        return Room();
    }
    static Enemy& PutEnemy(const char* enemy, int x, int y) {
        Enemy& newcomer = Make(Template<Enemy>(enemy), Room().object().Find("Enemy").Raw(), Grid().GetNode(x, y)->position);
        newcomer.object().SwitchOn();
        return newcomer;
    }
    static Tile& TileAt(int x, int y) { return *Grid().GetNode(x, y)->tile; }
    static void PutHero(int x, int y) {
        if (Hero().ThisNode) Hero().ThisNode->tile->character = nullptr;
        Hero().ThisNode = Grid().GetNode(x, y);
        Hero().ThisNode->tile->character = &Hero();
        Hero().object().Position(Hero().ThisNode->position);
    }
};
