/*
 * Exercises adding, removing and blocking friends against a test server that can be told to fail,
 * delay or lose the answers to chosen calls. A test creates accounts on PlayFab, Nakama or both,
 * acts as the player through the input and service entry points, runs the world for a while, and
 * then checks the panel's lists, the last pop-up, stored preferences, server state or the messages
 * other peers received. Time matters: answers and retries arrive only while the world runs, so a
 * failure has to be set before the action it should hit, and a restart makes the application
 * rebuild its state from preferences and the server.
 */
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Chat/PhotonChatFeature/PhotonChatService.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Friends/NakamaFriends/Components.h"
#include "Features/Friends/NakamaFriends/NakamaFriendRequestMono.h"
#include "Features/Friends/PlayfabFriendsFeature/PaidAdd.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Tests/Friends/FriendsWorld.h"
#include "Tests/Harness/FakeAds.h"

namespace {

// Shared actions for the tests below. Each one ends by running the world briefly, so that the
// calls it starts can be answered before the caller checks anything.
class Friends : public FriendsWorld {
protected:
    void Add(const QString& id)
    {
        InputService::OnAddFriendClickedAction(id);
        RunFor(0.3f);
    }

    // Removal takes two inputs: the first click asks for confirmation and the second accepts it.
    // The step between them lets the first click be processed.
    void Remove(const QString& id)
    {
        InputService::OnRemoveFriendClickedAction(id);
        Step();
        InputService::OnRemoveFriendAcceptClickedAction();
        RunFor(0.3f);
    }

    void Block(const QString& id)
    {
        FriendsService::AskToBlock(id);
        FriendsService::OnAreYouSureYes();
        RunFor(0.3f);
    }

    // True while the panel shows its own loading state or a global loading cover exists. Tests use
    // it to check that a finished or failed action does not leave the player stuck behind a cover.
    static bool IsCovered() { return FriendsPanelView::instance().IsLoading || core.Is<GlobalLoading>(); }
};

// Runs its tests once for each back end. PlayFab needs no set-up here, while for Nakama the
// priority is changed and the application restarted before the test body begins, so ids made by
// Account in the body belong to the back end under test.
class FriendsOnEitherBackend : public Friends, public testing::WithParamInterface<MyCurrentBackend> {
protected:
    void SetUp() override
    {
        if (GetParam() == MyCurrentBackend::Nakama)
            TurnToNakama();
    }
};

INSTANTIATE_TEST_SUITE_P(, FriendsOnEitherBackend, testing::Values(MyCurrentBackend::Playfab, MyCurrentBackend::Nakama), NamedByParameter);

} // namespace

TEST_P(FriendsOnEitherBackend, AFriendIsAddedRemovedOnBothSidesAndAddedAgain)
{
    const auto id = Account("Sara");
    // On PlayFab the player's own call is enough to list the friend. On Nakama it only sends a
    // request, so the server must also record Sara's side before the friendship exists.
    const auto addSara = [&] {
        Add(id);
        if (IsOnNakama())
            server.Nakama().AddFriend(id, Me());
        RunFor(1);
    };
    addSara();
    EXPECT_EQ(Told,
        (IsOnNakama() ? "Your friend request was sent" : "The friend has been added to your list")
            + QString(", you have used 1/3 of your free friend add tokens."));
    EXPECT_EQ(core.Get<WhatIsPlayerDoing>().BrowsingPage, GamePagesToBrows::MainMenu);
    StartAgain();
    Peer sara(id, Port());
    sara.SetStatus(1000);
    RunFor(0.5f);
    EXPECT_EQ(Column(FriendsPanelView::instance().Friends(), "mood"), "free");

    // The removal call gets no usable answer once. The friend must still vanish from the list, and
    // she must be told exactly once.
    server.Fail(IsOnNakama() ? "DELETE /v2/friend" : "/Client/RemoveFriend", Local::Failure::LostAnswer(), 1);
    Remove(sara.Id);
    RunFor(20);
    EXPECT_EQ(Names(), "");
    EXPECT_EQ(Got(sara), QStringList{"RemoveMeRequest"});
    // Her id stays stored after the request was sent, because she has not answered with
    // RemoveMeResponse yet.
    EXPECT_EQ(Preferences::Text("RemovedFriends"), sara.Id);

    addSara();
    EXPECT_TRUE(Told.contains("2/3"));
    EXPECT_EQ(Names(), "Sara");
    // Still one message: adding her again must cancel the pending removal instead of sending her
    // another RemoveMeRequest.
    EXPECT_EQ(Got(sara).size(), 1);

    // The same protocol in the other direction: Sara ends the friendship, so the player drops her,
    // answers her and sees a pop-up. The answer is her second message, hence index 1.
    Write(sara, "RemoveMeRequest");
    RunFor(0.3f);
    EXPECT_EQ(Names(), "");
    EXPECT_EQ(Got(sara).value(1), "RemoveMeResponse");
    EXPECT_EQ(Told, "One of your friends was removed from the list.");
}

