#include "Features/Friends/PlayfabGroupsFeature/GroupsMetaView.h"

#include "Features/Chat/ChatRoomFeature/ChatRows.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"
#include "Features/Friends/PlayfabFriendsFeature/Presence.h"

/// PlayFab's two usual roles in the player's language, any other as it is named.
static Words RoleWords(const QString& role)
{
    if (role == "Administrators")
        return {"ادمین", "Admin", "مسؤول"};
    return role == "Members" ? Words{"عضو", "Member", "عضو"} : Words::Untranslated(role);
}

static bool IsAdministrator(CoreEntity member)
{
    return member.Get<GroupElementRank>().Role == "Administrators";
}

static QVariantMap RosterRowOf(CoreEntity member)
{
    const auto& id = member.Get<RosterElement>().Id;
    const auto& role = member.Get<GroupElementRank>().Role;
    const auto* profile = member.Find<GroupElementProfile>();
    const auto worn = Looks::Worn::Read(profile ? profile->AvatarUrl : QString());
    const auto& meaning = *Presence::Of(member.Get<FriendPresence>().ShownStatus);
    return {
        {"id", id},
        {"name", profile ? profile->DisplayName : "…"},
        {"avatar", Looks::AvatarOf(worn.Avatar)},
        {"border", id == Groups::OwnPlayFabId() ? Looks::MyBorder() : Looks::BorderOf(worn.Border)},
        {"status", (Presence::IsOnPage(meaning.Status) ? Words::Untranslated(meaning.English) : meaning.Text()).ToVariant()},
        {"mood", meaning.Mood()},
        {"role", RoleWords(role).ToVariant()},
        {"isAdministrator", IsAdministrator(member)},
    };
}

static Routine OpenProfileOfSender(QString senderId)
{
    const LoadingHold loading;
    const auto member = Groups::FindMember(senderId);
    auto id = member ? member.Get<RosterElement>().Id : senderId;
    if (!member)
        co_await PlayerIds::TurnInto(MyCurrentBackend::Playfab, id);
    if (const auto key = Groups::KeyOf(co_await Groups::GetAccount(id)))
        core.Create<OpenSharedRosterElementProfile>(id, senderId).Add<AttachedEntityKey>(*key);
}

bool GroupsMetaView::IsInGroup()
{
    return IsKnown() && core.Get<PlayfabGroupStatus>().Status == GroupStatus::InGroup;
}

QString GroupsMetaView::GroupName()
{
    const auto* group = core.Find<CurrentGroupData>();
    return group ? group->Name : QString();
}

QString GroupsMetaView::Cost()
{
    const auto* cost = core.Find<PlayfabGroupCreationCost>();
    return cost ? QString("%1 x").arg(cost->price) : "-";
}

bool GroupsMetaView::MayReturn()
{
    const auto isOtherAdministrator
        = [](CoreEntity member) { return IsAdministrator(member) && member.Get<RosterElement>().Id != Groups::OwnPlayFabId(); };
    const auto members = core.All<RosterElement>();
    return members.empty() || std::ranges::any_of(members, isOtherAdministrator);
}

void GroupsMetaView::Start()
{
    Listen<Added<PlayfabGroupStatus>, Removed<PlayfabGroupStatus>, Added<CurrentGroupData>, Removed<CurrentGroupData>,
        Added<PlayfabGroupCreationCost>>(core, [this] { emit changed(); });

    Listen<Added<GroupInvite>, Removed<GroupInvite>>(core, [this] { _areInvitationsStale = true; });
    Listen<Added<GetGroupChatMessage>>(core, [this](CoreEntity message) { ShowMessage(message); });
    Listen<Removed<GetGroupChatMessage>>(core, [this] { ForgetOldMessages(); });

    Listen<Removed<RosterElement>, Added<FriendPresence>, Added<GroupElementProfile>>(core, [this] { _isRosterStale = true; });
    Listen<Added<GroupInvitationSent>>(core, [this](CoreEntity it) { emit invitationSent(it.Get<GroupInvitationSent>().Id); });
    FollowNews();
}

void GroupsMetaView::FollowNews()
{
    const auto show = [this](bool& sign, bool isShown) {
        sign = isShown;
        emit changed();
    };
    Listen<Added<NoGroupInvitations>>(core, [=, this] { show(_hasNoInvitations, true); });
    Listen<Added<PlayfabGroupInvites>>(core, [=, this] { show(_hasNoInvitations, false); });
    Listen<Added<GroupsNotification>>(core, [=, this] { show(_hasNews, !core.Is<OnGroupsPanel>()); });
    Listen<Added<OnGroupsPanel>>(core, [=, this] { show(_hasNews, false); });
}

void GroupsMetaView::Update()
{
    if (std::exchange(_areInvitationsStale, false))
        ShowInvitations();
    if (std::exchange(_isRosterStale, false))
        ShowRoster();
    if (_isTalkInSight && std::exchange(_hasUnreadTalk, false))
        emit changed();
}

