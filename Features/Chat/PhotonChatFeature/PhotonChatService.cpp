#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"

#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/IngameChatFeature/ChatBan.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

static constexpr int chatBotGamePrice = 3;
static constexpr int sharedScorePrice = 2;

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
    if (!IsConnected())
        ConnectToTheChat();
}

void PhotonChatService::ConnectToTheChat()
{
    if (!VelloranMirror::IsConnected())
        VelloranMirrorClientManager::instance().JoinServer();
}

void PhotonChatService::DisconnectFromChat()
{
    VelloranMirrorClientManager::instance().LeaveServer();
}

bool PhotonChatService::IsNeededByNoMatch()
{
    return core.Is<OnMainMenu>() && !VelloranMirror::InRoom() && !core.Is<OpponentWanted>();
}

void PhotonChatService::SendPublicMessage(const QString& message)
{
    VelloranMirrorService::SendPublicMessage(message, VelloranMirrorService::PublicRoomChannel());
}

void PhotonChatService::SendPublicMessage_Groups(const QString& message)
{
    if (const auto* group = core.Find<CurrentGroupData>())
        VelloranMirrorService::SendPublicMessage(message, VelloranMirrorService::GroupRoomChannel(group->Name));
}

void PhotonChatService::SendMessageToUser(const QString& userPlayfabId, const QString& msg)
{
    VelloranMirrorService::SendPrivateMessage(msg + '|' + BackendService::LocalId(), userPlayfabId);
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

bool PhotonChatService::IsSubscribedToVlChannel(const QString& channel) const
{
    return !IsRedirector() && std::ranges::any_of(myVlChannels, [&](const QString& entry) { return entry.split(u'ô').contains(channel); });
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
    const auto start = [] {
        AnalyticsService::LogEvent("MiniGameGemPaid");
        VelloranMirror::WhenConnected([] { TellChatBot(".startChatBot"); });
    };
    MarketsService::instance().PurchaseItemFromPlayfabWithGem(start, chatBotGamePrice);
}

void PhotonChatService::OnVlConnected()
{
    if (IsRedirector())
        return;
    core.Create<OnPhotonChatConnected>();
    if (!core.Is<AlreadyPaidPublicChatRoomEntry>())
        return;
    if (ChatBan::IsActive())
        Say(ChatBan::Notice, 5);
    else
        VelloranMirrorClientManager::instance().SendPublicChatRoomSubscriptionToUpdateOnServer("OnVlConnected");
}

void PhotonChatService::OnVlDisconnected()
{
    if (IsRedirector())
        return;
    myVlChannels.clear();
    core.Create<OnPhotonChatDisconnected>();
}

void PhotonChatService::OnVlGetMessages(const QString& channelName, const QString& sender, const QString& message)
{
    if (!IsRedirector())
        core.Create<OnPhotonChatGetPublicMessages>(channelName, QStringList{sender}, QStringList{message});
}

void PhotonChatService::OnVlPrivateMessage(const QString& sender, const QString& message, const QString& channelName, int /*type*/)
{
    // He may still confirm that a friendship is over.
    if (IsBlocked(sender) && message != ChatCommands::RemoveMeResponse + ('|' + sender))
        return;
    if (!ChatCommands::IsCommandChatMessage(message))
        core.Create<OnPhotonChatGetPrivateMessages>(sender, message, channelName);
    else if (sender != BackendService::LocalId())
        ChatCommands::ExecuteCommand(message, sender);
}

void PhotonChatService::OnVlSubscribed(const QStringList& channels)
{
    if (IsRedirector())
        return;
    core.Create<OnPhotonSubscribed>(channels, QList<bool>{true});
    ShareScoreIf(sendScoreAfterSubToChat, "F%SendThisToChat%");
    ShareScoreIf(sendScoreAfterSubToGlobal, "F%SendThisToGlobal%");
    myVlChannels += channels;
    if (std::exchange(OpenChatRoomAfterWards, false) && IsSubscribedToVlChannel(VelloranMirrorService::PublicRoomChannel()))
        Windows::Open(PublicRoomWindow);
}

void PhotonChatService::ShareScoreIf(bool& isDue, const QString& prefix) const
{
    if (std::exchange(isDue, false))
        MarketsService::instance().PurchaseItemFromPlayfabWithGem([row = prefix + msg] { SendPublicMessage(row); }, sharedScorePrice);
}

void PhotonChatService::OnVlUnsubscribed(const QStringList& channels)
{
    if (IsRedirector())
        return;
    core.Create<OnPhotonUnSubscribed>(channels);
    for (const auto& channel : channels)
        myVlChannels.removeOne(channel);
}

void PhotonChatService::OnVlStatusUpdate(const QString& user, int status)
{
    if (!IsRedirector())
        core.Create<OnPhotonChatStatusUpdate>(user, status);
}

void PhotonChatService::OnVlUserSubscribed(const QString& channel, const QString& user)
{
    if (!IsRedirector())
        core.Create<OnPhotonUserSubscribed>(channel, user);
}

void PhotonChatService::OnVlUserUnsubscribed(const QString& channel, const QString& user)
{
    if (!IsRedirector())
        core.Create<OnPhotonUserUnSubscribed>(channel, user);
}
