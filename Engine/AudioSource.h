#pragma once

#include <functional>
#include <QObject>

class AudioClip;

/// Plays one clip at a time. `IsPlaying` depends on game time and not on the sound device, so the game behaves the same on a machine
/// without sound.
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

    /// Returns whether a clip is playing, or will start after the delay passed to `Loop`.
    bool IsPlaying() const;
    /// Returns the current or last clip, or null if there was none.
    const AudioClip* Clip() const { return _clip; }

    float Volume() const { return _volume; }
    /// Sets the volume and stops any fade.
    void SetVolume(float volume);
    /// Changes the volume gradually, then calls `onEnd`. If another fade or `SetVolume` interrupts this fade, `onEnd` isn't called.
    void Fade(float volume, float seconds, std::function<void()> onEnd = {});

    /// Applies the state of every `AudioSource`, such as its volume, to the sound device. Call this every frame.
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
