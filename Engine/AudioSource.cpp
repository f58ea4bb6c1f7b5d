/*
 * Keeps the state of each source in game time and copies it to OpenAL once per frame. `Play`,
 * `PlayPart`, `Loop` and `Stop` only change fields, and `StepAll` later starts or stops the device
 * sources to match. A clip that is still being decoded starts in a later frame, but its end time
 * doesn't move.
 */
#include "Engine/AudioSource.h"

#include "Engine/AudioClip.h"
#include "Engine/Clock.h"
#include "Engine/Tween.h"

#include <AL/al.h>
#include <limits>
#include <vector>

static std::vector<AudioSource*> sources;

AudioSource::AudioSource()
{
    sources.push_back(this);
    alGenSources(1, &_deviceSource);
}

AudioSource::~AudioSource()
{
    std::erase(sources, this);
    alDeleteSources(1, &_deviceSource);
}

void AudioSource::Play(AudioClip& clip)
{
    PlayPart(clip, 0, clip.Length());
}

void AudioSource::PlayPart(AudioClip& clip, float from, float to)
{
    _clip = &clip;
    _from = from;
    _isLooping = false;
    _startTime = Clock::Now();
    // Playing from 2 to 5 at game time 100 ends at 103.
    _endTime = _startTime + to - from;
    _isOnDevice = false;
}

void AudioSource::Loop(AudioClip& clip, float delay)
{
    Play(clip);
    _isLooping = true;
    _startTime += delay;
    _endTime = std::numeric_limits<double>::infinity();
}

void AudioSource::Stop()
{
    // Game time starts at 0 and `IsPlaying` compares strictly, so an end of 0 counts as over even
    // before the first frame.
    _endTime = 0;
}

bool AudioSource::IsPlaying() const
{
    return Clock::Now() < _endTime;
}

void AudioSource::SetVolume(float volume)
{
    Tween::Stop(this);
    _volume = volume;
}

void AudioSource::Fade(float volume, float seconds, std::function<void()> onEnd)
{
    Tween::To(this, "volume", volume, seconds, QEasingCurve::OutQuad, std::move(onEnd));
}

void AudioSource::StepAll()
{
    for (auto* source : sources)
        if (source->_deviceSource != 0)
            source->UpdateDevice();
}

void AudioSource::UpdateDevice()
{
    alSourcef(_deviceSource, AL_GAIN, _volume);
    // `_endTime` stays 0 until a clip is set, so `_clip` isn't null in the branch below.
    if (!IsPlaying())
        alSourceStop(_deviceSource);
    else if (!_isOnDevice && _clip->Buffer() != 0 && Clock::Now() >= _startTime)
        StartOnDevice();
}

void AudioSource::StartOnDevice()
{
    _isOnDevice = true;
    // OpenAL rejects a new buffer while the source is playing, so the previous clip must stop
    // first.
    alSourceStop(_deviceSource);
    alSourcei(_deviceSource, AL_BUFFER, static_cast<ALint>(_clip->Buffer()));
    alSourcei(_deviceSource, AL_LOOPING, _isLooping);
    alSourcef(_deviceSource, AL_SEC_OFFSET, _from);
    alSourcePlay(_deviceSource);
}
