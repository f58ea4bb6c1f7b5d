/*
 * Tests group creation, invitations, roster, roles and group chat by running the client against a
 * local server. GroupsGround prepares players, groups and gems on that server and collects the
 * pop-ups and notices the client raises; GroupsTest adds frame-stepped time without a window, and
 * GroupsScene taps through the real pages. A typical test writes server records, creates a request
 * component or taps a control, lets time run, then compares the view, the pop-up text and the
 * server's records. Changes written straight to the server reach the client only once something
 * makes it load again.
 */
#include "Features/Friends/PlayfabGroupsFeature/Groups.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabFeature/LoginComponents.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Chat/ChatRoomFeature/NameDecoration.h"
#include "Features/Chat/ChatRoomFeature/PublicChatRoomService.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/Leagues.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Friends/PlayfabGroupsFeature/GroupsMetaView.h"
#include "Features/Friends/PlayfabGroupsFeature/PlayfabGroupsService.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Table/GameModesFeature/Components.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Tests/Harness/MatchWorld.h"
#include "Tests/Harness/Stage.h"

namespace {

/// Creates players and groups on the local server.
class GroupsGround {
protected:
    // Keeps only a reference, so the derived class must have its server built before this base and
    // destroyed after it.
    explicit GroupsGround(TestServer& server) : _server(server) { }

    QString Player(const QString& name, const QString& worn = "1003|1000|0")
    {
        // The device name is derived from the player's name, so the OnNakama test can reach Sara's
        // device again through "device of Sara".
        const auto id = _server.PlayFab().FindOrCreatePlayer("device of " + name);
        _server.PlayFab().SetPlayer(id, "DisplayName", name);
        _server.PlayFab().SetPlayer(id, "AvatarUrl", worn);
        // The first part of the avatar goes into the defaults too: "1003|1000|0" gives
        // "1003-2-1000".
        _server.PlayFab().SetUserData(id, {{"Defaults", worn.section('|', 0, 0) + "-2-1000"}});
        return id;
    }

    PlayFab::EntityKey KeyOf(const QString& id) const { return {_server.PlayFab().Player(id)["EntityId"].Text()}; }

    /// Sets a player's entry in the group's "Members" or "Invitations" on the server.
    void Enter(const QString& groupId, const QString& list, const QString& playerId, const Json& entry)
    {
        // Reads the whole record, changes one entry and writes the record back. Entering a player
        // who is already listed changes the role, which is how tests turn a member into an admin.
        // The client isn't told.
        auto group = _server.Data.Get("playfab group", groupId);
        group.GetOrAdd(list).Set(playerId, entry);
        _server.Data.Put("playfab group", groupId, group);
    }
    Json Group(const QString& groupId) const { return _server.Data.Get("playfab group", groupId); }

    QString InviteMeTo(const QString& name, const QString& founder)
    {
        const auto group = _server.PlayFab().AddGroup(name, {founder});
        // The far expiry date keeps the invitation open for the whole test, and "By" supplies the
        // sender that the invitation list shows.
        Enter(group, "Invitations", _server.MyPlayFabId(), {{"By", founder}, {"Expires", "2999-01-01T00:00:00Z"}});
        return group;
    }

    // Sets the client's count and the server's statistic to the same number, so a test can check
    // afterwards that a charge reached both.
    void GiveGems(int gems)
    {
        core.Replace<Gem>(gems);
        _server.PlayFab().SetStatistics(_server.MyPlayFabId(), {{"Gem", gems}});
    }

    // Reads one column of a list, top to bottom, as plain text. Translated cells give their
    // English words, so expectations don't depend on the current language.
    static QStringList Column(Rows* rows, const QString& name)
    {
        QStringList values;
        for (const auto& row : rows->All())
            values << (row[name].canConvert<Words>() ? row[name].value<Words>().English : row[name].toString());
        return values;
    }

    // Holds only the latest pop-up, since each new one overwrites it; Do() empties it before a
    // request.
    QString told;
    // Collects the notices in order of arrival and isn't emptied, so a test that counts them
    // counts from its start.
    QStringList news;

private:
    TestServer& _server;
    // Both listeners are declared after the fields they write to, so those fields exist before the
    // first event and outlive the listeners.
    Ecs::Listener _popUps
        = core.Listen<Added<ShowGlobalPopUp>>([this](CoreEntity popUp) { told = popUp.Get<ShowGlobalPopUp>().EnglishMessage; });
    Ecs::Listener _notices
        = core.Listen<Added<FriendsNotification>>([this](CoreEntity line) { news << line.Get<FriendsNotification>().message.English; });
};

// MatchWorld must stay the first base: bases are built in the order written, and GroupsGround
// takes a reference to the server that comes with it.
class GroupsTest : public MatchWorld, protected GroupsGround {
protected:
    GroupsTest() : GroupsGround(server) { RunFor(1); }

    /// Creates the request, and expects that the loading overlay is hidden 1.5 seconds later. Returns the first line of the last pop-up in
    /// this time, or an empty string if there was none.
    template <class Request, class... Fields>
    std::string Do(const Fields&... fields)
    {
        told.clear();
        core.Create<Request>(fields...);
        RunFor(1.5f);
        // Makes Do() unsuitable for slow or unanswered requests, whose overlay is still up after
        // 1.5 seconds. Tests of those create the request themselves and run longer.
        EXPECT_FALSE(core.Is<GlobalLoading>());
        // Only the first line is kept, so a test can compare an error code without the explanation
        // that may follow it.
        return told.section('\n', 0, 0).toStdString();
    }

