// Plays one clip of its own, such as music, and any number of short ones over each other.
#pragma once
#include "engine/objects/component.h"
#include "engine/sound/clip.h"

class AudioSource : public Component {
public:
    using OnlySeenOrHeard = void;
    AudioSource() = default;
    ~AudioSource() override;

    Clip clip;
    bool loop = false;

    void Play();                        // the own clip, from its start
    void Stop();
    bool IsPlaying() const;
    void PlayOnce(const Clip& clip, float volume = 1);

    float Volume() const { return volume; }
    void Volume(float to);
    bool Mute() const { return mute; }
    void Mute(bool silent);

protected:
    void Disable() override;

private:
    void Apply();
    float volume = 1;
    bool mute = false, music = false;   // long clips are streamed
    int channel_ = -1;

    FIELDS(clip, loop, volume, mute, music)
};
