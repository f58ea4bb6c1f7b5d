#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayfabFriendsFeature.h"
#include "Features/Friends/PlayfabFriendsFeature/Presence.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"

// The answer to a friend request is sent through the room of the match. One of the players may already have left the room, so an
// acceptance is also sent as a private message. The private message is resent whenever the other player comes online, until it is
// delivered. The accepting player's client adds the friend only after the delivery, to avoid a one-sided friendship.

// Both devices store the other player's id, so that the friend can still be added after the match:
//
// - Sender of the request: in `unansweredRequests` until the acceptance arrives, then in `friendsToAdd`.
// - Recipient: in `UndeliveredAcceptances` until the acceptance is delivered, then in `friendsToAdd`.

static constexpr StoredIds unansweredRequests{"AskedOpponents", 20};
/// New friends who haven't been added on the back end yet.
static constexpr StoredIds friendsToAdd{"NewFriends", 20};

static void ProhibitRequests(IngameFriendRequestProhibitedReason reason)
{
    core.Replace<IngameFriendRequestProhibited>(reason);
}

static bool ContainsOpponentId(CoreEntity message)
{
    const auto& id = message.Get<OnlineMessageReceived>().Message;
    return !id.isEmpty() && id == Opponent::BackendId();
}

static void SayOpponentNotAdded()
{
    Say({"حریف اضافه نشد.\nفقط بازیکنان همین برنامه را می‌توانید اضافه کنید.",
            "Your opponent could not be added.\nYou can only add players from this app.",
            "تعذرت إضافة خصمك.\nيمكنك إضافة لاعبي هذا التطبيق فقط."},
        {.Seconds = 5});
}

/// Retries until the friend is added. Gives up if the friend is blocked, if the friend list is full, or after the back end has repeatedly
/// confirmed that the friend wasn't added.
static Routine AddWithRetries(QString id)
{
    constexpr int maxConfirmedFailures = 12;
    constexpr float secondsBetweenTries = 5;
    int confirmedFailures = 0;
    while (friendsToAdd.All().contains(id)) {
        if (PhotonChatService::IsBlocked(id) || !FriendsService::HasFriendSlotOrSayWhy())
            co_return friendsToAdd.Drop(id);
        const auto added = co_await Friendships::Add(id);
        if (added) {
            friendsToAdd.Drop(id);
            core.Create<UpdateFriendList>();
            co_return;
        }
        if (added.Error.IsConfirmed)
            ++confirmedFailures;
        if (confirmedFailures == maxConfirmedFailures) {
            friendsToAdd.Drop(id);
            co_return SayOpponentNotAdded();
        }
        co_await Seconds(secondsBetweenTries);
    }
}

static void ResumeAddingFriendsSystem()
{
    for (const auto& id : friendsToAdd.All())
        AddWithRetries(id).Detach();
}

static void StartAddingFriend(const QString& id)
{
    friendsToAdd.Add(id);
    AddWithRetries(id).Detach();
}

/// Allows friend requests to and from the next opponent. Keeps a request from the previous opponent, so that the player can still answer
/// it.
static void ForgetIngameFriendRequestsSystem()
{
    core.Destroy<IngameFriendRequestProhibited>();
    core.Destroy<IngameFriendRequestSent>();
    core.Set<OpponentHasAsked>(false);
}

static void CreateIngameFriendRequestProhibitedWithAlreadyFriendSystem()
{
    ForgetIngameFriendRequestsSystem();
    if (FriendsService::Find(Opponent::BackendId()))
        ProhibitRequests(IngameFriendRequestProhibitedReason::AlreadyFriendsBeforeMatch);
}

// Sending a request

static void SendIngameFriendRequestSystem()
{
    if (core.Has<IngameFriendRequestProhibited>()) {
        core.Create<ShowIngameFriendRequestState>();
        return;
    }
    core.Create<SendOnlineMessage>(OpCodes::IngameFriendRequest, BackendService::LocalId());
    unansweredRequests.Add(Opponent::BackendId());
    ProhibitRequests(IngameFriendRequestProhibitedReason::WaitingForAccept);
    core.Set<IngameFriendRequestSent>();
}

static void ShowAnswer(IngameFriendRequestProhibitedReason reason)
{
    core.Destroy<IngameFriendRequestSent>();
    ProhibitRequests(reason);
    core.Create<ShowIngameFriendRequestState>();
}

/// Handles the opponent's refusal. Only the first answer to the player's request counts.
static void ApplyRefusal(IngameFriendRequestProhibitedReason reason)
{
    if (!core.Is<IngameFriendRequestSent>())
        return;
    unansweredRequests.Drop(Opponent::BackendId());
    ShowAnswer(reason);
}

static void CreateOpponentDeclinedRequestWithOnlineMessageReceivedSystem()
{
    ApplyRefusal(IngameFriendRequestProhibitedReason::AlreadyDeclined);
}

static void CreateOpponentDoesntAcceptIngameFriendRequestSystem()
{
    ApplyRefusal(IngameFriendRequestProhibitedReason::DoesntAccept);
}

static void CreateOpponentAcceptedRequestWithOnlineMessageReceivedSystem(CoreEntity message)
{
    if (ContainsOpponentId(message))
        core.Create<OpponentAcceptedYourIngameFriendRequest>(Opponent::BackendId());
}

static void AddFriendWithOpponentAcceptedYouIngameFriendRequestSystem(CoreEntity acceptance)
{
    const auto& id = acceptance.Get<OpponentAcceptedYourIngameFriendRequest>().OpponentPlayfabId;
    if (!unansweredRequests.All().contains(id))
        return;
    unansweredRequests.Drop(id);
    if (id == Opponent::BackendId())
        ShowAnswer(IngameFriendRequestProhibitedReason::AlreadyAccepted);
    StartAddingFriend(id);
}