TEST_P(FriendsOnEitherBackend, UnknownIdsAndRepeatedRequestsCostNothing)
{
    const auto sara = Account("Sara");
    // Two unknown ids of different shapes, then a real one twice. Each is submitted twice in quick
    // succession, so eight clicks in all may use only one free token.
    for (const auto& id : {QString("0123456789ABCDEF"), QString("11111111-1111-4111-8111-111111111111"), sara, sara}) {
        InputService::OnAddFriendClickedAction(id);
        Step();
        Add(id);
    }
    EXPECT_TRUE(Told.contains("1/3"));
    EXPECT_EQ(core.Get<NumberOfAddedFriendsByThisPlayerSoFar>().value, 1);
}

TEST_P(FriendsOnEitherBackend, AnIdMayBeTypedInAnyCaseAndAnyDigits)
{
    const auto id = Account("Sara");
    // The id is given in the opposite case to the one its back end uses, with a space at index 4
    // and its digits replaced by Persian ones, so '7' becomes U+06F7. The application has to undo
    // all three before it looks the player up.
    auto typed = (IsOnNakama() ? id.toUpper() : id.toLower()).insert(4, ' ');
    for (int digit = 0; digit < 10; ++digit)
        typed.replace(QChar('0' + digit), QChar(0x06F0 + digit));
    Add(typed);
    RunFor(1);
    EXPECT_TRUE(Told.contains("1/3")) << typed.toStdString();
}

TEST_P(FriendsOnEitherBackend, AFullFriendListNeedsMoreSlots)
{
    auto& requests = NakamaFriendRequestMono::instance();
    const auto sara = Account("Sara");
    QStringList friends;
    // Fills the list to 100 friends. Nakama needs both directions of each friendship, whereas
    // PlayFab takes the whole list in one assignment after the loop.
    for (int number = 0; number < 100; ++number) {
        friends += Account(QString("Friend %1").arg(number));
        if (IsOnNakama())
            server.Nakama().AddFriend(friends.last(), Me());
        if (IsOnNakama())
            server.Nakama().AddFriend(Me(), friends.last());
    }
    if (!IsOnNakama())
        server.PlayFab().SetPlayer(Me(), "Friends", friends);
    InputService::OnFriendsPanelRefreshClicked();
    RunFor(1);
    int offers = 0;
    // Counts how often the player is told that the list is full. Adding Sara raises it to 1, and
    // accepting Omid's request raises it to 2.
    const auto window = core.Listen<Added<ReachedMaximumAmountOfFriends>>([&] { ++offers; });
    Add(sara);
    EXPECT_EQ(offers, 1);

    // Omid's request goes to the player's Nakama id even when PlayFab is the current back end,
    // since Nakama requests are shown in both cases. Accepting it with a full list must leave the
    // request in place, so it can be accepted later.
    server.Nakama().AddFriend(server.Nakama().FindOrCreatePlayer("device-of-Omid"), server.MyNakamaId());
    RunFor(1);
    requests.OnAcceptClicked(requests.Requests()->All().first()["id"].toString());
    RunFor(1);
    EXPECT_EQ(offers, 2);
    EXPECT_EQ(requests.Requests()->rowCount(), 1);

    FriendsPanelView::BuySlots();
    Add(sara);
    if (IsOnNakama())
        server.Nakama().AddFriend(sara, Me());
    RunFor(1);
    // The 100 earlier friends plus Sara. Omid is not counted because his request was never
    // accepted successfully.
    EXPECT_EQ(core.Count<OnlineFriend>(), 101u);
}

TEST_P(FriendsOnEitherBackend, AnOpponentBecomesAFriend)
{
    Peer rival(Account("Rival"), Port());
    ASSERT_TRUE(StartMatch(rival));
    rival.SendInRoom(OpCodes::IngameFriendRequest, rival.Id);
    RunFor(0.2f);
    // The first attempt to add the rival fails, so the friendship can only appear through a retry.
    // The run of 7 leaves time for it.
    server.Fail(IsOnNakama() ? "POST /v2/friend" : "/Client/AddFriend", Local::Failure::Error(), 1);
    InputService::OnAcceptedReceivedIngameFriendRequestClickedAction();
    if (IsOnNakama())
        server.Nakama().AddFriend(rival.Id, Me());
    RunFor(7);
    EXPECT_EQ(rival.PayloadsReceived(OpCodes::IngameFriendRequestAccepted), QStringList{Me()});
    EXPECT_EQ(Names(), "Rival");
    EXPECT_FALSE(core.Has<IngameFriendRequestReceived>());
    // The accepted in-game request must not remain as an ordinary friend request as well.
    EXPECT_EQ(core.Count<FriendRequest>(), 0u);
}

