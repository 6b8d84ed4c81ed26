// The course of the waves: out of four boxes come enemies against the clock, three times, then bosses from all four at
// once, then a mighty one in a hall of his own. After the third of those waits the last.
#pragma once
#include "core/singleton.h"
#include "engine/base/list.h"
#include "engine/content/data.h"
#include "modes/arcade_data.h"

class ArcadeWaveMapStage;
class Enemy_ArcadeEnemyBox;

class ArcadeWaves : public Singleton<ArcadeWaves> {
public:
    int arcadeWaveCurLevel = 1;      // 1 to 3, the elite wave, and the boss
    int arcadeWaveCurBossLevel = 1;  // 1 to 3, and the last boss
    float waveCurTime = 0;           // seconds left
    int Number() const { return arcadeWaveCurLevel + 5 * (arcadeWaveCurBossLevel - 1); }
    static constexpr int lastCommon = 13, lastTimed = 14;  // waves: of common enemies, and with a clock
    bool HasClock() const;                                 // also once the time is up, for as long as the hero pays for it

    void ArcadeWaveInit();   // the hero stands in the arena
    void ArcadeWaveStart();  // and has pressed the button
    void ChangeLevel();
    void RoomEntered();  // a hall, or the arena again
    void BuffChosen();   // the next fight may begin
    void AlterChange();  // all altars offer something else

private:
    bool IsBossLevel() const { return arcadeWaveCurLevel == 5 || arcadeWaveCurBossLevel == 4; }
    const ArcadeWaveData& Wave() const;
    Routine Waves();
    Routine Fight();
    void Call();        // every box does
    void QuickSweep();  // shards for the time that is left
    Routine Punish();   // the hero pays for whoever is left
    void SetEliteBoss();
    void ShowPrices(bool shown);

    ::Data<ArcadeWaveTable> table;
    Ref<ArcadeWaveMapStage> arena_;
    int curIndexLevel = 0;

    FIELDS(table)
};
