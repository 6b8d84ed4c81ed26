// What the hero may choose between the waves: one of three offers, each of a kind and a tier. They hold to the end of the
// run.
#pragma once
#include "core/by_kind.h"
#include "core/singleton.h"
#include "engine/content/data.h"
#include "modes/arcade_mode.h"

struct ArcadeWaveBuff {
    ArcadeWaveBuffType buffType = ArcadeWaveBuffType::Total;
    int level = 0;  // bronze, silver, master
    bool operator==(const ArcadeWaveBuff&) const = default;
};

// How strong each kind is in each tier; below 0, it isn't offered there.
struct ArcadeWaveBuffData {
    ByKind<ArcadeWaveBuffType, List<float>> values;
    RECORD(values)
};

class ArcadeWaveBuffs : public Singleton<ArcadeWaveBuffs> {
public:
    static constexpr int offers = 3;
    List<ArcadeWaveBuff> arcadeWaveBuffList;          // offered now
    List<ArcadeWaveBuff> selectedArcadeWaveBuffList;  // taken
    bool isBuffChagne = false;                        // the offers were exchanged already

    void WaveBuffStart();
    void SetWaveBuff();  // three others
    void SelectWaveBuff(int offer);
    int QuickSweep(int secondsLeft) const;  // shards for haste, if the hero has chosen so
    std::string GetTitle(const ArcadeWaveBuff& buff) const;
    std::string GetWaveBuffText(const ArcadeWaveBuff& buff) const;

private:
    float Value(const ArcadeWaveBuff& buff) const { return _data->values[buff.buffType][buff.level]; }
    List<ArcadeWaveBuff> Offerable(int level) const;
    bool IsOfUse(const ArcadeWaveBuff& buff) const;
    void Apply(const ArcadeWaveBuff& buff);
    static void SelectRandomAlterBuff();

    ::Data<ArcadeWaveBuffData> _data;

    FIELDS(_data)
};
