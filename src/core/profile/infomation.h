// The player's profile and settings: all that outlives a run. Every value lies in the device's store under a key of its
// own and is written there the moment it changes; there is no file to save.
#pragma once
#include "core/by_kind.h"
#include "core/profile/medal_type.h"
#include "core/profile/stored.h"
#include "core/singleton.h"
#include "core/texts/language_code.h"
#include "heroes/player_type.h"
#include "loot/pet_type.h"
#include "modes/npc_type.h"

class Player;
enum class AlterType : int;

// A look of a hero. The name is the id of what he is called in it, and the key under which it is owned.
struct PlayerSkinData {
    std::string name;
    int price = 0;
    RECORD(name, price)
};
struct PlayerSkinDatas {
    List<PlayerSkinData> skinDatas;  // the first is his own look
    RECORD(skinDatas)
};

// The relics among which a hero chooses the one he always carries, at plus level 1 and at plus level 3.
struct PlayerPlusLevelPassive {
    List<AlterType> passiveAlterA, passiveAlterB;
    RECORD(passiveAlterA, passiveAlterB)
};
struct PlayerPlusLevelData {
    ByKind<PlayerType, PlayerPlusLevelPassive> PlusLevelPassive;
    RECORD(PlusLevelPassive)
};

class Infomation : public Singleton<Infomation, Singletons::infomation> {
public:
    static constexpr int Many = 999'999'999;  // more than anybody reaches; what is added to it still fits
    static constexpr int maxLevel = 5, maxPlusLevel = 5, maxAbyssLevel = 9999;
    static constexpr int needAbyssExperience = 300;                        // a level
    static constexpr int playerMaxPiece[maxLevel] = {20, 30, 40, 50, 60};  // to leave each level
    static constexpr int playerPlusLevelNeedExp[maxPlusLevel] = {30000, 40000, 60000, 80000, 120000};
    static constexpr int plusLevel1Need[4] = {30, 30, 30, 1};   // three essences, photon core
    static constexpr int plusLevel3Need[4] = {3, 3, 3, 1};      // three artifacts, photon core
    static constexpr int plusLevel5Need[4] = {1, 1, 1, 50000};  // photon core, chaos shard, abyss eye, gold
    static constexpr float attackDistance = 0.3f;               // squared: nearer to his cell than this the hero can be struck there

    Callbacks<> GoldChange, LanguageChange, PlayerAbyssExperienceChange, PlayerPlusLevelExperienceChange;

    // Each is written and announced when it is set: Gold(Gold() + 5).
    Stored<int> Gold{"Gold", 2500, 0, Many, &GoldChange};
    Stored<int> DestinyAlter{"DestinyAlter", 0, 0, 1};        // the question of the destiny altar has been answered
    Stored<int> AlterBanUpgrade{"AlterBanUpgrade", 0, 0, 1};  // more relics can be banned
    Stored<int> PurchaseCount{"PurchaseCount", 0, 0, Many};   // products taken in the shop of videos
    Stored<bool> AutoSave{"AutoSave", false};
    Stored<float> IsInputBufferRate{"IsInputBufferRate", 0.8f, 0, 1};
    Stored<bool> IsVibration{"Vibration", true};
    Stored<bool> ControllerMiniMode{"ControllerMiniMode", false};
    Stored<bool> OneHandMode{"OneHandMode", false};
    Stored<bool> StatsShown{"StatsShown", false};
    Stored<int> ControllerDir{"ControllerDir", 0, 0, 1};
    Stored<int> ControllerSize{"ControllerSize", 1, 0, 2};
    Stored<int> SelectedLanguage{"SelectedLanguage", int(LanguageCode::China), 0, int(LanguageCode::Total) - 1, &LanguageChange};

    // Plain values. `Keep` changes one together with its key in the store:
    //     Keep(&Infomation::tutorial, 4);
    //     Keep(&Infomation::playerLevel, hero, 5);
    int bossClear = 0, stageStart = 0, petEscape = 0;
    int DungeonMasterType = 0;  // as the enumeration DungeonMaster: whom the player follows
    int tutorial = 0, tutorialClear = 0, tutorialDie = 0, tutorialStone = 0, tutorialBattle = 0, tutorialPet = 0;
    ByKind<PlayerType, int> playerUnlock, playerPiece, playerLevel, playerPlusLevel, playerPlusExperience;
    ByKind<PlayerType, int> playerPassiveAlterA, playerPassiveAlterB;  // the choice among his relics, -1 for none
    ByKind<PlayerType, int> playerUltimateSkill;                       // 0 none, 1 or 2
    ByKind<PlayerType, int> playerAbyssLevel, playerAbyssPoint, playerSkin;
    ByKind<PlayerType, float> playerAbyssExperience;
    ByKind<PetType, int> petUnlock;
    ByKind<NPCType, int> npcEscape;  // who has been freed
    void Keep(int Infomation::* value, int to);
    void Keep(ByKind<PlayerType, int> Infomation::* values, PlayerType hero, int to);
    void Keep(ByKind<PlayerType, float> Infomation::* values, PlayerType hero, float to);
    void Keep(ByKind<PetType, int> Infomation::* values, PetType pet, int to);
    void Keep(ByKind<NPCType, int> Infomation::* values, NPCType npc, int to);

    ByKind<PlayerType, ByKind<MedalType, int>> playerMedal;
    ByKind<PlayerType, List<int>> playerSkinOwn;
    List<std::string> UsedEventCoupons;
    bool allPlayerUnlock = false, allPetUnlock = false;

    // Of the present run, never stored.
    int CheckPointGold = 0;  // when the last camp fire was lit
    std::string BeHit;       // the text id of what hurt the hero last
    std::string ClearBoss;   // and that of the boss that fell last
    std::string prevSceneName;
    bool isDie = false;

    // Reads the whole profile; again after it has been replaced by the copy in the cloud.
    void InfomationInit();
    // As if the player had been through the first ones.
    void SkipTutorials();
    bool KnowsRelics() const { return tutorial >= 4; }  // the first hall has explained them
    bool IsTaught() const;                              // nothing distracts him from his lessons before that
    void UseCoupon(const std::string& code);            // remembers that it was used

    const ByKind<PlayerType, ::PlayerSkinDatas>& PlayerSkinDatas() const;
    const PlayerPlusLevelData& PlusLevelDataData() const;
    const std::string& CurPlayerSkinName() const;  // of the skin that the selected hero wears

    bool OwnsSkin(PlayerType type, int index) const;
    void SkinUnlock(PlayerType type, int index);
    void SetSkin(PlayerType type, int index);  // puts on a skin that is owned
    void InitSkin(Player& player);             // shows a hero in the skin he wears

    void UnlockPlayer(PlayerType type);
    void AddPlayerPiece(PlayerType type, int pieces);  // may lift him by one level
    void MedalUnlock(PlayerType type, MedalType medal);
    void AddPlusExperience(PlayerType type, int plusExperience);
    void PlusLevelInit(PlayerType type);
    void AbyssLevelInit(PlayerType type);  // after the abyss experience has changed
    bool SelectedUltimateSkillA(PlayerType type) const;
    bool SelectedUltimateSkillB(PlayerType type) const;
    int PassiveAlterA(PlayerType type) const;  // -1 for none
    int PassiveAlterB(PlayerType type) const;

protected:
    void Create() override;

private:
    void LoadSkins(PlayerType type);
    void LoadMedals(PlayerType type);
    void LoadAbyssExperience(PlayerType type);
    void GiveSkinsForFree();
    void LoadCoupons();

    ByKind<PlayerType, std::string> otherSkins_;  // what the store says of skins that this version doesn't know
};