TEST_P(FriendsOnEitherBackend, BlocksEndAFriendshipAndKeepTheirSlots)
{
    // The second name contains '§', the character that separates id and name in a stored block.
    // Reading the entry back must split at the first one only, or the name would be cut.
    const auto first = Friend("First"), second = Account("Se§cond"), third = Account("Third");
    Block(first);
    Block(second);
    EXPECT_EQ(Names(), "");
    // Only First was a friend, so only First has to be told about the removal.
    EXPECT_EQ(Preferences::Text("RemovedFriends"), first);
    // Frees slot 0 while slot 1 stays taken. The next block must reuse slot 0, which the stored
    // Block0 entry confirms below.
    FriendsService::OnUnBlockMe(0);
    Block(third);
    EXPECT_FALSE(IsCovered());
    StartAgain();
    EXPECT_EQ(Column(FriendsPanelView::instance().Blocked(), "name"), "Se§cond Third");
    EXPECT_EQ(Preferences::Text("Block0"), third + "§Third");
    // The argument is a slot, not a row of the list. Third holds slot 0 although it is shown
    // second, so Third is unblocked and Se§cond remains.
    FriendsService::OnUnBlockMe(0);
    StartAgain();
    EXPECT_EQ(Column(FriendsPanelView::instance().Blocked(), "name"), "Se§cond");
}

TEST_F(Friends, AnAcceptedFriendIsListedAtOnce)
{
    TurnToNakama();
    auto& requests = NakamaFriendRequestMono::instance();
    Step();
    const auto id = Friend("Sara");
    Remove(id);
    // Sara asks to be friends again right after being removed. Until the player accepts, she must
    // not show up in the list.
    server.Nakama().AddFriend(id, Me());
    RunFor(1);
    EXPECT_EQ(Names(), "");
    requests.OnAcceptClicked(id);
    RunFor(1);
    EXPECT_EQ(Names(), "Sara");

    Peer sara(id, Port());
    sara.SetStatus(1000);
    RunFor(1);
    // A former friend who comes online would normally get a RemoveMeRequest. Accepting her must
    // have cancelled that pending removal, otherwise the new friendship would be ended at once.
    EXPECT_EQ(Got(sara), QStringList());
}

TEST_F(Friends, TheListLoadsEvenIfTheFirstRequestFails)
{
    Friend("Sara");
    // The first list request after the restart fails, so Sara can only appear if the application
    // asks again without any input.
    server.Fail("GetFriendsList", Local::Failure::Error(), 1);
    StartAgain();
    RunFor(25);
    EXPECT_EQ(Names(), "Sara");
}

TEST_F(Friends, ANewFriendIsListedEvenIfTheListIsRequestedTwice)
{
    TurnToNakama();
    const auto sara = Account("Sara");
    server.Nakama().AddFriend(Me(), sara);
    RunFor(5);
    // With answers delayed by 1, the second list request at 0.5 starts while the first is still
    // open. Neither answer may be lost or undo the other, and Sara's acceptance must end up in the
    // list.
    server.Delays["/v2/"] = 1;
    server.Nakama().AddFriend(sara, Me());
    core.Create<UpdateFriendList>();
    RunFor(0.5f);
    core.Create<UpdateFriendList>();
    RunFor(5);
    EXPECT_EQ(Names(), "Sara");
}

TEST_F(Friends, AFriendAddedWhilePlayFabIsDownStays)
{
    const auto [saraAtPlayFab, sara] = DoubleAccount("Sara");
    // With PlayFab failing, the restart logs in on Nakama instead. The accounts were linked
    // beforehand so that both ids can be recognised as one person later.
    server.Fail("/Client/", Local::Failure::Error());
    StartAgain();
    ASSERT_TRUE(IsOnNakama());
    auto& requests = NakamaFriendRequestMono::instance();
    Step();
    server.Nakama().AddFriend(sara, Me());
    RunFor(1);
    EXPECT_EQ(Column(requests.Requests(), "name"), "Sara");
    requests.OnAcceptClicked(sara);
    RunFor(1);
    EXPECT_EQ(Names(), "Sara");
    // While PlayFab is unreachable, friends known only there cannot be shown, so the panel reports
    // that its list may be incomplete.
    EXPECT_TRUE(FriendsPanelView::MayLackFriends());

    server.StopFailing();
    // The application returns to PlayFab by itself once it answers again. The friend accepted on
    // Nakama must then be listed under her PlayFab id.
    ASSERT_TRUE(RunUntil([] { return !IsOnNakama(); }, 60));
    RunFor(3);
    EXPECT_FALSE(FriendsPanelView::MayLackFriends());
    EXPECT_EQ(Column(FriendsPanelView::instance().Friends(), "id"), saraAtPlayFab);

    Remove(saraAtPlayFab);
    StartAgain();
    RunFor(3);
    EXPECT_EQ(Names(), "");
    // A removal made on PlayFab must also end the Nakama friendship, or the next exchange between
    // the two back ends would bring her back.
    EXPECT_FALSE(server.Nakama().FriendState(sara, server.MyNakamaId()));
}

