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

static void TellLoadFailure(const QString& step, const PlayFabError& error)
{
    DebugService::Log(step + error.ErrorMessage);
    DebugService::Log(step + QString::number(static_cast<int>(error.Error)));
    Groups::SayTryAgainLater();
}

// Invitations

static bool IsListed(const PlayFab::GroupInvitation& invitation)
{
    return std::ranges::any_of(
        core.All<GroupInvite>(), [&](CoreEntity invite) { return invite.Get<GroupInvite>().invitaion.Group.Id == invitation.Group.Id; });
}

/// Unless it is for the page of groups, it leaves a list without anything new as it is: a new list counts as news.
static Routine LoadInvitations(EntityKey me, bool isForPage = false)
{
    const auto listing
        = co_await Groups::Call<PlayFab::ListMembershipOpportunitiesResponse>(&PlayFab::Client::ListMembershipOpportunities, me);
    if (!listing && isForPage)
        TellLoadFailure("Group load failed2: ", listing.Error);
    else if (listing && listing->Invitations.isEmpty())
        core.Create<NoGroupInvitations>();
    else if (listing && (isForPage || !std::ranges::all_of(listing->Invitations, IsListed)))
        core.Replace<PlayfabGroupInvites>(listing->Invitations);
}

void LookForInvitationsSystem()
{
    if (const auto me = Groups::OwnKey(); me && !core.Has<CurrentGroupData>())
        LoadInvitations(*me).Detach();
}

static Routine CreateInvite(PlayFab::GroupInvitation invitation)
{
    const auto invite = core.Create<GroupInvite>(invitation);
    const auto senderId = invitation.InvitedByEntity.PlayFabId();
    auto groupAnswer = Groups::Call<PlayFab::GetGroupResponse>(&PlayFab::Client::GetGroup, EntityKey{invitation.Group.Id});
    auto chatId = senderId;
    co_await PlayerIds::ConvertTo(BackendService::CurrentBackend(), chatId);
    const auto sender = co_await Groups::GetProfile(senderId, chatId);
    const auto group = co_await groupAnswer;
    invite.Replace<GroupInvite>(invitation, group ? group->GroupName : "?", sender ? Groups::NameOf(sender->PlayerProfile, senderId) : "?");
}

static Routine ReplaceInvites(QList<PlayFab::GroupInvitation> invitations)
{
    for (const auto invite : core.All<GroupInvite>())
        invite.Destroy();
    co_await Seconds(0.1f);
    for (const auto& invitation : invitations)
        CreateInvite(invitation).Detach();
}

void CreateAndRemoveGroupInvitesSystem(const std::vector<CoreEntity>& listings)
{
    const auto* invites = listings.back().Find<PlayfabGroupInvites>();
    PlayfabGroupsService::instance().InviteListing = ReplaceInvites(invites ? invites->InviteList : QList<PlayFab::GroupInvitation>());
}

void CreateAndRemoveYouHaveGroupInvitationSystem()
{
    GameController::DoActionWithDelay(0.1f, [] {
        if (core.Count<GroupInvite>() == 0)
            return;
        auto news = core.Has<GroupsNotification>() ? core.Get<GroupsNotification>() : GroupsNotification();
        news.Invitation = true;
        core.Replace<GroupsNotification>(news);
    });
}

// The roster

static Routine LookProfileUp(CoreEntity member)
{
    const auto id = member.Get<RosterElement>().Id;
    if (const auto answer = co_await Groups::GetProfile(id, member.Get<RosterElement>().ChatId))
        member.Replace<GroupElementProfile>(Groups::NameOf(answer->PlayerProfile, id), answer->PlayerProfile.AvatarUrl)
            .Set<HasFreshProfile>();
}

struct Member {
    RosterElement Ids;
    EntityKey Key;
    QString Role;
};

static std::vector<Member> MembersOf(const PlayFab::ListGroupMembersResponse& roles)
{
    std::vector<Member> members;
    for (const auto& role : roles.Members)
        for (const auto& member : role.Members)
            members.push_back({{member.PlayFabId(), member.PlayFabId()}, member.Key, role.RoleName});
    return members;
}

static void LogRole(const PlayFab::EntityMemberRole& role)
{
    QStringList lines;
    for (const auto& member : role.Members) {
        lines << "1: " + member.Key.Id << "1.1: " + member.Key.Type;
        for (const auto& [name, key] : member.Lineage.asKeyValueRange())
            lines << "2.1: " + name << "2.2: " + key.Type << "2.3: " + key.Id;
    }
    lines << "3: " + role.RoleName << "4: " + role.RoleId;
    std::ranges::for_each(lines, DebugService::LogError);
}

static FriendPresence PresenceAtFirst(const QString& id)
{
    return {.ShownStatus = id == Groups::OwnPlayFabId() ? Presence::Online : Presence::Offline};
}

