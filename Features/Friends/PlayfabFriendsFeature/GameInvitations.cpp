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
#include "Features/Online/PhotonMatchMakingFeature/Search.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Platform/Chance.h"

// To play together, one player invites and the other accepts. The inviting player then opens a room and sends its name, and the other
// player joins it. If one of them becomes unavailable, their client usually sends a refusal, so that the other player stops waiting.

/// Switches to the game for which the invitation was sent, if the player has selected another one.
static void SwitchGameTo(TypeOfGame gameType)
{
    if (GameModes::CurrentGame() != gameType)
        core.Replace<GameType>(gameType);
}

static void ForgetInvitationsSystem()
{
    core.Destroy<SentGameRequestFromFriend>();
    core.Destroy<ReceivedGameRequestFromFriend>();
}

static void SendGameRequestSystem(CoreEntity entity)
{
    const auto& invitation = entity.Get<SentGameRequestFromFriend>();
    PhotonChatService::SendMessageToUser(
        invitation.FriendsPlayfabId, ChatCommands::GameInvitation(invitation.Mode, GameModes::CurrentGame()));
}

static void SendGameAcceptance(const ReceivedGameRequestFromFriend& invitation)
{
    PhotonChatService::SendMessageToUser(invitation.FriendsPlayfabId, ChatCommands::AcceptedYourGameRequest(invitation.Mode));
}

/// Resends the player's acceptance if the friend repeats the invitation while the player is waiting for the friend's room. The first
/// acceptance may not have arrived. If the mode of the invitation has changed, the player must answer again.
static void AcceptRepeatedInvitationSystem(CoreEntity entity)
{
    if (!FriendsService::IsWaitingForFriendsRoom())
        return;
    const auto& invitation = entity.Get<ReceivedGameRequestFromFriend>();
    const auto mustAskPlayerAgain = invitation.Mode != core.Get<FriendsRoom>().Mode;
    if (mustAskPlayerAgain)
        core.Destroy<FriendsRoom>();
    else
        SendGameAcceptance(invitation);
}

/// Removes the player's invitation after the friend has declined it. A received invitation is kept, because the player may still want to
/// answer it.
static void RemoveDeclinedInvitationSystem()
{
    core.Destroy<SentGameRequestFromFriend>();
}

static void SendRefusal(const QString& inviter)
{
    PhotonChatService::SendMessageToUser(inviter, ChatCommands::DeclinedYourGameRequest);
}

static void SendDeclinedGameRequestSystem()
{
    if (const auto* invitation = core.Find<ReceivedGameRequestFromFriend>())
        SendRefusal(invitation->FriendsPlayfabId);
}

/// Stops waiting for the friend to open a room, and sends the friend a refusal. The refusal is sent even if the friend has declined. If
/// both players have invited each other, the friend may have declined the player's invitation, but still be waiting for the player in a
/// room.
static void GiveUpWaiting()
{
    SendDeclinedGameRequestSystem();
    core.Destroy<FriendsRoom>();
    core.Destroy<ReceivedGameRequestFromFriend>();
    Windows::Open("friend-match-failed");
}

static Routine WaitForFriendsRoom(ReceivedGameRequestFromFriend invitation)
{
    constexpr double maxSeconds = 20;
    const LoadingHold loading;
    const auto room = core.Replace<FriendsRoom>(FriendsRoom{.Mode = invitation.Mode, .FriendsPlayfabId = invitation.FriendsPlayfabId});
    const auto isStillWaiting = [=] { return room && room.Get<FriendsRoom>().Name.isEmpty(); };
    const auto deadline = Clock::Now() + maxSeconds;
    co_await Until([=] { return !isStillWaiting() || Clock::Now() >= deadline; });
    if (isStillWaiting())
        GiveUpWaiting();
}

static void SendAcceptedGameRequestSystem()
{
    const auto* invitation = core.Find<ReceivedGameRequestFromFriend>();
    if (!invitation || !FriendsService::IsFreeToPlay() || core.Has<FriendsRoom>())
        return;
    SwitchGameTo(invitation->GameType);
    SendGameAcceptance(*invitation);
    Windows::Close("friends");
    WaitForFriendsRoom(*invitation).Detach();
}

// The room

static bool HaveAcceptedEachOther()
{
    const auto* sent = core.Find<SentGameRequestFromFriend>();
    const auto* received = core.Find<ReceivedGameRequestFromFriend>();
    const auto haveInvitedEachOther = sent && received && sent->FriendsPlayfabId == received->FriendsPlayfabId;
    return haveInvitedEachOther && FriendsService::IsWaitingForFriendsRoom();
}

static void CancelMatchArrangedWithAnotherFriend(const QString& friendId)
{
    const auto* received = core.Find<ReceivedGameRequestFromFriend>();
    const auto hasAcceptedInvitation = received && core.Has<FriendsRoom>();
    if (hasAcceptedInvitation && received->FriendsPlayfabId != friendId)
        SendRefusal(received->FriendsPlayfabId);
}

/// Opens a room with a random name. The name comes from `Chance`, because `Random` can return the same numbers on several devices.
static void OpenFriendsRoom(const QString& friendId, FriendMatchMode mode)
{
    const auto room = Chance::Generator().bounded(ChatCommands::FirstFriendsRoom, ChatCommands::LastFriendsRoom + 1);
    core.Replace<FriendsRoom>(FriendsRoom{.Name = QString::number(room), .Mode = mode, .IsHost = true, .FriendsPlayfabId = friendId});
}