static void CreateOpponentDoesntAcceptIngameFriendRequestForBotMatchSystem(CoreEntity request)
{
    if (!core.Is<OnlineMatchVsBot>())
        return;
    constexpr float secondsToAnswer = 1.5f;
    const auto refuseUnlessCancelled = [request] {
        if (request)
            CreateOpponentDoesntAcceptIngameFriendRequestSystem();
    };
    GameController::DoActionWithDelay(secondsToAnswer, refuseUnlessCancelled);
}

// Receiving a request

static void CreateIngameFriendRequestReceivedWithOnlineMessageReceivedSystem(CoreEntity message)
{
    const auto isRepeated = core.Is<OpponentHasAsked>();
    if (isRepeated || !ContainsOpponentId(message))
        return;
    core.Set<OpponentHasAsked>();
    if (!core.Is<SettingCanReceiveFriendRequest>()) {
        core.Create<SendOnlineMessage>(OpCodes::DoesntAccepIngameFriendRequest);
        return;
    }
    core.Replace<IngameFriendRequestReceived>(Opponent::BackendId());
    ProhibitRequests(IngameFriendRequestProhibitedReason::WaitingForAccept);
}

static void SendAcceptance(const QString& id)
{
    const auto onDelivered = [id] {
        if (!UndeliveredAcceptances.All().contains(id))
            return;
        UndeliveredAcceptances.Drop(id);
        StartAddingFriend(id);
    };
    PhotonChatService::SendMessageToUser(id, ChatCommands::FriendRequestAccepted, onDelivered);
}

static void SendAcceptanceWithChatStatusUpdateSystem(CoreEntity report)
{
    const auto& update = report.Get<OnPhotonChatStatusUpdate>();
    if (!Presence::IsInApplication(update.status) || !UndeliveredAcceptances.All().contains(update.user))
        return;
    if (PhotonChatService::IsBlocked(update.user))
        UndeliveredAcceptances.Drop(update.user);
    else
        SendAcceptance(update.user);
}

static Routine SayIfUndelivered(QString id)
{
    constexpr float secondsToDeliver = 5;
    co_await Seconds(secondsToDeliver);
    if (UndeliveredAcceptances.All().contains(id))
        Say({"حریف در دسترس نیست. وقتی هر دو آنلاین باشید، دوست می‌شوید.",
                "Your opponent cannot be reached. You will become friends when you are both online.",
                "لا يمكن الوصول إلى خصمك. ستصبحان صديقين عندما تكونان متصلين معًا."},
            {.Seconds = 4});
}

static void AcceptIngameFriendRequestSystem()
{
    const auto* request = core.Find<IngameFriendRequestReceived>();
    if (!request)
        return;
    const auto id = request->PlayfabId;
    core.Destroy<IngameFriendRequestReceived>();
    const auto isStillOpponent = id == Opponent::BackendId();
    if (isStillOpponent) {
        core.Create<SendOnlineMessage>(OpCodes::IngameFriendRequestAccepted, BackendService::LocalId());
        ProhibitRequests(IngameFriendRequestProhibitedReason::AlreadyAccepted);
    }
    UndeliveredAcceptances.Add(id);
    SendAcceptance(id);
    Friendships::SendMyFriendsToChatServer();
    SayIfUndelivered(id).Detach();
}

static void DeclineIngameFriendRequestSystem()
{
    const auto id = ValueOf<IngameFriendRequestReceived>();
    core.Destroy<IngameFriendRequestReceived>();
    const auto isStillOpponent = !id.isEmpty() && id == Opponent::BackendId();
    if (!isStillOpponent)
        return;
    core.Destroy<IngameFriendRequestProhibited>();
    core.Create<SendOnlineMessage>(OpCodes::IngameFriendRequestDeclined);
}

IngameRequestMiniFeature::IngameRequestMiniFeature() : Feature("IngameRequestMiniFeature")
{
    using Message = Added<OnlineMessageReceived>;
    React<Added<OnMainMenu>, ForgetIngameFriendRequestsSystem>();
    React<Added<PlayerStatistics>, ResumeAddingFriendsSystem>(Holding<PlayerStatistics, Backend>);
    React<Added<OnPhotonChatStatusUpdate>, SendAcceptanceWithChatStatusUpdateSystem>();
    React<Added<OpponentMetaData>, CreateIngameFriendRequestProhibitedWithAlreadyFriendSystem>();
    React<Added<OnIngameFriendRequestClicked>, SendIngameFriendRequestSystem>();
    React<Message, CreateIngameFriendRequestReceivedWithOnlineMessageReceivedSystem>(HasOpCode<OpCodes::IngameFriendRequest>);
    React<Added<OnReceivedIngameFriendRequestDeclineClicked>, DeclineIngameFriendRequestSystem>();
    React<Added<OnReceivedIngameFriendRequestAcceptClicked>, AcceptIngameFriendRequestSystem>();
    React<Message, CreateOpponentAcceptedRequestWithOnlineMessageReceivedSystem>(HasOpCode<OpCodes::IngameFriendRequestAccepted>);
    React<Message, CreateOpponentDeclinedRequestWithOnlineMessageReceivedSystem>(HasOpCode<OpCodes::IngameFriendRequestDeclined>);
    React<Message, CreateOpponentDoesntAcceptIngameFriendRequestSystem>(HasOpCode<OpCodes::DoesntAccepIngameFriendRequest>);
    React<Added<IngameFriendRequestSent>, CreateOpponentDoesntAcceptIngameFriendRequestForBotMatchSystem>();
    React<Added<OpponentAcceptedYourIngameFriendRequest>, AddFriendWithOpponentAcceptedYouIngameFriendRequestSystem>();
}