    // Sends a chat line as another client would: six parts joined by '%', on the channel named
    // "Tavrenholt_" plus the group's name. The sender's name is "Sara" whichever peer speaks; the
    // id in the block is the peer's own.
    void Say(Peer& member, const QString& text, const QString& group)
    {
        const auto block = QStringList{member.Id, "1003", "0", "Gold"}.join(RoomMessage::BlockSeparator);
        member.Say(QStringList{"R", block, "Sara", "0,1,0,0", "9:5:1", text}.join('%'), "Tavrenholt_" + group);
        RunFor(1);
    }

    // Refers to the instance that exists when the test starts. A test that restarts the game and
    // then needs the view must fetch the instance again.
    GroupsMetaView& view = GroupsMetaView::instance();
    const QString me = server.MyPlayFabId();
    const QString sara = Player("Sara");
    const QString omid = Player("Omid");
};

TEST_F(GroupsTest, CreatingAGroupChargesOnceAndOnlyOnSuccess)
{
    server.PlayFab().AddGroup("Taken", {sara});
    // One gem short: creating a group costs 50, as the fall from 120 to 70 below shows.
    GiveGems(49);
    EXPECT_EQ(Do<OnCreateGroupClicked>("Aces"), "Not Enough Gems.");
    GiveGems(120);
    EXPECT_EQ(Do<OnCreateGroupClicked>("A_ces"), "Group name contains wrong characters");
    EXPECT_EQ(Do<OnCreateGroupClicked>("Taken"), "error 48122.");
    // Gives a late charge time to show before the gems are compared on both sides.
    RunFor(6);
    EXPECT_EQ(core.Get<Gem>().Value, 120);
    EXPECT_EQ(server.PlayFab().Statistics(me)["Gem"], 120);

    core.Create<OnCreateGroupClicked>("Aces");
    // Two frames later the first creation is still under way, so the request for "Kings" arrives
    // in the middle of it. It must be dropped without a pop-up, a second group or a second charge:
    // 120 - 50 = 70.
    Step(2);
    EXPECT_EQ(Do<OnCreateGroupClicked>("Kings"), "");
    EXPECT_EQ(core.Get<Gem>().Value, 70);
    EXPECT_EQ(view.GroupName(), "Aces");
    EXPECT_EQ(Column(view.Roster(), "role"), QStringList{"Admin"});
    EXPECT_EQ(Do<OnCreateGroupClicked>("Kings"), "error 48123.");

    // Without a price the feature counts as closed. The player is still in "Aces" here but no
    // longer gets error 48123, so the price is looked at before the membership.
    core.Destroy<PlayfabGroupCreationCost>();
    EXPECT_EQ(Do<OnCreateGroupClicked>("Kings"), "This Feature is temporarily closed from our side.");
}

TEST_F(GroupsTest, CreatingAGroupWithoutAnAnswerCostsOnlyIfItExists)
{
    // A lost answer means the server did create the group but the client never hears so; a refusal
    // means it did not. Each is tried with the later listing working and failing, since that
    // listing is how the client finds out which of the two happened.
    const struct {
        Local::Failure Creation;
        bool IsListingDown;
        bool Exists;
    } cases[] = {{Local::Failure::LostAnswer(), false, true}, {Local::Failure::Refusal(), false, false},
        {Local::Failure::LostAnswer(), true, true}, {Local::Failure::Refusal(), true, false}};
    for (const auto& [creation, isListingDown, exists] : cases) {
        GiveGems(120);
        server.Fail("CreateGroup", creation);
        if (isListingDown) {
            server.Fail("ListMembership", Local::Failure::Error());
            // The rule added last takes the first call: one listing is answered without delay and
            // the following ones fail. The creation thus passes its opening membership check,
            // which would otherwise end it with error 48124, and the outage hits the check that
            // comes afterwards.
            server.Fail("ListMembership", Local::Failure::Delay(0), 1);
        }
        told.clear();
        // The two flags make each name unique ("Aces 0 1", "Aces 0 0" and so on), so a group left
        // by an earlier case can't make the name taken.
        core.Create<OnCreateGroupClicked>(QString("Aces %1 %2").arg(isListingDown).arg(exists));
        // The overlay needs these frames to appear; without them the wait below could end before
        // the request has begun.
        Step(2);
        EXPECT_TRUE(RunUntil([] { return !core.Is<GlobalLoading>(); }, 30));
        RunFor(LoadingHold::FadeTime + 0.05f);
        const auto mayJoinAnother = view.IsKnown() && !view.IsInGroup() && !core.Is<GlobalLoading>();
        // Joining another group may be offered only when the client knows that there is none,
        // which is the second case alone. While the listing is down the membership stays unknown,
        // even if nothing was created.
        EXPECT_EQ(mayJoinAnother, !isListingDown && !exists);
        RunFor(10);
        // Only the first case stays silent, because the listing there proves that the group
        // exists. With the listing down the client reports the error even though the third case
        // did create a group.
        EXPECT_EQ(told.startsWith("error 48122."), isListingDown || !exists);
        server.StopFailing();
        // After an outage the page has to be opened again to learn the membership; the charge for
        // an existing group is then settled too.
        if (isListingDown)
            Do<OnGroupsButtonClicked>();
        RunFor(6);
        EXPECT_EQ(view.IsInGroup(), exists);
        // Frees the player for the next case. Leaving gives no gems back, so a created group still
        // shows 120 - 50 = 70.
        Do<OnLeaveMyCurrentGroupClicked>();
        EXPECT_EQ(core.Get<Gem>().Value, exists ? 70 : 120);
        EXPECT_EQ(server.PlayFab().Statistics(me)["Gem"], exists ? 70 : 120);
    }
}

TEST_F(GroupsTest, AdministratorsCanInviteOnlyPlayersWithoutAGroup)
{
    using Invite = SendInvitationToThisPlayfabId;
    EXPECT_EQ(Do<Invite>(sara), "You are not a member of any Group.");
    // The first player in the list becomes the group's admin and the others plain members, so Omid
    // is the admin here and the local player is not.
    const auto group = server.PlayFab().AddGroup("Aces", {omid, me});
    EXPECT_EQ(Do<Invite>(sara), "Only Group admins can invite new members.");
    Enter(group, "Members", me, "admins");
    EXPECT_EQ(Do<Invite>(omid), "This player is already in a Group.");
    EXPECT_EQ(Do<Invite>("nobody"), "Error: i2.1");

    // Adds 17 players, numbers 2 to 18, to Omid and the local player. That makes 19, the largest
    // size that still allows an invitation; "The last" below brings it to 20.
    for (int members = 2; members < 19; ++members)
        Enter(group, "Members", Player(QString("Player %1").arg(members)), "members");
    EXPECT_EQ(Do<Invite>(sara), "Invitation Request Sent.");
    EXPECT_TRUE(Group(group)["Invitations"].Has(sara));
    Enter(group, "Members", Player("The last"), "members");
    // Sara already has an open invitation at this point, yet the answer is about the cap.
    EXPECT_EQ(Do<Invite>(sara), "The Group Member cap is 20 for now.");
}

TEST_F(GroupsTest, OnlyAdministratorsRemoveMembersButNotEachOther)
{
    const auto group = server.PlayFab().AddGroup("Aces", {omid, me, sara});
    const auto remove = [&](const QString& id) { return Do<OnRemovePlayerFromGroupClicked>(KeyOf(id), PlayFab::EntityKey{group}); };
    EXPECT_EQ(remove(sara), "Only Group Admins can kick members.");
    Enter(group, "Members", me, "admins");
    Do<OnGroupsButtonClicked>();
    EXPECT_EQ(remove(omid), "the player is an admin.");
    Peer removed(sara, Port());
    removed.Subscribe("Tavrenholt_Aces");
    // Takes the chat line down before the removal. The removal goes through the back end and
    // succeeds at once, while the notice to the channel has to wait until the client has
    // reconnected by itself.
    VelloranMirrorClientManager::instance().LeaveServer();
    EXPECT_EQ(remove(sara), "the player has been removed from the Group.");
    RunFor(10);
    // The exact list also proves that the delayed notice is sent once and not repeated.
    EXPECT_EQ(removed.ContentsReceived(VlmKeyCodes::Global), QStringList{"F%Removal"}) << "once the line is back";
    EXPECT_EQ(view.Roster()->rowCount(), 2);
    EXPECT_EQ(remove(sara), "The player is not a member of Group.");
}

TEST_F(GroupsTest, AFullGroupWorksOnASlowConnection)
{
    QStringList members{me, sara};
    // Fills the group to the limit, counting the two players already in the list. Removing one
    // below leaves 19.
    while (members.size() < Groups::MaxMembers)
        members << Player(QString("Player %1").arg(members.size()));
    const PlayFab::EntityKey group{server.PlayFab().AddGroup("Aces", members)};
    server.Delays = {{"/Client/", 4}, {"/Group/", 4}};
    // Created directly and not through Do(), because with these delays the loading overlay
    // outlasts 1.5 seconds.
    core.Create<OnGroupsButtonClicked>();
    RunFor(40);
    // A name still shown as "…" would mean that a member's profile never arrived.
    EXPECT_EQ(Column(view.Roster(), "name").count("…"), 0);
    core.Create<OnRemovePlayerFromGroupClicked>(KeyOf(sara), group);
    RunFor(40);
    EXPECT_EQ(view.Roster()->rowCount(), 19);
}

TEST_F(GroupsTest, AGroupCreatedOnASlowConnectionIsShown)
{
    GiveGems(50);
    server.Delays = {{"/Client/", 5}, {"/Group/", 5}};
    core.Create<OnCreateGroupClicked>("Aces");
    RunFor(40);
    EXPECT_EQ(view.GroupName(), "Aces");
}

TEST_F(GroupsTest, EachFailedStepShowsItsErrorCode)
{
    // The local player comes first and is therefore admin, which the invite and remove flows need
    // to get as far as their later steps. Every row below fails, so this one group serves them
    // all.
    const PlayFab::EntityKey group{server.PlayFab().AddGroup("Aces", {me, sara})};
    GiveGems(100);
    using Flow = std::function<std::string()>;
    const Flow open = [&] { return Do<OnGroupsButtonClicked>(); };
    const Flow create = [&] { return Do<OnCreateGroupClicked>("Kings"); };
    const Flow invite = [&] { return Do<SendInvitationToThisPlayfabId>(omid); };
    const Flow remove = [&] { return Do<OnRemovePlayerFromGroupClicked>(KeyOf(sara), group); };
    const Flow leave = [&] { return Do<OnLeaveMyCurrentGroupClicked>(); };
    // Spared is the number of calls that still succeed before the named call fails. It tells apart
    // repeated calls within one flow: when inviting, a failure of the first ListMembership gives
    // "Error: i1", while sparing one lets the second fail and gives "Error: i3".
    const struct {
        Flow Run;
        const char* Call;
        int Spared;
        const char* Told;
    } cases[] = {{open, "ListMembership", 0, "please try again some seconds later."}, {create, "ListMembership", 0, "error 48124."},
        {invite, "ListMembership", 0, "Error: i1"}, {invite, "ListGroupMembers", 0, "Error: i2"},
        {invite, "ListMembership", 1, "Error: i3"}, {invite, "InviteToGroup", 0, "Error: i4"}, {remove, "IsMember", 0, "error 4270."},
        {remove, "ListMembership", 0, "error 4271."}, {remove, "ListGroupMembers", 0, "error 4272."},
        {remove, "ListMembership", 1, "error 4275."}, {remove, "ListGroupMembers", 1, "error 4273."},
        {remove, "RemoveMembers", 0, "error 4274."}, {leave, "ListMembership", 0, "error 5370."},
        {leave, "RemoveMembers", 0, "error 5371."}};
    for (const auto& [run, call, spared, expected] : cases) {
        server.Fail(call, Local::Failure::Error());
        // Must come after the general failure, as the later rule is the one that takes the first
        // calls.
        if (spared > 0)
            server.Fail(call, Local::Failure::Delay(0), spared);
        EXPECT_EQ(run(), expected);
        server.StopFailing();
    }
}

TEST_F(GroupsTest, ThePageIsCorrectAfterALostAnswer)
{
    const auto group = InviteMeTo("Aces", sara);
    Do<OnGroupsButtonClicked>();
    // The server carries out both calls but the client gets no answer, so it has to load the group
    // again to find out what happened. The RemoveMembers rule stays in force to the end and covers
    // both the removal of Omid and the player's own leaving.
    server.Fail("AcceptGroupInvitation", Local::Failure::LostAnswer());
    server.Fail("RemoveMembers", Local::Failure::LostAnswer());
    view.OnInviteAnswered(group, true);
    RunFor(20);
    EXPECT_TRUE(view.IsInGroup());

    Enter(group, "Members", me, "admins");
    Enter(group, "Members", omid, "members");
    Do<RefreshGroupsData>();
    // Sara, the local player and Omid. An assertion, because the count of 2 below proves a removal
    // only if it starts from 3.
    ASSERT_EQ(view.Roster()->rowCount(), 3);
    core.Create<OnRemovePlayerFromGroupClicked>(KeyOf(omid), PlayFab::EntityKey{group});
    RunFor(20);
    EXPECT_EQ(view.Roster()->rowCount(), 2);
    core.Create<OnLeaveMyCurrentGroupClicked>();
    RunFor(20);
    EXPECT_FALSE(view.IsInGroup());
}

TEST_F(GroupsTest, AMemberIsOfferedNoOtherGroupIfLoadingFails)
{
    InviteMeTo("Kings", omid);
    const auto aces = InviteMeTo("Aces", sara);
    Do<OnGroupsButtonClicked>();
    // The acceptance itself succeeds; only the listing that should confirm it fails. The page must
    // then treat the membership as unknown and not go on offering "Kings".
    server.Fail("ListMembership", Local::Failure::Error());
    view.OnInviteAnswered(aces, true);
    RunFor(1);
    EXPECT_FALSE(view.IsKnown());
    server.StopFailing();
    Do<OnGroupsButtonClicked>();
    EXPECT_EQ(view.GroupName(), "Aces");
}

TEST_F(GroupsTest, AFailedRequestAsksThePlayerToTryAgain)
{
    server.Fail("ListMembershipOpportunities", Local::Failure::Error());
    EXPECT_EQ(Do<OnGroupsButtonClicked>(), "please try again some seconds later.");
    // Without a login the invitation can't start, and the player gets the same request to try
    // again as after a failed call.
    core.Destroy<LastPlayfabLogin>();
    EXPECT_EQ(Do<SendInvitationToThisPlayfabId>(sara), "please try again some seconds later.");
}

TEST_F(GroupsTest, InvitationsAreListedOnceAndCanBeAnswered)
{
    const auto aces = InviteMeTo("Aces", sara);
    const auto kings = InviteMeTo("Kings", omid);
    core.Create<OnGroupsButtonClicked>();
    // The second opening comes three frames after the first, while that one is still loading. Two
    // overlapping loads must not list an invitation twice.
    Step(3);
    Do<OnGroupsButtonClicked>();
    auto senders = Column(view.Invitations(), "sender");
    // Sorted because the test doesn't rely on the order in which the invitations arrive.
    senders.sort();
    EXPECT_EQ(senders, (QStringList{"Omid", "Sara"}));
    EXPECT_TRUE(view.property("hasNews").toBool());

    view.OnInviteAnswered(kings, false);
    RunFor(1);
    EXPECT_EQ(Column(view.Invitations(), "name"), QStringList{"Aces"});
    // Removes the group together with its record on the server, so the invitation must vanish from
    // the page although the player never answered it.
    server.PlayFab().RemoveGroup(aces);
    Do<OnGroupsButtonClicked>();
    EXPECT_EQ(view.Invitations()->rowCount(), 0);
    EXPECT_TRUE(view.property("hasNoInvitations").toBool());
}

TEST_F(GroupsTest, TheFriendsPageAnnouncesEachInvitationOnce)
{
    // Closes the panel before opening it, so that each call counts as a new visit to the friends
    // page even if the panel was already open.
    const auto isTold = [this] {
        core.Set<OnFriendsPanel>(false);
        core.Set<OnFriendsPanel>();
        RunFor(1);
        return view.property("hasNews").toBool();
    };
    InviteMeTo("Aces", sara);
    EXPECT_TRUE(isTold());
    // Looking at the groups page marks the invitation as seen. The frame that follows lets the
    // client notice the opening before the panel is closed again.
    core.Set<OnGroupsPanel>();
    Step();
    core.Set<OnGroupsPanel>(false);
    EXPECT_FALSE(isTold());
    InviteMeTo("Kings", omid);
    EXPECT_TRUE(isTold());
}

TEST_F(GroupsTest, TheRosterShowsWhoIsOnline)
{
    server.PlayFab().AddGroup("Aces", {omid, me, sara});
    BackendService::AddFriend({sara}, [](const auto&) { core.Create<UpdateFriendList>(); });
    core.Replace<MyRankMode>(RankMode::Gold);
    Do<OnGroupsButtonClicked>();
    RunFor(5);
    EXPECT_TRUE(Column(view.Roster(), "border").contains(Leagues::BorderOf("Gold").toString())) << "the player's own";
    Peer member(sara, Port());
    member.SetStatus(1005);
    RunFor(1);
    // Sara was entered last in the group and moves to the top once she is online.
    EXPECT_EQ(Column(view.Roster(), "name").first(), "Sara");
    EXPECT_EQ(Column(view.Roster(), "status").first(), "Playing a quick match");
    // Status 1016 must leave the previous text standing, so the row still shows the quick match
    // set by 1005.
    member.SetStatus(1016);
    RunFor(1);
    EXPECT_EQ(Column(view.Roster(), "status").first(), "Playing a quick match");
    member.SetStatus(1015);
    RunFor(1);
    EXPECT_EQ(Column(view.Roster(), "status").first(), "Playing with open hands");
    // A refresh doesn't announce members who are already online.
    Do<RefreshGroupsData>();
    Do<OnGroupsButtonClicked>();
    member.Vanish();
    RunFor(1);
    EXPECT_EQ(Column(view.Roster(), "status").first(), "Offline");
    // One notice for coming online and one for going offline. The refresh and the second opening
    // in between must add none, and the last check makes sure the two texts differ.
    ASSERT_EQ(news.size(), 2);
    EXPECT_TRUE(news[0].startsWith("Sara ") && news[1].startsWith("Sara ") && news[0] != news[1]);
}

TEST_F(GroupsTest, ANewGroupsChatWorksAtOnceAndAfterReconnecting)
{
    server.PlayFab().AddGroup("Aces", {me});
    Do<OnGroupsButtonClicked>();
    PublicChatRoomService::SendMessage("of the Aces", true);
    RunFor(1);
    EXPECT_EQ(Column(view.Chat(), "text"), QStringList{"of the Aces"});
    Do<OnLeaveMyCurrentGroupClicked>();
    EXPECT_FALSE(view.IsInGroup());
    EXPECT_EQ(view.GroupName(), "");
    // Neither count can be negative, so a sum of 0 means that both lists are empty.
    EXPECT_EQ(view.Chat()->rowCount() + view.Roster()->rowCount(), 0);
    GiveGems(50);
    Do<OnCreateGroupClicked>("Kings");
    PublicChatRoomService::SendMessage("first", true);
    RunFor(1);

    core.Set<OnGroupsPanel>();
    VelloranMirrorClientManager::instance().LeaveServer();
    RunFor(1);
    PhotonChatService::Connect();
    RunFor(2);
    PublicChatRoomService::SendMessage("second", true);
    RunFor(1);
    // The newest line comes first. "first" was sent before the connection was dropped, so it must
    // survive the reconnect without appearing twice.
    EXPECT_EQ(Column(view.Chat(), "text"), (QStringList{"second", "first"}));

    Peer member(sara, Port());
    Say(member, "heard", "Kings");
    // Blocking affects later messages only: "heard" stays in the chat, and the next line from Sara
    // is left out.
    core.Create<BlockedPerson>(sara);
    Say(member, "not heard", "Kings");
    EXPECT_EQ(Column(view.Chat(), "text"), (QStringList{"heard", "second", "first"}));
}

TEST_F(GroupsTest, NewMembersAreListedAtOnceAndRemovedOnesLoseTheChat)
{
    const auto group = server.PlayFab().AddGroup("Aces", {sara, me});
    const QString room = "Tavrenholt_Aces";
    Do<OnGroupsButtonClicked>();
    Peer founder(sara, Port());
    founder.Subscribe(room);
    RunFor(1);
    // Written on the server alone, so the client learns of Omid only when he subscribes to the
    // group's channel. No refresh is requested before the roster is expected to have 3 rows.
    Enter(group, "Members", omid, "members");
    Peer newcomer(omid, Port());
    newcomer.Subscribe(room);
    RunFor(1);
    EXPECT_EQ(view.Roster()->rowCount(), 3);

    // The listing fails just as the removal is announced, so the client can't confirm it at first.
    // It must ask again on its own once the failure ends, or it would stay in a group it no longer
    // belongs to.
    server.Fail("ListMembership", Local::Failure::Error());
    auto record = Group(group);
    record.GetOrAdd("Members").Remove(me);
    server.Data.Put("playfab group", group, record);
    founder.Say("F%Removal", room);
    RunFor(1);
    server.StopFailing();
    RunFor(5);
    EXPECT_FALSE(view.IsInGroup());
    Say(founder, "Is he gone?", "Aces");
    EXPECT_EQ(view.Chat()->rowCount(), 0);
    // The founder sees the local player leave the channel exactly once, which shows that the
    // client unsubscribed and didn't merely hide the chat.
    EXPECT_EQ(founder.ContentsReceived(VlmKeyCodes::AnotherUserUnSubscribedToChannel), QStringList{me});
}

TEST_F(GroupsTest, KnownProfilesAreReloadedOnlyByARefresh)
{
    server.PlayFab().AddGroup("Aces", {sara, omid, me});
    Do<OnGroupsButtonClicked>();
    // The count so far is captured when the lambda is created, so lookups() gives only the profile
    // requests made since then.
    const auto lookups = [&, before = server.Requests("GetPlayerProfile")] { return server.Requests("GetPlayerProfile") - before; };
    VelloranMirrorClientManager::instance().LeaveServer();
    RunFor(1);
    server.PlayFab().SetPlayer(sara, "DisplayName", "Sara II");
    PhotonChatService::Connect();
    RunFor(3);
    // Reconnecting must not load profiles again, so the old name stays although the server has a
    // new one. The refresh below asks for all three members: Sara, Omid and the local player.
    EXPECT_EQ(lookups(), 0);
    EXPECT_TRUE(Column(view.Roster(), "name").contains("Sara"));
    Do<RefreshGroupsData>();
    EXPECT_EQ(lookups(), 3);
    EXPECT_TRUE(Column(view.Roster(), "name").contains("Sara II"));
}

TEST_F(GroupsTest, AFailingBackEndGetsFewerAndFewerRequests)
{
    server.PlayFab().AddGroup("Aces", {sara, me});
    // Set before the restart so that even the first listing of the new run fails.
    server.Fail("ListMembership", Local::Failure::Error());
    const auto before = server.Requests("ListMembership");
    Restart();
    RunFor(300);
    const auto requests = server.Requests("ListMembership") - before;
    // The upper limit of 12 requests in 300 seconds means 25 seconds or more for each on average,
    // while the lower limit shows that the client doesn't give up. Once the failure ends it must
    // load the group without being asked.
    EXPECT_TRUE(requests >= 5 && requests <= 12) << requests;
    server.StopFailing();
    RunFor(60);
    EXPECT_TRUE(core.Has<CurrentGroupData>());
}

TEST_F(GroupsTest, AMemberReceivesGroupMessagesFromTheLoginOn)
{
    server.PlayFab().AddGroup("Aces", {sara, me});
    Restart();
    // The groups page is never opened in this test, so the login alone has to lead to the
    // subscription to the group's channel.
    ASSERT_TRUE(OnlinePlayer::LogInWithCoins([this] { Step(); }));
    RunFor(1);
    Peer member(sara, Port());
    Say(member, "heard", "Aces");
    EXPECT_EQ(core.Count<GetGroupChatMessage>(), 1u);
}

TEST_F(GroupsTest, OnNakamaMembersAreRecognisedByEitherId)
{
    const auto group = server.PlayFab().AddGroup("Aces", {me, sara});
    // Uses the same device name as Player("Sara"), giving her an account at both back ends. The
    // two records below each hold both ids, PlayFab's first, joined by "||".
    const auto saraAtNakama = server.Nakama().FindOrCreatePlayer("device of Sara");
    server.Nakama().SetProfile(saraAtNakama, "Sara renamed", "1001|1000|0");
    server.PlayFab().SetUserData(sara, {{"BackendsId", sara + "||" + saraAtNakama}});
    server.Nakama().SetObject(saraAtNakama, "UserData", "Charbarg", {{"BackendsId", sara + "||" + saraAtNakama}});
    RunFor(12);
    // Must be set before the restart, so that the new run logs in with Nakama as its main back
    // end.
    server.TitleSetup.Set("NakamaPriority", "1");
    Restart();
    auto& restarted = GroupsMetaView::instance();
    ASSERT_TRUE(OnlinePlayer::LogInWithCoins([this] { Step(); }));
    RunFor(12);
    // Stops the test if the switch didn't happen, as the checks below would otherwise run with
    // PlayFab ids and prove nothing.
    ASSERT_EQ(BackendService::LocalId(), server.MyNakamaId());

    // Sara is online under her Nakama id while the group lists her PlayFab id. Her status and new
    // name appear in the roster only if the client matches the two.
    Peer member(saraAtNakama, Port());
    Do<OnGroupsButtonClicked>();
    member.SetStatus(1003);
    RunFor(1);
    EXPECT_EQ(Column(restarted.Roster(), "name").first(), "Sara renamed");
    EXPECT_EQ(Column(restarted.Roster(), "status").first(), "Buying some stuff from the shop!");

    // The group knows the local player by the PlayFab id, so this answer requires the Nakama id to
    // be translated first. Omid is invited by a PlayFab id, which must still work.
    EXPECT_EQ(Do<SendInvitationToThisPlayfabId>(server.MyNakamaId()), "This player is already in a Group.");
    EXPECT_EQ(Do<SendInvitationToThisPlayfabId>(omid), "Invitation Request Sent.");
    EXPECT_TRUE(Group(group)["Invitations"].Has(omid));
}

TEST_F(GroupsTest, OpponentsSeeEachOthersGroups)
{
    server.PlayFab().AddGroup("Aces", {me});
    Do<OnGroupsButtonClicked>();
    Peer rival("B2", Port());
    ASSERT_TRUE(StartMatch(rival));
    rival.SendInRoom(OpCodes::TeamName, "KÆngs");
    ASSERT_TRUE(PlayUntil([&] { return rival.HasSeenResult(); }));
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::TeamName), QStringList{"Aces"});
    // The letter outside ASCII checks that a team name comes through the match connection
    // unchanged.
    EXPECT_EQ(core.Holder<OpponentMetaData>().Get<OpponentTeamName>().TeamName, "KÆngs");

    BackButtonManager::instance().QuitGameFromFinish();
    ASSERT_TRUE(RunUntil(OnlinePlayer::IsIdleAtMenu, 20));
    Peer loner("B3", Port());
    ASSERT_TRUE(StartMatch(loner));
    // This opponent sends no team name, so one found here would be left over from the match
    // before.
    EXPECT_EQ(core.Count<OpponentTeamName>(), 0u);
}

