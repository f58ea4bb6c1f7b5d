/*
 * Tests the list of incoming friend requests on Nakama, from their arrival to the answer.
 * Strangers send requests on the test server, the client loads them into the view, and the test
 * presses the view's buttons and compares its rows with the friendship state on the server. In
 * that state 0 means friends, and no value means no relation. The last test does the same through
 * a real window on a Stage.
 */
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Friends/NakamaFriends/Components.h"
#include "Features/Friends/NakamaFriends/NakamaFriendRequestMono.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Friendships.h"
#include "Tests/Backend/NakamaWorld.h"
#include "Tests/Harness/Stage.h"

namespace {

class FriendRequests : public NakamaWorld {
protected:
    /// Returns the names in the rows, from top to bottom. A star after a name means that its row is loading.
    QString Shown()
    {
        QStringList rows;
        for (const auto& row : view.Requests()->All())
            rows += row["name"].toString() + (row["isLoading"].toBool() ? "*" : "");
        return rows.join(' ');
    }

    NakamaFriendRequestMono& view = NakamaFriendRequestMono::instance();
};

TEST_F(FriendRequests, ArriveAtTheLoginOrByPushAndCanBeAnswered)
{
    const auto sara = Stranger("Sara"), omid = Stranger("Omid");
    server.Nakama().AddFriend(sara, me);
    // A request the player has sent is on the same server list but must not show up among those to
    // answer.
    server.Nakama().AddFriend(me, Stranger("Invited"));
    RunFor(1);
    EXPECT_EQ(Shown(), "Sara");
    // The next loading of the list fails once. Omid's request, sent in the meantime, still has to
    // appear within the 22 seconds.
    server.Fail("GET /v2/friend", Local::Failure::Error(), 1);
    server.Nakama().AddFriend(omid, me);
    RunFor(22);
    EXPECT_EQ(Shown(), "Omid Sara");
    EXPECT_EQ(core.Get<UnAnsweredFriendRequest>().howMany, 2);

    view.OnAcceptClicked(sara);
    // Sara's row is already loading because of the click before, so this click is ignored. She
    // ends up as a friend and her row keeps its star until the answer comes.
    view.OnDeclineClicked(sara);
    Step();
    EXPECT_EQ(Shown(), "Omid Sara*");
    view.OnDeclineClicked(omid);
    RunFor(1);
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(core.Get<UnAnsweredFriendRequest>().howMany, 0);
    EXPECT_EQ(server.Nakama().FriendState(me, sara), 0);
    EXPECT_EQ(server.Nakama().FriendState(me, omid), std::nullopt);
}

TEST_F(FriendRequests, AfterAFailureTheSameButtonWorksAgain)
{
    const auto sara = Stranger("Sara");
    server.Nakama().AddFriend(sara, me);
    server.Fail("GET /v2/user", Local::Failure::Error());
    // Fails the first acceptance only. The row has to return without its star, so that the second
    // round can press the same button and succeed.
    server.Fail("POST /v2/friend", Local::Failure::Error(), 1);
    for (int attempt = 0; attempt < 2; ++attempt) {
        RunFor(1);
        EXPECT_EQ(Shown(), "Sara");
        view.OnAcceptClicked(sara);
    }
    RunFor(1);
    EXPECT_EQ(Shown(), "");
    EXPECT_EQ(server.Nakama().FriendState(me, sara), 0);

    const auto omid = Stranger("Omid");
    server.Nakama().AddFriend(omid, me);
    // The server makes the friendship, but the client does not hear of it. The row has to go away
    // nevertheless, as there is nothing left to accept.
    server.Fail("POST /v2/friend", Local::Failure::LostAnswer(), 1);
    RunFor(1);
    view.OnAcceptClicked(omid);
    RunFor(20);
    EXPECT_EQ(Shown(), "") << "he is a friend";
}

TEST_F(FriendRequests, AnIncompleteFriendListIsReloadedOnce)
{
    RunFor(1);
    core.Replace<OnlineFriendsListInfo>(QList<PlayFab::FriendInfo>(), MyCurrentBackend::Nakama);
    auto reloads = 0;
    // Takes the place of whoever serves the request to update the friend list: it counts the
    // request and loads the list from the server. If a complete list asked for yet another
    // loading, the count would pass 1.
    const auto reloading = core.Listen<Added<UpdateFriendList>>([&] {
        ++reloads;
        Client().GetFriendList();
    });
    const auto sara = Stranger("Sara");
    server.Nakama().AddFriend(me, sara);
    server.Nakama().AddFriend(sara, me);
    RunFor(3);
    EXPECT_EQ(reloads, 1);
}

TEST(FriendRequestsOnScreen, AWindowWithTheirSlotShowsAndAcceptsThem)
{
    TestServer server;
    int n = 1001;
    // A right-to-left name and a very long one are there to strain the layout of the rows.
    for (const QString name : {"مریم رضایی", "Omid the Unbeatable King of Cards", "Sara"}) {
        const auto sender = server.Nakama().FindOrCreatePlayer("device-number-" + QString::number(n));
        // The number is raised here and not in the line that creates the player, so device and
        // avatar share one number per round: 1001, 1002, 1003.
        server.Nakama().SetProfile(sender, name, QString::number(n++) + "|1000|0");
        server.Nakama().AddFriend(sender, server.MyNakamaId());
    }
    Stage stage;
    ASSERT_TRUE(stage.GoToMenu());
    auto& view = NakamaFriendRequestMono::instance();
    QQmlComponent component(qmlEngine(&view));
    component.setData(R"(import QtQuick; import Game
        Panel { Slot { name: "friends.requests"; itemWidth: parent.width } })",
        {});
    // The parent is passed at creation because the slot's width is bound to it.
    auto* panel = qobject_cast<MyCustomPanel*>(component.createWithInitialProperties({{"parent", QVariant::fromValue(view.parentItem())}}));
    ASSERT_TRUE(panel) << component.errorString().toStdString();
    // The parent property above places the panel on the screen but does not own it. This call
    // makes the view its owner, so it is deleted with the view.
    panel->setParent(&view);
    stage.RunFor(0.1f);
    panel->OpenPanel();
    stage.RunFor(1);
    ASSERT_EQ(view.Requests()->rowCount(), 3);
    ASSERT_TRUE(stage.Tap("Accept"));
    stage.RunFor(1);
    EXPECT_EQ(view.Requests()->rowCount(), 2);
}

} // namespace