TEST_F(Friends, AFriendRemovedWhilePlayFabIsDownDoesNotReturn)
{
    const auto [saraAtPlayFab, sara] = DoubleAccount("Sara");
    // Makes Sara a friend on both back ends, so PlayFab still lists her after the removal on
    // Nakama. The application has to remember that removal and apply it when PlayFab returns.
    Add(saraAtPlayFab);
    server.Nakama().AddFriend(sara, server.MyNakamaId());
    server.Nakama().AddFriend(server.MyNakamaId(), sara);
    server.Fail("/Client/", Local::Failure::Error());
    StartAgain();
    ASSERT_TRUE(IsOnNakama());
    EXPECT_EQ(Names(), "Sara");
    Remove(sara);
    EXPECT_EQ(Names(), "");

    server.StopFailing();
    ASSERT_TRUE(RunUntil([] { return !IsOnNakama(); }, 60));
    RunFor(3);
    EXPECT_EQ(Names(), "");
}

TEST_F(Friends, AFriendAddedAgainWhilePlayFabIsDownStays)
{
    const auto [saraAtPlayFab, sara] = DoubleAccount("Sara");
    // Sara is copied into the lambda explicitly because a structured binding could not be captured
    // directly before C++20.
    const auto befriend = [&, sara = sara] {
        server.Nakama().AddFriend(sara, server.MyNakamaId());
        server.Nakama().AddFriend(server.MyNakamaId(), sara);
        RunFor(3);
    };
    Add(saraAtPlayFab);
    befriend();
    // Covers both places where the earlier removal can happen: on Nakama during the outage, or on
    // PlayFab just before it. In both cases the later friendship must win over the remembered
    // removal.
    for (const bool isRemovedBefore : {false, true}) {
        if (isRemovedBefore)
            Remove(saraAtPlayFab);
        server.Fail("/Client/", Local::Failure::Error());
        StartAgain();
        if (!isRemovedBefore)
            Remove(sara);
        EXPECT_EQ(Names(), "");
        befriend();
        EXPECT_EQ(Names(), "Sara");

        server.StopFailing();
        StartAgain();
        RunFor(3);
        ASSERT_FALSE(IsOnNakama());
        EXPECT_EQ(Names(), "Sara") << isRemovedBefore;
    }
}

TEST_F(Friends, SettlingOldFriendshipsDoesNotDelayARemoval)
{
    /// The friends' PlayFab ids, keyed by their Nakama ids. After the restart, the application tries to add the friends on PlayFab again,
    /// in the order of their Nakama ids.
    QMap<QString, QString> friends;
    // Players whose removal was never finished. They give the application 20 more calls to make
    // after the restart, beside the 20 friends it tries to add again.
    QStringList former;
    for (int number = 0; number < 20; ++number) {
        const auto [idAtPlayFab, id] = DoubleAccount(QString("Friend %1").arg(number));
        server.Nakama().AddFriend(id, server.MyNakamaId());
        server.Nakama().AddFriend(server.MyNakamaId(), id);
        friends[id] = idAtPlayFab;
        former << Account(QString("Former %1").arg(number));
    }
    server.PlayFab().SetPlayer(Me(), "Friends", friends.values());
    Preferences::Delete("SharedFriends");
    Preferences::Set("UnfinishedRemovals", former.join('_'));
    // Each answer takes 1, so 40 calls made strictly one after another would need far longer than
    // the 12 allowed after the removal below. The player's own removal must not wait behind them.
    server.Delays = {{"/Client/", 1}, {"/v2/", 1}};
    StartAgain();
    FriendsPanelView::instance().FirstTime = false;
    RunFor(5);
    // The map is sorted by Nakama id, so this friend is the last one to be added again. Her
    // addition is likely still waiting when she is removed.
    Remove(friends.last());
    RunFor(12);
    EXPECT_EQ(core.Count<OnlineFriend>(), 19u);
    EXPECT_FALSE(IsCovered());
    // Lets the remaining work finish and reloads the list. A count of 20 here would mean that a
    // late addition had brought the removed friend back.
    RunFor(60);
    InputService::OnFriendsPanelRefreshClicked();
    RunFor(5);
    EXPECT_EQ(core.Count<OnlineFriend>(), 19u);
}

