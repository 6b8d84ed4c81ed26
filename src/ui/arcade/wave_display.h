// What the hero sees of the waves: his shards, which wave it is, the clock, and between fights what he has chosen and may
// choose.
#pragma once
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"
#include "ui/menu/stat_line.h"

class WaveDisplay : public Component {
public:
    void Tell(const char* id);  // how a wave has ended
    void ShowBonus();           // shards for haste

protected:
    void Update() override;

private:
    void ShowTimer();
    void GetWaveShardWithAD();
    void VideoEnded(bool watched);

    bool countsByBoss = false;  // "Wave 2-1": the first after the first boss
    Ref<Object> waveObject, arcadeDebuffSubIcons;
    Ref<Text> arcadeWaveShardText, arcadeWaveWaveText, arcadeWaveClearText;
    StatLine shards_;
    Ref<Object> shardBonus, arcadeWaveBuffInfoButton, arcadeWaveBuffOnOffButton, ruvoMonsterWareAdsPanel;
    bool wasOffered_ = false;  // a video for shards; once between two fights

    FIELDS(countsByBoss, waveObject, arcadeDebuffSubIcons, arcadeWaveShardText, arcadeWaveWaveText, arcadeWaveClearText, shardBonus,
           arcadeWaveBuffInfoButton, arcadeWaveBuffOnOffButton, ruvoMonsterWareAdsPanel)
    CALLS(WaveDisplay, GetWaveShardWithAD)
};
