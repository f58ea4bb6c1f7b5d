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

/// Seconds from the own acceptance to the name of the room.
static constexpr float longestWaitForRoom = 20;

static void RemoveFriendsGameComponentsSystem()
{
    core.Remove<CreatingGameFromFriendsSection>();
    core.Remove<JoiningGameFromFriendsSection>();
    core.Remove<SentGameRequestFromFriend>();
    core.Remove<ReceivedGameRequestFromFriend>();
    core.Remove<AwaitingFriendsRoom>();
}

/// However the search ends without a match, nothing of it stays for the next one.
static Routine GoToFriendsTable(FriendMatchMode mode)
{
    auto& tables = TablesSevice::instance();
    Windows::CloseAll();
    core.Replace<CurrentTable>(mode == FriendMatchMode::Quick ? tables.friendsQuickTable : tables.friendsStandardTable);
    core.Create<OnChoseGameModePanelAcceptClicked>();

    co_await Until([] { return !core.Is<OpponentWanted>(); });
    if (core.Count<StartGameFromOnlineMatchmakingSection>() > 0)
        co_return;
    RemoveFriendsGameComponentsSystem();
    if (GameModes::IsFriendsTable())
        core.Replace<CurrentTable>(tables.DefaultTable());
}

/// The player may have chosen another game since.
static void SwitchTo(TypeOfGame gameType)
{
    if (GameModes::CurrentGame() != gameType)
        core.Replace<GameType>(gameType);
}

// The one who invites

static void SendGameRequestSystem(CoreEntity entity)
{
    const auto& invitation = entity.Get<SentGameRequestFromFriend>();
    PhotonChatService::SendMessageToUser(
        invitation.FriendsPlayfabId, ChatCommands::GameInvitation(invitation.Mode, GameModes::CurrentGame()));
}

/// Two friends may have invited each other, and both have accepted: then one of them opens the table.
static bool IsLeftToFriend()
{
    const auto* sent = core.Find<SentGameRequestFromFriend>();
    const auto* received = core.Find<ReceivedGameRequestFromFriend>();
    return core.Is<AwaitingFriendsRoom>() && sent && received && sent->FriendsPlayfabId == received->FriendsPlayfabId
        && sent->FriendsPlayfabId < BackendService::LocalId();
}

/// Not by `Random`, which the last match has seeded alike on two devices.
static void CreateCreatinGameFromFriendsSectionWithFriendAcceptedGameRequestFromMeSystem(CoreEntity acceptance)
{
    if (!FriendsService::IsFreeToPlay() || IsLeftToFriend())
        return;
    SwitchTo(FriendsService::GameWithFriends);
    const auto room = Chance::Source().bounded(ChatCommands::FirstFriendsRoom, ChatCommands::LastFriendsRoom + 1);
    core.Remove<JoiningGameFromFriendsSection>();
    core.Remove<AwaitingFriendsRoom>();
    core.Replace<CreatingGameFromFriendsSection>(QString::number(room), acceptance.Get<FriendAcceptedGameRequestFromMe>().Type);
}

static void CreateOnChoseGameModePanelAcceptClickedWithCreatingGameSystem(CoreEntity room)
{
    GoToFriendsTable(room.Get<CreatingGameFromFriendsSection>().mode).Detach();
}

static void SendFriendGameRoomCreatedSystem()
{
    const auto* invitation = core.Find<SentGameRequestFromFriend>();
    const auto* room = core.Find<CreatingGameFromFriendsSection>();
    if (invitation && room)
        PhotonChatService::SendMessageToUser(
            invitation->FriendsPlayfabId, ChatCommands::ICreatedFriendGameRoom(room->roomName, room->mode));
}

/// Somebody else's invitation to the player may be waiting for its answer.
static void RemoveDeclinedInvitationSystem()
{
    core.Remove<SentGameRequestFromFriend>();
}

// The one who is invited

/// What was accepted is not this invitation.
static void RemoveAwaitingFriendsRoomSystem()
{
    core.Remove<AwaitingFriendsRoom>();
}

static Routine WaitForFriendsRoom()
{
    const LoadingHold loading;
    const auto wait = core.Replace<AwaitingFriendsRoom>();
    co_await Until([wait, end = Clock::Now() + longestWaitForRoom] { return !wait || Clock::Now() >= end; });
    if (!wait)
        co_return;
    wait.Destroy();
    core.Remove<ReceivedGameRequestFromFriend>();
    Windows::Open("friend-match-failed");
}

static void SendAcceptedGameRequestSystem()
{
    const auto* invitation = core.Find<ReceivedGameRequestFromFriend>();
    if (!invitation || !FriendsService::IsFreeToPlay() || core.Is<AwaitingFriendsRoom>())
        return;
    SwitchTo(invitation->GameType);
    PhotonChatService::SendMessageToUser(invitation->FriendsPlayfabId, ChatCommands::AcceptedYourGameRequest(invitation->Mode));
    Windows::Close("friends");
    WaitForFriendsRoom().Detach();
}

static void SendDeclinedGameRequestSystem()
{
    if (const auto* invitation = core.Find<ReceivedGameRequestFromFriend>())
        PhotonChatService::SendMessageToUser(invitation->FriendsPlayfabId, ChatCommands::DeclinedYourGameRequest);
}

static void CreateOnChoseGameModePanelAcceptClickedWithJoiningGameSystem(CoreEntity room)
{
    if (!core.Is<AwaitingFriendsRoom>() || !FriendsService::IsFreeToPlay())
        return room.Destroy();
    core.Remove<AwaitingFriendsRoom>();
    core.Remove<CreatingGameFromFriendsSection>();
    GoToFriendsTable(room.Get<JoiningGameFromFriendsSection>().mode).Detach();
}

static bool IsInFriendsRoom(CoreEntity room)
{
    return room.Is<InPhotonMultiplayerRoom>() && GameModes::IsFriendsTable();
}

GameInvitationMiniFeature::GameInvitationMiniFeature() : Feature("GameInvitationMiniFeature")
{
    React<Added<SentGameRequestFromFriend>, SendGameRequestSystem>();
    React<Added<ReceivedGameRequestFromFriend>, RemoveAwaitingFriendsRoomSystem>();
    React<Added<AcceptedGameRequestFromFriend>, SendAcceptedGameRequestSystem>();
    React<Added<DeclinedGameRequestFromFriend>, SendDeclinedGameRequestSystem>();
    React<Added<InPhotonMultiplayerRoom>, SendFriendGameRoomCreatedSystem>(IsInFriendsRoom);
    React<Added<FriendAcceptedGameRequestFromMe>, CreateCreatinGameFromFriendsSectionWithFriendAcceptedGameRequestFromMeSystem>();
    React<Added<CreatingGameFromFriendsSection>, CreateOnChoseGameModePanelAcceptClickedWithCreatingGameSystem>();
    React<Added<JoiningGameFromFriendsSection>, CreateOnChoseGameModePanelAcceptClickedWithJoiningGameSystem>();
    React<Added<InPhotonMultiplayerRoom>, RemoveFriendsGameComponentsSystem>(IsInFriendsRoom);
    React<Added<FriendDeclinedGameRequestFromMe>, RemoveDeclinedInvitationSystem>();
    React<Added<FriendMatchFailedToStart>, RemoveFriendsGameComponentsSystem>(Unfiltered{});
}
