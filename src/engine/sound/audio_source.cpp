/*
 * Starts and stops sounds through Mixer, but tells from its own begin and end times whether the
 * main clip plays and where it is. PlayOnce leaves those times alone.
 */
#include "engine/sound/audio_source.h"

#include <cmath>
#include <limits>

#include "engine/sound/mixer.h"
#include "engine/time/clock.h"

COMPONENT(AudioSource)

AudioSource::~AudioSource() { Mixer::StopAll(*this); }
void AudioSource::Disable() {
    end_ = 0;
    Mixer::StopAll(*this);
}

void AudioSource::Play(float from) {
    // Comes before the check, so even a Play without a clip ends the earlier sound.
    Stop();
    if (!clip || !Active()) return;
    // Started at time 10 from second 2, a clip of 5 seconds begins at 8 and ends at 13.
    begin_ = Time::Real() - double(from);
    end_ = loop ? std::numeric_limits<double>::infinity() : begin_ + double(clip.Length());
    ++starts[clip.Name()];
    Mixer::Play(*this, clip, Heard(), loop, from);
}
void AudioSource::Stop() {
    end_ = 0;
    Mixer::Stop(*this);
}
bool AudioSource::IsPlaying() const { return Time::Real() < end_; }
float AudioSource::Position() const {
    float length = IsPlaying() ? clip.Length() : 0;
    return length > 0 ? float(std::fmod(Time::Real() - begin_, double(length))) : 0;
}

void AudioSource::PlayOnce(const Clip& once, float share) {
    if (!once || !Active()) return;
    ++starts[once.Name()];
    Mixer::PlayOnce(*this, once, Heard(), share);
}

void AudioSource::Volume(float to) {
    volume = to;
    Mixer::Volume(*this, Heard());
}
void AudioSource::Mute(bool silent) {
    mute = silent;
    Mixer::Volume(*this, Heard());
}
