#include "Features/Chat/PhotonChatFeature/Outbox.h"

#include "Engine/Clock.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Platform/CallIfSet.h"

static bool IsCommand(const Outbox::Message& message)
{
    return ChatCommands::IsCommandChatMessage(message.Text);
}

/// Returns whether the message is a command that is too old to be sent. After a minute, an invitation or its answer is no longer useful.
static bool IsExpired(const Outbox::Message& message)
{
    constexpr int maxSecondsToWait = 60;
    return IsCommand(message) && message.CreatedAt.secsTo(PlayfabTimeService::UtcNow()) > maxSecondsToWait;
}

/// Returns whether the message was sent, but the relay hasn't echoed it in time. In that case, probably nobody has received the message,
/// because the relay echoes every message that it can deliver.
static bool IsReceiptOverdue(const Outbox::Message& message)
{
    constexpr double secondsToReturn = 1;
    return !message.IsWaiting() && message.SentAt + secondsToReturn < VelloranMirror::ReceivedUpTo();
}

/// Notifies the player if messages other than commands are waiting for the connection. Each message causes this notice at most once,
/// however often the connection fails.
void Outbox::SayThatMessagesWait()
{
    const auto needsNotice
        = [](const Message& message) { return message.NeedsWaitNotice && !IsCommand(message) && !IsReceiptOverdue(message); };
    if (std::ranges::any_of(_messages, needsNotice))
        Say({"چت وصل نیست. بازی را باز نگه دارید تا پیام شما پس از اتصال فرستاده شود.",
            "Chat is offline. Keep the game open, and your message will go out once it's back.",
            "الدردشة غير متصلة. أبق اللعبة مفتوحة وسيتم إرسال رسالتك بعد الاتصال."});
    for (auto& message : _messages)
        message.NeedsWaitNotice = false;
}

void Outbox::Add(const Message& message)
{
    const auto isAheadInQueue = [&](const Message& other) { return other.Recipient == message.Recipient && other.IsWaiting(); };
    const auto isUrgent = IsCommand(message);
    const auto mustQueue = !isUrgent && std::ranges::any_of(_messages, isAheadInQueue);
    _messages.push_back(message);
    if (!VelloranMirrorClientManager::IsIdentified()) {
        SayThatMessagesWait();
        PhotonChatService::Connect();
    } else if (!mustQueue) {
        Send(_messages.back());
    }
}

void Outbox::Send(Message& message)
{
    const auto& relay = VelloranMirrorClientManager::instance();
    message.SentAt = Clock::Now();
    if (message.IsPrivate)
        relay.SendPrivateMessage(message.Text, message.Recipient);
    else
        relay.SendPublicMessage(message.Text, message.Recipient);
}

void Outbox::DropMessagesTo(const QString& recipient)
{
    std::erase_if(_messages, [&](const Message& message) { return message.Recipient == recipient; });
}

void Outbox::Acknowledge(const QString& sender, const QString& text, const QString& recipient)
{
    if (sender != BackendService::LocalId())
        return;
    const auto isReturned = [&](const Message& message) { return message.Text == text && message.Recipient == recipient; };
    const auto returned = std::ranges::find_if(_messages, isReturned);
    if (returned == _messages.end())
        return;
    const auto onDelivered = returned->OnDelivered;
    _messages.erase(returned);
    CallIfSet(onDelivered);
}

void Outbox::OnDisconnected()
{
    _sending.Stop();
    SayThatMessagesWait();
    const auto wasSentToEmptyRoom = [](const Message& message) { return !message.IsPrivate && IsReceiptOverdue(message); };
    std::erase_if(_messages, wasSentToEmptyRoom);
    for (auto& message : _messages)
        message.MarkAsWaiting();
}

void Outbox::ResendTo(const QString& player)
{
    for (auto& message : _messages)
        if (message.Recipient == player)
            message.MarkAsWaiting();
    if (!_sending.IsRunning())
        _sending = SendWaiting();
}

/// Sends the waiting messages, with pauses because of the relay's rate limit. First waits until the relay's earlier acknowledgements have
/// arrived. Otherwise, delivered messages could be sent twice.
Routine Outbox::SendWaiting()
{
    const auto hasRelayCaughtUp = [since = Clock::Now()] { return VelloranMirror::ReceivedUpTo() > since; };
    co_await Until(hasRelayCaughtUp);
    constexpr float secondsBetweenMessages = 0.7f;
    while (true) {
        std::erase_if(_messages, IsExpired);
        const auto next = std::ranges::find_if(_messages, &Message::IsWaiting);
        if (next == _messages.end())
            co_return;
        Send(*next);
        co_await Seconds(secondsBetweenMessages);
    }
}
