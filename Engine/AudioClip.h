#pragma once

#include <atomic>
#include <memory>
#include <QString>

/// A sound file, Ogg Vorbis. It is decoded when it is first heard, once, beside the game.
class AudioClip {
public:
    explicit AudioClip(const QString& file);

    const QString File;

    /// In seconds.
    float Length() const { return _length; }

    /// The samples as the device has them, 0 until they are decoded.
    unsigned Buffer();

private:
    float _length;
    /// Null until somebody wants to hear it.
    std::shared_ptr<std::atomic<unsigned>> _buffer;
};