TEST_F(Friends, AWithdrawnRequestCannotBeAccepted)
{
    auto& requests = NakamaFriendRequestMono::instance();
    const auto me = server.MyNakamaId();
    const auto [saraAtPlayFab, sara] = DoubleAccount("Sara");
    // Erases both directions of the relation on the server without telling the application, which
    // therefore still shows the request.
    const auto takeBack = [&, sara = sara] {
        server.Data.Erase("nakama friend " + me, sara);
        server.Data.Erase("nakama friend " + sara, me);
    };
    server.Nakama().AddFriend(sara, me);
    RunFor(3);
    ASSERT_EQ(requests.Requests()->rowCount(), 1);
    takeBack();
    requests.OnAcceptClicked(sara);
    RunFor(1);
    EXPECT_EQ(requests.Requests()->rowCount(), 0);
    // Accepting a request that no longer exists must not turn into a new invitation from the
    // player to Sara.
    EXPECT_FALSE(server.Nakama().FriendState(me, sara));

    server.Nakama().AddFriend(sara, me);
    RunFor(1);
    EXPECT_EQ(requests.Requests()->rowCount(), 1);
    takeBack();
    InputService::OnFriendsPanelRefreshClicked();
    RunFor(1);
    EXPECT_EQ(requests.Requests()->rowCount(), 0);

    // An accepted friend is also added on PlayFab.
    server.Nakama().AddFriend(sara, me);
    RunFor(1);
    requests.OnAcceptClicked(sara);
    RunFor(1);
    EXPECT_EQ(Column(FriendsPanelView::instance().Friends(), "id"), saraAtPlayFab);
}

TEST_F(Friends, ABlockedPlayerStaysBlockedWithoutPlayFab)
{
    const auto [sara, saraAtNakama] = DoubleAccount("Sara");
    // Blocked players, as stored by older versions.
    Preferences::Set("Block0", Account("Omid") + u'§');
    Preferences::Set("Block1", sara + u'§');
    // This restart happens with both back ends reachable, so the application can learn Sara's
    // Nakama id from her PlayFab account. After the next one only Nakama answers, and the block
    // must already cover that id.
    StartAgain();
    server.Fail("/Client/", Local::Failure::Error());
    StartAgain();
    ASSERT_TRUE(IsOnNakama());
    Peer peer(saraAtNakama, Port());
    Write(peer, "GiftRequestSent");
    EXPECT_FALSE(core.Has<GiftRequestReceived>());
    // Sara is in slot 1. That the same gift request now gets through shows that the block was what
    // stopped it before.
    FriendsService::OnUnBlockMe(1);
    Write(peer, "GiftRequestSent");
    EXPECT_TRUE(core.Has<GiftRequestReceived>());
}

TEST_F(Friends, BlockingAFriendByEitherIdEndsTheFriendshipOnBothBackEnds)
{
    const auto [sara, saraAtNakama] = DoubleAccount("Sara");
    server.Nakama().AddFriend(saraAtNakama, server.MyNakamaId());
    server.Nakama().AddFriend(server.MyNakamaId(), saraAtNakama);
    Add(sara);
    // The moderator is listed by her PlayFab id but blocked by her Nakama id, so the check has to
    // compare both ids of the player.
    core.Replace<ModeratorsList>(QStringList{sara});
    Block(saraAtNakama);
    EXPECT_EQ(Told, "You cannot block admins");
    core.Destroy<ModeratorsList>();
    Block(saraAtNakama);
    RunFor(1);
    EXPECT_TRUE(PhotonChatService::IsBlocked(saraAtNakama));
    EXPECT_EQ(Names(), "");
    EXPECT_FALSE(server.Nakama().FriendState(server.MyNakamaId(), saraAtNakama));
}

TEST_P(FriendsOnEitherBackend, AMessageUnderTheSendersOtherIdIsShownOnceAccepted)
{
    auto [sara, otherId] = DoubleAccount("Sara");
    // After the swap, sara is always the id on the current back end and otherId the one the
    // message comes from.
    if (IsOnNakama())
        std::swap(sara, otherId);
    Peer peer(otherId, Port());
    Write(peer, "hello");
    server.Fail("/Client/GetUserData", Local::Failure::Error(), 1);
    // The first look-up of the sender fails, so the first click must keep the message announced.
    // The second click succeeds and clears it.
    for (const bool isAnnounced : {true, false}) {
        InputService::OnNoneFriendMessagePanelAcceptClickedAction();
        RunFor(1);
        EXPECT_EQ(core.Has<GotNewChatMessageFromANoneFriend>(), isAnnounced);
    }
    if (IsOnNakama())
        server.Nakama().AddFriend(sara, Me());
    RunFor(1);
    // The message came from the other id, yet its notification must be attached to the friend
    // under the current one.
    EXPECT_TRUE(FriendsService::Find(sara).Is<FriendNewMessageNotification>());
}

TEST_F(Friends, AStrangersMessageWaitsUntilTheyAreBlocked)
{
    const auto [stranger, otherId] = DoubleAccount("Stranger");
    Peer peer(otherId, Port());
    Write(peer, "hello");
    // Adding somebody else must not dismiss the stranger's message. Blocking him does, even though
    // the block uses his PlayFab id and the message his Nakama id.
    Add(Account("Sara"));
    EXPECT_EQ(Names(), "Sara");
    EXPECT_TRUE(core.Has<GotNewChatMessageFromANoneFriend>());
    Block(stranger);
    EXPECT_FALSE(core.Has<GotNewChatMessageFromANoneFriend>());
}