TEST_F(GroupsTest, BadgesDifferFromThoseOfThePublicRoom)
{
    EXPECT_EQ(NameDecoration::InGroupRoom("6,0,0,0").Icons.size(), 1);
    EXPECT_EQ(NameDecoration::InGroupRoom("7,0,0,0").Icons.size(), 0);
    EXPECT_EQ(NameDecoration::InGroupRoom("0,0,100,0,1").Color, NameDecoration::ColorOf("t"));
}

// Holds the server in a base class so that GroupsScene can build it before GroupsGround. The
// device comes first and therefore also outlasts the server.
class GroupsServer {
protected:
    FreshDevice device;
    TestServer server;
};

// The order of the bases matters: GroupsServer must be built before GroupsGround takes its
// reference, and the stage, being a member, follows them both.
class GroupsScene : public testing::Test, protected GroupsServer, protected GroupsGround {
protected:
    GroupsScene() : GroupsGround(server) { }

    void Tap(const QString& name)
    {
        // A failed assertion leaves only this helper, not the calling test, so later steps still
        // run and may report further failures.
        ASSERT_TRUE(stage.Tap(name)) << name.toStdString();
        stage.RunFor(1.2f);
    }

    /// Saves a screenshot if the environment variable PICTURES names a folder.
    void Picture(const QString& name)
    {
        // Taking pictures adds a second of running time to each call, so a run with PICTURES set
        // is timed differently from one without. The folder must already exist, because saving
        // doesn't create it.
        if (const auto folder = qEnvironmentVariable("PICTURES"); !folder.isEmpty()) {
            stage.PictureInEveryLanguage().save(folder + "/" + name + ".png");
            stage.RunFor(1);
        }
    }

