// Heroes join and grow at the fire.
#include "lobby/player_select.h"

#include "core/profile/infomation.h"
#include "grid/room_fixture.h"
#include "lobby/achieve_manager.h"

class PlayerSelectTest : public RoomTest {
protected:
    static Infomation& Profile() { return *Singletons::infomation; }
};

TEST_F(PlayerSelectTest, WhatWasPaidForIsGivenAtOnce) {
    auto joined = [] { return std::ranges::count(Profile().playerUnlock, 1); };
    auto before = joined();
    Profile().Gold(PlayerSelect::GoldGachaPrice);
    for (PlayerType hero : KindsOf<PlayerType>())  // only new ones may come
        if (Profile().playerUnlock[hero]) Profile().playerLevel[hero] = Infomation::maxLevel;
    Singletons::playerSelect->Open();
    Singletons::playerSelect->PlayerGachaGold();
    EXPECT_EQ(0, Profile().Gold());
    EXPECT_EQ(before + 1, joined()) << "the lights only show him";
}

TEST_F(PlayerSelectTest, PiecesLiftAHeroByOneLevel) {
    using enum PlayerType;
    struct {
        int level, held, won, levelAfter, heldAfter;
    } cases[] = {{0, 10, 4, 0, 14}, {0, 18, 4, 1, 2}, {4, 59, 4, 5, 60}, {5, 60, 4, 5, 60}};
    for (auto& c : cases) {
        Profile().playerLevel[Archer] = c.level;
        Profile().playerPiece[Archer] = c.held;
        Profile().AddPlayerPiece(Archer, c.won);
        EXPECT_EQ(c.levelAfter, Profile().playerLevel[Archer]) << c.level;
        EXPECT_EQ(c.heldAfter, Profile().playerPiece[Archer]) << c.level;
    }
    EXPECT_EQ(1, Singletons::achieveManager->AchieveCount[Achieve::CharacterMaxLevelCount]);

    Profile().Keep(&Infomation::playerLevel, SwordMan, 0);
    Profile().Keep(&Infomation::playerPiece, SwordMan, Infomation::playerMaxPiece[0] - 1);
    int before = Hero().levelPlusShield + Hero().levelPlusHP;
    Profile().AddPlayerPiece(SwordMan, 1);
    EXPECT_GT(Hero().levelPlusShield + Hero().levelPlusHP, before) << "who plays him feels it at once";
}
