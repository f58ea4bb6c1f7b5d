#pragma once

#include <functional>
#include <QObject>

class AudioClip;

/// Plays one clip at a time. When it begins and ends depends on game time alone, so the game goes the
/// same way with a sound device and without.
class AudioSource : public QObject {
    Q_OBJECT
    Q_PROPERTY(float volume MEMBER _volume)

public:
    AudioSource();
    ~AudioSource() override;

    void Play(AudioClip& clip);
    /// From one second of the clip to another.
    void PlayPart(AudioClip& clip, float from, float to);
    void Loop(AudioClip& clip, float delay = 0);
    void Stop();

    /// From the call that starts it, a delay included, to the end.
    bool IsPlaying() const;
    /// What plays or has played last.
    const AudioClip* Clip() const { return _clip; }

    float Volume() const { return _volume; }
    /// Ends a fade.
    void SetVolume(float volume);
    /// A newer fade takes over, and the `onEnd` of the older one is not called.
    void Fade(float volume, float seconds, std::function<void()> onEnd = {});

    /// Lets the device follow.
    static void StepAll();

private:
    void UpdateDevice();
    void StartOnDevice();

    AudioClip* _clip = nullptr;
    float _from = 0;
    bool _isLooping = false;
    float _volume = 1;

    // In game time.
    double _startTime = 0;
    double _endTime = 0;

    /// The device's side of the source, 0 where there is none.
    unsigned _deviceSource = 0;
    bool _isOnDevice = false;
};
