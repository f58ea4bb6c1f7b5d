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

/// Returns nothing if a message contains a string of 65,535 bytes or more.
std::optional<QByteArray> WriteBatch(double time, const std::vector<Message>& messages);
/// Returns the message preceded by its length. Concatenate the results to get the `messages` for `WriteBatch`.
std::optional<QByteArray> WriteMessage(const Message& message);
QByteArray WriteBatch(double time, const QByteArray& messages);
/// Returns nothing if any part of the batch isn't a complete message of a known type.
std::optional<std::vector<Message>> ReadBatch(QByteArrayView batch);

/// Prepends the length of the batch, as required in a stream.
QByteArray WithLengthPrefix(const QByteArray& batch);

/// Splits a stream of bytes into batches.
class StreamReader {
public:
    /// Adds these bytes, and returns the batches that are now complete.
    std::vector<QByteArray> ReadBatches(QByteArrayView bytes);
    /// Returns whether the length of a batch exceeded `longestBatch`. Further bytes are then ignored.
    bool IsBroken() const { return _isBroken; }

private:
    QByteArray _unread;
    bool _isBroken = false;
};

} // namespace Framing
