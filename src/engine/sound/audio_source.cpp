#include "engine/sound/audio_source.h"

#include <limits>

#include "engine/sound/mixer.h"
#include "engine/time/clock.h"

COMPONENT(AudioSource)

AudioSource::~AudioSource() {
    Mixer::StopAll(*this);
}
void AudioSource::Disable() {
    end_ = 0;
    Mixer::StopAll(*this);
}

void AudioSource::Play() {
    Stop();
    if (!clip || !Active()) return;
    end_ = loop ? std::numeric_limits<double>::infinity() : Time::Real() + clip.Length();
    Mixer::Play(*this, clip, Heard(), loop);
}
void AudioSource::Stop() {
    end_ = 0;
    Mixer::Stop(*this);
}
bool AudioSource::IsPlaying() const {
    return Time::Real() < end_;
}

void AudioSource::PlayOnce(const Clip& once, float share) {
    if (once && Active()) Mixer::PlayOnce(*this, once, Heard(), share);
}

void AudioSource::Volume(float to) {
    volume = to;
    Mixer::Volume(*this, Heard());
}
void AudioSource::Mute(bool silent) {
    mute = silent;
    Mixer::Volume(*this, Heard());
}