void GroupsMetaView::ShowInvitations()
{
    QList<QVariantMap> rows;
    for (const auto entity : core.All<GroupInvite>()) {
        const auto& invite = entity.Get<GroupInvite>();
        rows.append({{"id", invite.invitaion.Group.Id}, {"name", invite.GroupName}, {"sender", invite.SenderName}});
    }
    _invitations.Show(rows);
}

void GroupsMetaView::ShowRoster()
{
    auto members = core.All<RosterElement, FriendPresence>();
    std::stable_sort(members.begin(), members.end(),
        [](CoreEntity one, CoreEntity other) { return one.Get<FriendPresence>().Lift > other.Get<FriendPresence>().Lift; });
    QList<QVariantMap> rows;
    for (const auto member : members)
        rows << RosterRowOf(member);
    _roster.Show(rows);
    emit changed();
}

static int IdOf(CoreEntity message)
{
    return static_cast<int>(message.GetId().Serial);
}

void GroupsMetaView::ShowMessage(CoreEntity message)
{
    const auto& said = message.Get<GetGroupChatMessage>();
    _chat.Prepend(ChatRows::RowOf(IdOf(message), said, NameDecoration::InGroupRoom(said.badges)));
    _hasUnreadTalk = !_isTalkInSight;
    ForgetOldMessages();
}

void GroupsMetaView::ForgetOldMessages()
{
    _chat.KeepFirst(static_cast<int>(core.Count<GetGroupChatMessage>()));
    _hasUnreadTalk = _hasUnreadTalk && _chat.rowCount() > 0;
    emit changed();
}

void GroupsMetaView::OnGroupsButtonClicked()
{
    core.Create<::OnGroupsButtonClicked>();
}

void GroupsMetaView::OnCreateGroupsClicked(const QString& name)
{
    core.Create<OnCreateGroupClicked>(name);
}

void GroupsMetaView::OnAreYouSureYestClicked()
{
    core.Create<OnLeaveMyCurrentGroupClicked>();
}

void GroupsMetaView::OnRefreshGroupsClicked()
{
    core.Create<RefreshGroupsData>();
    _cooldown = CoolDown();
}

Routine GroupsMetaView::CoolDown()
{
    constexpr int tenthsOfSecond = 300;
    for (int left = tenthsOfSecond; left >= 0; --left) {
        _refreshCooldown = static_cast<float>(left) / tenthsOfSecond;
        emit cooledDown();
        co_await Seconds(0.1f);
    }
}

void GroupsMetaView::OnInviteAnswered(const QString& groupId, bool isAccepted)
{
    for (const auto invite : core.All<GroupInvite>())
        if (invite.Get<GroupInvite>().invitaion.Group.Id == groupId)
            core.Create<OnGroupInviteAnswered>(invite, isAccepted);
}

void GroupsMetaView::SendInvitation(const QString& id)
{
    core.Create<SendInvitationToThisPlayfabId>(id.trimmed());
}

void GroupsMetaView::InviteOpenedProfileToTeam()
{
    if (const auto* profile = core.Find<ShowPublicChatRoomProfile>())
        SendInvitation(profile->playfabId);
}

void GroupsMetaView::OnMemberClicked(const QString& id)
{
    if (const auto member = Groups::FindMember(id))
        core.Create<OpenSharedRosterElementProfile>(id, member.Get<RosterElement>().ChatId)
            .Add<AttachedEntityKey>(member.Get<AttachedEntityKey>());
}

void GroupsMetaView::OnChatRowClicked(int index)
{
    for (const auto message : core.All<GetGroupChatMessage>()) {
        const auto& said = message.Get<GetGroupChatMessage>();
        if (IdOf(message) == index && said.type != PublicChatMessageType::ChatLicense)
            _senderLookup = OpenProfileOfSender(said.SenderId());
    }
}

void GroupsMonoHandler::Update()
{
    if (core.Is<OnGroupsPanel>()) {
        // What loads the page has raised the overlay by now.
        if (!_hasLoaded && !core.Is<GlobalLoading>()) {
            _hasLoaded = true;
            emit changed();
        }
        return;
    }
    _hasLoaded = false;
    emit changed();
    core.Set<OnGroupsPanel>();
    GroupsMetaView::OnGroupsButtonClicked();
    if (PlayFabClientAPI::IsClientLoggedIn())
        PhotonChatService::Connect();
}

void GroupsMonoHandler::OnDeactivated()
{
    core.Set<OnGroupsPanel>(false);
}

QString MyTeamView::Team()
{
    return '<' + (core.Has<CurrentGroupData>() ? GroupsMetaView::GroupName() : "Not In a Team") + '>';
}

void MyTeamView::Start()
{
    Listen<Added<CurrentGroupData>, Removed<CurrentGroupData>>(core, [this] { emit changed(); });
    emit changed();
}