static void RebuildRoster(const std::vector<Member>& members)
{
    const auto formerMembers = core.All<RosterElement>();
    QStringList followed;
    for (const auto& [ids, key, role] : members) {
        const auto former = Groups::FindMember(ids.Id);
        const auto member = core.Create<RosterElement>(ids).Add<AttachedEntityKey>(key).Add<GroupElementRank>(role);
        member.Add<FriendPresence>(former ? former.Get<FriendPresence>() : PresenceAtFirst(ids.Id));
        if (former.Has<GroupElementProfile>())
            member.Add<GroupElementProfile>(former.Get<GroupElementProfile>());
        if (former.Is<HasFreshProfile>())
            member.Set<HasFreshProfile>();
        else
            LookProfileUp(member).Detach();
        followed << ids.ChatId;
    }
    for (const auto member : formerMembers)
        member.Destroy();
    VelloranMirrorClientManager::instance().SendGroupMembersToUpdateOnServer(followed.join('_'));
}

static Routine LoadRoster(EntityKey group)
{
    const auto roles = co_await Groups::ListMembers(group);
    if (!roles)
        co_return;
    std::ranges::for_each(roles->Members, LogRole);

    auto members = MembersOf(*roles);
    std::vector<Routine> lookups;
    for (auto& member : members)
        lookups.push_back(PlayerIds::ConvertTo(BackendService::CurrentBackend(), member.Ids.ChatId));
    for (auto& lookup : lookups)
        co_await lookup;
    RebuildRoster(members);
}

// The group

template <class Component>
static void DestroyAll()
{
    for (const auto entity : core.All<Component>())
        entity.Destroy();
}

static void ForgetGroup()
{
    if (const auto* group = core.Find<CurrentGroupData>())
        VelloranMirrorClientManager::Unsubscribe(VelloranMirrorService::GroupRoomChannel(group->Name));
    core.Destroy<CurrentGroupData>();
    DestroyAll<RosterElement>();
    DestroyAll<GetGroupChatMessage>();
}

static void TakeGroup(const PlayFab::GroupWithRoles& group)
{
    if (const auto* former = core.Find<CurrentGroupData>(); former && former->Name != group.GroupName)
        ForgetGroup();
    core.Replace<CurrentGroupData>(group.GroupName).Replace<AttachedEntityKey>(group.Group);
}

static void TakeNoGroup()
{
    ForgetGroup();
    core.Replace<PlayfabGroupStatus>(GroupStatus::NotInGroup);
}

/// Says whether the player is in a group.
static bool TakeListing(const PlayFab::ListMembershipResponse& own)
{
    if (!PlayfabGroupsService::instance().Creation.IsRunning())
        GroupChanges::ConfirmOrRefundFounding(own);
    const auto isInGroup = !own.Groups.isEmpty();
    isInGroup ? TakeGroup(own.Groups.first()) : TakeNoGroup();
    return isInGroup;
}

static Routine LoadQuietly()
{
    const auto me = Groups::OwnKey();
    if (!me)
        co_return;
    const auto listing = co_await Groups::UpdateGroups(*me);
    if (!listing)
        co_return void(PlayfabGroupsService::instance().IsGroupStale = true);
    if (!TakeListing(*listing))
        co_return co_await LoadInvitations(*me);
    // Not before the page of groups was opened.
    if (ValueOf<PlayfabGroupStatus>() == GroupStatus::InGroup)
        co_await LoadRoster(listing->Groups.first().Group);
}

/// Anybody, before PlayFab has answered.
static bool MayBeInGroup()
{
    return core.Has<CurrentGroupData>() || !core.Has<PlayfabGroupStatus>();
}

/// Loads the group, and again until PlayFab has answered and nothing has changed meanwhile. It pauses, as any client can make the
/// relay say that somebody comes and goes, and longer after each failure.
static Routine KeepUpToDate()
{
    auto& isStale = PlayfabGroupsService::instance().IsGroupStale;
    float pause = 0;
    do {
        isStale = false;
        co_await LoadQuietly();
        pause = std::clamp(isStale ? 2 * pause : 0, 2.f, 60.f);
        co_await Seconds(pause);
    } while (isStale && MayBeInGroup());
}

static Routine LoadPanel(EntityKey me)
{
    const LoadingHold loading;
    const auto listing = co_await Groups::UpdateGroups(me);
    if (!listing) {
        // He may have joined a group since, and is not to join another.
        if (ValueOf<PlayfabGroupStatus>() == GroupStatus::NotInGroup)
            core.Destroy<PlayfabGroupStatus>();
        co_return TellLoadFailure("Group load failed1: ", listing.Error);
    }
    if (!TakeListing(*listing))
        co_return co_await LoadInvitations(me, true);
    core.Replace<PlayfabGroupStatus>(GroupStatus::InGroup);
}

void GetGroupDataWithPlayfabAuthenticateSystem()
{
    PlayfabGroupsService::instance().Refresh = KeepUpToDate();
}

void RefreshGroupData_AKAMainGroupsSystem()
{
    for (const auto member : core.All<HasFreshProfile>())
        member.Remove<HasFreshProfile>();
    PlayfabGroupsService::instance().Refresh = KeepUpToDate();
}

void FollowGroupSystem()
{
    auto& service = PlayfabGroupsService::instance();
    service.IsGroupStale = true;
    if (!service.Refresh.IsRunning())
        service.Refresh = KeepUpToDate();
}

void ProcessOnGroupsButtonClickedSystem()
{
    if (const auto me = Groups::OwnKeyOrSayWhy())
        LoadPanel(*me).Detach();
}

} // namespace GroupMembership
