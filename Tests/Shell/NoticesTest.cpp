/*
 * Triggers notices in the running scene and checks that they take turns, keep clear of buttons and
 * pop-ups, wait for the introduction and come before the message about the members' bonus. A test
 * creates the component that stands for an event, lets simulated time pass and looks for the
 * notice by its name. The last test needs a server and a second player, whose departure ends the
 * match.
 */
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Friends/PlayfabFriendsFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Tests/Harness/OnlineScene.h"
#include "Tests/Harness/ScopedAchievements.h"

#include <gtest/gtest.h>

TEST(Notices, ShowOneByOneWithoutCoveringPopUpsOrButtons)
{
    const ScopedAchievements achieving;
    const FreshDevice device;
    Stage stage;
    ASSERT_TRUE(stage.GoToMenu() && stage.Tap("Play"));
    stage.RunFor(8);
    core.Create<ChallengeComplete>();
    core.Create<GrantAchievment>(14);
    stage.RunFor(0.1f);
    core.Create<BoostBonusHappened>(BoostBonusType::Credit, 200);
    stage.RunFor(0.1f);
    core.Create<FriendsNotification>(Words::Untranslated("Sara is online!"));
    stage.RunFor(0.1f);
    core.Create<WonByOpponentTimeout>();

    // This is the expected order of display, not of creation. The disconnection is created last
    // but shown first, and the achievement is created second but shown last.
    const QStringList all{"disconnect-notice", "Challenge complete!", "boost-notice", "friends-notice", "achievement-earned"};
    const auto onScreen = [&] {
        auto names = all;
        names.removeIf([&](const QString& name) { return !stage.Find(name); });
        return names;
    };
    for (const auto& name : all) {
        ASSERT_TRUE(stage.RunUntil([&] { return stage.Find(name); }, 6)) << name.toStdString();
        stage.RunFor(2);
        // Comparing the whole list also proves that the previous notice has gone and that the next
        // one hasn't come early.
        EXPECT_EQ(onScreen(), QStringList{name});
    }
    // Find must succeed here, because its result is used unchecked. The achievement is the last
    // notice of the loop above and is still up.
    const auto place = [&](const char* name) { return stage.Find(name)->mapRectToScene(stage.Find(name)->boundingRect()); };
    for (const auto* button : {"Leave", "Table settings", "How to play"})
        EXPECT_FALSE(place("achievement-earned").intersects(place(button))) << button;

    // The pop-up lasts 6 seconds and interrupts the achievement. The notice is hidden after 1
    // second, back after 8 and gone after 10.5, so it isn't lost.
    Say({"سلام", "Hello", "مرحبا"}, {.Seconds = 6});
    stage.RunFor(1);
    EXPECT_EQ(onScreen(), QStringList{});
    stage.RunFor(7);
    EXPECT_EQ(onScreen(), QStringList{"achievement-earned"});
    stage.RunFor(2.5f);
    EXPECT_EQ(onScreen(), QStringList{});
}

TEST(Notices, WaitForTheIntroduction)
{
    const ScopedAchievements achieving;
    const FreshDevice device;
    Stage stage;
    const auto isTold = [&] { return stage.Find("achievement-earned"); };
    ASSERT_TRUE(stage.RunUntil([&] { return stage.Find("Continue without internet"); }, 60));
    // The achievement is earned while the loading screen is still up, so its notice has to be kept
    // until the player has finished the introduction.
    core.Create<GrantAchievment>(14);
    stage.RunFor(2);
    ASSERT_TRUE(stage.Tap("Continue without internet"));
    // This waits in vain for the full 6 seconds, with the welcome on screen. After the
    // introduction the same notice must come within 2.
    EXPECT_FALSE(stage.RunUntil(isTold, 6));
    EXPECT_TRUE(stage.Find("first-welcome"));
    stage.FinishIntroduction();
    EXPECT_TRUE(stage.RunUntil(isTold, 2));
}

struct MatchNotices : OnlineScene { };

TEST_F(MatchNotices, TheReasonForTheEndIsShownBeforeTheMembersBonus)
{
    core.Set<PlusAccount>();
    core.Replace<BoostedAccount>(7);
    Peer rival("B2", server.Port(Local::Ports::Rooms));
    // The rival searches first and gets a second for it, so an opponent is already waiting when
    // the player starts to search.
    rival.Search();
    stage.RunFor(1);
    OnlinePlayer::SearchForMatch();
    ASSERT_TRUE(stage.RunUntil([] { return Seats::IdInTurn() != 0; }, 20));
    QString told;
    // Listening starts after the match has begun, so told holds just what the end of the match
    // brings.
    const auto ear = core.Listen<Added<ShowGlobalPopUp>>([&](CoreEntity popUp) { told = popUp.Get<ShowGlobalPopUp>().EnglishMessage; });
    rival.Leave();
    ASSERT_TRUE(stage.RunUntil([this] { return stage.Find("disconnect-notice"); }, 1));
    EXPECT_TRUE(stage.RunUntil([this] { return !stage.Find("disconnect-notice"); }, 8));
    // Still empty after the notice has gone, which proves the order: the bonus message comes
    // afterwards, within the next 2 seconds.
    EXPECT_EQ(told, "");
    EXPECT_TRUE(stage.RunUntil([&] { return told.startsWith("Twenty percent more"); }, 2));
}
