#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"

#include "Engine/Clock.h"
#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/PaidMessages.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

static constexpr int chatBotGamePrice = 3;

/// The redirector hears nothing but private messages.
static bool IsRedirector()
{
    return GameController::instance().Redirector;
}

static void TellChatBot(const QString& request)
{
    VelloranMirror::Send(
        {request, "Global", BackendService::LocalId(), VelloranMirrorService::PublicRoomChannel(), VlmKeyCodes::RequestMiniGame});
}

static Routine WaitForChatBot()
{
    {
        const LoadingHold loading;
        co_await Seconds(15);
    }
    Say({"ربات پاسخ نمی‌دهد. دوباره تلاش کنید.", "The bot does not answer. Please try again.",
        "الروبوت لا يستجيب. حاول مرة أخرى."});
}

void PhotonChatService::Connect()
{
    if (!VelloranMirror::IsConnected())
        VelloranMirrorClientManager::instance().JoinServer();
}

void PhotonChatService::EnterPublicRoom()
{
    VelloranMirrorClientManager::Subscribe(VelloranMirrorService::PublicRoomChannel());
}

void PhotonChatService::LeavePublicRoom()
{
    const auto room = VelloranMirrorService::PublicRoomChannel();
    std::erase_if(instance()._unreturned, [&](const Line& line) { return line.To == room; });
    VelloranMirrorClientManager::Unsubscribe(room);
    Windows::Close(PublicRoomWindow);
}

bool PhotonChatService::IsInPublicRoom()
{
    return instance()._channels.contains(VelloranMirrorService::PublicRoomChannel());
}

bool PhotonChatService::Line::IsCommand() const
{
    return ChatCommands::IsCommandChatMessage(Text);
}

bool PhotonChatService::Line::WasForNobody() const
{
    return SentAt > 0 && SentAt + 1 < VelloranMirror::HeardUpTo();
}

void PhotonChatService::Send(Line& line)
{
    const auto& relay = VelloranMirrorClientManager::instance();
    line.SentAt = Clock::Now();
    line.IsPrivate ? relay.SendPrivateMessage(line.Text, line.To) : relay.SendPublicMessage(line.Text, line.To);
}

static void SayItWaits()
{
    Say({"چت وصل نیست. پیام شما پس از اتصال فرستاده می‌شود.",
        "The chat is not connected. Your message will go out once it is.", "الدردشة غير متصلة. ستُرسل رسالتك بعد الاتصال."});
}

void PhotonChatService::SendOrKeep(const Line& line)
{
    auto& lines = instance()._unreturned;
    lines.push_back(line);
    if (VelloranMirrorClientManager::IsIntroduced())
        return Send(lines.back());
    if (!line.IsCommand())
        SayItWaits();
    Connect();
}

void PhotonChatService::SendPublicMessage(const QString& message)
{
    SendOrKeep({message, VelloranMirrorService::PublicRoomChannel()});
}

void PhotonChatService::SendPublicMessageForGems(const QString& message, int price, std::function<void()> onHeard)
{
    PaidMessages::Send(VlmKeyCodes::Global, message, price, std::move(onHeard));
}

void PhotonChatService::SendPublicMessage_Groups(const QString& message)
{
    if (const auto* group = core.Find<CurrentGroupData>())
        SendOrKeep({message, VelloranMirrorService::GroupRoomChannel(group->Name)});
}

void PhotonChatService::SendMessageToUser(const QString& userPlayfabId, const QString& msg)
{
    SendOrKeep({msg + '|' + BackendService::LocalId(), userPlayfabId, true});
}

bool PhotonChatService::IsBlocked(const QString& playerId)
{
    return std::ranges::any_of(
        core.All<BlockedPerson>(), [&](CoreEntity person) { return person.Get<BlockedPerson>().PlayfabId == playerId; });
}

bool PhotonChatService::IsChatBot(const QString& playerId)
{
    return !playerId.isEmpty() && playerId == Configuration::Text("Chat/BotId");
}

