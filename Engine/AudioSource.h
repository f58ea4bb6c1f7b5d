#pragma once

#include <functional>
#include <QObject>

class AudioClip;

/// Plays one clip at a time. Its start and end depend only on game time, so the game behaves the same with and without a sound device.
class AudioSource : public QObject {
    Q_OBJECT
    Q_PROPERTY(float volume MEMBER _volume)

public:
    AudioSource();
    ~AudioSource() override;

    void Play(AudioClip& clip);
    /// Plays the part of the clip between two times, in seconds.
    void PlayPart(AudioClip& clip, float from, float to);
    void Loop(AudioClip& clip, float delay = 0);
    void Stop();

    /// Returns whether a clip is playing, or is waiting for the delay of `Loop` to pass.
    bool IsPlaying() const;
    /// Returns the current or last clip.
    const AudioClip* Clip() const { return _clip; }

    float Volume() const { return _volume; }
    /// Sets the volume and stops a running fade.
    void SetVolume(float volume);
    /// Changes the volume gradually, then calls `onEnd`. A newer fade replaces this one, and `onEnd` isn't called then.
    void Fade(float volume, float seconds, std::function<void()> onEnd = {});

    /// Updates the OpenAL sources.
    static void StepAll();

private:
    void UpdateDevice();
    void StartOnDevice();

    AudioClip* _clip = nullptr;
    float _from = 0;
    bool _isLooping = false;
    float _volume = 1;

    // In seconds of game time.
    double _startTime = 0;
    double _endTime = 0;

    /// The OpenAL source, or 0 if there is no device.
    unsigned _deviceSource = 0;
    bool _isOnDevice = false;
};
