#include "Engine/Clock.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Chat/PhotonChatFeature/ChatCommands.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Friends/PlayfabFriendsFeature/FriendsService.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayfabFriendsFeature.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Platform/Chance.h"

// One invites, the other accepts. Then the first opens a room and tells its name, and the other joins.

/// Turns to the game of the invitation. The player may have chosen another one since.
static void SwitchTo(TypeOfGame gameType)
{
    if (GameModes::CurrentGame() != gameType)
        core.Replace<GameType>(gameType);
}

static void ForgetInvitationsSystem()
{
    core.Remove<SentGameRequestFromFriend>();
    core.Remove<ReceivedGameRequestFromFriend>();
    core.Remove<FriendsRoom>();
}

// The invitation

static void SendGameRequestSystem(CoreEntity entity)
{
    const auto& invitation = entity.Get<SentGameRequestFromFriend>();
    PhotonChatService::SendMessageToUser(
        invitation.FriendsPlayfabId, ChatCommands::GameInvitation(invitation.Mode, GameModes::CurrentGame()));
}

/// The friend has sent a new invitation. The player hasn't accepted this one, so he no longer waits for the room of the one before.
static void ForgetAcceptedRoomSystem()
{
    if (FriendsService::AwaitsRoom())
        core.Remove<FriendsRoom>();
}

// The answer

/// The friend has declined. Only the player's own invitation goes: another one, to the player, may be waiting for his answer.
static void RemoveDeclinedInvitationSystem()
{
    core.Remove<SentGameRequestFromFriend>();
}

static void SendDeclinedGameRequestSystem()
{
    if (const auto* invitation = core.Find<ReceivedGameRequestFromFriend>())
        PhotonChatService::SendMessageToUser(invitation->FriendsPlayfabId, ChatCommands::DeclinedYourGameRequest);
}

static Routine WaitForFriendsRoom()
{
    const LoadingHold loading;
    const auto hasEnded = [room = core.Replace<FriendsRoom>()] { return !room || !room.Get<FriendsRoom>().Name.isEmpty(); };
    co_await Until([=, end = Clock::Now() + ChatCommands::LongestWaitForRoom] { return hasEnded() || Clock::Now() >= end; });
    if (hasEnded())
        co_return;
    core.Remove<FriendsRoom>();
    core.Remove<ReceivedGameRequestFromFriend>();
    Windows::Open("friend-match-failed");
}

static void SendAcceptedGameRequestSystem()
{
    const auto* invitation = core.Find<ReceivedGameRequestFromFriend>();
    if (!invitation || !FriendsService::IsFreeToPlay() || core.Has<FriendsRoom>())
        return;
    SwitchTo(invitation->GameType);
    PhotonChatService::SendMessageToUser(invitation->FriendsPlayfabId, ChatCommands::AcceptedYourGameRequest(invitation->Mode));
    Windows::Close("friends");
    WaitForFriendsRoom().Detach();
}

// The room

/// Two friends may have invited each other, and both have accepted: then one of them opens the table.
static bool IsLeftToFriend()
{
    const auto* sent = core.Find<SentGameRequestFromFriend>();
    const auto* received = core.Find<ReceivedGameRequestFromFriend>();
    return FriendsService::AwaitsRoom() && sent && received && sent->FriendsPlayfabId == received->FriendsPlayfabId
        && sent->FriendsPlayfabId < BackendService::LocalId();
}

/// Draws the room's name. `Random` won't do, as the last match has given two devices the same seed.
static void ChooseRoomSystem(CoreEntity acceptance)
{
    if (!FriendsService::IsFreeToPlay() || IsLeftToFriend())
        return;
    SwitchTo(FriendsService::GameWithFriends);
    const auto room = Chance::Source().bounded(ChatCommands::FirstFriendsRoom, ChatCommands::LastFriendsRoom + 1);
    core.Replace<FriendsRoom>(QString::number(room), acceptance.Get<FriendAcceptedGameRequestFromMe>().Type, true);
}

/// Closes the player's own questions too, which would lie on his cards. What others have asked him still waits for its answer.
static void ClearScreen()
{
    Windows::CloseAll();
    for (const auto* question : {"item-purchase", "card-face-purchase", "pay-gems", "pay-bundle", "remove-friend", "block-player",
             "paid-friend-add", "leave-group"})
        Windows::Close(question);
}

/// Goes to the table of the two friends. If the search ends without a match, nothing of it is left for the next one.
static Routine GoToRoom(FriendMatchMode mode)
{
    auto& tables = TablesSevice::instance();
    ClearScreen();
    core.Replace<CurrentTable>(mode == FriendMatchMode::Quick ? tables.friendsQuickTable : tables.friendsStandardTable);
    core.Create<OnChoseGameModePanelAcceptClicked>();

    co_await Until([] { return !core.Is<OpponentWanted>(); });
    if (core.Count<StartGameFromOnlineMatchmakingSection>() > 0)
        co_return;
    ForgetInvitationsSystem();
    if (GameModes::IsFriendsTable())
        core.Replace<CurrentTable>(tables.DefaultTable());
}

static void GoToRoomSystem(CoreEntity room)
{
    if (FriendsService::AwaitsRoom())
        return;
    if (FriendsService::IsFreeToPlay())
        GoToRoom(room.Get<FriendsRoom>().Mode).Detach();
    else
        room.Destroy();
}

static void SendFriendGameRoomCreatedSystem()
{
    const auto* invitation = core.Find<SentGameRequestFromFriend>();
    const auto* room = core.Find<FriendsRoom>();
    if (invitation && room && room->IsOwn)
        PhotonChatService::SendMessageToUser(invitation->FriendsPlayfabId, ChatCommands::ICreatedFriendGameRoom(room->Name, room->Mode));
}

static bool IsInFriendsRoom(CoreEntity room)
{
    return room.Is<InPhotonMultiplayerRoom>() && GameModes::IsFriendsTable();
}

GameInvitationMiniFeature::GameInvitationMiniFeature() : Feature("GameInvitationMiniFeature")
{
    React<Added<SentGameRequestFromFriend>, SendGameRequestSystem>();
    React<Added<ReceivedGameRequestFromFriend>, ForgetAcceptedRoomSystem>();
    React<Added<AcceptedGameRequestFromFriend>, SendAcceptedGameRequestSystem>();
    React<Added<DeclinedGameRequestFromFriend>, SendDeclinedGameRequestSystem>();
    React<Added<FriendDeclinedGameRequestFromMe>, RemoveDeclinedInvitationSystem>();
    React<Added<InPhotonMultiplayerRoom>, SendFriendGameRoomCreatedSystem>(IsInFriendsRoom);
    React<Added<FriendAcceptedGameRequestFromMe>, ChooseRoomSystem>();
    React<Added<FriendsRoom>, GoToRoomSystem>();
    React<Added<InPhotonMultiplayerRoom>, ForgetInvitationsSystem>(IsInFriendsRoom);
    React<Added<FriendMatchFailedToStart>, ForgetInvitationsSystem>(Unfiltered{});
}
