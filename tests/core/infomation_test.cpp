/*
 * Checks how a profile is loaded from the store, repaired, changed and written back. Tests usually
 * prepare the store through Kept(), make the profile with Profile(), and compare its fields with
 * what the store then holds. What is written before Profile() is seen at its creation; a later
 * write to the store is taken up by InfomationInit().
 */
#include "core/profile/infomation.h"

#include "characters/player.h"
#include "fixture.h"
#include "run/game_manager.h"

namespace {
using enum PlayerType;

class InfomationTest : public GameTest {
protected:
    // Each call makes another object, so a test that needs the same profile again must hold on to
    // the reference.
    static Infomation& Profile() { return New<Infomation>("Profile"); }
    static Store& Kept() { return Store::Secure(); }
};
}  // namespace

TEST_F(InfomationTest, AFreshProfileHasItsDefaults) {
    Infomation& profile = Profile();
    EXPECT_EQ(profile.Gold(), 2500);
    EXPECT_EQ(profile.CheckPointGold, 2500);
    // Creation writes the default back, so the store has the gold although nobody set it.
    EXPECT_EQ(Kept().Int("Gold"), 2500);
    EXPECT_EQ(profile.SelectedLanguage(), int(LanguageCode::USA));
    EXPECT_EQ(profile.IsInputBufferRate(), 0.8f);
    EXPECT_EQ(profile.ControllerSize(), 1);
    EXPECT_TRUE(profile.IsVibration());
    EXPECT_TRUE(Kept().Bool("Notification"));
    EXPECT_FALSE(profile.allPlayerUnlock || profile.allPetUnlock);
    EXPECT_EQ(profile.playerPassiveAlterA[Monk], -1);
    // The list has one entry per skin, 1 for owned: the Archer starts with his first skin only,
    // the Shaman with both.
    EXPECT_EQ(profile.playerSkinOwn[Archer], List<int>({1, 0}));
    EXPECT_EQ(profile.playerSkinOwn[Shaman], List<int>({1, 1}));
}

TEST_F(InfomationTest, WhatWasReachedIsThereAgain) {
    {
        Infomation& profile = Profile();
        profile.Gold(7);
        profile.SelectedLanguage(int(LanguageCode::Korea));
        profile.Keep(&Infomation::tutorial, 3);
        profile.Keep(&Infomation::playerLevel, Archer, 4);
        profile.Keep(&Infomation::playerAbyssExperience, Archer, 450.5f);
        profile.Keep(&Infomation::petUnlock, PetType::Owl, 1);
        profile.Keep(&Infomation::npcEscape, NPCType::Knight, 1);
        profile.MedalUnlock(Archer, MedalType::Royal);
        profile.SkinUnlock(Archer, 1);
        // The old profile has to be gone before the next is made, because a second one beside a
        // living one destroys itself. Destruction takes effect with the frame.
        profile.object().Destroy();
        Frame();
    }
    Infomation& profile = Profile();
    EXPECT_EQ(profile.Gold(), 7);
    EXPECT_EQ(profile.SelectedLanguage(), int(LanguageCode::Korea));
    EXPECT_EQ(profile.tutorial, 3);
    EXPECT_EQ(profile.playerLevel[Archer], 4);
    EXPECT_EQ(profile.playerAbyssExperience[Archer], 450.5f);
    EXPECT_EQ(profile.petUnlock[PetType::Owl], 1);
    EXPECT_EQ(profile.npcEscape[NPCType::Knight], 1);
    EXPECT_EQ(profile.playerMedal[Archer][MedalType::Royal], 1);
    EXPECT_EQ(profile.playerSkinOwn[Archer][1], 1);
    // Others read these forms too.
    EXPECT_EQ(Kept().Int("PlayerLevel_Archer"), 4);
    // Lists are stored as name:value pairs joined by slashes, so a value is found by its name and
    // not by its place.
    EXPECT_EQ(Kept().Text("PlayerMedal_Archer"), "Royal:1/Hardcore:0");
    EXPECT_EQ(Kept().Text("PlayerSkinOwn_Archer"), "Archer:1/Archer_Skin1:1");
}

