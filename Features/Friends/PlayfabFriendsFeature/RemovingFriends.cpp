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

// A back end may end only the player's side of a friendship, so the other's client is asked to end its own.

/// An answer that this client has sent lately by itself. It isn't repeated for a while, however often others ask.
struct SaidToOther {
    using Kind = Core<>;
    QString Id;
    QString Text;
};

/// Once a minute to each, and in all only so often that nobody can make the player talk until the relay cuts him off.
static bool MaySay(const QString& id, const QString& text)
{
    constexpr float silence = 60;
    constexpr std::size_t mostInThatTime = 10;
    const auto said = core.All<SaidToOther>();
    const auto isTheSame = [&](CoreEntity one) { return one.Get<SaidToOther>().Id == id && one.Get<SaidToOther>().Text == text; };
    if (said.size() >= mostInThatTime || std::ranges::any_of(said, isTheSame))
        return false;
    const auto entry = core.Create<SaidToOther>(id, text);
    GameController::DoActionWithDelay(silence, [entry] { entry.Destroy(); });
    return true;
}

static void AskToRemoveMe(const QString& formerFriend)
{
    if (MaySay(formerFriend, ChatCommands::RemoveMeRequest))
        PhotonChatService::SendMessageToUser(formerFriend, ChatCommands::RemoveMeRequest);
}

static void CreateRequestRemoveOnlinePlayWithOnFriendRemoveRequestClickedSystem(CoreEntity click)
{
    if (const auto& id = click.Get<OnFriendRemoveRequestClicked>().PlayfabId; FriendsService::Find(id))
        core.Replace<RequestRemoveOnlineFriend>(id);
}

static Routine RemoveFriend(QString id)
{
    if (!co_await Friendships::Remove(id)) {
        core.Create<RemoveingOnlineFriendFailed>();
        Friendships::ShowRefreshingStatus().Detach();
        co_return;
    }
    core.Create<RemoveingOnlineFriendSuccessful>();
    UninformedFormerFriends.Add(id);
    if (const auto* presence = FriendsService::Find(id).Find<FriendStatus>(); presence && Presence::HasReportedPage(presence->status))
        AskToRemoveMe(id);
}

static void RemoveFriendWithAcceptedRemoveOnlineFriendSystem()
{
    if (const auto* request = core.Find<RequestRemoveOnlineFriend>())
        RemoveFriend(request->FriendPlayfabId).Detach();
}

/// Anybody can ask, and more than once: the player hears only of a friend who goes.
static Routine RemoveRemover(QString id)
{
    if (!MaySay(id, ChatCommands::RemoveMeResponse))
        co_return;
    const auto wasFriend = co_await Friendships::Remove(id);
    if (!wasFriend)
        co_return;
    PhotonChatService::SendMessageToUser(id, ChatCommands::RemoveMeResponse);
    if (!*wasFriend)
        co_return;
    Say({"یکی از دوستان شما از لیست پاک شد.", "One of your friends was removed from the list.", "تمت إزالة أحد أصدقائك من القائمة."},
        {.Seconds = 4});
    core.Create<UpdateFriendList>();
}

static void RemoveFriendWithPhotonChatMessageReceivedSystem(CoreEntity request)
{
    RemoveRemover(request.Get<RemoveFriendRequestReceived>().FromId).Detach();
    request.Destroy();
}

static void SendRemoveFriendMessageWithChatStatusUpdateSystem(CoreEntity report)
{
    const auto& update = report.Get<OnPhotonChatStatusUpdate>();
    if (Presence::HasReportedPage(update.status) && UninformedFormerFriends.All().contains(update.user))
        AskToRemoveMe(update.user);
}

static void EditRemoveFriendPrefsWithPhotonChatMessage(CoreEntity response)
{
    UninformedFormerFriends.Drop(response.Get<RemoveFriendResponseReceived>().FromId);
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
