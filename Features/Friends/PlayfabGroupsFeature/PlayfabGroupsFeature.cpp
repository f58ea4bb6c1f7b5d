/*
 * Wires the events of the player's group to the systems that load, show and change it, and holds
 * the small systems that need no request of their own. Much of the flow passes through components:
 * a status of InGroup creates RefreshGroupsData, and that component starts the loading system.
 * Chat events lead to a reload only if they pass MayHaveChangedGroup. The group's name goes out in
 * two ways, as a chat room to subscribe to and as a message to the opponent when a match is being
 * set up.
 */
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Friends/PlayfabGroupsFeature/GroupChanges.h"
#include "Features/Friends/PlayfabGroupsFeature/GroupMembership.h"
#include "Features/Friends/PlayfabGroupsFeature/Groups.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorService.h"

static bool IsInGroup(CoreEntity /*trigger*/)
{
    // This filter ignores the entity that triggered it and reads the status from core, so a
    // missing status counts as not being in a group.
    const auto* status = core.Find<PlayfabGroupStatus>();
    return status && status->Status == GroupStatus::InGroup;
}

static bool IsMissingFromRoster(const QString& userId)
{
    // With no roster entities, nobody counts as missing. Without this check, each join that
    // arrives before the roster is loaded would look like a new member and cause a reload.
    const auto isRosterLoaded = core.Count<RosterElement>() > 0;
    return isRosterLoaded && !Groups::FindMember(userId);
}

// Tells whether a chat event is a reason to load the group again. Without a current group the
// answer is no.
static bool MayHaveChangedGroup(CoreEntity chatEvent)
{
    const auto* group = core.Find<CurrentGroupData>();
    if (!group)
        return false;
    // A new connection counts whatever the channel, because removals and joins sent while the chat
    // was disconnected were not seen.
    const auto mayHaveMissedChanges = chatEvent.Is<OnPhotonChatConnected>();
    if (mayHaveMissedChanges)
        return true;
    const auto room = VelloranMirrorService::GroupRoomChannel(group->Name);
    // Ordinary chat lines don't cause a reload. Only a batch for the group's own room that
    // contains the Removal message does.
    if (const auto* received = chatEvent.Find<OnPhotonChatGetPublicMessages>())
        return received->channelName == room && received->messages.contains(PhotonChatService::Removal);
    if (const auto* left = chatEvent.Find<OnPhotonUserUnSubscribed>())
        return left->channel == room;
    // The three checks above leave only a subscription here, so Get is used without a test. An
    // event type added to the reaction that uses this filter needs its own branch before this
    // line. A member who is already in the roster and merely comes back to the room causes no
    // reload.
    const auto& joined = chatEvent.Get<OnPhotonUserSubscribed>();
    return joined.channel == room && IsMissingFromRoster(joined.user);
}

static void CreateRefreshGroupDataWithPlayfabGroupStatusSystem()
{
    core.Create<RefreshGroupsData>();
}

static void SendMyGroupNameToChatServerSystem(CoreEntity group)
{
    VelloranMirrorClientManager::Subscribe(VelloranMirrorService::GroupRoomChannel(group.Get<CurrentGroupData>().Name));
}

static void CreateGroupCreationCostWithPlayfabTitleDataSystem(CoreEntity playfab)
{
    // The price may be empty, and an empty optional compares as less than any number. The one
    // comparison therefore rejects both a missing price and a negative one, and the dereference
    // below is reached only with a value. A price of 0 is accepted.
    const auto price = WholeNumber(playfab.Get<TitleData>().value.value("GroupCreationCost"));
    const auto isValid = price >= 0;
    if (isValid)
        core.Replace<PlayfabGroupCreationCost>(*price);
}

static void SendMyTeamDataWithGameStartSystem()
{
    // Without a group nothing is sent, so the opponent gets no TeamName message.
    if (const auto* group = core.Find<CurrentGroupData>())
        core.Create<SendOnlineMessage>(OpCodes::TeamName, group->Name);
}

static void OnTeamDataMessageReceivedSystem(CoreEntity message)
{
    // Replace lets a later message overwrite the name from an earlier one.
    core.Holder<OpponentMetaData>().Replace<OpponentTeamName>(message.Get<OnlineMessageReceived>().Message);
}

/// Groups of players, also called teams. The player's group isn't stored on the device. Operations such as inviting a player or leaving
/// the group first load it from PlayFab again.
struct PlayfabGroupsFeature : Feature {
    PlayfabGroupsFeature() : Feature("PlayfabGroupsFeature")
    {
        using namespace GroupChanges;
        using namespace GroupMembership;

        React<Added<PlayfabAuthenticate>, GetGroupDataWithPlayfabAuthenticateSystem>();
        React<Added<PlayfabGroupStatus>, CreateRefreshGroupDataWithPlayfabGroupStatusSystem>(IsInGroup);
        React<Added<RefreshGroupsData>, RefreshGroupData_AKAMainGroupsSystem>();
        // MayHaveChangedGroup relies on this exact list of four event types, so change the two
        // together.
        React<Added<OnPhotonChatConnected, OnPhotonChatGetPublicMessages, OnPhotonUserSubscribed, OnPhotonUserUnSubscribed>,
            ReloadChangedGroupSystem>(MayHaveChangedGroup);
        React<Added<OnFriendsPanel>, LoadNewInvitationsSystem>();
        React<Added<CurrentGroupData>, SendMyGroupNameToChatServerSystem>();
        React<Added<TitleData>, CreateGroupCreationCostWithPlayfabTitleDataSystem>(Holding<TitleData, Playfab>);
        React<Added<OnGroupsButtonClicked>, ProcessOnGroupsButtonClickedSystem>();
        React<Added<PlayfabGroupInvites, NoGroupInvitations>, CreateAndRemoveGroupInvitesSystem>();
        React<Added<OnCreateGroupClicked>, ProcessOnCreateGroupClickedSystem>();
        React<Added<SendInvitationToThisPlayfabId>, SendGroupInvitationSystem>();
        React<Added<OnGroupInviteAnswered>, AnswerGroupInviteSystem>();
        React<Changed<GroupInvite>, CreateAndRemoveYouHaveGroupInvitationSystem>();
        React<Added<OnRemovePlayerFromGroupClicked>, ProcessOnRemovePlayerFromGroupClickedSystem>();
        React<Added<OnLeaveMyCurrentGroupClicked>, ProcessOnLeaveMyCurrentGroupClickedSystem>();
        React<Added<SearchStep>, SendMyTeamDataWithGameStartSystem>(IsWaitingForCards);
        React<Added<OnlineMessageReceived>, OnTeamDataMessageReceivedSystem>(HasOpCode<OpCodes::TeamName>);
    }
};

static const AllFeature::Registration<PlayfabGroupsFeature> registration;
