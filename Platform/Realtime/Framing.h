#pragma once

#include "Platform/Realtime/VlmNetworkMessage.h"

#include <optional>
#include <QByteArray>
#include <variant>
#include <vector>

/// The binary format of the realtime connection. A batch contains the sender's time and one or more messages, each preceded by its length.
namespace Framing {

/// Requests a `Pong` with the same time.
struct Ping {
    double Time = 0;
};
struct Pong {
    double Time = 0;
};
using Message = std::variant<VlmNetworkMessage, Ping, Pong>;

/// The maximum size of a batch in bytes, which is more than the longest message needs. A connection that announces a longer batch is
/// closed.
inline constexpr qsizetype longestBatch = 512 * 1024;

/// Returns nothing if a string has 65,535 bytes or more.
std::optional<QByteArray> WriteBatch(double time, const std::vector<Message>& messages);
/// Returns the message preceded by its length. Several such results, joined together, are the `messages` of a batch.
std::optional<QByteArray> WriteMessage(const Message& message);
QByteArray WriteBatch(double time, const QByteArray& messages);
/// Returns nothing if any part of the batch isn't a complete message of a known type.
std::optional<std::vector<Message>> ReadBatch(QByteArrayView batch);

/// Adds the batch's length in front, as required in a stream.
QByteArray WithLengthPrefix(const QByteArray& batch);

/// Splits a stream of bytes into batches.
class StreamReader {
public:
    /// Returns the batches that are completed by these bytes.
    std::vector<QByteArray> ReadBatches(QByteArrayView bytes);
    /// Returns whether the stream announced a batch that is too long. Further bytes are then ignored.
    bool IsBroken() const { return _isBroken; }

private:
    QByteArray _unread;
    bool _isBroken = false;
};

} // namespace Framing
