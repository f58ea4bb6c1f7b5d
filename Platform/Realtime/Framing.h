#pragma once

#include "Platform/Realtime/VlmNetworkMessage.h"

#include <optional>
#include <QByteArray>
#include <variant>
#include <vector>

/// The bytes of the realtime connection. A batch is the sender's time and one or more messages, each behind its length.
namespace Framing {

/// Asks for the same time back.
struct Ping {
    double Time = 0;
};
struct Pong {
    double Time = 0;
};
using Message = std::variant<VlmNetworkMessage, Ping, Pong>;

/// More than the longest message needs. Whoever announces a longer batch is cut off.
inline constexpr qsizetype longestBatch = 512 * 1024;

/// Nothing if a text has 65,535 bytes or more.
std::optional<QByteArray> WriteBatch(double time, const std::vector<Message>& messages);
/// A message with its length before it. Several such texts in a row are the messages of a batch.
std::optional<QByteArray> WriteMessage(const Message& message);
QByteArray WriteBatch(double time, const QByteArray& messages);
/// Nothing if any of it is not a whole message of a known kind.
std::optional<std::vector<Message>> ReadBatch(QByteArrayView batch);

/// A batch as it travels in a stream: behind its length.
QByteArray WithLengthPrefix(const QByteArray& batch);

/// Cuts a stream into its batches, however it arrives.
class StreamReader {
public:
    /// The batches that these bytes complete.
    std::vector<QByteArray> ReadBatches(QByteArrayView bytes);
    /// A length was announced that no batch has. Nothing more is read.
    bool IsBroken() const { return _isBroken; }

private:
    QByteArray _unread;
    bool _isBroken = false;
};

} // namespace Framing
