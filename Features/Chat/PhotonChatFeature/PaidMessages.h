#pragma once

#include <functional>
#include <QString>

/// What is said for gems reaches the public room once, or the gems come back, whatever becomes of the link and of the
/// application.
namespace PaidMessages {

/// `onDelivered` may be late, or never run.
void Send(int keyCode, const QString& content, int price, std::function<void()> onDelivered);

/// Takes whatever the relay brings: it returns what the player says to a room, and the chat bot answers.
void Acknowledge(const QString& sender, const QString& content);

/// The gems for what nobody is known to have heard. It also runs at the start, as the last run may have ended too soon.
void RefundUnconfirmed();

} // namespace PaidMessages
