#include "Engine/AudioClip.h"

#include <AL/al.h>
#include <QFile>
#include <QtEndian>
#include <QThreadPool>
#include <sndfile.hh>
#include <vector>

namespace {

/// Returns the length of an Ogg Vorbis file. Reads the sample rate from the start of the file and the number of samples from its last
/// page. This is faster than opening a decoder.
float SecondsIn(const QString& path)
{
    QFile file(path);
    if (!file.open(QFile::ReadOnly))
        return 0;
    const QByteArrayView sound(file.map(0, file.size()), file.size());
    constexpr int sampleRateOffset = 40, sampleCountOffset = 6;
    const auto lastPage = sound.lastIndexOf("OggS");
    const auto rate = qFromLittleEndian<quint32>(sound.data() + sampleRateOffset);
    const auto samples = qFromLittleEndian<qint64>(sound.data() + lastPage + sampleCountOffset);
    return static_cast<float>(samples) / static_cast<float>(rate);
}

QFile& AsFile(void* file)
{
    return *static_cast<QFile*>(file);
}

/// Lets the decoder read Qt resources.
SF_VIRTUAL_IO reader = {
    .get_filelen = [](void* file) -> sf_count_t { return AsFile(file).size(); },
    .seek = [](sf_count_t offset, int whence, void* file) -> sf_count_t {
        const auto origin = whence == SEEK_CUR ? AsFile(file).pos() : whence == SEEK_END ? AsFile(file).size() : 0;
        AsFile(file).seek(origin + offset);
        return AsFile(file).pos();
    },
    .read = [](void* to, sf_count_t count, void* file) -> sf_count_t { return AsFile(file).read(static_cast<char*>(to), count); },
    .write = nullptr,
    .tell = [](void* file) -> sf_count_t { return AsFile(file).pos(); },
};

unsigned DecodeToBuffer(const QString& path)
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

/// Returns the thread that decodes clips. The thread never expires, because starting a new one takes time and would delay the game's
/// current frame.
QThreadPool& DecoderThread()
{
    static QThreadPool thread;
    thread.setMaxThreadCount(1);
    thread.setExpiryTimeout(-1);
    return thread;
}

} // namespace

AudioClip::AudioClip(const QString& file) : File(file), _length(SecondsIn(file))
{
    if (_length == 0)
        qWarning("There is no sound in %s.", qPrintable(file));
}

unsigned AudioClip::Buffer()
{
    if (!_buffer) {
        _buffer = std::make_shared<std::atomic<unsigned>>(0);
        DecoderThread().start([buffer = _buffer, file = File] { *buffer = DecodeToBuffer(file); });
    }
    return *_buffer;
}