TEST_F(Friends, AForgedIdCannotEndAFriendship)
{
    const auto sara = Friend("Sara");
    const auto rogue = DoubleAccount("Rogue").second;
    // The rogue's Nakama account claims Sara's PlayFab id, but her account does not refer back to
    // his. A one-sided claim must not let his message count as hers.
    server.Nakama().SetObject(rogue, "UserData", "Charbarg", {{"BackendsId", sara + "||" + rogue}});
    Peer peer(rogue, Port());
    Write(peer, "RemoveMeRequest");
    RunFor(2);
    EXPECT_EQ(Names(), "Sara");
}

TEST_F(Friends, ARemovalRequestIsIgnoredUntilItsSenderIsIdentified)
{
    const auto [sara, saraAtNakama] = DoubleAccount("Sara");
    Add(sara);
    // Without Nakama the application cannot find out that the sender's Nakama id belongs to Sara,
    // so it must neither answer nor remove her.
    server.Fail("/v2/", Local::Failure::Error());
    StartAgain();
    Peer peer(saraAtNakama, Port());
    Write(peer, "RemoveMeRequest");
    RunFor(1);
    EXPECT_EQ(Got(peer), QStringList());
    EXPECT_EQ(Names(), "Sara");

    server.StopFailing();
    RunFor(70);
    // Now only reads of stored objects fail. The sender's account is reachable but its link to
    // PlayFab is not, which must still count as unidentified.
    server.Fail("/v2/storage", Local::Failure::Error());
    Write(peer, "RemoveMeRequest");
    RunFor(1);
    EXPECT_EQ(Got(peer), QStringList());

    server.StopFailing();
    RunFor(70);
    // Having been ignored twice must not be remembered against her: once the link can be read, the
    // same request is carried out and answered.
    Write(peer, "RemoveMeRequest");
    RunFor(1);
    EXPECT_EQ(Got(peer), QStringList{"RemoveMeResponse"});
    EXPECT_EQ(Names(), "");
}

TEST_F(Friends, NotEverybodyCanBeBlocked)
{
    const auto blocked = Account("Blocked");
    Block(blocked);
    Block("ABCDEF0123456789");
    EXPECT_EQ(Told, "Error!");
    // Slot 0 already holds Blocked, so the loop fills the others. The final count shows a limit of
    // 50: 1 real block and 49 created here.
    for (int slot = 1; slot < FriendsService::BlockSlots; ++slot)
        core.Create<BlockedPerson>("someone", "", slot);
    core.Replace<ModeratorsList>(QStringList{"admin"});
    // The list is full for all four cases, yet the first three get their own message, so those
    // checks must come before the one for free slots.
    const std::pair<QString, const char*> refusals[] = {{"admin", "You cannot block admins"}, {Me(), "You cannot block yourself."},
        {blocked, "This player has already been blocked."}, {Account("One more"), "Your list is full."}};
    for (const auto& [id, words] : refusals) {
        Block(id);
        EXPECT_EQ(Told, words);
    }
    EXPECT_EQ(core.Count<BlockedPerson>(), 50u);
}

TEST_F(Friends, OnlineFriendsAreListedFirstAndAnnouncedOnce)
{
    QStringList news;
    const auto listener = core.Listen<Added<FriendsNotification>>(
        [&](CoreEntity it) { news += it.Get<FriendsNotification>().message.English.simplified(); });
    const auto ali = Friend("ali");
    Friend("Zari");
    Friend("Mina");
    // With everyone offline, the names run in descending order regardless of case. An online
    // friend moves ahead of that order, as ali does below.
    EXPECT_EQ(Names(), "Zari Mina ali");

    Peer peer(ali, Port());
    peer.SetStatus(1005);
    RunFor(0.5f);
    // A change from one online status to another alters the mood but must not announce ali a
    // second time.
    peer.SetStatus(1015);
    Friend("Bita");
    EXPECT_EQ(Names(), "ali Zari Mina Bita");
    EXPECT_EQ(Column(FriendsPanelView::instance().Friends(), "mood"), "busy offline offline offline");

    // The list cannot be reloaded, so the panel stays covered for a while. Presence news must
    // still arrive, and when the cover lifts the four known friends must be kept.
    server.Fail("/Client/GetFriendsList", Local::Failure::Error());
    InputService::OnFriendsPanelRefreshClicked();
    peer.Vanish();
    RunFor(1);
    EXPECT_TRUE(IsCovered());
    EXPECT_EQ(news, (QStringList{"ali has come online", "ali has gone offline"}));
    EXPECT_TRUE(RunUntil([] { return !IsCovered(); }, 10));
    EXPECT_EQ(core.Count<OnlineFriend>(), 4u);

    server.StopFailing();
    news.clear();
    // Dara is online before becoming a friend, so befriending him is not news. His departure
    // afterwards is.
    Peer dara(Account("Dara"), Port());
    dara.SetStatus(1000);
    RunFor(0.3f);
    Friend("Dara");
    RunFor(1);
    EXPECT_EQ(news, QStringList()) << "he was there before he was a friend";
    dara.Vanish();
    RunFor(1);
    EXPECT_EQ(news, QStringList{"Dara has gone offline"});
}

