#include "Engine/AudioClip.h"

#include <AL/al.h>
#include <QFile>
#include <QtEndian>
#include <QThreadPool>
#include <sndfile.hh>
#include <vector>

namespace {

/// A decoder would take a good part of a frame to open. But the file begins with the sample rate, and its
/// last page tells how many samples there are.
float LengthOf(const QString& path)
{
    QFile file(path);
    if (!file.open(QFile::ReadOnly))
        return 0;
    const QByteArrayView sound(file.map(0, file.size()), file.size());
    const auto rate = qFromLittleEndian<quint32>(sound.data() + 40);
    const auto samples = qFromLittleEndian<qint64>(sound.data() + sound.lastIndexOf("OggS") + 6);
    return static_cast<float>(samples) / static_cast<float>(rate);
}

QFile& In(void* file)
{
    return *static_cast<QFile*>(file);
}

/// Lets the decoder read the resources of the application.
SF_VIRTUAL_IO reader = {
    .get_filelen = [](void* file) -> sf_count_t { return In(file).size(); },
    .seek = [](sf_count_t offset, int whence, void* file) -> sf_count_t {
        In(file).seek(offset + (whence == SEEK_CUR ? In(file).pos() : whence == SEEK_END ? In(file).size() : 0));
        return In(file).pos();
    },
    .read = [](void* to, sf_count_t count, void* file) -> sf_count_t { return In(file).read(static_cast<char*>(to), count); },
    .write = nullptr,
    .tell = [](void* file) -> sf_count_t { return In(file).pos(); },
};

unsigned Decode(const QString& path)
{
    QFile file(path);
    file.open(QFile::ReadOnly);
    SndfileHandle sound(reader, &file);
    std::vector<short> samples(sound.frames() * sound.channels());
    sound.readf(samples.data(), sound.frames());

    ALuint buffer = 0;
    alGenBuffers(1, &buffer);
    alBufferData(buffer, sound.channels() == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
        static_cast<ALsizei>(samples.size() * sizeof(short)), sound.samplerate());
    return buffer;
}

/// One thread that stays, as a new one costs more than the frame can spare.
QThreadPool& Worker()
{
    static QThreadPool worker;
    worker.setMaxThreadCount(1);
    worker.setExpiryTimeout(-1);
    return worker;
}

} // namespace

AudioClip::AudioClip(const QString& file) : File(file), _length(LengthOf(file))
{
    if (_length == 0)
        qWarning("There is no sound in %s.", qPrintable(file));
}

unsigned AudioClip::Buffer()
{
    if (!_buffer) {
        _buffer = std::make_shared<std::atomic<unsigned>>(0);
        Worker().start([buffer = _buffer, file = File] { *buffer = Decode(file); });
    }
    return *_buffer;
}
