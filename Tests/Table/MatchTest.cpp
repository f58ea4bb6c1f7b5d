/*
 * Plays matches through the user interface of a stage, tapping buttons, card views and touch
 * points, and checks both what the player sees and the components behind it. One test runs several
 * matches in a row and returns to the menu in between. The others use a fixture that starts a
 * match and waits for the local player's turn. The global worlds core and game outlive a stage, so
 * they are cleared after it is gone.
 */
#include "Engine/Random.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/MyCustomScripts/MyCustomCameraShaker.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CardsFeature/CardView.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/TableServices/InstantiateService.h"
#include "Features/Table/TableServices/SharedViewService.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Tests/Harness/Stage.h"

#include <gtest/gtest.h>
#include <QThread>
#include <QtTest/qtesttouch.h>

namespace {

// Taps at random until somebody has won. The button for the next round is tried on each pass and
// its result ignored, because it is there only between rounds. The limit of 20,000 passes, or
// 4,000 seconds of stage time, turns a stuck match into a failure instead of an endless loop.
bool PlayToTheEnd(Stage& stage)
{
    const auto fingers = stage.Fingers();
    for (int touches = 0; touches < 20'000 && game.Count<Winner>() == 0; ++touches) {
        Players::TapRandomly(fingers);
        stage.Tap("Next round");
        stage.RunFor(0.2f);
    }
    return game.Count<Winner>() > 0;
}

TEST(RealScene, SeveralMatchesCanBePlayedInARow)
{
    // The fixed seed makes the random taps repeatable.
    Random::Seed(3);
    {
        // The inner block destroys the stage before the worlds are cleared below.
        Stage stage({270, 480});
        ASSERT_TRUE(stage.GoToMenu());
        const auto isBackInMenu = [&] {
            const auto isSeen = stage.RunUntil([&] { return stage.Find("Play") != nullptr; }, 20);
            stage.RunFor(0.5f);
            return isSeen;
        };

        // An impatient player taps twice, but only one match may start: 52 cards, not 104.
        stage.Tap("Play");
        stage.Tap("Play");
        stage.RunFor(3);
        EXPECT_EQ(game.Count<Card>(), 52);
        stage.Tap("Leave");
        stage.RunFor(1);
        stage.Tap("Leave");
        ASSERT_TRUE(isBackInMenu()) << "after leaving";
        EXPECT_EQ(game.Count<Card>(), 0);

        for (int match = 1; match <= 2; ++match) {
            stage.Tap("Play");
            stage.RunFor(3);
            ASSERT_TRUE(PlayToTheEnd(stage)) << "match " << match;
            ASSERT_TRUE(isBackInMenu()) << "after match " << match;
        }

        stage.RunFor(40);
        int drawn = 0;
        // The 60 passes sleep for at least 480 ms together. A menu that kept drawing at 60 frames
        // per second would draw about 29 frames in that time, well above the limit of 15.
        const auto counting = QObject::connect(&stage.Window, &QQuickWindow::afterAnimating, [&] { ++drawn; });
        for (int frame = 0; frame < 60; ++frame) {
            stage.RunFor(0.01f);
            QThread::msleep(8);
        }
        // The counter is destroyed before the stage, so the window must stop writing to it first.
        QObject::disconnect(counting);
        EXPECT_LT(drawn, 15) << "the menu is at rest again";
    }
    core.Clear();
    game.Clear();
}

class AtTheTable : public testing::Test {
protected:
    AtTheTable()
    {
        stage->GoToMenu();
        stage->Tap("Play");
        // Either seat may begin, so the fixture waits for the local player's turn. Tests rely on
        // this, because they need a card that may be dropped and a full hand of four.
        stage->RunUntil([] { return Seats::IsLocalInTurn(); }, 20);
        stage->RunFor(3);
    }
    ~AtTheTable() override
    {
        // Members are destroyed only after this body. Without the reset, the worlds would be
        // emptied under a living stage.
        stage.reset();
        core.Clear();
        game.Clear();
    }

    // Looks up the first droppable card anew on each call, so after a drop it returns another card
    // or has none to return. At least one card must be droppable, since front needs a list that
    // isn't empty.
    static CardView* OwnCard() { return InstantiateService::instance().ViewOf(game.All<PossibleToDrop>().front()); }

