#include "Platform/Realtime/Framing.h"

#include <bit>
#include <QtEndian>

namespace Framing {

namespace {

enum MessageId : quint16 { PingId = 1, PongId = 2, VlmNetworkMessageId = 4462 };

constexpr qsizetype longestText = 65534;
constexpr qsizetype streamHeader = 4;

void WriteNumber(QByteArray& out, quint64 number, int bytes)
{
    for (int i = 0; i < bytes; ++i)
        out += static_cast<char>(number >> 8 * i);
}

void WriteTime(QByteArray& out, double time)
{
    WriteNumber(out, std::bit_cast<quint64>(time), 8);
}

void WriteLength(QByteArray& out, quint64 length)
{
    if (length <= 240) {
        WriteNumber(out, length, 1);
    } else if (length <= 2287) {
        WriteNumber(out, 241 + (length - 240) / 256, 1);
        WriteNumber(out, (length - 240) % 256, 1);
    } else if (length <= 67823) {
        WriteNumber(out, 249, 1);
        WriteNumber(out, (length - 2288) / 256, 1);
        WriteNumber(out, (length - 2288) % 256, 1);
    } else {
        WriteNumber(out, 250, 1);
        WriteNumber(out, length, 3);
    }
}

bool Write(QByteArray& out, const VlmNetworkMessage& message)
{
    WriteNumber(out, VlmNetworkMessageId, 2);
    for (const auto* text : {&message.content, &message.content2, &message.sender, &message.channel}) {
        const auto bytes = text->toUtf8();
        if (bytes.size() > longestText)
            return false;
        WriteNumber(out, text->isNull() ? 0 : bytes.size() + 1, 2);
        out += bytes;
    }
    WriteNumber(out, static_cast<quint32>(message.keyCode), 4);
    return true;
}

template <class PingOrPong>
bool Write(QByteArray& out, PingOrPong message)
{
    WriteNumber(out, std::is_same_v<PingOrPong, Ping> ? PingId : PongId, 2);
    WriteTime(out, message.Time);
    return true;
}

/// Whatever is asked beyond the end reads as nothing and fails the reader for good.
class Reader {
public:
    explicit Reader(QByteArrayView bytes) : _rest(bytes) { }

    bool IsAtEnd() const { return _rest.isEmpty(); }
    bool HasFailed() const { return _hasFailed; }

    QByteArrayView Bytes(quint64 count)
    {
        if (count > static_cast<quint64>(_rest.size()))
            return Fail();
        const auto bytes = _rest.first(static_cast<qsizetype>(count));
        _rest = _rest.sliced(bytes.size());
        return bytes;
    }

    quint64 Number(int bytes)
    {
        quint64 number = 0;
        for (int shift = 0; const auto byte : Bytes(bytes)) {
            number |= quint64{static_cast<quint8>(byte)} << shift;
            shift += 8;
        }
        return number;
    }

    double Time() { return std::bit_cast<double>(Number(8)); }

    quint64 Length()
    {
        const auto first = Number(1);
        if (first <= 240)
            return first;
        if (first <= 248)
            return 240 + (first - 241) * 256 + Number(1);
        if (first == 249) {
            const auto high = Number(1);
            return 2288 + high * 256 + Number(1);
        }
        return first <= 251 ? Number(first == 250 ? 3 : 4) : Fail().size();
    }

    QString Text()
    {
        const auto count = Number(2);
        return count == 0 ? QString() : count == 1 ? QString("") : QString::fromUtf8(Bytes(count - 1));
    }

private:
    QByteArrayView Fail()
    {
        _hasFailed = true;
        return _rest = {};
    }

    QByteArrayView _rest;
    bool _hasFailed = false;
};

std::optional<Message> ReadMessage(Reader in)
{
    std::optional<Message> message;
    switch (in.Number(2)) {
    case PingId:
        message = Ping{in.Time()};
        break;
    case PongId:
        message = Pong{in.Time()};
        break;
    case VlmNetworkMessageId:
        message = VlmNetworkMessage{in.Text(), in.Text(), in.Text(), in.Text(), static_cast<qint32>(in.Number(4))};
        break;
    }
    return in.HasFailed() ? std::nullopt : message;
}

} // namespace

std::optional<QByteArray> WriteBatch(double time, const std::vector<Message>& messages)
{
    QByteArray written;
    for (const auto& message : messages) {
        const auto bytes = WriteMessage(message);
        if (!bytes)
            return std::nullopt;
        written += *bytes;
    }
    return WriteBatch(time, written);
}

std::optional<QByteArray> WriteMessage(const Message& message)
{
    QByteArray bytes, length;
    if (!std::visit([&](const auto& kind) { return Write(bytes, kind); }, message))
        return std::nullopt;
    WriteLength(length, bytes.size());
    return length + bytes;
}

QByteArray WriteBatch(double time, const QByteArray& messages)
{
    QByteArray batch;
    WriteTime(batch, time);
    return batch + messages;
}

std::optional<std::vector<Message>> ReadBatch(QByteArrayView batch)
{
    Reader in(batch);
    in.Time();
    std::vector<Message> messages;
    do {
        auto message = ReadMessage(Reader(in.Bytes(in.Length())));
        if (!message)
            return std::nullopt;
        messages.push_back(std::move(*message));
    } while (!in.IsAtEnd());
    return messages;
}

QByteArray WithLengthPrefix(const QByteArray& batch)
{
    QByteArray bytes(streamHeader, 0);
    qToBigEndian(static_cast<quint32>(batch.size()), bytes.data());
    return bytes + batch;
}

std::vector<QByteArray> StreamReader::ReadBatches(QByteArrayView bytes)
{
    std::vector<QByteArray> batches;
    if (_isBroken)
        return batches;
    _rest.append(bytes);
    qsizetype read = 0;
    while (_rest.size() - read >= streamHeader) {
        const qsizetype length = qFromBigEndian<quint32>(_rest.constData() + read);
        _isBroken = length > longestBatch;
        if (_isBroken || _rest.size() - read - streamHeader < length)
            break;
        batches.push_back(_rest.sliced(read + streamHeader, length));
        read += streamHeader + length;
    }
    _rest.remove(0, read);
    return batches;
}

} // namespace Framing
