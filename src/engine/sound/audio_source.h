// Plays one clip of its own, such as music, and any number of short ones over each other. What plays ends with its
// source. Without a device all is silent, and takes as long.
#pragma once
#include <map>

#include "engine/objects/component.h"
#include "engine/sound/clip.h"

class AudioSource : public Component {
public:
    using OnlySeenOrHeard = void;
    AudioSource() = default;
    ~AudioSource() override;

    Clip clip;
    bool loop = false;

    void Play(float from = 0);  // the own clip; a long one may begin further on
    float Position() const;     // seconds into the own clip, 0 when it doesn't play
    void Stop();                // the own clip
    bool IsPlaying() const;
    void PlayOnce(const Clip& clip, float volume = 1);

    float Volume() const { return volume; }
    void Volume(float to);
    bool Mute() const { return mute; }
    void Mute(bool silent);
    float Heard() const { return mute ? 0 : volume; }

    static inline std::map<std::string, int> starts;  // of each clip, for whoever measures

protected:
    void Disable() override;

private:
    float volume = 1;
    bool mute = false;
    double begin_ = 0, end_ = 0;  // of the own clip, in real time

    FIELDS(clip, loop, volume, mute)
};