    std::unique_ptr<Stage> stage = std::make_unique<Stage>(QSize(540, 1200));
};

TEST_F(AtTheTable, CardsFollowAResize)
{
    stage->Window.resize(540, 960);
    stage->RunFor(1);
    EXPECT_LT(OwnCard()->mapRectToScene(OwnCard()->boundingRect()).bottom(), 960);
}

TEST_F(AtTheTable, ATapDuringTheDealDropsNoCardButTheNextTapDoes)
{
    SharedViewService::instance().TurnProhibitor(0.2f);
    stage->Tap(OwnCard());
    EXPECT_EQ(Cards::InHandOf(Seats::LocalId()).size(), 4);
    stage->RunFor(0.2f);
    stage->Tap(OwnCard());
    EXPECT_EQ(Cards::InHandOf(Seats::LocalId()).size(), 3);
}

TEST_F(AtTheTable, ATapJustBesideACardDropsIt)
{
    const auto card = game.All<PossibleToDrop>().front();
    // This point lies 2% of the card's width beyond its right edge, at half its height.
    const auto inTheGap = OwnCard()->mapToScene({OwnCard()->width() * 1.02, OwnCard()->height() / 2}).toPoint();
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    QTest::touchEvent(&stage->Window, screen.get()).press(0, inTheGap);
    QTest::touchEvent(&stage->Window, screen.get()).release(0, inTheGap);
    stage->RunFor(0.1f);
    EXPECT_FALSE(card.Has<InHandCard>());
}

TEST_F(AtTheTable, ACardThatCapturesNothingStaysMarked)
{
    // With an empty table, the dropped card has nothing to capture.
    for (const auto card : Cards::OnTable())
        card.Remove<AtTableCard>();
    auto* card = OwnCard();
    std::string marks;
    // Each change of the view adds one character: x while either mark is set, and a dash
    // otherwise. A gap between the two marks would thus show up as a dash, even if it lasted for a
    // single change.
    const auto note = [&] { marks += card->property("isDropped").toBool() || card->property("isPlayedLast").toBool() ? 'x' : '-'; };
    QObject::connect(card, &CardView::changed, card, note);
    stage->Tap(card);
    stage->RunFor(0.3f);
    EXPECT_EQ(marks, std::string(marks.size(), 'x'));
    // Without this check, a view that never changed would pass the comparison above.
    EXPECT_FALSE(marks.empty());
}

TEST_F(AtTheTable, AJackThatMayNotBeDroppedIsDimmed)
{
    Players::LayOutCards({"JS 5S", "JC 5C", ""});
    // Replacing the turn with itself makes the game decide again which cards may be dropped, now
    // for the new hands.
    game.Holder<Turn>().Replace<Turn>();
    stage->RunFor(0.1f);
    // The local player may sit in either seat, so the caller names the matching card of both
    // hands.
    const auto isDark = [](const char* first, const char* second) {
        const auto card = Players::CardCalled(Seats::LocalId() == 1 ? first : second);
        return InstantiateService::instance().ViewOf(card)->property("isDimmed").toBool();
    };
    EXPECT_TRUE(isDark("JS", "JC"));
    EXPECT_FALSE(isDark("5S", "5C"));
}

TEST_F(AtTheTable, ARestingThumbDoesNotPreventADrop)
{
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    const auto touch = [&] { return QTest::touchEvent(&stage->Window, screen.get()); };
    const auto card = OwnCard()->mapToScene({100, 100}).toPoint();
    const QPoint thumb(4, 600);
    touch().press(0, thumb);
    // The thumb is listed in each event, so it stays down as point 0 while point 1 taps the card.
    touch().move(0, thumb).press(1, card);
    touch().move(0, thumb).release(1, card);
    stage->RunFor(0.1f);
    EXPECT_EQ(Cards::InHandOf(Seats::LocalId()).size(), 3);
}

TEST_F(AtTheTable, ASweepShakesTheTable)
{
    const auto* table = MyCustomCameraShaker::instance().Cam;
    // A higher number of sweeps is enough to start the shaking. The scale has to return to exactly
    // 1, not just close to it.
    Seats::SeatOf(1).Replace<SoorsCollectedThisRound>(5);
    stage->RunFor(0.1f);
    EXPECT_GT(table->scale(), 1.01);
    stage->RunFor(0.5f);
    EXPECT_EQ(table->scale(), 1);
}

TEST_F(AtTheTable, EarlyTapsAgainstADisguisedComputerCountLater)
{
    core.Set<OnlineMatchVsBot>();
    Players::LayOutCards({"5S 9S", "5C 9C", "2D 4D KD"});
    const auto* own = Seats::LocalId() == 1 ? "5S" : "5C";
    Players::CardCalled(own).Set<PossibleToDrop>();
    // Only the seven cards laid out above stay in the match.
    for (const auto card : game.All<Card>())
        card.Set<Destroyed>(!card.Has<InHandCard>() && !card.Has<AtTableCard>());
    stage->RunFor(1.2f);
    // The three taps take 0.45 seconds and must not choose anything yet. Afterwards they count in
    // their order: the five is dropped and takes 2 + 4, which makes eleven.
    for (const auto* name : {own, "2D", "4D"}) {
        stage->Tap(InstantiateService::instance().ViewOf(Players::CardCalled(name)));
        stage->RunFor(0.15f);
    }
    EXPECT_TRUE(Cards::Chosen().empty());
    stage->RunFor(0.6f);
    EXPECT_TRUE(Players::CardCalled("2D").Has<WonByPlayerCard>() && Players::CardCalled("4D").Has<WonByPlayerCard>());
}

TEST_F(AtTheTable, ANewHandHidesTheRobotsMessage)
{
    core.Set<AutoCollectMode>();
    core.Create<AutoCollectHappened>();
    const auto isHeard = [&] { return stage->Find("Got them for you!"); };
    EXPECT_TRUE(stage->RunUntil(isHeard, 1));
    game.Replace<CurrentRoundHand>(2);
    stage->RunFor(0.5f);
    EXPECT_TRUE(stage->Find("second round"));
    EXPECT_FALSE(isHeard());
}

TEST_F(AtTheTable, AfterLeavingThePlayerCannotPlayAndSeesNoScore)
{
    stage->Tap("Leave");
    stage->RunFor(1);
    stage->Tap("Leave");
    stage->RunFor(1);
    stage->Tap(OwnCard());
    stage->RunFor(0.5f);
    EXPECT_EQ(Cards::InHandOf(Seats::LocalId()).size(), 4);
    BackButtonManager::instance().OnBackKey();
    // The round ends while the table is being left. Its score must appear neither now nor after
    // another twelve seconds.
    game.Create<RoundFinish>();
    stage->RunFor(2);
    EXPECT_FALSE(stage->Find("leave-game"));
    EXPECT_FALSE(stage->Find("score"));
    stage->RunFor(12);
    EXPECT_FALSE(game.Is<OnRoundFinishScoreScreen>());
}

TEST_F(AtTheTable, WindowsCloseWithTheMatch)
{
    ASSERT_TRUE(stage->Tap("How to play"));
    // A total of 64 points wins the match, so the rules are still open when the table closes.
    Seats::SeatOf(Seats::LocalId()).Replace<TotalScore>(64);
    stage->RunFor(1);
    EXPECT_TRUE(stage->Find("rules"));
    stage->RunFor(14);
    EXPECT_TRUE(stage->Find("Play"));
    EXPECT_FALSE(stage->Find("rules"));
}

TEST_F(AtTheTable, LeavingAsARoundEndsHidesItsScore)
{
    stage->Tap("Leave");
    // The round ends between the two taps needed for leaving, so the score appears first and the
    // second tap has to remove it.
    game.Create<RoundFinish>();
    stage->RunFor(2.5f);
    EXPECT_TRUE(stage->Find("Next round"));
    stage->Tap("Leave");
    stage->RunFor(1);
    EXPECT_FALSE(stage->Find("Next round"));
    EXPECT_TRUE(stage->Find("Leaving the table"));
}

TEST_F(AtTheTable, TheScoreReservesNoSpaceForAnEarlierResult)
{
    const auto heightAtEndOfSet = [&] {
        game.Create<RoundFinish>();
        stage->RunFor(4);
        const auto* button = stage->Find("Next round");
        return button ? button->mapToScene({}).y() : 0;
    };
    const auto usual = heightAtEndOfSet();
    stage->Tap("Next round");
    // This match also ends with a changed rating, 90 after 100. If the score kept room for that
    // result, the button would sit at another height in the next match.
    core.Replace<WeeklyMMR>(90).Add<WeeklyMMrBeforeGameStart>(100);
    Seats::SeatOf(Seats::LocalId()).Replace<TotalScore>(64);
    ASSERT_TRUE(stage->RunUntil([&] { return stage->Find("You won!"); }, 4));
    ASSERT_TRUE(stage->RunUntil([&] { return stage->Find("Play"); }, 30));
    stage->RunFor(1);
    stage->Tap("Play");
    ASSERT_TRUE(stage->RunUntil([] { return Seats::IsLocalInTurn(); }, 20));
    stage->RunFor(3);
    EXPECT_EQ(heightAtEndOfSet(), usual);
}

TEST_F(AtTheTable, TheResultNamesTheWinnerAndLeadsToTheMenu)
{
    Seats::SeatOf(Seats::LocalId()).Replace<TotalScore>(64);
    const auto isCovered = [&] { return stage->Find("Clearing the table"); };
    EXPECT_TRUE(stage->RunUntil([&] { return stage->Find("You won!"); }, 1.5f));
    // These taps must fail while the result is new. The check for the cover below shows that they
    // also had no late effect.
    EXPECT_FALSE(stage->Tap("Menu") || stage->Tap("Share in chat")) << "where a tap meant for a card would hit them";
    stage->RunFor(1.2f);
    EXPECT_FALSE(isCovered());
    EXPECT_TRUE(stage->Tap("Menu"));
    EXPECT_TRUE(stage->RunUntil(isCovered, 1));
    stage->RunFor(4);
    EXPECT_TRUE(stage->Find("Play"));
    EXPECT_EQ(game.Count<Card>(), 0);
}

} // namespace
