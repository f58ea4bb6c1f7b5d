#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayfabFriendsFeature.h"
#include "Features/Friends/PlayfabFriendsFeature/Presence.h"

// When the player ends a friendship, the back end may remove only the player's side of it. So the friend's client is asked to remove the
// other side.

/// An automatic message to another player. It is kept for a while, so that other clients can't trigger the same message again too soon.
struct RecentAutoMessage {
    using Kind = Core<>;
    QString Id;
    QString Text;
};

/// Counts an automatic message. Returns false if it is repeated or exceeds the limit. Without the limit, other players could make this
/// client send so many messages that the chat relay blocks it.
static bool CountAgainstRateLimit(const QString& id, const QString& text)
{
    constexpr float secondsToRemember = 60;
    constexpr std::size_t maxRecentMessages = 10;
    const auto recent = core.All<RecentAutoMessage>();
    const auto isSame = [&](CoreEntity entity) {
        const auto& message = entity.Get<RecentAutoMessage>();
        return message.Id == id && message.Text == text;
    };
    const auto isRepeated = std::ranges::any_of(recent, isSame);
    if (isRepeated || recent.size() >= maxRecentMessages)
        return false;
    const auto message = core.Create<RecentAutoMessage>(id, text);
    GameController::DoActionWithDelay(secondsToRemember, [message] { message.Destroy(); });
    return true;
}

static void AskToRemoveMe(const QString& formerFriend)
{
    const auto isWithinLimit = CountAgainstRateLimit(formerFriend, ChatCommands::RemoveMeRequest);
    if (isWithinLimit)
        PhotonChatService::SendMessageToUser(formerFriend, ChatCommands::RemoveMeRequest);
}

static void CreateRequestRemoveOnlinePlayWithOnFriendRemoveRequestClickedSystem(CoreEntity click)
{
    const auto& id = click.Get<OnFriendRemoveRequestClicked>().PlayfabId;
    if (FriendsService::Find(id))
        core.Replace<RequestRemoveOnlineFriend>(id);
}

static Routine RemoveFriend(QString id)
{
    const auto removed = co_await Friendships::Remove(id);
    if (!removed) {
        core.Create<RemoveingOnlineFriendFailed>();
        Friendships::ShowRefreshingStatus().Detach();
        co_return;
    }
    core.Create<RemoveingOnlineFriendSuccessful>();
    FormerFriendsToInform.Add(id);
    const auto* report = FriendsService::Find(id).Find<FriendStatus>();
    const auto canAskNow = report && Presence::IsInApplication(report->status);
    if (canAskNow)
        AskToRemoveMe(id);
}

static void RemoveFriendWithAcceptedRemoveOnlineFriendSystem()
{
    if (const auto* request = core.Find<RequestRemoveOnlineFriend>())
        RemoveFriend(request->FriendPlayfabId).Detach();
}

/// Ends the friendship with a player whose client asks for it. Any client can ask, even repeatedly, so the local player is notified only
/// if a friend was removed.
static Routine RemoveOnRequestOf(QString id)
{
    const auto isWithinLimit = CountAgainstRateLimit(id, ChatCommands::RemoveMeResponse);
    if (!isWithinLimit)
        co_return;
    const auto removed = co_await Friendships::Remove(id);
    if (!removed)
        co_return;
    PhotonChatService::SendMessageToUser(id, ChatCommands::RemoveMeResponse);
    const auto wasFriend = *removed;
    if (!wasFriend)
        co_return;
    Say({"یکی از دوستان شما از لیست پاک شد.", "One of your friends was removed from the list.", "تمت إزالة أحد أصدقائك من القائمة."},
        {.Seconds = 4});
    core.Create<UpdateFriendList>();
}

static void RemoveFriendWithPhotonChatMessageReceivedSystem(CoreEntity request)
{
    RemoveOnRequestOf(request.Get<RemoveFriendRequestReceived>().FromId).Detach();
    request.Destroy();
}

static void SendRemoveFriendMessageWithChatStatusUpdateSystem(CoreEntity report)
{
    const auto& update = report.Get<OnPhotonChatStatusUpdate>();
    if (Presence::IsInApplication(update.status) && FormerFriendsToInform.All().contains(update.user))
        AskToRemoveMe(update.user);
}

static void EditRemoveFriendPrefsWithPhotonChatMessage(CoreEntity response)
{
    FormerFriendsToInform.Drop(response.Get<RemoveFriendResponseReceived>().FromId);
    response.Destroy();
}

RemoveFriendsMiniFeature::RemoveFriendsMiniFeature() : Feature("RemoveFriendsMiniFeature")
{
    React<Added<OnFriendRemoveRequestClicked>, CreateRequestRemoveOnlinePlayWithOnFriendRemoveRequestClickedSystem>();
    React<Added<AcceptedRemoveOnlineFriend>, RemoveFriendWithAcceptedRemoveOnlineFriendSystem>();
    React<Added<RemoveFriendRequestReceived>, RemoveFriendWithPhotonChatMessageReceivedSystem>();
    React<Added<OnPhotonChatStatusUpdate>, SendRemoveFriendMessageWithChatStatusUpdateSystem>();
    React<Added<RemoveFriendResponseReceived>, EditRemoveFriendPrefsWithPhotonChatMessage>();
    React<Added<PlayfabAuthenticate, NakamaAuthenticate>, Friendships::FinishRemovals>();
}
