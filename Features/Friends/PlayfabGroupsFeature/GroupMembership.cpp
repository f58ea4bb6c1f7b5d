/*
 * Keeps the player's group, its members and the invitations in components that follow the server's
 * answers. Opening the groups page loads the group under an overlay and reports errors, while the
 * background refresh is silent and repeats after failures and reported changes. Both pass their
 * listing to `ApplyGroupOrSetNotInGroup` and load invitations if the player is in no group. Only
 * the background refresh replaces the members, and only while the status is `InGroup`.
 * `PlayfabGroupsService` holds the running refresh and the flag that requests another round.
 */
#include "Features/Friends/PlayfabGroupsFeature/GroupMembership.h"

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"
#include "Features/Friends/PlayfabFriendsFeature/Presence.h"
#include "Features/Friends/PlayfabGroupsFeature/GroupChanges.h"
#include "Features/Friends/PlayfabGroupsFeature/Groups.h"
#include "Features/Friends/PlayfabGroupsFeature/PlayfabGroupsService.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorClientManager.h"
#include "Features/Realtime/Velloran_MirrorChat/VelloranMirrorService.h"

namespace GroupMembership {

using PlayFab::EntityKey;

template <class Component>
static void DestroyAll()
{
    for (const auto entity : core.All<Component>())
        entity.Destroy();
}

static void SayLoadingFailed(const QString& step, const PlayFabError& error)
{
    DebugService::Log(step + error.ErrorMessage);
    DebugService::Log(step + QString::number(static_cast<int>(error.Error)));
    Groups::SayTryAgainLater();
}

// Invitations

static bool IsNewInvitation(const PlayFab::GroupInvitation& invitation)
{
    // Compares groups, not senders, so a second invitation to the same group isn't new.
    return std::ranges::none_of(
        core.All<GroupInvite>(), [&](CoreEntity invite) { return invite.Get<GroupInvite>().invitaion.Group.Id == invitation.Group.Id; });
}

// Loading for the page reports errors and passes on any invitations found, even if none is new.
// Loading for a notification fails silently and passes them on only if at least one is new.
enum class LoadedFor { Notification, GroupsPage };

static Routine LoadInvitations(EntityKey me, LoadedFor purpose)
{
    const auto listing
        = co_await Groups::Call<PlayFab::ListMembershipOpportunitiesResponse>(&PlayFab::Client::ListMembershipOpportunities, me);
    const auto isForPage = purpose == LoadedFor::GroupsPage;
    if (!listing) {
        if (isForPage)
            SayLoadingFailed("Group load failed2: ", listing.Error);
        co_return;
    }
    const auto hasNewInvitation = std::ranges::any_of(listing->Invitations, IsNewInvitation);
    if (listing->Invitations.isEmpty())
        core.Create<NoGroupInvitations>();
    else if (isForPage || hasNewInvitation)
        core.Replace<PlayfabGroupInvites>(listing->Invitations);
}

void LoadNewInvitationsSystem()
{
    const auto me = Groups::OwnKey();
    const auto isInGroup = core.Has<CurrentGroupData>();
    if (me && !isInGroup)
        LoadInvitations(*me, LoadedFor::Notification).Detach();
}

// Creates the invite at once with "?" for both names, so that it can be shown before the lookups
// finish. A name whose lookup fails stays "?".
static Routine CreateInviteWithNames(PlayFab::GroupInvitation invitation)
{
    const auto invite = core.Create<GroupInvite>(invitation);
    const auto senderId = invitation.InvitedByEntity.PlayFabId();
    auto parallelGroupRequest = Groups::Call<PlayFab::GetGroupResponse>(&PlayFab::Client::GetGroup, EntityKey{invitation.Group.Id});
    auto chatId = senderId;
    co_await PlayerIds::ConvertTo(BackendService::CurrentBackend(), chatId);
    const auto sender = co_await Groups::GetProfile(senderId, chatId);
    const auto group = co_await parallelGroupRequest;
    const auto groupName = group ? group->GroupName : "?";
    const auto senderName = sender ? Groups::NameOf(sender->PlayerProfile, senderId) : "?";
    invite.Replace<GroupInvite>(invitation, groupName, senderName);
}

// The notification waits for the same time before it counts the invites, because there are none
// between the destruction of the old ones and the creation of the new ones.
static constexpr float secondsToReplaceInvites = 0.1f;
static Routine ReplaceInvites(QList<PlayFab::GroupInvitation> invitations)
{
    DestroyAll<GroupInvite>();
    co_await Seconds(secondsToReplaceInvites);
    for (const auto& invitation : invitations)
        CreateInviteWithNames(invitation).Detach();
}

void CreateAndRemoveGroupInvitesSystem(const std::vector<CoreEntity>& listings)
{
    // Only the last listing counts. An entity without this component leads to an empty list, so
    // the open invites are destroyed and none are created.
    const auto* invites = listings.back().Find<PlayfabGroupInvites>();
    PlayfabGroupsService::instance().InviteListing = ReplaceInvites(invites ? invites->InviteList : QList<PlayFab::GroupInvitation>());
}

void CreateAndRemoveYouHaveGroupInvitationSystem()
{
    const auto notifyOfInvitations = [] {
        if (core.Count<GroupInvite>() == 0)
            return;
        // Starts from the current flags, so that earlier chat and join notifications aren't lost.
        auto news = core.Has<GroupsNotification>() ? core.Get<GroupsNotification>() : GroupsNotification();
        news.Invitation = true;
        core.Replace<GroupsNotification>(news);
    };
    GameController::DoActionWithDelay(secondsToReplaceInvites, notifyOfInvitations);
}

// The members

static Routine LoadProfile(CoreEntity member)
{
    const auto ids = member.Get<RosterElement>();
    // If this fails, `HasFreshProfile` stays unset, so the profile is requested again the next
    // time the roster is replaced.
    const auto answer = co_await Groups::GetProfile(ids.Id, ids.ChatId);
    if (!answer)
        co_return;
    const auto& profile = answer->PlayerProfile;
    member.Replace<GroupElementProfile>(Groups::NameOf(profile, ids.Id), profile.AvatarUrl).Set<HasFreshProfile>();
}

struct Member {
    RosterElement Ids;
    EntityKey Key;
    QString Role;
};

static std::vector<Member> MembersOf(const PlayFab::ListGroupMembersResponse& roles)
{
    std::vector<Member> members;
    // The PlayFab id is entered twice, because `LoadRoster` later converts the second one, the
    // chat id, in place.
    for (const auto& role : roles.Members)
        for (const auto& member : role.Members)
            members.push_back({{member.PlayFabId(), member.PlayFabId()}, member.Key, role.RoleName});
    return members;
}

static void LogRole(const PlayFab::EntityMemberRole& role)
{
    constexpr auto logFixedLine = DebugService::LogError;
    for (const auto& member : role.Members) {
        logFixedLine("1: " + member.Key.Id);
        logFixedLine("1.1: " + member.Key.Type);
        for (const auto& [name, key] : member.Lineage.asKeyValueRange()) {
            logFixedLine("2.1: " + name);
            logFixedLine("2.2: " + key.Type);
            logFixedLine("2.3: " + key.Id);
        }
    }
    logFixedLine("3: " + role.RoleName);
    logFixedLine("4: " + role.RoleId);
}

// The player's own entry starts as online, since the application is evidently running. Others
// start as offline.
static FriendPresence InitialPresence(const QString& id)
{
    return {.ShownStatus = id == Groups::OwnPlayFabId() ? Presence::Online : Presence::Offline};
}

// Copies what is known from the member's previous entity, so that a reload doesn't show everyone
// as offline and without a name for a while. For a new member, `previousOrNull` is null and the
// lookups on it find nothing.
static void CreateMember(const Member& listed, CoreEntity previousOrNull)
{
    const auto member = core.Create<RosterElement>(listed.Ids).Add<AttachedEntityKey>(listed.Key).Add<GroupElementRank>(listed.Role);
    const auto* knownPresence = previousOrNull.Find<FriendPresence>();
    member.Add<FriendPresence>(knownPresence ? *knownPresence : InitialPresence(listed.Ids.Id));
    // An outdated profile is copied too and stays visible until `LoadProfile` replaces it.
    if (const auto* knownProfile = previousOrNull.Find<GroupElementProfile>())
        member.Add<GroupElementProfile>(*knownProfile);
    if (previousOrNull.Is<HasFreshProfile>())
        member.Set<HasFreshProfile>();
    else
        LoadProfile(member).Detach();
}

static void ReplaceRoster(const std::vector<Member>& members)
{
    // Collected before the new entities are created, or the last loop would destroy those as well.
    // The old ones have to exist until then, because `CreateMember` copies from them.
    const auto previousMembers = core.All<RosterElement>();
    QStringList chatIds;
    for (const auto& member : members) {
        CreateMember(member, Groups::FindMember(member.Ids.Id));
        chatIds << member.Ids.ChatId;
    }
    for (const auto member : previousMembers)
        member.Destroy();
    // Sends the chat ids, not the PlayFab ids, as one text, such as "A1_B2" for two members.
    VelloranMirrorClientManager::instance().SendGroupMembersToUpdateOnServer(chatIds.join('_'));
}

static Routine LoadRoster(EntityKey group)
{
    const auto roles = co_await Groups::ListMembers(group);
    if (!roles)
        co_return;
    std::ranges::for_each(roles->Members, LogRole);

    auto members = MembersOf(*roles);
    // All lookups are started before the first is awaited, so the wait is about as long as the
    // slowest one, not as long as their sum. Each writes to an element of `members`, so the vector
    // must not be resized until they are done.
    std::vector<Routine> lookups;
    for (auto& member : members)
        lookups.push_back(PlayerIds::ConvertTo(BackendService::CurrentBackend(), member.Ids.ChatId));
    for (auto& lookup : lookups)
        co_await lookup;
    ReplaceRoster(members);
}

// The group

static void ForgetGroup()
{
    // The channel is derived from the group's name, so the player has to be unsubscribed before
    // the component with the name is destroyed.
    if (const auto* group = core.Find<CurrentGroupData>())
        VelloranMirrorClientManager::Unsubscribe(VelloranMirrorService::GroupRoomChannel(group->Name));
    core.Destroy<CurrentGroupData>();
    DestroyAll<RosterElement>();
    DestroyAll<GetGroupChatMessage>();
}

static void ApplyGroup(const PlayFab::GroupWithRoles& group)
{
    const auto* former = core.Find<CurrentGroupData>();
    // Only a different name clears the old members and messages. A reload of the same group keeps
    // them.
    const auto isOtherGroup = former && former->Name != group.GroupName;
    if (isOtherGroup)
        ForgetGroup();
    core.Replace<CurrentGroupData>(group.GroupName).Replace<AttachedEntityKey>(group.Group);
}

static void ApplyNoGroup()
{
    ForgetGroup();
    core.Replace<PlayfabGroupStatus>(GroupStatus::NotInGroup);
}

static bool ApplyGroupOrSetNotInGroup(const PlayFab::ListMembershipResponse& listing)
{
    // A running creation settles its own payment. A listing requested before the group existed
    // would lead to a refund here, although the group is about to be created.
    const auto isStillFounding = PlayfabGroupsService::instance().Creation.IsRunning();
    if (!isStillFounding)
        GroupChanges::ConfirmOrRefundPaidGroup(listing);
    const auto isInGroup = !listing.Groups.isEmpty();
    if (isInGroup)
        ApplyGroup(listing.Groups.first());
    else
        ApplyNoGroup();
    return isInGroup;
}

static Routine LoadInBackground()
{
    const auto me = Groups::OwnKey();
    if (!me)
        co_return;
    const auto listing = co_await Groups::ListGroups(*me);
    if (!listing) {
        // Tells `ReloadUntilUpToDate` to try again, since this routine returns no result.
        PlayfabGroupsService::instance().MustReloadGroup = true;
        co_return;
    }
    const auto isInGroup = ApplyGroupOrSetNotInGroup(*listing);
    if (!isInGroup)
        co_return co_await LoadInvitations(*me, LoadedFor::Notification);
    // The members are needed only once the page shows the group. Until `LoadGroupsPage` has set
    // `InGroup`, just the group itself is kept up to date.
    const auto isRosterAlreadyShown = ValueOf<PlayfabGroupStatus>() == GroupStatus::InGroup;
    if (isRosterAlreadyShown)
        co_await LoadRoster(listing->Groups.first().Group);
}

static bool MayBeInGroup()
{
    // Without a status, no listing has answered the question yet, or a failed request has put the
    // answer in doubt.
    const auto isUnknown = !core.Has<PlayfabGroupStatus>();
    return isUnknown || core.Has<CurrentGroupData>();
}

/// Reloads the player's group. Usually tries again if the group can't be loaded, or if it may have changed in the meantime. Pauses after
/// each attempt to limit the number of requests, because messages from other clients can trigger reloads.
static Routine ReloadUntilUpToDate()
{
    constexpr float minPause = 2;
    constexpr float maxPause = 60;
    auto& service = PlayfabGroupsService::instance();
    float pauseAfterFailure = minPause;
    do {
        // Cleared before the request, so that a change reported while it is under way sets the
        // flag again and isn't missed.
        service.MustReloadGroup = false;
        co_await LoadInBackground();
        const auto hasFailedOrChangedSince = service.MustReloadGroup;
        // Failures or changes in a row lead to pauses of 2, 4, 8, 16, 32 and then 60 seconds. An
        // attempt with neither pauses for 2 seconds, and a failure right after it for 4.
        const auto pause = hasFailedOrChangedSince ? pauseAfterFailure : minPause;
        pauseAfterFailure = std::min(2 * pause, maxPause);
        co_await Seconds(pause);
    } while (service.MustReloadGroup && MayBeInGroup());
}

static Routine LoadGroupsPage(EntityKey me)
{
    const LoadingHold loading;
    const auto listing = co_await Groups::ListGroups(me);
    if (!listing) {
        // The failed request leaves open whether the player has joined a group since, so
        // `NotInGroup` is withdrawn. `InGroup` is kept, and the page can go on showing the known
        // group.
        const auto mayWronglyOfferNewGroup = ValueOf<PlayfabGroupStatus>() == GroupStatus::NotInGroup;
        if (mayWronglyOfferNewGroup)
            core.Destroy<PlayfabGroupStatus>();
        co_return SayLoadingFailed("Group load failed1: ", listing.Error);
    }
    const auto isInGroup = ApplyGroupOrSetNotInGroup(*listing);
    if (!isInGroup)
        co_return co_await LoadInvitations(me, LoadedFor::GroupsPage);
    core.Replace<PlayfabGroupStatus>(GroupStatus::InGroup);
}

void GetGroupDataWithPlayfabAuthenticateSystem()
{
    PlayfabGroupsService::instance().Refresh = ReloadUntilUpToDate();
}

void RefreshGroupData_AKAMainGroupsSystem()
{
    // Without these marks, the next roster keeps the known profiles on display but requests each
    // of them again.
    for (const auto member : core.All<HasFreshProfile>())
        member.Remove<HasFreshProfile>();
    PlayfabGroupsService::instance().Refresh = ReloadUntilUpToDate();
}

void ReloadChangedGroupSystem()
{
    auto& service = PlayfabGroupsService::instance();
    service.MustReloadGroup = true;
    // A running refresh reads the flag after its pause, so several reports in a short time cause
    // only one more reload.
    if (!service.Refresh.IsRunning())
        service.Refresh = ReloadUntilUpToDate();
}

void ProcessOnGroupsButtonClickedSystem()
{
    if (const auto me = Groups::OwnKeyOrSayWhy())
        LoadGroupsPage(*me).Detach();
}

} // namespace GroupMembership