TEST_F(Friends, FriendsAreOfflineWhileTheChatIsDisconnected)
{
    const auto moods = [] { return Column(FriendsPanelView::instance().Friends(), "mood"); };
    Peer sara(Friend("Sara"), Port()), omid(Friend("Omid"), Port());
    sara.SetStatus(1000);
    omid.SetStatus(1000);
    RunFor(1);
    EXPECT_EQ(moods(), "free free");
    QStringList news;
    const auto listener = core.Listen<Added<FriendsNotification>>(
        [&](CoreEntity it) { news += it.Get<FriendsNotification>().message.English.simplified(); });

    // The player's own disconnection shows all friends as offline but is not announced for them.
    // Only Omid, who really left in the meantime, is announced after the reconnection.
    VelloranMirrorClientManager::instance().LeaveServer();
    omid.Vanish();
    RunFor(1);
    EXPECT_EQ(moods(), "offline offline");
    PhotonChatService::Connect();
    RunFor(1);
    EXPECT_EQ(Names() + ' ' + moods(), "Sara Omid free offline");
    VelloranMirrorClientManager::instance().LeaveServer();
    Step();
    PhotonChatService::Connect();
    RunFor(1);
    EXPECT_EQ(news, QStringList{"Omid has gone offline"});
}

TEST_F(Friends, AfterTheFreeAddsAFriendCostsGemsOrAVideo)
{
    // All 3 free adds are used up, so each new friend must be paid for from here on.
    server.PlayFab().SetUserData(Me(), {{"AddedFriends", "3"}});
    server.PlayFab().SetStatistics(Me(), {{"Gem", 10}, {"ForceStats", 1}});
    StartAgain();
    const auto gems = core.Get<Gem>().Value;

    Add(Account("Cancelled"));
    EXPECT_FALSE(IsCovered());
    PaidAdd::Cancel();
    // Paying for ids that belong to nobody must not cost anything. The restart below reloads the
    // gems to show that the server agrees.
    for (const auto* nobody : {"ABCDEF0123456789", "a_b_c_d"}) {
        Add(nobody);
        PaidAdd::PayWithGems();
        RunFor(3);
    }
    StartAgain();
    RunFor(3);
    EXPECT_EQ(core.Get<Gem>().Value, gems);
    FakeAds fakeAds;
    EXPECT_FALSE(core.Has<AddThisFriendAfterUserPaid>());

    Add(Account("Paid"));
    PaidAdd::PayWithGems();
    RunFor(1);
    EXPECT_FALSE(core.Has<AddThisFriendAfterUserPaid>());
    EXPECT_EQ(Told, "The friend has been added to your list.");
    const auto [watched, watchedAtNakama] = DoubleAccount("Watched");
    Add(watched);
    PaidAdd::PayWithVideo();
    // Cancelling after the video was chosen must not discard the purchase, since the reward
    // arrives only when the video has been watched.
    PaidAdd::Cancel();
    ASSERT_TRUE(fakeAds.WatchVideo());
    RunFor(3);
    EXPECT_EQ(Names(), "Watched Paid");
    // Adding someone who is already a friend costs nothing, whichever of their two ids is used.
    Add(watchedAtNakama);
    EXPECT_FALSE(core.Has<AddThisFriendAfterUserPaid>());
    RunFor(3);
    // Only Paid cost gems, at a price of 3. Watched was paid for by the video, yet both count as
    // added friends, which takes the stored number from 3 to 5.
    EXPECT_EQ(core.Get<Gem>().Value, gems - 3);
    EXPECT_EQ(server.PlayFab().UserData(Me())["AddedFriends"], "5");
    EXPECT_FALSE(IsCovered());

    // With 2 gems the price of 3 cannot be met, so nothing is added or deducted.
    core.Replace<Gem>(2);
    RunFor(1);
    Add(Account("Too dear"));
    PaidAdd::PayWithGems();
    RunFor(3);
    EXPECT_EQ(Names(), "Watched Paid");
    EXPECT_EQ(core.Get<Gem>().Value, 2);
    PaidAdd::Cancel();

    const auto unseen = Account("Unseen");
    // Changes the list on the server only, so the application does not know of this friend yet. It
    // must find out before it offers a purchase.
    server.PlayFab().SetPlayer(Me(), "Friends", QStringList{unseen});
    Add(unseen);
    EXPECT_FALSE(core.Has<AddThisFriendAfterUserPaid>());
    EXPECT_EQ(Names(), "Unseen");
}

