#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayfabFriendsFeature.h"
#include "Features/Friends/PlayfabFriendsFeature/Presence.h"

// A back end may end only the player's side of a friendship, so the other's client is asked to end its own.

static void CreateRequestRemoveOnlinePlayWithOnFriendRemoveRequestClickedSystem(CoreEntity click)
{
    if (const auto& id = click.Get<OnFriendRemoveRequestClicked>().PlayfabId; FriendsService::Find(id))
        core.Replace<RequestRemoveOnlineFriend>(id);
}

static Routine RemoveFriend(QString id)
{
    if (!co_await Friendships::Remove(id)) {
        core.Create<RemoveingOnlineFriendFailed>();
        core.Replace<WhatIsPlayerDoing>(GamePagesToBrows::RefreshingStatus);
        co_return;
    }
    core.Create<RemoveingOnlineFriendSuccessful>();
    RemovedFriends::Add(id);
    if (const auto* presence = FriendsService::Find(id).Find<FriendStatus>(); presence && Presence::IsOnPage(presence->status))
        PhotonChatService::SendMessageToUser(id, ChatCommands::RemoveMeRequest);
}

static void RemoveFriendWithAcceptedRemoveOnlineFriendSystem()
{
    if (const auto* request = core.Find<RequestRemoveOnlineFriend>())
        RemoveFriend(request->FriendPlayfabId).Detach();
}

/// Anybody can ask, and more than once: the player hears only of a friend who goes.
static Routine RemoveRemover(QString id)
{
    const auto wasFriend = FriendsService::Find(id).IsAlive();
    if (!co_await Friendships::Remove(id))
        co_return;
    PhotonChatService::SendMessageToUser(id, ChatCommands::RemoveMeResponse);
    if (!wasFriend)
        co_return;
    Say({"یکی از دوستان شما از لیست پاک شد.", "One of your friends was removed from the list.", "تمت إزالة أحد أصدقائك من القائمة."}, 4);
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
    if (!Presence::IsOnPage(update.status))
        return;
    for (const auto& id : RemovedFriends::All())
        if (id == update.user)
            PhotonChatService::SendMessageToUser(id, ChatCommands::RemoveMeRequest);
}

static void EditRemoveFriendPrefsWithPhotonChatMessage(CoreEntity response)
{
    RemovedFriends::Drop(response.Get<RemoveFriendResponseReceived>().FromId);
    response.Destroy();
}

RemoveFriendsMiniFeature::RemoveFriendsMiniFeature() : Feature("RemoveFriendsMiniFeature")
{
    React<Added<OnFriendRemoveRequestClicked>, CreateRequestRemoveOnlinePlayWithOnFriendRemoveRequestClickedSystem>();
    React<Added<AcceptedRemoveOnlineFriend>, RemoveFriendWithAcceptedRemoveOnlineFriendSystem>();
    React<Added<RemoveFriendRequestReceived>, RemoveFriendWithPhotonChatMessageReceivedSystem>();
    React<Added<OnPhotonChatStatusUpdate>, SendRemoveFriendMessageWithChatStatusUpdateSystem>();
    React<Added<RemoveFriendResponseReceived>, EditRemoveFriendPrefsWithPhotonChatMessage>();
}