    Stage stage{QSize(540, 960)};
};

TEST_F(GroupsScene, EveryGroupActionWorksByTouch)
{
    ASSERT_TRUE(stage.GoToMenu());
    ASSERT_TRUE(OnlinePlayer::LogInWithCoins([this] { stage.RunFor(0.02f); }));
    stage.RunFor(2);
    const auto sara = Player("سارا", "1005|1000|0");
    const auto omid = Player("Omid");
    const auto group = InviteMeTo("شیرهای تهران", sara);
    Enter(group, "Members", omid, "members");
    Tap("Friends");
    EXPECT_TRUE(stage.Find("group-news"));
    Tap("Group");
    Picture("outside");
    Tap("Join");
    Picture("silent");

    Peer member(omid, server.Port(Local::Ports::Rooms));
    const auto say = [&](const QString& kind, const QString& text) {
        const auto block = QStringList{omid, "1003", "0", "Gold"}.join(RoomMessage::BlockSeparator);
        member.Say(QStringList{kind, block, "Omid", "0,1,0,0", "9:5:1", text}.join('%'), "Tavrenholt_شیرهای تهران");
    };
    member.Subscribe("Tavrenholt_شیرهای تهران");
    member.SetStatus(1000);
    say("ST", "3");
    say("R", "امشب ساعت نه بازی کنیم؟");
    // Waits until Omid's own client has received both lines, so that the player's message is
    // certain to come after them.
    ASSERT_TRUE(stage.RunUntil([&] { return member.ContentsReceived(VlmKeyCodes::Global).size() == 2; }, 5));
    stage.Find("Message")->setProperty("text", "Count me in!");
    Tap("Send");
    EXPECT_TRUE(stage.RunUntil([&] { return member.ContentsReceived(VlmKeyCodes::Global).join(' ').contains("Count me in!"); }, 5));
    Picture("room");

    auto& view = GroupsMetaView::instance();
    ASSERT_EQ(view.Chat()->rowCount(), 3);
    const auto place = Column(view.Chat(), "senderId").indexOf(omid);
    view.OnChatRowClicked(view.Chat()->All()[place]["id"].toInt());
    stage.RunFor(1);
    Picture("profile");
    core.Set<PlusAccount>();
    const auto modes = core.Get<NotAllowedGameModes>();
    // Closes friend games to check that the tap is answered with a pop-up. The former value is
    // restored afterwards, and the single whisper found below shows that the refused tap sent no
    // request.
    core.Replace<NotAllowedGameModes>("Friend");
    Tap("Quick game");
    EXPECT_TRUE(told.contains("temporarily closed"));
    core.Replace<NotAllowedGameModes>(modes);
    Tap("Quick game");
    ASSERT_TRUE(core.Has<SentGameRequestFromFriend>());
    EXPECT_EQ(member.ContentsReceived(VlmKeyCodes::Whisper).size(), 1);
    core.Destroy<SentGameRequestFromFriend>();
    stage.RunFor(3);

    // Changes the role on the server only; the refresh that follows brings it to the client, which
    // needs it for removing and inviting later on.
    Enter(group, "Members", server.MyPlayFabId(), "admins");
    Tap("Refresh group");
    Tap("Roster");
    // Arrives while the roster covers the chat, so it counts as unread and must raise both badges
    // on the friends page until the chat is opened.
    say("R", "کسی هست؟");
    stage.RunFor(1);
    Picture("roster");
    Tap("Close");
    Tap("Friends");
    EXPECT_TRUE(stage.Find("talk-news") && stage.Find("group-news"));
    Tap("Chat");
    EXPECT_FALSE(stage.Find("talk-news") || stage.Find("group-news"));
    Tap("Roster");
    Tap("member-" + omid);
    Tap("Remove from group");
    EXPECT_FALSE(Group(group)["Members"].Has(omid));
    EXPECT_FALSE(stage.Find("member-" + omid));

    Tap("Invite");
    // An unknown id stays in the field for correction. Omid's id is entered in lower case with a
    // space after the fourth character and one at the end, as "ABCDEF" would become "abcd ef "; it
    // must still be accepted and the field emptied.
    for (const auto& [id, isLeft] : {std::pair{QString("nobody"), QString("nobody")}, {omid.toLower().insert(4, ' ') + ' ', QString()}}) {
        stage.Find("Invitee's id")->setProperty("text", id);
        Picture("invite");
        Tap("Send invitation");
        EXPECT_EQ(stage.Find("Invitee's id")->property("text"), isLeft);
    }
    EXPECT_TRUE(Group(group)["Invitations"].Has(omid));

    Tap("Leave group");
    // Sara, the founder, is still an admin of this group, so the warning is the milder one. In the
    // group created below the player is the only admin and gets the other text.
    EXPECT_TRUE(stage.Find("Only an admin can invite you back."));
    Tap("Leave");
    GiveGems(50);
    stage.Find("Group's name")->setProperty("text", "Aces");
    Picture("no-invitations");
    Tap("Create group");
    EXPECT_TRUE(view.IsInGroup());
    EXPECT_EQ(MyTeamView::Team(), "<Aces>");
    Tap("Leave group");
    EXPECT_TRUE(stage.Find("There is no other admin. If you leave, nobody can invite you back."));
    Picture("last-admin-leaves");
    Tap("Stay");

    Tap("Close");
    EXPECT_FALSE(core.Is<OnGroupsPanel>());
    OnlinePlayer::SearchForMatch();
    stage.RunFor(1);
    Picture("search");
    EXPECT_TRUE(stage.Find("my-team"));
}