TEST_F(Friends, ALostAnswerStillAddsTheFriendAndChargesOnce)
{
    server.Fail("/Client/AddFriend", Local::Failure::LostAnswer());
    Add(Account("Omid"));
    RunFor(30);
    EXPECT_EQ(Names(), "Omid");
    server.StopFailing();
    server.PlayFab().SetUserData(Me(), {{"AddedFriends", "3"}});
    server.PlayFab().SetStatistics(Me(), {{"Gem", 10}, {"ForceStats", 1}});
    StartAgain();
    Add(Account("Sara"));
    // Set after the offer was opened, so it affects only the paid add. Repeated attempts may
    // follow, but 10 gems must drop to 7, not lower.
    server.Fail("/Client/AddFriend", Local::Failure::LostAnswer());
    PaidAdd::PayWithGems();
    RunFor(30);
    server.StopFailing();
    StartAgain();
    RunFor(3);
    EXPECT_EQ(Names(), "Sara Omid");
    EXPECT_EQ(core.Get<Gem>().Value, 7);
}

TEST_F(Friends, AFriendWhoIsAlreadyPaidForIsNotChargedAgain)
{
    server.PlayFab().SetUserData(Me(), {{"AddedFriends", "3"}});
    server.PlayFab().SetStatistics(Me(), {{"Gem", 10}, {"ForceStats", 1}});
    StartAgain();
    const auto sara = Account("Sara");
    Add(sara);
    // The payment succeeds but neither the add nor a check of the list does. The friend stays
    // owed, and asking for her again must reuse that payment instead of opening a new offer.
    for (const auto* call : {"/Client/AddFriend", "/Client/GetFriendsList"})
        server.Fail(call, Local::Failure::Error());
    PaidAdd::PayWithGems();
    RunFor(3);
    Add(sara);
    RunFor(3);
    EXPECT_FALSE(core.Has<AddThisFriendAfterUserPaid>());
    EXPECT_FALSE(IsCovered());

    server.StopFailing();
    Add(sara);
    RunFor(3);
    EXPECT_EQ(Names(), "Sara");
    EXPECT_EQ(core.Get<Gem>().Value, 7);
}

TEST_F(Friends, APaidFriendIsAddedOrRefundedAtTheNextStart)
{
    // Starts with a stored id that was paid for but never added, as when the application closes in
    // between.
    const auto startOwing = [this](const QString& id) {
        Preferences::Set("PaidFriend", id);
        StartAgain();
        // Replace the statistics, as can happen after the login to the other back end.
        core.Holder<Backend>().Replace<PlayerStatistics>(core.Holder<Backend>().Get<PlayerStatistics>());
        RunFor(5);
    };
    // The delay keeps the add unfinished while the statistics are replaced, which must not start
    // it a second time. The counter of 1 below checks this.
    server.Fail("/Client/AddFriend", Local::Failure::Delay(2));
    startOwing(Account("Sara"));
    EXPECT_EQ(Names(), "Sara");
    EXPECT_EQ(core.Get<NumberOfAddedFriendsByThisPlayerSoFar>().value, 1);
    const auto gems = core.Get<Gem>().Value;
    server.Fail("/Client/GetFriendsList", Local::Failure::Delay(2));
    // Nobody has this id, so the paid add can never succeed and the price must be given back,
    // once, despite the replaced statistics.
    startOwing("ABCDEF0123456789");
    EXPECT_EQ(core.Get<Gem>().Value, gems + PaidAdd::Price);
}

TEST_F(Friends, AnAbsentFormerFriendIsNotifiedWhenTheyReturn)
{
    // Five ids are already waiting. Removing Sara drops the oldest, so "a_b_c_d_e" becomes
    // "b_c_d_e_" followed by her id.
    Preferences::Set("RemovedFriends", "a_b_c_d_e");
    const auto id = Friend("Sara");
    Remove(id);
    EXPECT_EQ(Preferences::Text("RemovedFriends"), "b_c_d_e_" + id);
    StartAgain();
    Peer sara(id, Port());
    RunFor(0.5f);
    EXPECT_EQ(Got(sara), QStringList());
    // Connecting alone did not trigger the notice; the first status does. The two further changes
    // must not repeat it.
    for (const auto page : {1000, 1001, 1000}) {
        sara.SetStatus(page);
        RunFor(0.3f);
    }
    EXPECT_EQ(Got(sara), QStringList{"RemoveMeRequest"});
    // Sara's answer counts although she is blocked.
    core.Create<BlockedPerson>(id, "Sara", 0);
    Write(sara, "RemoveMeResponse");
    EXPECT_EQ(Preferences::Text("RemovedFriends"), "b_c_d_e");
    FriendsService::OnUnBlockMe(0);

    // Sara is no longer a friend, but still gets one answer.
    Told.clear();
    for (int times = 0; times < 3; ++times)
        Write(sara, "RemoveMeRequest");
    EXPECT_EQ(Got(sara).mid(1), QStringList{"RemoveMeResponse"});
    EXPECT_EQ(Told, "");
}