void PhotonChatService::RequestChatBotGame()
{
    if (_waitForChatBot.IsRunning())
        return;
    _waitForChatBot = WaitForChatBot();
    TellChatBot(".requestChatBot");
}

void PhotonChatService::OnChatBotAnswered(bool isGameRunning)
{
    if (!_waitForChatBot.IsRunning())
        return;
    _waitForChatBot.Stop();
    if (isGameRunning)
        return Say({"یک بازی در جریان است، صبر کنید تا تمام شود", "a game is already running, please wait...",
                       "اللعبة قيد التشغيل بالفعل، يرجى الانتظار..."},
            4);
    PaidMessages::Send(
        VlmKeyCodes::RequestMiniGame, ".startChatBot", chatBotGamePrice, [] { AnalyticsService::LogEvent("MiniGameGemPaid"); });
}

void PhotonChatService::OnVlConnected()
{
    if (IsRedirector())
        return;
    _repetition = RepeatUnreturned();
    core.Create<OnPhotonChatConnected>();
}

/// What the last link had still brought to the relay comes back first. The rest goes out no faster than it takes it from one player.
Routine PhotonChatService::RepeatUnreturned()
{
    co_await Seconds(1);
    while (true) {
        const auto next = std::ranges::find(_unreturned, 0, &Line::SentAt);
        if (next == _unreturned.end())
            co_return;
        Send(*next);
        co_await Seconds(0.7f);
    }
}

void PhotonChatService::RepeatTo(const QString& user)
{
    constexpr double longestDelay = 60;
    auto& self = instance();
    for (auto& line : self._unreturned)
        if (line.To == user && (!line.IsCommand() || line.SentAt + longestDelay > Clock::Now()))
            line.SentAt = 0;
    if (!self._repetition.IsRunning())
        self._repetition = self.RepeatUnreturned();
}

void PhotonChatService::OnVlDisconnected()
{
    if (IsRedirector())
        return;
    _channels.clear();
    _repetition.Stop();
    if (std::ranges::any_of(_unreturned, [](const Line& line) { return !line.IsCommand() && !line.WasForNobody(); }))
        SayItWaits();
    // Only what the player has written to a friend waits until he is back.
    std::erase_if(_unreturned, [](const Line& line) { return line.WasForNobody() && (line.IsCommand() || !line.IsPrivate); });
    for (auto& line : _unreturned)
        line.SentAt = 0;
}

void PhotonChatService::Hear(const QString& sender, const QString& text, const QString& to)
{
    PaidMessages::Hear(sender, text);
    const auto returned = std::ranges::find_if(_unreturned, [&](const Line& line) { return line.Text == text && line.To == to; });
    if (sender == BackendService::LocalId() && returned != _unreturned.end())
        _unreturned.erase(returned);
}

void PhotonChatService::OnVlGetMessages(const QString& channelName, const QString& sender, const QString& message)
{
    if (IsRedirector())
        return;
    Hear(sender, message, channelName);
    core.Create<OnPhotonChatGetPublicMessages>(channelName, QStringList{sender}, QStringList{message});
}

void PhotonChatService::OnVlPrivateMessage(const QString& sender, const QString& message, const QString& channelName, int /*type*/)
{
    // He may still confirm that a friendship is over.
    if (IsBlocked(sender) && message != ChatCommands::RemoveMeResponse + ('|' + sender))
        return;
    Hear(sender, message, channelName.section(':', 1));
    if (!ChatCommands::IsCommandChatMessage(message))
        core.Create<OnPhotonChatGetPrivateMessages>(sender, message, channelName);
    else if (sender != BackendService::LocalId())
        ChatCommands::ExecuteCommand(message, sender);
}

void PhotonChatService::OnVlSubscribed(const QStringList& channels)
{
    if (!IsRedirector())
        _channels = channels.join(u'ô').split(u'ô');
}

void PhotonChatService::OnVlStatusUpdate(const QString& user, int status)
{
    if (!IsRedirector())
        core.Create<OnPhotonChatStatusUpdate>(user, status);
}
