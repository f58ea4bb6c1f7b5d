#pragma once

#include "Engine/Routine.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"

#include <functional>
#include <vector>

/// The player's unacknowledged messages to chat rooms and other players. The chat relay acknowledges a delivered message by echoing it
/// back.
///
/// If the connection is lost before the acknowledgement, the message is resent over the next connection. Two kinds of messages are dropped
/// instead:
///
/// - Commands (see `ChatCommands`) that are older than a minute.
/// - Room messages whose echo was already overdue, because the room was probably empty.
class Outbox {
public:
    struct Message {
        QString Text;
        /// A player's id, or the channel of a room.
        QString Recipient;
        bool IsPrivate = false;
        std::function<void()> OnDelivered = {};
        /// In wall-clock time, because `Clock` stops while the device sleeps.
        QDateTime CreatedAt = PlayfabTimeService::UtcNow();
        /// The `Clock` time at which the message was last sent, or 0 while it is waiting.
        double SentAt = 0;
        /// If false, the sender isn't notified that the message is waiting. Becomes false after the first notice.
        bool NeedsWaitNotice = true;

        bool IsWaiting() const { return SentAt == 0; }
        void MarkAsWaiting() { SentAt = 0; }
    };

    void Add(const Message& message);
    void DropMessagesTo(const QString& recipient);
    void Acknowledge(const QString& sender, const QString& text, const QString& recipient);
    void OnConnected() { _sending = SendWaiting(); }
    void OnDisconnected();
    void ResendTo(const QString& player);

private:
    static void Send(Message& message);
    void SayThatMessagesWait();
    Routine SendWaiting();

    std::vector<Message> _messages;
    Routine _sending;
};
