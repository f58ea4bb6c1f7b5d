/*
 * Converts messages to bytes and back. A batch is a time in 8 bytes, followed by messages that
 * each begin with their encoded length and a 2-byte id. `WriteMessage` and `WriteBatch` build
 * batches, and `ReadBatch` takes them apart with a `Reader` that remembers whether it ran out of
 * bytes. On a stream, `WithLengthPrefix` marks where a batch ends, and `StreamReader` uses this to
 * cut the incoming bytes into batches again. Text that is too long or bytes that can't be read
 * give `std::nullopt`.
 */
#include "Platform/Realtime/Framing.h"

#include <bit>
#include <QtEndian>

namespace Framing {

namespace {

enum MessageId : quint16 { PingId = 1, PongId = 2, VlmNetworkMessageId = 4462 };

// A text's size plus one must fit into two bytes: 65534 + 1 = 65535.
constexpr qsizetype longestText = 65534;
constexpr qsizetype lengthPrefixBytes = 4;

// A length is encoded in 1 to 5 bytes. The first byte determines how many bytes follow:
//
// - 0 to 240: none. The first byte is the length.
// - 241 to 248: one. For example, the bytes 242 and 10 mean 240 + (242 - 241) * 256 + 10.
// - 249, 250 and 251: two, three and four.
constexpr quint64 mostInOneByte = 240, mostInTwoBytes = 2287, mostInThreeBytes = 67823;
// The limits above follow from these marks. Two bytes reach 240 + (248 - 241) * 256 + 255 = 2287.
// Three bytes begin at 2288 and reach 2288 + 65535 = 67823.
constexpr quint64 twoByteMark = 241, threeByteMark = 249, fourByteMark = 250, fiveByteMark = 251;

// Writes the lowest byte first and drops what doesn't fit into `bytes`, which may be 8 at most.
// For example, 4462 in two bytes is 110, 17, because 17 * 256 + 110 = 4462.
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
    if (length <= mostInOneByte) {
        WriteNumber(out, length, 1);
    } else if (length <= mostInTwoBytes) {
        // For example, 2287 leaves 2047 = 7 * 256 + 255, which gives the bytes 248 and 255. The
        // first byte therefore stays below `threeByteMark`.
        const auto excess = length - mostInOneByte;
        const auto highPart = excess / 256, lowByte = excess % 256;
        WriteNumber(out, twoByteMark + highPart, 1);
        WriteNumber(out, lowByte, 1);
    } else if (length <= mostInThreeBytes) {
        // For example, 2290 leaves 2, which gives the bytes 249, 0 and 2. Here the high byte comes
        // first, unlike in `WriteNumber`.
        const auto excess = length - mostInTwoBytes - 1;
        const auto highByte = excess / 256, lowByte = excess % 256;
        WriteNumber(out, threeByteMark, 1);
        WriteNumber(out, highByte, 1);
        WriteNumber(out, lowByte, 1);
    } else {
        WriteNumber(out, fourByteMark, 1);
        // Three bytes are enough, because the longest message has 2 + 4 * (2 + 65534) + 4 = 262150
        // bytes.
        WriteNumber(out, length, 3);
    }
}

bool Write(QByteArray& out, const VlmNetworkMessage& message)
{
    WriteNumber(out, VlmNetworkMessageId, 2);
    for (const auto* text : {&message.content, &message.content2, &message.sender, &message.channel}) {
        const auto bytes = text->toUtf8();
        // The limit counts UTF-8 bytes, not characters. On failure `out` is left half written, and
        // `WriteMessage` discards it.
        if (bytes.size() > longestText)
            return false;
        // Null is 0, an empty text is 1 and "abc" is 4, so the reader can tell null from empty.
        const auto sizePlusOneOrNull = text->isNull() ? 0 : bytes.size() + 1;
        WriteNumber(out, sizePlusOneOrNull, 2);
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

/// Reads values from a byte array. If too few bytes are left, `Bytes` returns an empty view, and `HasFailed` returns true from then on.
class Reader {
public:
    explicit Reader(QByteArrayView bytes) : _rest(bytes) { }

    bool IsAtEnd() const { return _rest.isEmpty(); }
    bool HasFailed() const { return _hasFailed; }

    QByteArrayView Bytes(quint64 count)
    {
        // Compared as unsigned numbers, so that a huge count can't turn negative and pass.
        if (count > static_cast<quint64>(_rest.size()))
            return Fail();
        const auto bytes = _rest.first(static_cast<qsizetype>(count));
        _rest = _rest.sliced(bytes.size());
        return bytes;
    }

    quint64 BytesAsNumber(int bytes)
    {
        quint64 number = 0;
        for (int shift = 0; const auto byte : Bytes(bytes)) {
            // Without the cast to `quint8`, a byte above 127 could be negative and would set all
            // the higher bits too.
            number |= quint64{static_cast<quint8>(byte)} << shift;
            shift += 8;
        }
        return number;
    }

    double Time() { return std::bit_cast<double>(BytesAsNumber(8)); }

    quint64 Length()
    {
        const auto lengthOrMark = BytesAsNumber(1);
        if (lengthOrMark <= mostInOneByte)
            return lengthOrMark;
        if (lengthOrMark < threeByteMark) {
            const auto highPart = lengthOrMark - twoByteMark, lowByte = BytesAsNumber(1);
            return mostInOneByte + highPart * 256 + lowByte;
        }
        if (lengthOrMark == threeByteMark) {
            // Two separate reads, because `BytesAsNumber(2)` would take the low byte first.
            const auto highByte = BytesAsNumber(1), lowByte = BytesAsNumber(1);
            return mostInTwoBytes + 1 + highByte * 256 + lowByte;
        }
        if (lengthOrMark == fourByteMark)
            return BytesAsNumber(3);
        if (lengthOrMark == fiveByteMark)
            return BytesAsNumber(4);
        // The bytes 252 to 255 don't begin any length.
        Fail();
        return 0;
    }

    QString Text()
    {
        const auto sizePlusOne = BytesAsNumber(2);
        const auto isNull = sizePlusOne == 0;
        if (isNull)
            return QString();
        const auto isEmpty = sizePlusOne == 1;
        return isEmpty ? QString("") : QString::fromUtf8(Bytes(sizePlusOne - 1));
    }

private:
    // Dropping the rest makes later reads fail too, so callers can read several values and check
    // `HasFailed` once at the end.
    QByteArrayView Fail()
    {
        _hasFailed = true;
        return _rest = {};
    }

    QByteArrayView _rest;
    bool _hasFailed = false;
};

// `in` contains just this message, so a damaged one can't read into the next. An unknown id leaves
// `message` empty and is refused like missing bytes. Bytes after the last known value are ignored.
std::optional<Message> ReadMessage(Reader in)
{
    std::optional<Message> message;
    switch (in.BytesAsNumber(2)) {
    case PingId:
        message = Ping{in.Time()};
        break;
    case PongId:
        message = Pong{in.Time()};
        break;
    case VlmNetworkMessageId:
        // The braces guarantee that the reads run from left to right. In the parentheses of a
        // function call, their order would be open.
        message = VlmNetworkMessage{in.Text(), in.Text(), in.Text(), in.Text(), static_cast<qint32>(in.BytesAsNumber(4))};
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
    // Written after the message, because the size isn't known earlier.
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
    // Read only to move past the time.
    [[maybe_unused]] const auto sentAt = in.Time();
    std::vector<Message> messages;
    // A batch needs at least one message. If only the time is there, reading the length fails and
    // the batch is refused. One unreadable message also discards those before it.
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
    QByteArray bytes(lengthPrefixBytes, 0);
    // The highest byte comes first, unlike in `WriteNumber`: 300 becomes 0, 0, 1, 44.
    qToBigEndian(static_cast<quint32>(batch.size()), bytes.data());
    return bytes + batch;
}

std::vector<QByteArray> StreamReader::ReadBatches(QByteArrayView bytes)
{
    std::vector<QByteArray> batches;
    // After a wrong length, nobody knows where the next batch begins, so the rest of the stream is
    // ignored.
    if (_isBroken)
        return batches;
    _unread.append(bytes);
    qsizetype start = 0;
    while (_unread.size() - start >= lengthPrefixBytes) {
        const qsizetype length = qFromBigEndian<quint32>(_unread.constData() + start);
        // Checked before the batch is complete, so that `_unread` doesn't grow while waiting for a
        // length that is refused anyway.
        _isBroken = length > longestBatch;
        // For example, with a length of 10 and 12 unread bytes, 12 - 4 = 8 is too few, and the
        // bytes wait for the next call.
        const auto isComplete = _unread.size() - start - lengthPrefixBytes >= length;
        if (_isBroken || !isComplete)
            break;
        batches.push_back(_unread.sliced(start + lengthPrefixBytes, length));
        start += lengthPrefixBytes + length;
    }
    // Removed once after the loop, so that the remaining bytes don't move for every batch.
    _unread.remove(0, start);
    return batches;
}

} // namespace Framing
