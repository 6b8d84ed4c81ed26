// The arcade modes: which one is being played, what it changes for heroes and enemies, and what its victories have won.
#pragma once
#include "core/profile/stored.h"
#include "core/singleton.h"
#include "engine/content/data.h"
#include "heroes/player_type.h"
#include "modes/arcade_data.h"
#include "modes/arcade_skins.h"

class Player;

class ArcadeManager : public Singleton<ArcadeManager, Singletons::arcadeManager> {
public:
    ArcadeMode arcadeMode = ArcadeMode::Total;
    bool IsArcadeMode = false, IsWaveMode = false, IsRageMode = false, IsRandomAlterMode = false, IsShacklesAlterMode = false;
    Ref<Player> curPlayer;

    // Choosing and entering a mode.
    const ArcadeData& Data() const { return *arcadeData; }
    static PlayerType RefusedHero(ArcadeMode mode);  // who may not play it; `Total` is nobody
    static PlayerType OwnHero(ArcadeMode mode);      // who alone may
    bool MayPlay(ArcadeMode mode) const;             // the selected hero
    void SelectMode(ArcadeMode mode);                // for a coin
    bool ArcadeAlterCheck(AlterType relic) const;    // may the mode offer this relic?
    bool MayStartWith(AlterType relic) const;        // and may a hero bring it?
    void Won();                                      // the last boss of the mode has fallen
    const char* BestTimeKey() const;                 // under which the fastest victory is kept, in seconds
    float timeToBeat = 0;                            // the fastest before this victory; 0 for none

    // What the modes and the choices between waves add to the hero.
    int ArcadeDamagePlus = 0, ArcadeNormalDamagePlus = 0, ArcadeBossDamagePlus = 0;
    float ArcadeAttackSpeedPlus = 1, ArcadeMoveSpeedPlus = 0;
    float ArcadeStoneArtifactStatRate = 1;  // what his stones and artifacts are still worth
    int GetAttackDamage() const;
    float arcadeStoneStatAttackDelayCal(float attackSpeed) const {
        return attackSpeed > 1 ? 1 + (attackSpeed - 1) * ArcadeStoneArtifactStatRate : 1;
    }

    // How the waves stand, for all who fight in them.
    bool isWaveBuffSelect = false, isWaveStageOnFight = false, isBossClear = false, isEliteWave = false;
    bool IsWaveModeBossRoomUnLock = true;  // while it is set the way to the boss stays shut
    int WaveShardCount = 0, alterShardCost = 80;
    float WaveShardDropRate = 30;  // percent
    void WaveBossFallen(ArcadeWaveBossType boss);

    // The looks of the camp. Some are prizes.
    Stored<int> TileSkinIndex{"TileSkinIndex", 0, 0, int(ArcadeTileSkin::Total) - 1};
    Stored<int> TorchSkinIndex{"TorchSkinIndex", 0, 0, int(ArcadeTorchSkin::Total) - 1};
    Stored<int> CampfireSkinIndex{"CampfireSkinIndex", 0, 0, int(ArcadeCampfireSkin::Total) - 1};
    static ArcadeMode WonAs(ArcadeMode mode);  // all waves are one victory
    static bool IsWon(ArcadeMode mode);
    bool IsUnlocked(CampSkin kind, int skin) const;
    static std::string VictoryFor(CampSkin kind, int skin);  // the text id of the game or boss that wins it

protected:
    void Start() override;

private:
    Routine EnterArcadeMode(int index);
    void TellRule() const;
    void GrantStartRelics() const;
    bool IsBanned(AlterType relic, ArcadeMode mode) const;
    void Note(const std::string& victory);
    void ShowPrizes();

    Stored<int> ArcadeClearRewardCount{"ArcadeClear_RewardCount", 0, 0, 9999};  // tokens that wait in the camp
    ::Data<ArcadeData> arcadeData;

    FIELDS(arcadeData)
};