static void ChooseRoomSystem(CoreEntity acceptance)
{
    const auto* invitation = core.Find<SentGameRequestFromFriend>();
    if (!invitation)
        return;
    const auto friendId = invitation->FriendsPlayfabId;
    const auto mustLowerIdOpenRoom = HaveAcceptedEachOther();
    if (mustLowerIdOpenRoom && friendId < BackendService::LocalId())
        return;
    const auto isMatchAlreadyArranged = FriendsService::IsGoingToPlayWith(friendId);
    if (FriendsService::IsFreeToPlay()) {
        CancelMatchArrangedWithAnotherFriend(friendId);
        SwitchGameTo(FriendsService::GameWithFriends);
        OpenFriendsRoom(friendId, acceptance.Get<FriendAcceptedGameRequestFromMe>().Type);
    } else if (!isMatchAlreadyArranged) {
        SendRefusal(friendId);
        core.Destroy<SentGameRequestFromFriend>();
    }
}

static void StartSearchAtFriendsTable(FriendMatchMode mode)
{
    const auto& tables = TablesSevice::instance();
    Windows::CloseAll();
    core.Replace<CurrentTable>(mode == FriendMatchMode::Quick ? tables.friendsQuickTable : tables.friendsStandardTable);
    core.Create<OnChoseGameModePanelAcceptClicked>();
}

static void ResetAfterFailedSearch()
{
    ForgetInvitationsSystem();
    if (GameModes::IsFriendsTable())
        core.Replace<CurrentTable>(TablesSevice::instance().DefaultTable());
}

static Routine GoToRoom(FriendsRoom room)
{
    StartSearchAtFriendsTable(room.Mode);
    auto hasEnteredRoom = false, isSearching = true;
    while (isSearching) {
        co_await NextFrame();
        hasEnteredRoom = hasEnteredRoom || VelloranMirror::InRoom();
        isSearching = core.Is<OpponentWanted>();
    }
    core.Destroy<FriendsRoom>();
    const auto hasMatchStarted = core.Count<StartGameFromOnlineMatchmakingSection>() > 0;
    // Closes the windows that were opened while the player waited for the match to start. They would cover the table.
    if (hasMatchStarted)
        co_return Windows::CloseAll();
    const auto isFriendAloneInRoom = !room.IsHost && !hasEnteredRoom;
    if (isFriendAloneInRoom)
        SendRefusal(room.FriendsPlayfabId);
    ResetAfterFailedSearch();
}

static void GoToRoomSystem(CoreEntity entity)
{
    const auto hasFriendStillToNameRoom = FriendsService::IsWaitingForFriendsRoom();
    if (hasFriendStillToNameRoom)
        return;
    if (FriendsService::IsFreeToPlay())
        return GoToRoom(entity.Get<FriendsRoom>()).Detach();
    SendDeclinedGameRequestSystem();
    entity.Destroy();
}

/// Cancels the match after the friend declines. If the friend is already at the table, the refusal was for an earlier match and is
/// ignored.
static void LeaveEmptyTableSystem()
{
    if (FriendsService::IsWaitingForFriendsRoom())
        return GiveUpWaiting();
    const auto* search = core.Find<SearchStep>();
    const auto isAloneAtTable = search && search->CountPlayers() <= 1;
    if (!isAloneAtTable)
        return;
    Search::End();
    core.Create<FriendMatchFailedToStart>();
}

static void SendFriendGameRoomCreatedSystem()
{
    const auto* invitation = core.Find<SentGameRequestFromFriend>();
    const auto* room = core.Find<FriendsRoom>();
    if (invitation && room && room->IsHost)
        PhotonChatService::SendMessageToUser(invitation->FriendsPlayfabId, ChatCommands::ICreatedFriendGameRoom(room->Name, room->Mode));
}

static bool IsInFriendsRoom(CoreEntity room)
{
    return room.Is<InPhotonMultiplayerRoom>() && GameModes::IsFriendsTable();
}

GameInvitationMiniFeature::GameInvitationMiniFeature() : Feature("GameInvitationMiniFeature")
{
    constexpr Unfiltered evenIfDestroyed{};
    using PlayerInvitesFriend = Added<SentGameRequestFromFriend>;
    React<PlayerInvitesFriend, SendGameRequestSystem>();
    React<Added<ReceivedGameRequestFromFriend>, AcceptRepeatedInvitationSystem>();
    React<Added<AcceptedGameRequestFromFriend>, SendAcceptedGameRequestSystem>();
    React<Added<DeclinedGameRequestFromFriend>, SendDeclinedGameRequestSystem>();
    React<Added<FriendDeclinedGameRequestFromMe>, RemoveDeclinedInvitationSystem>();
    React<Added<InPhotonMultiplayerRoom>, SendFriendGameRoomCreatedSystem>(IsInFriendsRoom);
    React<Added<FriendAcceptedGameRequestFromMe>, ChooseRoomSystem>();
    React<Added<FriendGaveUpGame>, LeaveEmptyTableSystem>();
    React<Added<FriendsRoom>, GoToRoomSystem>();
    React<Added<InPhotonMultiplayerRoom>, ForgetInvitationsSystem>(IsInFriendsRoom);
    React<Added<FriendMatchFailedToStart>, ForgetInvitationsSystem>(evenIfDestroyed);
}