TEST_F(InfomationTest, WhatCantBeRightFallsBackAloneAndNothingElseIsLost) {
    // No language has the number 12. The fallback is China, though a fresh profile starts with
    // USA.
    Kept().Write("SelectedLanguage", 12);
    Kept().Write("ControllerSize", -3);
    Kept().Write("PlayerLevel_Archer", 77);
    Kept().Write("PlayerLevel_Monk", 5);
    Kept().Write("PlayerAbyssExp_Monk", -1.0f);
    Kept().Write("PlayerSkin_Monk", 1);
    // Only Hardcore:1 can be used: Wooden names no medal, "much" is no number, and the last parts
    // are empty. Each bad part is dropped without spoiling its neighbours.
    Kept().Write("PlayerMedal_Monk", "Wooden:1/Hardcore:1/Royal:much/:/");
    // The first skin comes back as owned despite its 0, and Monk_Skin1 without a value counts as
    // not owned, which is why the skin 1 chosen above falls back to 0. The unknown Monk_Skin9 is
    // written back behind the known ones.
    Kept().Write("PlayerSkinOwn_Monk", "Monk:0/Monk_Skin9:1/Monk_Skin1/");
    Kept().Write("UsedEventCoupons", "one;two");
    Infomation& profile = Profile();
    EXPECT_EQ(profile.SelectedLanguage(), int(LanguageCode::China));
    EXPECT_EQ(profile.ControllerSize(), 1);
    EXPECT_EQ(profile.playerLevel[Archer], 0);
    EXPECT_EQ(profile.playerLevel[Monk], 5);
    EXPECT_EQ(profile.playerAbyssExperience[Monk], 0);
    EXPECT_EQ(profile.playerSkin[Monk], 0) << "a skin that isn't owned is never worn";
    EXPECT_EQ(profile.playerMedal[Monk][MedalType::Hardcore], 1);
    EXPECT_EQ(profile.playerMedal[Monk][MedalType::Royal], 0);
    EXPECT_EQ(profile.UsedEventCoupons, List<std::string>({"one", "two"}));
    EXPECT_EQ(Kept().Text("PlayerSkinOwn_Monk"), "Monk:1/Monk_Skin1:0/Monk_Skin9:1") << "a later version may know it";
}

TEST_F(InfomationTest, AStoredValueIsReadWhenItIsFirstAsked) {
    Kept().Write("DungeonLevel", 7);
    Kept().Write("AbyssLevelLimit", 0);
    // No profile is made in this test, so a Stored value has to reach the store by itself.
    Stored<int> level{"DungeonLevel", 1, 1, 50}, limit{"AbyssLevelLimit", 100, 100, 9999};
    EXPECT_EQ(level(), 7);
    EXPECT_EQ(limit(), 100) << "archives bring what can't be right";
}

TEST_F(InfomationTest, EarlierAbyssExperienceIsTakenOver) {
    // The earlier key held a whole number. Loading moves it to the new key as a float and removes
    // the old one, so an outdated value can't overwrite newer experience at the next start.
    Kept().Write("PlayerAbyssExperience_Archer", 450);
    EXPECT_EQ(Profile().playerAbyssExperience[Archer], 450);
    EXPECT_EQ(Kept().Float("PlayerAbyssExp_Archer"), 450);
    EXPECT_FALSE(Kept().Has("PlayerAbyssExperience_Archer"));
}

TEST_F(InfomationTest, ThePoorManChangesOnceAtHisLastLevel) {
    Kept().Write("PlayerLevel_Poor", 4);
    Infomation& profile = Profile();
    EXPECT_EQ(profile.playerSkin[Poor], 0);
    // At level 4 loading left skin 0 on. Level 5 is his last, and the InfomationInit() after it
    // puts on skin 1.
    profile.Keep(&Infomation::playerLevel, Poor, 5);
    profile.InfomationInit();
    EXPECT_EQ(profile.playerSkin[Poor], 1);
    // Going back to the old skin must hold: a further InfomationInit() at the same level may not
    // change him a second time.
    profile.Keep(&Infomation::playerSkin, Poor, 0);
    profile.InfomationInit();
    EXPECT_EQ(profile.playerSkin[Poor], 0);
}

TEST_F(InfomationTest, ASecondCopyLeavesEverythingAsItIs) {
    Infomation& profile = Profile();
    profile.BeHit = "Saw";
    // The -1 serves as a trace: if the copy wrote any gold of its own while starting, it would be
    // replaced.
    Kept().Write("Gold", -1);
    // No frame runs after this, so the reference to the destroyed copy can still be asked.
    Object& copy = Profile().object();
    EXPECT_TRUE(copy.IsDestroyed());
    EXPECT_EQ(Singletons::infomation, &profile);
    EXPECT_EQ(Kept().Int("Gold"), -1);
}

TEST_F(InfomationTest, AChangeIsKeptBeforeItIsAnnounced) {
    Infomation& profile = Profile();
    int heard = 0;
    // The listener reads the store and not the profile, so it hears 12 only if the write comes
    // before the announcement.
    profile.GoldChange.Add(&profile, [&] { heard = Kept().Int("Gold"); });
    profile.Gold(12);
    EXPECT_EQ(heard, 12);
    // Gold can't go below zero; a negative amount ends as 0.
    profile.Gold(-5);
    EXPECT_EQ(profile.Gold(), 0);
}

