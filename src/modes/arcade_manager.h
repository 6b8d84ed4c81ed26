// The arcade modes: which one is being played, and what it changes for heroes and enemies.
#pragma once
#include "core/singleton.h"
#include "modes/arcade_mode.h"
#include "relics/alter_type.h"

class Player;

class ArcadeManager : public Singleton<ArcadeManager, Singletons::arcadeManager> {
public:
    bool IsArcadeMode = false, IsWaveMode = false, IsRageMode = false, IsRagePalaceMode = false, IsRageAbyssMode = false,
        IsRandomAlterMode = false, IsShacklesAlterMode = false, IsWaveModeBossRoomUnLock = false;
    bool isWaveBuffSelect = false, isWaveStageOnFight = false, isBossClear = false;
    bool NewMode = false, NewProduct = false;
    ArcadeMode arcadeMode = ArcadeMode::Total;
    Ref<Player> curPlayer;
    int WaveShardCount = 0, alterShardCost = 0;
    int CampfireSkinIndex = 0, TileSkinIndex = 0, TorchSkinIndex = 0;
    float ArcadeAttackSpeedPlus = 1, ArcadeMoveSpeedPlus = 0, ArcadeStoneArtifactStatRate = 1;
    int GetAttackDamage() const { return 0; }  // no mode is being played yet
    float arcadeStoneStatAttackDelayCal(float attackSpeed) const {
        return attackSpeed > 1 ? 1 + (attackSpeed - 1) * ArcadeStoneArtifactStatRate : 1;
    }
    bool ArcadeAlterCheck(AlterType) const { return true; }  // may the mode offer this relic?
    void EnterWaveRoom();
    void ArcadeWaveStart();
    void ChangeLevel();
    void WaveBuffStart();
    void SelectMode(int mode);
    void Unlock(ArcadeMode mode);          // once; the lobby tells that there is something new
    void Won();                            // the last boss of a mode has fallen
    void WaveBossFallen(ArcadeWaveBossType boss);
};
