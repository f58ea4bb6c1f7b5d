#pragma once

#include <atomic>
#include <memory>
#include <QString>

/// An Ogg Vorbis file. It is decoded in the background when it is first needed.
class AudioClip {
public:
    explicit AudioClip(const QString& file);

    const QString File;

    /// Returns the length in seconds.
    float Length() const { return _length; }

    /// Returns the OpenAL buffer, or 0 until the clip is decoded. The first call starts the decoding.
    unsigned Buffer();

private:
    float _length;
    /// The result of `Buffer()`, or null until its first call.
    std::shared_ptr<std::atomic<unsigned>> _buffer;
};
