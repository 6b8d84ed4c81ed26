// The game's scene with the hero in a bare room, its cells drawn as text.
//
//     class FightTest : public SmallRoom {};
//
//     TEST_F(FightTest, ASlimeComesCloser) {
//         Open({"#######",
//               "#..~.@#",
//               "#######"});
//         Enemy& slime = Put("enemies/slime", 1, 1);
//         Run(2);
//
// '#' is a wall, '.' floor, '~' a pit, '=' ice, ',' swamp, '@' floor with the hero on it. Cell 0, 0 is the lowest on the left.
#pragma once
#include "characters/player.h"
#include "core/pools/object_pool_manager.h"
#include "core/profile/infomation.h"
#include "enemies/enemy.h"
#include "fixture.h"
#include "grid/grid_manager.h"
#include "grid/tile.h"
#include "relics/buff_debuff_manager.h"
#include "run/game_manager.h"

class SmallRoom : public GameTest {
protected:
    void SetUp() override;
    void Open(const std::vector<std::string>& rows, PlayerType hero = PlayerType::SwordMan);
    void OpenYard(PlayerType hero = PlayerType::SwordMan);  // nine cells wide, with him in the middle

    static std::vector<std::string> BossRooms();  // those in which somebody great can strike the hero
    static void Enter(const std::string& room);   // one of the game's own

    static Player& Hero() { return *Singletons::gameManager->CurPlayer(); }
    static BuffDebuffManager& Relics() { return *Singletons::buffDebuffManager; }
    static Map& Room() { return *Singletons::gridManager->curMap; }
    static Shared<Node> Cell(int x, int y) { return Room().NodeAt(x, y); }
    static Enemy& Put(const char* enemy, int x, int y);  // awake and in the room's lists
    static void MoveHero(int x, int y);                  // at once
};