TEST_F(GroupsScene, AFailedLoadOffersToTryAgain)
{
    server.PlayFab().AddGroup("Aces", {server.MyPlayFabId()});
    ASSERT_TRUE(stage.GoToMenu());
    ASSERT_TRUE(OnlinePlayer::LogInWithCoins([this] { stage.RunFor(0.02f); }));
    stage.RunFor(2);
    Tap("Friends");
    // The server gives no answer at all, so the client can only notice the failure by waiting.
    // That is why the button must be absent after half a second and may take up to 30 to appear.
    server.Fail("ListMembership", Local::Failure::Silence());
    // Calls the stage directly, because Tap() would run 1.2 seconds and miss the early moment
    // checked below.
    stage.Tap("Group");
    stage.RunFor(0.5f);
    EXPECT_FALSE(stage.Find("Try again"));
    ASSERT_TRUE(stage.RunUntil([this] { return stage.Find("Try again"); }, 30));
    server.StopFailing();
    stage.RunFor(1);
    Tap("Try again");
    EXPECT_TRUE(stage.Find("Roster"));
}

TEST_F(GroupsScene, FriendsCanBeInvitedAndMembersGivenGiftsOrBlocked)
{
    ASSERT_TRUE(stage.GoToMenu());
    ASSERT_TRUE(OnlinePlayer::LogInWithCoins([this] { stage.RunFor(0.02f); }));
    stage.RunFor(2);
    const auto sara = Player("Sara");
    const auto omid = Player("Omid");
    const auto group = server.PlayFab().AddGroup("Aces", {server.MyPlayFabId()});
    Enter(group, "Members", omid, "members");
    Peer member(omid, server.Port(Local::Ports::Rooms));
    member.Subscribe("Tavrenholt_Aces");
    member.SetStatus(1000);
    BackendService::AddFriend({sara}, [](const auto&) { core.Create<UpdateFriendList>(); });
    core.Replace<MyCurrentGiftsStock>(1);
    Tap("Friends");
    Tap("Options for Sara");
    Tap("Group invite");
    EXPECT_TRUE(Group(group)["Invitations"].Has(sara)) << told.toStdString();

    stage.RunFor(4);
    Tap("Group");
    Peer friendOutside(sara, server.Port(Local::Ports::Rooms));
    friendOutside.Whisper(server.MyPlayFabId(), "hello|" + sara);
    EXPECT_TRUE(stage.RunUntil([&] { return stage.Find("friends-news"); }, 5));
    Picture("friend-has-written");
    core.Set<PlusAccount>();
    Tap("Stickers");
    Tap("sticker-2");
    EXPECT_EQ(member.ContentsReceived(VlmKeyCodes::Global).filter("ST%").size(), 1);

    Tap("Roster");
    Tap("member-" + omid);
    Tap("Send a gift");
    EXPECT_EQ(member.ContentsReceived(VlmKeyCodes::Whisper).filter("Gift").size(), 1);
    Tap("Close");
    Tap("Block");
    Tap("Yes");
    // Waits rather than checking at once, as the block may take effect a while after the tap on
    // "Yes".
    EXPECT_TRUE(stage.RunUntil([&] { return PhotonChatService::IsBlocked(omid); }, 5));
}

} // namespace
