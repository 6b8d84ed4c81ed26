// Plays the music and the effects. Music changes with a short fade, and the last request wins. The same effect isn't
// started twice within a tenth of a second.
#pragma once
#include <unordered_map>

#include "core/singleton.h"
#include "core/sound/sound_clips.h"
#include "engine/sound/audio_source.h"

enum class Click;
enum class MonsterType : int;
enum class PlayerType : int;

class SoundManager : public Singleton<SoundManager, Singletons::soundManager>, public SoundClips {
public:
    Ref<AudioSource> musicAudio, sfxAudio;

    void PlayOneShotSFX(const Clip& clip, float share = 1);  // of the loudness that effects have
    void BGMPlay(const Clip& clip);        // an empty one fades the music out

    // Settings of the player, kept at once. The setters change the sources too.
    bool MusicMute() const { return musicMute_; }
    void MusicMute(bool mute);
    bool SfxMute() const { return sfxMute_; }
    void SfxMute(bool mute);
    float SoundVolume() const { return soundVolume_; }
    void SoundVolume(float volume);
    float BGMVolume() const { return bgmVolume_; }
    void BGMVolume(float volume);

    // Each hero and monster has his own sounds; those without share one.
    static Clip PlayerMove(PlayerType hero);
    static Clip PlayerAttack(PlayerType hero);
    static Clip PlayerSkill(PlayerType hero);
    static Clip PlayerSkillCharge(PlayerType hero);
    static Clip PlayerDamaged(PlayerType hero);
    static Clip EnemyDie(MonsterType monster);

protected:
    void Enable() override;
    void Disable() override;
    void Start() override;

private:
    void PlayClick(Click click);
    void FadeIn();
    void Swell();                          // to the player's volume

    Clip wanted_;
    std::unordered_map<std::string, double> lastStarts_;  // of the effects, by name
    bool musicMute_ = false, sfxMute_ = false;
    float soundVolume_ = 0.5f, bgmVolume_ = 0.5f;

    FIELDS(musicAudio, sfxAudio)
};
