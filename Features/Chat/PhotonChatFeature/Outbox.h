#pragma once

#include "Engine/Routine.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"

#include <functional>
#include <vector>

/// What the player says to rooms and to others. The relay returns whatever has reached anybody. What it has not returned
/// when the connection is lost goes out again with the next one.
class Outbox {
public:
    struct Message {
        QString Text;
        /// A player, or the channel of a room.
        QString Recipient;
        bool IsPrivate = false;
        std::function<void()> OnDelivered = {};
        /// The game's time stands still while the machine sleeps.
        QDateTime CreatedAt = PlayfabTimeService::UtcNow();
        /// In game time; 0 while it waits.
        double SentAt = 0;
        /// The player doesn't know yet that it waits.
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
