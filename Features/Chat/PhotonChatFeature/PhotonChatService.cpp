#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"

#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/PaidMessages.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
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
    const LoadingHold loading;
    co_await Seconds(15);
}

void PhotonChatService::Connect()
{
    if (!VelloranMirror::IsConnected())
        VelloranMirrorClientManager::instance().JoinServer();
}

void PhotonChatService::DisconnectFromChat()
{
    VelloranMirrorClientManager::instance().LeaveServer();
}

bool PhotonChatService::CanSend()
{
    if (VelloranMirrorClientManager::IsIntroduced())
        return true;
    Say({"به چت متصل نیستید. کمی بعد دوباره تلاش کنید.", "The chat is not connected. Try again in a moment.",
        "الدردشة غير متصلة. حاول مرة أخرى بعد قليل."});
    Connect();
    return false;
}

void PhotonChatService::EnterPublicRoom()
{
    VelloranMirrorClientManager::Subscribe(VelloranMirrorService::PublicRoomChannel());
}

void PhotonChatService::LeavePublicRoom()
{
    instance()._unreturned.clear();
    VelloranMirrorClientManager::Unsubscribe(VelloranMirrorService::PublicRoomChannel());
    Windows::Close(PublicRoomWindow);
}

bool PhotonChatService::IsInPublicRoom()
{
    return instance()._channels.contains(VelloranMirrorService::PublicRoomChannel());
}

void PhotonChatService::SayTo(const QString& channel, const QString& message)
{
    instance()._unreturned = message;
    VelloranMirrorClientManager::instance().SendPublicMessage(message, channel);
}

void PhotonChatService::SendPublicMessage(const QString& message)
{
    SayTo(VelloranMirrorService::PublicRoomChannel(), message);
}

void PhotonChatService::SendPublicMessageForGems(const QString& message, int price, std::function<void()> onHeard)
{
    PaidMessages::Send(VlmKeyCodes::Global, message, price, std::move(onHeard));
}

void PhotonChatService::SendPublicMessage_Groups(const QString& message)
{
    if (const auto* group = core.Find<CurrentGroupData>())
        SayTo(VelloranMirrorService::GroupRoomChannel(group->Name), message);
}

void PhotonChatService::SendMessageToUser(const QString& userPlayfabId, const QString& msg)
{
    VelloranMirrorClientManager::instance().SendPrivateMessage(msg + '|' + BackendService::LocalId(), userPlayfabId);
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
    if (!IsRedirector())
        core.Create<OnPhotonChatConnected>();
}

void PhotonChatService::OnVlDisconnected()
{
    if (IsRedirector())
        return;
    _channels.clear();
    // It may have been silent for some seconds.
    if (!std::exchange(_unreturned, {}).isEmpty())
        Say({"شاید پیام آخر شما نرسیده باشد.", "Your last message may not have arrived.", "ربما لم تصل رسالتك الأخيرة."});
    core.Create<OnPhotonChatDisconnected>();
}

void PhotonChatService::OnVlGetMessages(const QString& channelName, const QString& sender, const QString& message)
{
    if (IsRedirector())
        return;
    PaidMessages::Hear(sender, message);
    if (message == _unreturned && sender == BackendService::LocalId())
        _unreturned.clear();
    core.Create<OnPhotonChatGetPublicMessages>(channelName, QStringList{sender}, QStringList{message});
}

void PhotonChatService::OnVlPrivateMessage(const QString& sender, const QString& message, const QString& channelName, int /*type*/)
{
    // He may still confirm that a friendship is over.
    if (IsBlocked(sender) && message != ChatCommands::RemoveMeResponse + ('|' + sender))
        return;
    PaidMessages::Hear(sender, message);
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