TEST_F(InfomationTest, AHeroPutsOnTheSkinsHeOwns) {
    Infomation& profile = Profile();
    // Manager and hero are made switched off and joined by hand through the singleton, the player
    // type and the list.
    GameManager& game = Object::Make("Game", nullptr, false).Add<GameManager>();
    Singletons::gameManager = &game;
    Player& archer = Object::Make("Archer", nullptr, false).Add<Player>();
    archer.playerType = Archer;
    for (const char* name : {"Skin0", "Skin1"}) archer.playerSkins.push_back({Object::Make(name, &archer.object(), false), {}, {}});
    // The list is indexed by PlayerType, so it needs a slot for each kind before the Archer's is
    // filled.
    game.playerList.resize(KindsOf<PlayerType>().size());
    game.playerList[Archer] = &archer;

    // Both skin objects were made switched off, so it is this call that puts on skin 0.
    profile.InitSkin(archer);
    profile.SetSkin(Archer, 1);
    EXPECT_TRUE(archer.playerSkins[0].skinObject->IsOn()) << "he doesn't own it yet";
    profile.SkinUnlock(Archer, 1);
    profile.SetSkin(Archer, 1);
    EXPECT_FALSE(archer.playerSkins[0].skinObject->IsOn());
    EXPECT_TRUE(archer.playerSkins[1].skinObject->IsOn());
    EXPECT_EQ(archer.skinIndex, 1) << "though another hero is selected";
    EXPECT_EQ(Kept().Int("PlayerSkin_Archer"), 1);
}

TEST_F(InfomationTest, PlusExperienceStopsWhereTheNextLevelMustBePaid) {
    // Below hero level 5 nothing is gained. At plus level 0 experience stops at 30000, so 29000 +
    // 5000 loses 4000. Level 1 takes 40000: 39000 + 2000 gives level 2 with 1000 left, and 110000
    // gives level 2 with 70000, not level 3. At level 5 experience just adds up, 10 + 20 = 30.
    struct {
        int heroLevel, level, experience, gain, levelAfter, experienceAfter;
    } cases[] = {{4, 0, 0, 500, 0, 0},
                 {5, 0, 29000, 5000, 0, 30000},
                 {5, 1, 39000, 2000, 2, 1000},
                 {5, 1, 0, 110000, 2, 70000},
                 {5, 5, 10, 20, 5, 30}};
    Infomation& profile = Profile();
    for (auto& c : cases) {
        profile.playerLevel[Monk] = c.heroLevel;
        profile.playerPlusLevel[Monk] = c.level;
        profile.playerPlusExperience[Monk] = c.experience;
        profile.AddPlusExperience(Monk, c.gain);
        EXPECT_EQ(profile.playerPlusLevel[Monk], c.levelAfter) << c.experience << " + " << c.gain;
        EXPECT_EQ(profile.playerPlusExperience[Monk], c.experienceAfter) << c.experience << " + " << c.gain;
    }
}

TEST_F(InfomationTest, AbyssLevelsGivePointsOnce) {
    Infomation& profile = Profile();
    // The rows build on each other, since level and points carry over. Points grow by the rise
    // above the previous level: 0 to 1 and 1 to 2 give one each, the fall to 0 takes none away,
    // and the rise to 9999 makes 2 + 9999 = 10001.
    for (auto [experience, level, points] : {std::tuple{599.0f, 1, 1}, {600.0f, 2, 2}, {100.0f, 0, 2}, {4e6f, 9999, 10001}}) {
        profile.playerAbyssExperience[Monk] = experience;
        profile.AbyssLevelInit(Monk);
        EXPECT_EQ(profile.playerAbyssLevel[Monk], level);
        EXPECT_EQ(profile.playerAbyssPoint[Monk], points);
    }
}

TEST_F(InfomationTest, EachStoredValueFollowsAnotherProfile) {
    Infomation& profile = Profile();
    Stored<int> level{"DungeonLevel", 1, 1, 50};
    level(7);
    Kept().Write("DungeonLevel", 9);
    Kept().Write("Gold", 12);
    // The value set above is remembered, so the 9 written behind its back stays unseen until
    // InfomationInit() makes each Stored read anew.
    EXPECT_EQ(level(), 7);
    profile.InfomationInit();
    EXPECT_EQ(level(), 9);
    EXPECT_EQ(profile.Gold(), 12);
}
