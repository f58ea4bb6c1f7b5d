/*
 * Turns the group entities in `core` into rows and properties for the groups page, and turns
 * clicks into request entities. Changes to invitations and members set a stale flag, and the next
 * `Update` rebuilds the whole list, while chat messages enter their list at once.
 * `GroupsMonoHandler` sets `OnGroupsPanel` while the page is open, which also decides whether a
 * notification counts as news. `MyTeamView` shows the group's name in angle brackets.
 */
#include "Features/Friends/PlayfabGroupsFeature/GroupsMetaView.h"

#include "Features/Chat/ChatRoomFeature/ChatRows.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/PlayerIds.h"
#include "Features/Friends/PlayfabFriendsFeature/Presence.h"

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
    // The profile can be added after the member. Until then the name is "…" and the looks come
    // from an empty avatar URL. `Start` listens for `GroupElementProfile`, so the row is rebuilt
    // when the profile arrives.
    const auto* profile = member.Find<GroupElementProfile>();
    const auto worn = Looks::WornIds::FromAvatarUrl(profile ? profile->AvatarUrl : QString());
    const auto& meaning = *Presence::MeaningOf(member.Get<FriendPresence>().ShownStatus);
    // A status inside the application is shown with its English text in every language. Other
    // statuses are translated.
    const auto isShownInEnglishOnly = Presence::IsInApplication(meaning.Status);
    const auto status = isShownInEnglishOnly ? Words::Untranslated(meaning.English) : meaning.Text();
    return {
        {"id", id},
        {"name", profile ? profile->DisplayName : "…"},
        {"avatar", Looks::AvatarImage(worn.Avatar)},
        {"border", id == Groups::OwnPlayFabId() ? Looks::MyBorder() : Looks::BorderImage(worn.Border)},
        {"status", status.ToVariant()},
        {"mood", meaning.Mood()},
        {"role", RoleWords(role).ToVariant()},
        {"isAdministrator", IsAdministrator(member)},
    };
}

// Takes `chatId` by value, because the routine still uses it after `co_await`, when a reference
// could dangle. A sender in the roster already has a known PlayFab id. For other senders,
// `ConvertTo` changes `playFabId` in place, starting from the chat id. The profile opens only if
// the account gives an entity key.
static Routine OpenProfileOfSender(QString chatId)
{
    const LoadingHold loading;
    const auto member = Groups::FindMember(chatId);
    auto playFabId = member ? member.Get<RosterElement>().Id : chatId;
    if (!member)
        co_await PlayerIds::ConvertTo(MyCurrentBackend::Playfab, playFabId);
    const auto account = co_await Groups::GetAccount(playFabId);
    const auto key = Groups::KeyOf(account);
    if (key)
        core.Create<OpenSharedRosterElementProfile>(playFabId, chatId).Add<AttachedEntityKey>(*key);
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
    // The player's own role doesn't count. For example, a group with one administrator gives false
    // for that administrator and true for its other members.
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
    ListenToNews();
}

void GroupsMetaView::ListenToNews()
{
    const auto set = [this](bool& property, bool value) {
        property = value;
        emit changed();
    };
    Listen<Added<NoGroupInvitations>>(core, [=, this] { set(_hasNoInvitations, true); });
    Listen<Added<PlayfabGroupInvites>>(core, [=, this] { set(_hasNoInvitations, false); });
    // A notification that arrives while the page is open doesn't count as news.
    Listen<Added<GroupsNotification>>(core, [=, this] { set(_hasNews, !core.Is<OnGroupsPanel>()); });
    Listen<Added<OnGroupsPanel>>(core, [=, this] { set(_hasNews, false); });
}

void GroupsMetaView::Update()
{
    if (_areInvitationsStale)
        ShowInvitations();
    if (_isRosterStale)
        ShowRoster();
    // The page sets `_isTalkInSight` through a property that has no change signal, so it is
    // checked on each update. Talk that arrived out of sight counts as read once the chat is in
    // sight.
    if (_isTalkInSight && _hasUnreadTalk) {
        _hasUnreadTalk = false;
        emit changed();
    }
}

