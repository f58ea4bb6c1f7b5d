#pragma once

#include <functional>
#include <QString>

/// Messages to the public room that cost gems. Each message is sent only once. If it isn't confirmed, the gems are refunded, at the latest
/// when the application next starts.
namespace PaidMessages {

/// Charges the player and sends the message. Calls `onDelivered` when the message is confirmed.
void Send(int keyCode, const QString& content, int price, std::function<void()> onDelivered);

/// Confirms the delivery of a paid message when the relay echoes it back. A request to start a mini-game is confirmed by any message from
/// the chat bot instead. Call this function for every message from the relay.
void Acknowledge(const QString& sender, const QString& content);

/// Refunds the gems for a message that was never confirmed. Also runs at startup, because the application may have ended before the
/// confirmation.
void RefundUnconfirmed();

} // namespace PaidMessages
