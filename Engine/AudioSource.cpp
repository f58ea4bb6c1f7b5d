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
    alGenSources(1, &_voice);
}

AudioSource::~AudioSource()
{
    std::erase(sources, this);
    alDeleteSources(1, &_voice);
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
    _begin = Clock::Now();
    _end = _begin + to - from;
    _isHeard = false;
}

void AudioSource::Loop(AudioClip& clip, float delay)
{
    Play(clip);
    _isLooping = true;
    _begin += delay;
    _end = std::numeric_limits<double>::infinity();
}

void AudioSource::Stop()
{
    _end = 0;
}

bool AudioSource::IsPlaying() const
{
    return Clock::Now() < _end;
}

void AudioSource::SetVolume(float volume)
{
    Tween::Stop(this);
    _volume = volume;
}

void AudioSource::Fade(float volume, float seconds, std::function<void()> end)
{
    Tween::To(this, "volume", volume, seconds, QEasingCurve::OutQuad, std::move(end));
}

void AudioSource::StepAll()
{
    for (auto* source : sources)
        if (source->_voice != 0)
            source->Step();
}

void AudioSource::Step()
{
    alSourcef(_voice, AL_GAIN, _volume);
    if (!IsPlaying())
        alSourceStop(_voice);
    else if (!_isHeard && _clip->Buffer() != 0 && Clock::Now() >= _begin)
        Start();
}

void AudioSource::Start()
{
    _isHeard = true;
    alSourceStop(_voice);
    alSourcei(_voice, AL_BUFFER, static_cast<ALint>(_clip->Buffer()));
    alSourcei(_voice, AL_LOOPING, _isLooping);
    alSourcef(_voice, AL_SEC_OFFSET, _from);
    alSourcePlay(_voice);
}
