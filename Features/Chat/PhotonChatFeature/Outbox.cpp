#include "Features/Chat/PhotonChatFeature/Outbox.h"

#include "Engine/Clock.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Platform/CallIfSet.h"

/// Whether the line steers the other client. Of such a line the player needn't hear that it waits.
static bool IsCommand(const Outbox::Line& line)
{
    return ChatCommands::IsCommandChatMessage(line.Text);
}

/// Whether a command is too old to be sent: nobody expects an invitation, or its answer, after a minute.
static bool IsStale(const Outbox::Line& line)
{
    constexpr int longestDelay = 60;
    return IsCommand(line) && line.SaidAt.secsTo(PlayfabTimeService::UtcNow()) > longestDelay;
}

/// The relay returns each line that has reached somebody. It has had the time to return this one, and hasn't.
static bool WasForNobody(const Outbox::Line& line)
{
    return line.SentAt > 0 && line.SentAt + 1 < VelloranMirror::ReceivedUpTo();
}

/// Tells the player that lines wait for the connection, once for each line, however often the connection fails.
void Outbox::TellOfWaiting()
{
    if (std::ranges::any_of(_lines, [](const Line& line) { return !line.IsTold && !IsCommand(line) && !WasForNobody(line); }))
        Say({"چت وصل نیست. بازی را باز نگه دارید تا پیام شما پس از اتصال فرستاده شود.",
            "Chat is offline. Keep the game open, and your message will go out once it's back.",
            "الدردشة غير متصلة. أبق اللعبة مفتوحة وسيتم إرسال رسالتك بعد الاتصال."});
    for (auto& line : _lines)
        line.IsTold = true;
}

void Outbox::Add(const Line& line)
{
    const auto isAfterOthers = std::ranges::any_of(_lines, [&](const Line& other) { return other.To == line.To && other.SentAt == 0; });
    _lines.push_back(line);
    if (!VelloranMirrorClientManager::IsIdentified()) {
        TellOfWaiting();
        PhotonChatService::Connect();
    } else if (!isAfterOthers || IsCommand(line)) {
        Send(_lines.back());
    }
}

void Outbox::Send(Line& line)
{
    const auto& relay = VelloranMirrorClientManager::instance();
    line.SentAt = Clock::Now();
    line.IsPrivate ? relay.SendPrivateMessage(line.Text, line.To) : relay.SendPublicMessage(line.Text, line.To);
}

void Outbox::Forget(const QString& to)
{
    std::erase_if(_lines, [&](const Line& line) { return line.To == to; });
}

void Outbox::Acknowledge(const QString& sender, const QString& text, const QString& to)
{
    const auto returned = std::ranges::find_if(_lines, [&](const Line& line) { return line.Text == text && line.To == to; });
    if (sender != BackendService::LocalId() || returned == _lines.end())
        return;
    const auto onHeard = returned->OnHeard;
    _lines.erase(returned);
    CallIfSet(onHeard);
}

void Outbox::OnDisconnected()
{
    _sending.Stop();
    TellOfWaiting();
    // A line to a room that nobody has heard is dropped. A private one waits until the other player is back.
    std::erase_if(_lines, [](const Line& line) { return WasForNobody(line) && !line.IsPrivate; });
    for (auto& line : _lines)
        line.SentAt = 0;
}

void Outbox::ResendTo(const QString& player)
{
    for (auto& line : _lines)
        if (line.To == player)
            line.SentAt = 0;
    if (!_sending.IsRunning())
        _sending = SendWaiting();
}

/// Sends the lines that wait, no faster than the relay takes them from one player. First the relay has to return those that the last
/// connection had still delivered.
Routine Outbox::SendWaiting()
{
    co_await Until([since = Clock::Now()] { return VelloranMirror::ReceivedUpTo() > since; });
    while (true) {
        std::erase_if(_lines, IsStale);
        const auto next = std::ranges::find(_lines, 0, &Line::SentAt);
        if (next == _lines.end())
            co_return;
        Send(*next);
        co_await Seconds(0.7f);
    }
}
