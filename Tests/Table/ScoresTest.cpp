/*
 * Puts finished or nearly finished rounds into the shared entity stores and checks the totals,
 * winners, challenge events and result text that the game systems derive from them. Each test
 * writes components into `game`, `core` or the seats, advances time with `Step` or `RunFor`, then
 * reads back what changed. Order matters, because a value written before a step can be changed by
 * that step. The stores and view singletons outlive a single case, so every loop ends by resetting
 * the table or by quitting to the main menu.
 */
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/ScoreScreenView.h"
#include "Features/Table/RoundAndGameFinishFeature/SendScoreView.h"
#include "Tests/Table/OfflineTable.h"

namespace {

using enum TypeOfGame;

// One split of the deck at the end of a round. Cards in neither `FirstWon` nor `OnTable` go to
// seat 2, so a mistyped id silently changes that seat's pile instead of failing.
struct Deal {
    const char* Name;
    std::vector<int> FirstWon;
    std::vector<int> OnTable;
    // Indexed by the type of game, then by seat. The enum value is the index, so the three games
    // must have values 0 to 2.
    int Soors[3][2];
    /// Indexed by the type of game, the seat that captured last, and the seat whose score it is.
    int Scores[3][2][2];
};

class Scores : public OfflineTable, public testing::WithParamInterface<Deal> { };

TEST_P(Scores, AddUpAtTheEndOfARound)
{
    const auto& deal = GetParam();
    for (const auto type : {Charbarg, Ridad, Cassino}) {
        for (const auto last : {1, 2}) {
            Start(type);
            for (const auto card : game.All<Card>()) {
                const auto isIn = [id = card.Get<CardId>().Id](const auto& ids) { return std::ranges::count(ids, id) > 0; };
                // Clearing the starting place leaves every card either on the table or won, and
                // none in the deck or a hand, so the round has nothing left to play.
                card.Remove<InDeckCard>().Remove<InHandCard>().Remove<AtTableCard>();
                if (isIn(deal.OnTable))
                    card.Add<AtTableCard>();
                else
                    card.Add<WonByPlayerCard>(isIn(deal.FirstWon) ? 1 : 2, 0, 0, true);
            }
            const auto& soors = deal.Soors[static_cast<int>(type)];
            Seats::SeatOf(1).Replace<SoorsCollectedThisRound>(soors[0]);
            Seats::SeatOf(2).Replace<SoorsCollectedThisRound>(soors[1]);
            Step();
            // Set after the first step, so nothing that step does with the newly won cards can
            // replace the seat under test.
            game.Replace<LastCollectorPlayer>(last);
            // The zero timer makes the turn change due at once, and the next step can then finish
            // the round and add up the totals.
            game.Create<ChangeTurn>().Add<DecreasingTimer>(0.f);
            Step();
            const auto& expected = deal.Scores[static_cast<int>(type)][last - 1];
            EXPECT_EQ(Seats::SeatOf(1).Get<TotalScore>().Score, expected[0]) << "game " << static_cast<int>(type) << ", last " << last;
            EXPECT_EQ(Seats::SeatOf(2).Get<TotalScore>().Score, expected[1]) << "game " << static_cast<int>(type) << ", last " << last;
            Reset();
        }
    }
}

// Both ends of a range are included, so {27, 34} gives eight ids.
std::vector<int> Ids(std::initializer_list<std::pair<int, int>> ranges)
{
    std::vector<int> ids;
    for (const auto& [first, last] : ranges)
        for (int id = first; id <= last; ++id)
            ids.push_back(id);
    return ids;
}

// Deal A gives seat 1 25 cards and seat 2 26, with one left on the table. If seat 1 captured last,
// the piles are 26 each; otherwise they are 25 to 27, and seat 2 rises from 7 to 10 in `Ridad` and
// from 10 to 11 in `Cassino`. In deal B the last capture moves seven `Charbarg` points, from 21
// and 4 to 14 and 11.
INSTANTIATE_TEST_SUITE_P(Of, Scores,
    testing::Values(Deal{"A", Ids({{1, 13}, {27, 34}, {36, 39}}), {35}, {{0, 0}, {0, 0}, {0, 0}},
                        {{{13, 7}, {13, 7}}, {{6, 7}, {6, 10}}, {{2, 10}, {2, 11}}}},
        Deal{"B", {1, 2, 3, 7, 11, 12, 14, 19, 21, 23, 26, 30, 36, 37, 38, 43, 44, 45, 52}, {5, 35, 47}, {{1, 0}, {1, 0}, {1, 0}},
            {{{21, 4}, {14, 11}}, {{19, 7}, {19, 7}}, {{6, 8}, {6, 8}}}},
        Deal{"C", Ids({{27, 34}, {36, 46}, {48, 52}}), {35, 47}, {{5, 2}, {5, 2}, {3, 1}},
            {{{29, 26}, {29, 26}}, {{54, 29}, {54, 32}}, {{10, 6}, {10, 7}}}}),
    [](const auto& info) { return info.param.Name; });

TEST_F(OfflineTable, SixtyFourPointsEndAGameAndThePlayerWinsATie)
{
    // Local seat, both totals, expected winner. 60 to 63 ends nothing, 70 to 64 goes to the higher
    // total although both reached 64, and 65 to 65 goes to whichever seat is local.
    const std::tuple<int, int, int, int> cases[] = {{1, 60, 63, 0}, {1, 60, 64, 2}, {2, 70, 64, 1}, {1, 65, 65, 1}, {2, 65, 65, 2}};
    for (const auto& [local, first, second, winner] : cases) {
        Start(Charbarg);
        game.Replace<Self>(local);
        Seats::SeatOf(1).Replace<TotalScore>(first);
        Seats::SeatOf(2).Replace<TotalScore>(second);
        Step(2);
        // Adds 1 for seat 1 and 2 for seat 2, so 0 means no winner yet and two winners would give
        // 3, which matches no case.
        EXPECT_EQ(Seats::SeatOf(1).Is<Winner>() + 2 * Seats::SeatOf(2).Is<Winner>(), winner) << first << " to " << second;
        BackButtonManager::instance().QuitGame();
        RunFor(15);
        core.Set<OnMainMenu>();
    }
}

TEST_F(OfflineTable, OnlyEqualTotalsAreADraw)
{
    int seen = 0;
    const auto counter = core.Listen<Added<ChallengeComplete>>([&] { ++seen; });
    const auto left = [] { core.Replace<PlayerDisconnected>(DisconnectingPlayerType::Opponent); };
    // The last case has equal totals too, but the opponent's leaving ends the game, so it must not
    // count as a draw.
    const std::tuple<int, int, std::function<void()>, int> cases[] = {{65, 65, [] { }, 1}, {20, 70, [] { }, 0}, {0, 0, left, 0}};
    for (const auto& [first, second, end, draws] : cases) {
        Start(Charbarg);
        core.Replace<CurrentDailyChallengeMode>(DailyChallengeMode::WinWithEqualPoints);
        core.Replace<CurrentDailyChallengeCap>(9);
        core.Replace<CurrentDailyChallengeStep>(0);
        // The round scores are equal in every case, so 20 to 70 would wrongly pass as a draw if
        // they were compared instead of the totals.
        Seats::SeatOf(1).Replace<CurrentScore>(9).Replace<TotalScore>(first);
        Seats::SeatOf(2).Replace<CurrentScore>(9).Replace<TotalScore>(second);
        end();
        Step(2);
        EXPECT_EQ(std::exchange(seen, 0), draws) << first << " to " << second;
        BackButtonManager::instance().QuitGame();
        RunFor(15);
        core.Set<OnMainMenu>();
    }
}

/// Captures that `AutoCollectMode` makes for the player also count.
TEST_F(OfflineTable, LargeAndJackCapturesCompleteTheirChallenges)
{
    using enum DailyChallengeMode;
    int seen = 0;
    const auto counter = core.Listen<Added<ChallengeComplete>>([&] { ++seen; });
    const std::tuple<TypeOfGame, const char*, DailyChallengeMode, int> cases[] = {
        {Ridad, "JS", Win1JackWithOtherJackInTurboOrOffline, 1},
        {Ridad, "7D", Win1JackWithOtherJackInTurboOrOffline, 0},
        {Ridad, "7D", Win4CardsWithOneDropInTurboOrOffline, 1},
        {Ridad, "10S", Win4CardsWithOneDropInTurboOrOffline, 1},
        {Cassino, "10S", Win4CardsWithOneDropInTurboOrOffline, 1},
    };
    core.Set<AutoCollectMode>();
    for (const auto& [type, dropped, challenge, done] : cases) {
        Start(type);
        core.Replace<CurrentDailyChallengeMode>(challenge);
        core.Replace<CurrentDailyChallengeCap>(9);
        core.Replace<CurrentDailyChallengeStep>(0);
        // With the ace as one, 10S equals ace, two, three and four together. The largest set
        // making seven is ace, two and four, so 7D reaches four cards only with the dropped card
        // counted.
        Players::LayOutCards({.FirstHand = QString(dropped) + " 9S", .SecondHand = "KC", .Table = "JC AC 2C 3C 4C"});
        Drop(dropped);
        RunFor(1.25f);
        EXPECT_EQ(std::exchange(seen, 0), done) << dropped;
        Reset();
    }
}

TEST_F(OfflineTable, TheResultShowsTheRatingRestoredByAVideo)
{
    auto* table = new GameModeVeiw;
    table->SetId(6);
    auto& screen = ScoreScreenView::instance();
    Step();
    core.Replace<CurrentTable>(table);
    core.Replace<WeeklyMMR>(90).Add<WeeklyMMrBeforeGameStart>(100);
    game.Set<GameFinish>();
    Step();
    screen.OnVidMMR();
    // Calls the reward callback of the newest ad request directly, so no video has to play. The
    // rating goes from 90 to 95 with the returned half, and 20% of those 5 points makes it 96.
    core.All<ShowAd>().back().Get<ShowAd>().OnRewardReceived();
    RunFor(1);
    // The video returns half of the 10 lost points, and this table adds 20%.
    EXPECT_EQ(ValueOf<WeeklyMMR>(), 96);
    EXPECT_EQ(screen.property("after").toInt(), 96);
}

TEST_F(OfflineTable, PercentSignsInNamesDoNotBreakTheSharedResult)
{
    Start(Charbarg);
    core.Replace<MyName>("Sa%ra");
    // The opponent's name is the sixth field between the dashes.
    core.Replace<OpponentMetaData>("1003-1000-2-1500-34-O%mid-Gold-3-id");
    Seats::SeatOf(1).Replace<CurrentScore>(9).Replace<TotalScore>(70);
    Seats::SeatOf(2).Replace<TotalScore>(12);
    Step(2);
    SendScoreView::instance().OnWinner(Seats::SeatOf(1));
    // The percent signs are gone from both names, and the result uses the totals, not the round
    // score of 9.
    EXPECT_EQ(SendScoreView::instance().msg, "بازیکن: Sara در مقابل Omid با نتیجه 70 : 12 به پیروزی رسید!");
}

TEST_F(OfflineTable, ADisconnectedPlayerCannotWinByTheLastCards)
{
    Start(Charbarg);
    core.Replace<PlayerDisconnected>(DisconnectingPlayerType::Self);
    Step(2);
    // The points arrive after the disconnection has been processed, and 70 would otherwise be
    // enough to win.
    Seats::SeatOf(1).Replace<TotalScore>(70);
    Step(2);
    EXPECT_FALSE(Seats::SeatOf(1).Is<Winner>());
    EXPECT_TRUE(Seats::SeatOf(2).Is<Winner>());
}

} // namespace
