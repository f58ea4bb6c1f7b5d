#include "Engine/AudioClip.h"

#include <AL/al.h>
#include <QFile>
#include <QtEndian>
#include <sndfile.hh>
#include <vector>

namespace {

/// To open a decoder only for the length would take a good part of a frame. The file begins with the
/// sample rate, and its last page says how many samples there were until then.
float LengthOf(const QByteArray& sound)
{
    const auto lastPage = sound.lastIndexOf("OggS");
    if (lastPage < 0)
        return 0;
    const auto samples = qFromLittleEndian<qint64>(sound.data() + lastPage + 6);
    const auto rate = qFromLittleEndian<quint32>(sound.data() + 40);
    return static_cast<float>(samples) / static_cast<float>(rate);
}

QByteArray Read(const QString& path)
{
    QFile file(path);
    return file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
}

/// Lets the decoder read the resources of the application.
SF_VIRTUAL_IO reader = {
    .get_filelen = [](void* file) -> sf_count_t { return static_cast<QFile*>(file)->size(); },
    .seek = [](sf_count_t offset, int whence, void* data) -> sf_count_t {
        auto& file = *static_cast<QFile*>(data);
        file.seek(offset + (whence == SEEK_CUR ? file.pos() : whence == SEEK_END ? file.size() : 0));
        return file.pos();
    },
    .read
    = [](void* to, sf_count_t count, void* file) -> sf_count_t { return static_cast<QFile*>(file)->read(static_cast<char*>(to), count); },
    .write = nullptr,
    .tell = [](void* file) -> sf_count_t { return static_cast<QFile*>(file)->pos(); },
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

} // namespace

AudioClip::AudioClip(const QString& file) : _file(file), _length(LengthOf(Read(file)))
{
    if (_length == 0)
        qWarning("There is no sound in %s.", qPrintable(file));
}

unsigned AudioClip::Buffer()
{
    if (_buffer == 0 && !_decoding.valid())
        _decoding = std::async(std::launch::async, Decode, _file);
    if (_buffer == 0 && _decoding.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
        _buffer = _decoding.get();
    return _buffer;
}
