// The dungeon's level, 1 to 50. The blacksmith raises it for essences and gold; what follows from it is read wherever
// enemies, gold, stones and rooms are made.
#pragma once
#include "core/by_kind.h"
#include "core/profile/stored.h"
#include "core/singleton.h"

// The essences that the next level may ask for, named like the entries of the inventory.
NAMED_ENUM(NeedEssence, MonsterEssence1, MonsterEssence2, MonsterEssence3, MonsterEssence4, MonsterEssence5, MonsterEssence6, Total)

struct DungeonRates {
    float EnemyHPRate = 1, EnemyShieldRate = 0, GoldRate = 1, SpecialRoomRate = 0;
    int EnemyAttackDamage = 0, StoneMax = 0;
    static DungeonRates At(int level);
};

class DungeonMasterManager : public Singleton<DungeonMasterManager, Singletons::dungeonMasterManager>, public DungeonRates {
public:
    static constexpr int dungeonMaxLevel = 50, shortCutPrice = 300;
    Stored<int> DungeonLevel{"DungeonLevel", 1, 1, dungeonMaxLevel};
    Callbacks<> LevelChange;
    int BestLevel() const;  // that was ever reached

    // What the next level asks for: three kinds of essences, and then gold.
    const List<NeedEssence>& NeedEssences() const { return _needEssence; }
    int Need(NeedEssence kind) const;
    int Used(NeedEssence kind) const { return _usedEssence[kind]; }
    void UseEssence(int slot);  // hands in what is missing, or all that there is
    bool IsReady() const;       // for the next level
    int LevelUpPrice() const;
    void DungeonLevelUp();

    // To a level that was reached before. One step down and the way back to the best one return the essences handed in.
    void DungeonLevelChange(int level);
    bool ReturnsEssences(int level) const;

    bool UsedShortCut = false;  // in this run
    void UseShortCutGold();
    void UseShortCutADReward();

protected:
    void Create() override;
    void Start() override;

private:
    void NeedEssenceRefresh(const std::string& kept = "");
    void SetUsed(NeedEssence kind, int count);
    void Enter(int level, bool returnsEssences);

    List<NeedEssence> _needEssence;
    ByKind<NeedEssence, int> _usedEssence;
};
