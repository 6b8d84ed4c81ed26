// Who may stand, walk, appear or be hit on a cell.
#include "enemies/enemy.h"
#include "engine/objects/layers.h"
#include "grid/objects/door.h"
#include "room_fixture.h"

class TileTest : public RoomTest {
protected:
    void SetUp() override {
        RoomTest::SetUp();
        Enter("boss_outside");
    }

    static Enemy& PutEnemy(int x, int y, const char* kind = "enemies/slime") {
        Object& object = MakeObject(kind, Room().object().Find("Enemy").Raw(), Vec2(float(x), float(y)));
        object.SwitchOn();
        Enemy& enemy = *object.Get<Enemy>();
        enemy.ThisNode = Grid().GetNode(x, y);
        enemy.ThisNode->tile->character = &enemy;
        return enemy;
    }
};

TEST_F(TileTest, GroundAndContentDecideWhoMayGoThere) {
    struct Case {
        TileType ground;
        TileTrigger content;
        const char* allowed;  // floor, floor for enemies, spawn, swamp, item, step, step of enemies
    };
    const Case cases[] = {// clang-format off
        {TileType::Floor, TileTrigger::Empty, "FEAWIHM"},   {TileType::Frozen, TileTrigger::Empty, "FEA-IHM"},
        {TileType::DropFloor, TileTrigger::Empty, "FE---HM"}, {TileType::Empty, TileTrigger::Empty, "-----HM"},
        {TileType::Wall, TileTrigger::Empty, "-------"},    {TileType::Floor, TileTrigger::Thorn, "FEAWIHM"},
        {TileType::Floor, TileTrigger::Obstacle, "----I--"}, {TileType::Floor, TileTrigger::Gate, "----I--"},
        {TileType::Floor, TileTrigger::Door, "F---IH-"},    {TileType::Floor, TileTrigger::ShortCutDoor, "F---IH-"},
        {TileType::Floor, TileTrigger::VideoTape, "F---I--"}};
    // clang-format on
    for (auto& [ground, content, allowed] : cases) {
        Tile tile;
        tile.TileType = ground;
        tile.TileTrigger = content;
        const bool answers[] = {tile.IsFloorTile(),    tile.IsFloorTileEnemy(), tile.IsSpawnTile(),       tile.IsSpawnSwamp(),
                                tile.IsItemDropTile(), tile.IsMovableTile(),    tile.IsMovableTileEnemy()};
        for (size_t i = 0; i < std::size(answers); ++i)
            EXPECT_EQ(allowed[i] != '-', answers[i]) << NameOf(ground) << ", " << NameOf(content) << ", test " << i;
    }
}

TEST_F(TileTest, ALockedDoorIsNoWay) {
    Door& door = *Room().DoorList.front();
    Tile tile;
    tile.TileType = TileType::Wall;
    tile.Put(TileTrigger::Door, door.object());
    EXPECT_EQ(TileType::Floor, tile.TileType) << "a door opens its wall";
    door.isUnLock = false;
    EXPECT_FALSE(tile.IsMovableTile());
    door.isUnLock = true;
    EXPECT_TRUE(tile.IsMovableTile());
    EXPECT_FALSE(tile.IsMovableTileEnemy());
}

TEST_F(TileTest, AKnightGuardsTheLineHeFaces) {
    Enemy& knight = PutEnemy(4, 2, "enemies/dark_knight");
    knight.Direction(Direction::Up);
    uint32_t enemies = Layers::Mask("Enemy");
    struct Case {
        int x, y;
        bool lands;
    };
    for (auto [x, y, lands] : {Case{4, 4, false}, Case{4, 1, true}, Case{3, 2, true}}) {
        Random::Choose({99, 99});  // neither a miss nor a block by luck
        EXPECT_EQ(lands, knight.ThisNode->tile->IsAttackableTile(Grid().GetNode(x, y), enemies, 100)) << x << ", " << y;
        Random::Choose({});
    }
    EXPECT_FALSE(knight.ThisNode->tile->IsAttackableTile(Layers::Mask("AirEnemy"))) << "another layer";
}

// Two knights in a corner would else hold a hero there until he falls.
TEST_F(TileTest, NoKnightGuardsAgainstWhoHasNoWayRoundHim) {
    PutHero(4, 3);
    Enemy& knight = PutEnemy(4, 4, "enemies/dark_knight");
    knight.Direction(Direction::Down);
    for (auto [x, y] : {std::pair{4, 2}, {5, 3}}) TileAt(x, y).TileType = TileType::Wall;
    for (auto [lastWay, lands] :
         {std::pair{TileType::Floor, false}, {TileType::Frozen, false}, {TileType::Empty, true}, {TileType::Wall, true}}) {
        TileAt(3, 3).TileType = lastWay;
        Random::Choose({99, 99});
        EXPECT_EQ(lands, knight.ThisNode->tile->IsAttackableTile(Hero().ThisNode, Layers::Mask("Enemy"), 100)) << NameOf(lastWay);
        Random::Choose({});
    }
}

TEST_F(TileTest, TheFirstBlockHoldsOneBlow) {
    Enemy& slime = PutEnemy(4, 2);
    slime.FirstBlock = true;
    uint32_t enemies = Layers::Mask("Enemy");
    EXPECT_FALSE(slime.ThisNode->tile->IsAttackableTile(enemies));
    Random::Choose({99});
    EXPECT_TRUE(slime.ThisNode->tile->IsAttackableTile(enemies));
}

TEST_F(TileTest, NeighboursEndAtTheRoom) {
    auto corner = Grid().GetNode(0, 0);
    EXPECT_FALSE(corner->GetLeftNode());
    EXPECT_FALSE(corner->GetUpperNode(0));
    EXPECT_EQ(corner, corner->GetNode(0, 0));
    EXPECT_FALSE(Grid().GetNode(-1, 3));
    EXPECT_FALSE(Grid().GetNode(Grid().numOfX, 0));
    EXPECT_EQ(-1, Grid().GetGridIndex({float(Grid().numOfX) - 0.9f, 0}));
    EXPECT_EQ(Grid().GetNode(3, 2), Grid().GetNode(Vec2(2.6f, 2.4f)));
}