void GroupsMetaView::ShowInvitations()
{
    _areInvitationsStale = false;
    QList<QVariantMap> rows;
    for (const auto entity : core.All<GroupInvite>()) {
        const auto& invite = entity.Get<GroupInvite>();
        rows.append({{"id", invite.invitaion.Group.Id}, {"name", invite.GroupName}, {"sender", invite.SenderName}});
    }
    _invitations.Show(rows);
}

void GroupsMetaView::ShowRoster()
{
    _isRosterStale = false;
    // A member without `FriendPresence` is left out, because both the sort and `RosterRowOf` read
    // that component. The stable sort keeps members with equal `Recency` in the order in which
    // `core` lists them.
    auto members = core.All<RosterElement, FriendPresence>();
    const auto isMoreRecent
        = [](CoreEntity one, CoreEntity other) { return one.Get<FriendPresence>().Recency > other.Get<FriendPresence>().Recency; };
    std::stable_sort(members.begin(), members.end(), isMoreRecent);
    QList<QVariantMap> rows;
    for (const auto member : members)
        rows << RosterRowOf(member);
    _roster.Show(rows);
    emit changed();
}

// `ShowMessage` and `OnChatRowClicked` must get the same number for a message, or a click wouldn't
// find its sender.
static int RowIdOf(CoreEntity message)
{
    return static_cast<int>(message.GetId().Serial);
}

void GroupsMetaView::ShowMessage(CoreEntity entity)
{
    const auto& message = entity.Get<GetGroupChatMessage>();
    // Newest first, so that `ForgetOldMessages` can cut old rows from the end. That call also
    // emits `changed` for the unread mark set here.
    _chat.Prepend(ChatRows::RowOf(RowIdOf(entity), message, NameDecoration::InGroupRoom(message.badges)));
    _hasUnreadTalk = !_isTalkInSight;
    ForgetOldMessages();
}

void GroupsMetaView::ForgetOldMessages()
{
    // Cuts the list to the number of messages left in `core`. With 5 rows and 3 messages left, the
    // first 3 rows stay, which is right as long as the oldest messages are removed first.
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

// Takes 300 steps of 0.1 seconds, so the fraction falls from 1 to 0 in about 30 seconds, and is
// 0.5 when `left` is 150. Without the cast, integer division would give 0 for every step after the
// first.
Routine GroupsMetaView::CoolDown()
{
    constexpr int steps = 300;
    constexpr float secondsPerStep = 0.1f;
    for (int left = steps; left >= 0; --left) {
        _refreshCooldown = static_cast<float>(left) / steps;
        emit cooledDown();
        co_await Seconds(secondsPerStep);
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

void GroupsMetaView::OnChatRowClicked(int rowId)
{
    for (const auto entity : core.All<GetGroupChatMessage>()) {
        const auto& message = entity.Get<GetGroupChatMessage>();
        // A `ChatLicense` message has no sender to look up, so a click on its row does nothing.
        const auto hasSender = message.type != PublicChatMessageType::ChatLicense;
        if (RowIdOf(entity) == rowId && hasSender)
            _senderLookup = OpenProfileOfSender(message.SenderId());
    }
}

void GroupsMonoHandler::Update()
{
    // `OnGroupsPanel` also marks that loading has started. `StartLoadingPage` sets it, so later
    // updates reach the check below, and `OnDeactivated` clears it, so the page loads again the
    // next time it is shown.
    const auto isFirstUpdateWhileOpen = !core.Is<OnGroupsPanel>();
    if (isFirstUpdateWhileOpen)
        return StartLoadingPage();
    // The loading overlay is visible while the page loads, so the page has finished loading once the overlay is gone.
    if (!_hasLoaded && !core.Is<GlobalLoading>()) {
        _hasLoaded = true;
        emit changed();
    }
}

void GroupsMonoHandler::StartLoadingPage()
{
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
    // The group may have been loaded before this object began to listen, and then no `Added` would
    // follow to update the text.
    emit changed();
}
