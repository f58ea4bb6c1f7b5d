/*
 * Checks the rules of the three card games on components, without a user interface. Some suites
 * play whole random matches or run through lists of captures and hands, while single tests cover
 * hints, sweeps, points, builds, time limits and the arithmetic. A typical test starts a game,
 * lays out known cards, drops one, taps others, lets time pass and reads who won which cards.
 * Tests with several cases reset the table after each, since a case must not inherit cards or
 * scores.
 */
#include "Engine/Configuration.h"
#include "Engine/Frame.h"
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Shell/TipsFeature/Components.h"
#include "Features/Table/CardChancesFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/PossibleToPickFeature/Components.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Features/Table/TableServices/MathService.h"
#include "Features/Table/TurnFeature/CassinoButtons.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Features/Table/TurnFeature/TurnHint.h"
#include "Features/Table/TurnTimerFeature/Components.h"
#include "Tests/Table/OfflineTable.h"

namespace {

using enum TypeOfGame;

// Complete matches

/// The parameters are the game and the seed of its matches. A single test with all matches would take too long on a busy machine.
class EveryGame : public OfflineTable, public testing::WithParamInterface<std::tuple<TypeOfGame, int>> {
protected:
    const TypeOfGame type = std::get<0>(GetParam());

    // Checks that no card is lost or in two places and that the players take turns. A failed
    // ASSERT leaves only this method, so the caller has to look for failures itself.
    void CheckCards()
    {
        ASSERT_EQ(game.Count<Card>(), 52);
        for (const auto card : game.All<Card>()) {
            // A card that was just dealt may still belong to the deck.
            const auto places = card.Has<InHandCard>() + card.Has<AtTableCard>() + card.Has<WonByPlayerCard>();
            // The sum counts the places of a card. One is right, and zero is allowed only for a
            // card in the deck.
            ASSERT_TRUE(places == 1 || (places == 0 && card.Has<InDeckCard>()));
        }
        // The sizes are unsigned, so without the casts 3 - 4 would wrap around to a huge number.
        const auto lead = static_cast<int>(Cards::InHandOf(1).size()) - static_cast<int>(Cards::InHandOf(2).size());
        ASSERT_LE(std::abs(lead), 1) << "a turn was skipped";
    }

    /// Checks the sum of both players' points. Without the points for sweeps, this sum is the same in every round, except that nobody gets
    /// the points for the most cards if both players have 26.
    void CheckScores()
    {
        // The three arrays are indexed by the numeric value of the game type, so their order must
        // match the enumeration.
        constexpr int soorWorth[] = {5, 10, 1};
        constexpr int roundWorth[] = {20, 16, 13};
        constexpr int mostCardsWorth[] = {0, 3, 1};
        const auto row = static_cast<int>(type);
        auto score = Seats::SeatOf(1).Get<CurrentScore>().Score + Seats::SeatOf(2).Get<CurrentScore>().Score;
        // Sweeps vary from round to round, so their points are taken out before the comparison.
        for (const auto seat : {1, 2})
            score -= soorWorth[row] * Seats::SeatOf(seat).Get<SoorsCollectedThisRound>().Value;
        // All 52 cards are collected by the end of a round, so 26 for one player means 26 for the
        // other. The expected sum then drops, for example from 16 to 13 in the second column.
        const auto isEven = Seats::SeatOf(1).Get<CollectedCardNum>().value == 26;
        ASSERT_EQ(score, roundWorth[row] - (isEven ? mostCardsWorth[row] : 0));
    }

    // Lets both players act at random until somebody has won. The game runs frame by frame while
    // somebody acts, and in steps of 0.25 seconds while nobody can, which shortens the waiting.
    // Twenty idle steps in a row, or five seconds, count as a standstill.
    void PlayToTheEnd()
    {
        int taps = 0;
        for (int idle = 0; game.Count<Winner>() == 0;) {
            ASSERT_LT(++taps, 100'000) << "nobody can end his turn";
            const auto hasActed = Players::TapRandomlyForBoth();
            Frame::Step(hasActed ? frame : 0.25f);
            if (game.Is<OnRoundFinishScoreScreen>()) {
                // The scores are read before the click, because the next round resets them.
                CheckScores();
                core.Create<OnNextRoundClicked>();
                Step(3);
            }
            idle = hasActed ? 0 : idle + 1;
            ASSERT_LT(idle, 20) << "nobody can act and nothing is pending";
            // The cards are checked only when nobody could act, not in the middle of a move.
            if (idle > 0)
                CheckCards();
            // A failure in one of the checks above returns only from that check. This line ends
            // the match as well.
            if (HasFatalFailure())
                return;
        }
    }
};

TEST_P(EveryGame, Ends)
{
    // The address sanitizer makes the matches slow.
    constexpr int games = __has_feature(address_sanitizer) ? 10 : 200;
    // Each test has its own seed, so a failing match can be repeated with the same moves.
    Random::Seed(std::get<1>(GetParam()));
    Step(64);
    for (int i = 0; i < games; ++i) {
        core.Set<OnMainMenu>(false);
        Players::StartGame(type);
        Step();
        PlayToTheEnd();
        ASSERT_FALSE(HasFatalFailure()) << "in game " << i;
        // The table is cleared some time after the win, so the test waits before it looks for
        // leftovers.
        RunFor(15);
        // Counts can't be negative, so a sum of zero means that cards, players and round are all
        // gone.
        ASSERT_EQ(game.Count<Card>() + game.Count<Player>() + game.Count<CurrentRound>(), 0) << "left over from game " << i;
        core.Set<OnMainMenu>();
        Step();
    }
}

// The range excludes its end, so the seeds are 1 to 5 and there are 15 tests.
INSTANTIATE_TEST_SUITE_P(, EveryGame, testing::Combine(testing::Values(Charbarg, Ridad, Cassino), testing::Range(1, 6)), NamedByParameter);

// Captures

struct Capture {
    TypeOfGame Type;
    const char* Table;
    const char* Drop;
    // The table cards to tap, in this order. A second tap on a card takes it back. The text is
    // empty if the drop alone should decide.
    const char* Tapped;
    // All cards won, including the dropped one, sorted as text, so 10S comes before 4C. Empty if
    // nothing is captured.
    const char* Won;
};

// GoogleTest finds this function by its name and parameters when it prints a case.
void PrintTo(const Capture& capture, std::ostream* out)
{
    *out << Describe(capture.Type, capture.Drop, capture.Table) << (*capture.Tapped ? ", tapping " : "") << capture.Tapped;
}

class Captures : public OfflineTable, public testing::WithParamInterface<Capture> { };

TEST_P(Captures, FollowTheRules)
{
    const auto& [type, table, drop, tapped, won] = GetParam();
    Start(type);
    // The two additional cards keep the hand from running out, so the drop isn't the last one of
    // the round.
    Players::LayOutCards({.FirstHand = QString(drop) + " 9S 8S", .SecondHand = "KC", .Table = table});
    Drop(drop);
    Tap(tapped);
    // Cassino waits for a button, which is pressed here only if the game offers it. An invalid
    // choice such as QC 3C for QS therefore wins nothing.
    if (game.Is<CassinoCollectable>())
        game.Replace<CassionoChangeTurn>(ChangeTurnMode::Collect);
    RunFor(1.25f);
    EXPECT_EQ(Players::NamesOf(Cards::WonBy(1)), won);
}

// In Charbarg, 5 + 4 + 3 = 12 wins nothing, but taking the three back and adding the two makes 11.
// In Ridad, 7S wins nothing with 7C 3C 4C while 2H and 5H, which also make 7, remain unselected;
// tapping them too wins all. With no tap at all, 7D takes 6C and 8C.
INSTANTIATE_TEST_SUITE_P(, Captures,
    testing::Values(Capture{Charbarg, "6H KS", "5C", "6H", "5C 6H"}, Capture{Charbarg, "4H 3S 2D", "5C", "4H 3S", ""},
        Capture{Charbarg, "4H 3S 2D", "5C", "4H 3S 3S 2D", "2D 4H 5C"}, Capture{Charbarg, "KH KD", "KS", "KD", "KD KS"},
        Capture{Charbarg, "3C QC KH", "JS", "", "3C JS"}, Capture{Charbarg, "QC KH", "JS", "", ""},
        Capture{Ridad, "3C 4C 7C 2H 5H", "7S", "7C 3C 4C", ""},
        Capture{Ridad, "3C 4C 7C 2H 5H", "7S", "7C 3C 4C 2H 5H", "2H 3C 4C 5H 7C 7S"},
        Capture{Ridad, "3C 4C 3H", "7S", "3C 4C", "3C 4C 7S"}, Capture{Ridad, "QC KH", "JS", "", "JS KH QC"},
        Capture{Ridad, "10D 4C 6H KH", "10S", "10D 4C 6H", "10D 10S 4C 6H"}, Capture{Ridad, "QH QD KC", "QS", "QH", "QH QS"},
        Capture{Ridad, "6C 8C", "7D", "", "6C 7D 8C"}, Capture{Ridad, "7C KH QH", "7D", "7C", "7C 7D"},
        Capture{Cassino, "2C 3C 5C", "5S", "2C 3C 5C", "2C 3C 5C 5S"}, Capture{Cassino, "QC 3C", "QS", "QC 3C", ""},
        Capture{Cassino, "QC 3C", "QS", "QC", "QC QS"}, Capture{Cassino, "JC JD", "JS", "JC JD", ""}),
    NamedByParameter);

// One hint object lives through all cases, so it also has to follow each reset and new game.
TEST_F(OfflineTable, TheHintShowsTheSumOfAnIncompleteChoice)
{
    struct Case {
        TypeOfGame Type;
        const char *Dropped, *Chosen, *Sum;
        TurnHint::Step Step;
    };
    const TurnHint hint;
    // Charbarg counts the dropped card, so 5 + 4 = 9 is still short of eleven. The other games add
    // up only the chosen cards and compare them with the dropped one. The sum disappears once it
    // fits, as with 4 + 1 for the five, or when a face card is involved.
    for (const auto& [type, dropped, chosen, sum, step] : {
             Case{Charbarg, "5S", "4C", "5 + 4 = 9", TurnHint::MakeEleven},
             {Charbarg, "5S", "QC", "", TurnHint::TakeTwin},
             {Ridad, "5S", "4C 3C", "3 + 4 = 7", TurnHint::MakeSame},
             {Ridad, "10S", "4C 3C", "3 + 4 = 7", TurnHint::MakeSame},
             {Cassino, "5S", "4C 3C", "3 + 4 = 7", TurnHint::ChooseAndPress},
             {Cassino, "5S", "4C AC", "", TurnHint::ChooseAndPress},
             {Cassino, "5S", "4C QC", "", TurnHint::PairFaces},
             {Cassino, "QS", "4C 3C", "", TurnHint::PairFaces},
             {Cassino, "QS", "QC", "", TurnHint::ChooseAndPress},
         }) {
        Start(type);
        Players::LayOutCards({"5S 10S QS", "KS", "4C 3C AC 2C QC"});
        Drop(dropped);
        Tap(chosen);
        Step();
        EXPECT_EQ(hint.property("sum").toString(), sum) << chosen;
        EXPECT_EQ(hint.property("step").toInt(), step) << chosen;
        Reset();
    }
}

// In Ridad, 7D and JS clear this table by themselves, so there is nothing to choose. 7S lacks that
// power and needs 3 + 4.
TEST_F(OfflineTable, NoHintAsksForAChoiceIfTheCardClearsTheTable)
{
    const TurnHint hint;
    for (const auto& [type, dropped, step] : {
             std::tuple(Ridad, "7D", TurnHint::Nothing),
             {Ridad, "JS", TurnHint::Nothing},
             {Ridad, "7S", TurnHint::MakeSame},
             {Charbarg, "7D", TurnHint::MakeEleven},
             {Cassino, "JS", TurnHint::ChooseAndPress},
         }) {
        Start(type);
        Players::LayOutCards({"7D JS 7S", "KS", "4C 3C JC"});
        Drop(dropped);
        EXPECT_EQ(hint.property("step").toInt(), step) << dropped << " in game " << static_cast<int>(type);
        Reset();
    }
}

// The jack has to wait only if the table is empty and the hand has another kind of card. With two
// jacks, with a card on the table or in Cassino, the hint just asks for a drop.
TEST_F(OfflineTable, TheHintExplainsADimmedJack)
{
    const TurnHint hint;
    for (const auto& [type, hand, table, step] : {
             std::tuple(Charbarg, "JS 7S", "", TurnHint::KeepJack),
             {Ridad, "JS 7S", "", TurnHint::KeepJack},
             {Ridad, "JS 7S", "4C", TurnHint::Drop},
             {Ridad, "JS JC", "", TurnHint::Drop},
             {Cassino, "JS 8S/8", "8C/8", TurnHint::Drop},
         }) {
        Start(type);
        Players::LayOutCards({hand, "KS", table});
        // Taking the turn away and giving it back makes the game judge the new hand.
        Seats::SeatOf(1).Remove<Turn>().Add<Turn>();
        Step(2);
        EXPECT_EQ(hint.property("step").toInt(), step) << hand << " in game " << static_cast<int>(type);
        Reset();
    }
}

TEST_F(OfflineTable, CassinosHintNeverAppearsWithoutItsButtons)
{
    const TurnHint hint;
    const CassinoButtons buttons;
    Start(Cassino);
    Players::LayOutCards({"5S 9S", "KS", "5C 2C"});
    // Steps one frame at a time, so even a hint that flashes for a single frame without its
    // buttons is noticed.
    const auto expectNoFlash = [&](int frames) {
        for (; frames > 0; --frames) {
            Step();
            EXPECT_TRUE(hint.property("step").toInt() != TurnHint::ChooseAndPress || buttons.property("isOffering").toBool());
        }
    };
    // The drop is requested directly, because Drop would step two frames without looking at the
    // hint.
    Players::CardCalled("5S").Replace<ShouldGetDroppedOnProperFrame>(1);
    expectNoFlash(4);
    Tap("5C");
    ASSERT_TRUE(buttons.property("canCollect").toBool());
    game.Replace<CassionoChangeTurn>(ChangeTurnMode::Collect);
    expectNoFlash(4);
}

TEST_F(OfflineTable, ADropKeepsTheTurnOnlyIfItCanCaptureOrBuild)
{
    // The columns are the game, the table, the dropped card, the card kept in the hand and whether
    // the turn waits. The kept card matters in Cassino: 5H and 3C can build an eight only if the
    // hand still has an eight.
    const std::tuple<TypeOfGame, const char*, const char*, const char*, bool> cases[] = {
        {Charbarg, "6H KS", "5C", "9S", true},
        {Charbarg, "7H QS", "5C", "9S", false},
        {Charbarg, "QH KS", "JC", "9S", false},
        {Charbarg, "QH", "KC", "9S", false},
        {Ridad, "QH", "JC", "9S", true},
        {Ridad, "KH", "7D", "9S", true},
        {Ridad, "2H 3H", "7S", "9S", false},
        {Cassino, "3H", "JC", "9S", false},
        {Cassino, "5H", "3C", "8S", true},
        {Cassino, "5H", "3C", "9S", false},
        {Cassino, "6H", "4C", "10S", true},
        {Cassino, "9H/9", "KC", "9S/9", true},
    };
    for (const auto& [type, table, drop, kept, waits] : cases) {
        Start(type);
        Players::LayOutCards({.FirstHand = QString(drop) + " " + kept, .SecondHand = "KD", .Table = table});
        Drop(drop);
        EXPECT_EQ(game.Is<PossibleToPick>(), waits) << drop << " on " << table;
        // The turn passes on after a short delay, so it is read later than the component above.
        RunFor(0.6f);
        EXPECT_EQ(Seats::IdInTurn(), waits ? 1 : 2) << drop << " on " << table;
        Reset();
    }
}

TEST_F(OfflineTable, TableCardsCanBeChosenOnlyAfterADrop)
{
    std::string warnings;
    const auto early = game.Listen<Added<DropACardBeforeChosingTableCardsWarning>>([&] { warnings += "drop first, "; });
    const auto outOfTurn = game.Listen<Added<ItsNotYourTurnWarning>>([&] { warnings += "not your turn"; });
    Start(Charbarg);
    Players::LayOutCards({.FirstHand = "5C 9S", .SecondHand = "KC", .Table = "6H 4S KS"});
    Drop("5C");
    // 5 + 6 already makes eleven, so the 4S comes too late to join the capture. The KS is tapped
    // two seconds later, when the turn has passed on. Each of the two warnings must appear exactly
    // once.
    Tap("5C 6H 4S");
    RunFor(2);
    Tap("KS");
    EXPECT_EQ(Players::NamesOf(Cards::WonBy(1)), "5C 6H");
    EXPECT_EQ(warnings, "drop first, not your turn");
    EXPECT_TRUE(Cards::Chosen().empty());
}

TEST_F(OfflineTable, OnlyClearingTheTableIsASweep)
{
    const QString more = " 9S", nothing;
    // The columns are the game, the table, the dropped card, the tapped cards, the rest of the
    // hand and the expected sweeps. A jack that takes a single jack counts twice, but one that
    // takes two jacks doesn't count at all.
    const std::tuple<TypeOfGame, const char*, const char*, const char*, QString, int> cases[] = {
        {Charbarg, "6H", "5C", "6H", more, 1},
        {Charbarg, "6H KS", "5C", "6H", more, 0},
        {Charbarg, "6H 2C", "JS", "", more, 0},
        {Charbarg, "JH", "JS", "", more, 2},
        {Charbarg, "JH JD", "JS", "", more, 0},
        {Charbarg, "4H", "7D", "4H", more, 1},
        {Ridad, "4C 6H", "7D", "", more, 1},
        {Ridad, "5C 6H", "7D", "", more, 0},
        // A capture with the last card of a round is never a sweep.
        {Charbarg, "6H", "5C", "6H", nothing, 0},
        {Charbarg, "JH", "JS", "", nothing, 0},
        {Ridad, "4C 6H", "7D", "", nothing, 0},
    };
    for (const auto& [type, table, drop, tapped, rest, sweeps] : cases) {
        Start(type);
        // The last card of a round also needs an opponent without cards.
        Players::LayOutCards({.FirstHand = drop + rest, .SecondHand = rest.isEmpty() ? "" : "KC", .Table = table});
        // Four of the 52 cards go to the table and eight to the players in each hand, so (52 - 4)
        // / 8 = 6 is the last hand.
        if (rest.isEmpty())
            game.Replace<CurrentRoundHand>(6);
        Drop(drop);
        Tap(tapped);
        RunFor(1.25f);
        EXPECT_EQ(Seats::SeatOf(1).Get<SoorsCollectedThisRound>().Value, sweeps) << drop << " on " << table;
        Reset();
    }
}

TEST_F(OfflineTable, ACaptureShowsItsPointsAndANewRoundResetsThem)
{
    int risen = 0;
    const auto notices
        = game.Listen<Added<GamePointsReceived>>([&](GameEntity notice) { risen += notice.Get<GamePointsReceived>().PointsValue; });
    // The last column is the sum of the points shown. 5C brings 5 points if it clears the table
    // with 6H, but none if KS stays behind.
    const std::tuple<TypeOfGame, const char*, const char*, const char*, int> cases[] = {
        {Charbarg, "6H", "5C", "6H", 5},
        {Ridad, "2C 5H", "7D", "", 12},
        {Cassino, "10D KS", "10C", "10D", 3},
        {Charbarg, "6H KS", "5C", "6H", 0},
    };
    for (const auto& [type, table, drop, tapped, points] : cases) {
        Start(type);
        Players::LayOutCards({.FirstHand = QString(drop) + " 9S", .SecondHand = "KC", .Table = table});
        Drop(drop);
        Tap(tapped);
        if (type == Cassino)
            game.Replace<CassionoChangeTurn>(ChangeTurnMode::Collect);
        RunFor(1.25f);
        // The exchange also sets the sum back to zero for the next case.
        EXPECT_EQ(std::exchange(risen, 0), points) << drop << " on " << table;
        game.Create<StartNextRound>();
        Step(3);
        EXPECT_EQ(Seats::SeatOf(1).Get<CollectedCardNum>().value + Seats::SeatOf(1).Get<CurrentScore>().Score, 0);
        Reset();
    }
}

TEST_F(OfflineTable, TheJackIsCollectedLastWhenItClearsTheTable)
{
    Start(Charbarg);
    Players::LayOutCards({.FirstHand = "JC 9S", .SecondHand = "KC", .Table = "3H 4S"});
    Drop("JC");
    RunFor(1.25f);
    // The position keeps counting across the loop: 3H has 0, 4S has 1 and the jack has 2, although
    // it was the first card played.
    for (int position = 0; const auto* name : {"3H", "4S", "JC"})
        EXPECT_EQ(Players::CardCalled(name).Get<WonByPlayerCard>().PositionOnCollectAnimation, position++) << name;
}

TEST_F(OfflineTable, CassinoOffersBuildsTowardCardsInTheHand)
{
    // The columns are the hand, the table, the tapped card and the two values offered, with 0 for
    // no offer. The dropped 3 and the 5 can build 8 for the 8D, but not for a 9D. A tapped card of
    // a build counts with its partner, so 2 + 4 + 3 makes 9.
    const std::tuple<const char*, const char*, const char*, int, int> cases[] = {
        {"3C 8D", "5H KS", "5H", 8, 0},
        {"3C 9D", "5H 3H", "5H", 0, 0},
        {"3C 3D 6H", "3H KS", "3H", 3, 6},
        // Each value is offered only once. Otherwise, the second offer would be another 3 instead of the 6.
        {"3C 3D 3S 6S", "3H KS", "3H", 3, 6},
        {"3C 9D", "2H/6 4H/6", "2H", 9, 0},
        {"3C 10D", "7H KS", "7H", 10, 0},
    };
    for (const auto& [hand, table, tapped, first, second] : cases) {
        Start(Cassino);
        Players::LayOutCards({.FirstHand = hand, .SecondHand = "KC", .Table = table});
        Drop("3C");
        Tap(tapped);
        Step();
        EXPECT_EQ(game.Has<CassinoBuildable>() ? game.Get<CassinoBuildable>().value : 0, first) << hand << " on " << table;
        EXPECT_EQ(game.Has<CassinoBuild2able>() ? game.Get<CassinoBuild2able>().value : 0, second) << hand << " on " << table;
        Reset();
    }
}

TEST_F(OfflineTable, ATapChoosesTheWholeBuild)
{
    Start(Cassino);
    // The number after the slash is the value of the build: 2 + 4 = 6 and 5 + 3 = 8.
    Players::LayOutCards({.FirstHand = "AC 9D", .SecondHand = "KC", .Table = "2H/6 4H/6 5S/8 3S/8"});
    Drop("AC");
    // Two fingers tap in the same frame.
    for (const auto* name : {"4H", "5S"})
        Players::CardCalled(name).Set<Clicked>();
    // Both clicks are handled in the same step, and each has to bring in the partner of its own
    // build.
    Step(2);
    EXPECT_EQ(Players::NamesOf(Cards::Chosen()), "2H 3S 4H 5S");
}

TEST_F(OfflineTable, CassinoCollectsOnlyAValidChoice)
{
    Start(Cassino);
    Players::LayOutCards({.FirstHand = "5C 9S", .SecondHand = "KC", .Table = "2H 3H 10D"});
    Drop("5C");
    Tap("2H 3H");
    const auto collect = [] { game.Replace<CassionoChangeTurn>(ChangeTurnMode::Collect); };
    // The player taps another card and the "Collect" button in the same frame.
    Players::CardCalled("10D").Set<Clicked>();
    // 2 + 3 matches the five, but the ten that was clicked with the button spoils the choice, so
    // this press must win nothing.
    collect();
    Step(2);
    EXPECT_EQ(Players::NamesOf(Cards::WonBy(1)), "");
    // The second tap takes the ten back, and the choice is valid again.
    Tap("10D");
    EXPECT_FALSE(game.Has<CassionoChangeTurn>()) << "the buttons are there again";
    collect();
    Step(2);
    EXPECT_EQ(Players::NamesOf(Cards::WonBy(1)), "2H 3H 5C");
}

TEST_F(OfflineTable, ABuildThatIsNoLongerOfferedEndsNoTurn)
{
    Start(Cassino);
    Players::LayOutCards({.FirstHand = "3C 8D", .SecondHand = "KC", .Table = "5H 10D"});
    Drop("3C");
    const auto build = [&] {
        game.Replace<CassionoChangeTurn>(ChangeTurnMode::Build);
        Step(2);
    };
    // The player taps the "Build" button although the selected cards no longer allow it.
    Tap("5H 10D");
    build();
    Tap("10D");
    ASSERT_FALSE(game.Has<CassionoChangeTurn>()) << "the buttons are there again";
    build();
    // The 8D still in the hand also belongs to the build, because it is the card that the build is
    // meant for.
    EXPECT_EQ(Players::NamesOf(game.All<CassinoBuild>()), "3C 5H 8D");
}

TEST_F(OfflineTable, OnlyAnOwnBuildForbidsDiscarding)
{
    // The same cards lie on the table in both cases. Only the mark on a card in the hand, here
    // 8D/8 for the opponent or 9S/9 for the player, tells who owns a build.
    for (const auto& [own, rivals, mayLeave] : {std::tuple("5C 9S", "8D/8", true), {"5C 9S/9", "8D", false}}) {
        Start(Cassino);
        Players::LayOutCards({.FirstHand = own, .SecondHand = rivals, .Table = "5H 3H/8 5D/8"});
        Drop("5C");
        EXPECT_EQ(game.Is<CassinoDiscardable>(), mayLeave) << own;
        Reset();
    }
}

// Cards that may be dropped

struct Hand {
    TypeOfGame Type;
    const char* Table;
    const char* Cards;
    // The cards that may be dropped, sorted as text.
    const char* Droppable;
};

void PrintTo(const Hand& hand, std::ostream* out)
{
    *out << Describe(hand.Type, hand.Cards, hand.Table);
}

class Hands : public OfflineTable, public testing::WithParamInterface<Hand> { };

TEST_P(Hands, MayDropWhatTheRulesAllow)
{
    const auto& [type, table, cards, droppable] = GetParam();
    Start(type);
    Players::LayOutCards({.FirstHand = cards, .SecondHand = "2C", .Table = table});
    // Replacing the turn with itself makes the game judge the cards that were just laid out.
    game.Holder<Turn>().Replace<Turn>();
    Step();
    EXPECT_EQ(Players::NamesOf(game.All<PossibleToDrop>()), droppable);
}

// A jack has to stay in the hand on an empty table unless there is nothing else to drop. A Cassino
// player with an own build may drop only its card or a face card that takes its twin. 3C is
// therefore refused although 3H lies on the table, and allowed once the hand has no build.
INSTANTIATE_TEST_SUITE_P(, Hands,
    testing::Values(Hand{Charbarg, "", "JS 5C KH", "5C KH"}, Hand{Ridad, "", "JS JC", "JC JS"}, Hand{Charbarg, "", "JS", "JS"},
        Hand{Charbarg, "3C", "JS 5C", "5C JS"}, Hand{Cassino, "QC 6C/6 3H", "6D/6 3C QH KH", "6D QH"},
        Hand{Cassino, "QC 5C 3H", "7D 3C QH KH", "3C 7D KH QH"}, Hand{Cassino, "JC 10C 6C/6", "6D/6 10D JH KH", "6D JH"}),
    NamedByParameter);

// Starting and ending matches

TEST_F(OfflineTable, DebugSettingsWorkOnlyInDebugMode)
{
    for (const auto* name : {"AutoPlay", "Ridad", "TestJackSoor"})
        Configuration::Set(QString("Debug/") + name, "true");
    Configuration::Set("Debug/ForceBackend", "Nakama");
    // The same settings stay in place for both passes, so the second one shows that they have no
    // effect outside the debug mode.
    for (const auto isDebugMode : {true, false}) {
        Configuration::Set("Build/IsDebugMode", isDebugMode ? "true" : "false");
        // The settings take effect at a restart.
        Restart();
        Step(64);
        EXPECT_EQ(core.Get<GameType>().value == Ridad, isDebugMode);
        EXPECT_EQ(GameController::instance().CurrentBackend == GameController::Backend::Nakama, isDebugMode);
        Players::StartGame(Charbarg);
        Step(3);
        EXPECT_EQ(game.Count<Bot>(), isDebugMode ? 2 : 1);
        // Rank 11 is the jack. An ordinary deck has four of them.
        EXPECT_EQ(std::ranges::count(Cards::RanksOf(game.All<Card>()), 11), isDebugMode ? 50 : 4);
    }
}

TEST_F(OfflineTable, TheFirstHandIsDealtFairly)
{
    // About 28% of random deals put a jack among the four table cards, so 200 deals would almost
    // surely reveal a missing rule.
    for (int i = 0; i < 200; ++i) {
        Start(Charbarg);
        const auto table = Cards::OnTable();
        ASSERT_EQ(table.size(), 4);
        EXPECT_EQ(Cards::CountRank(table, Cards::Jack), 0);
        EXPECT_LE(Cards::CountRank(table, Cards::Queen), 1);
        EXPECT_LE(Cards::CountRank(table, Cards::King), 1);
        EXPECT_EQ(Cards::InHandOf(1).size() + Cards::InHandOf(2).size(), 8);
        Reset();
    }
}

TEST_F(OfflineTable, AnImpatientPlayerStartsOneGameAndOneRound)
{
    Start(Charbarg);
    // Two more requests arrive after the match has begun. They must add neither a second deck nor
    // more players.
    Players::StartGame(Charbarg);
    Players::StartGame(Charbarg);
    Step(3);
    EXPECT_EQ(game.Count<Card>(), 52);
    EXPECT_EQ(game.Count<Player>(), 2);
    EXPECT_EQ(game.Get<CurrentRound>().Value, 1);

    // The score screen is set by hand, so the test needn't play a whole round. Three clicks in
    // three frames may start only one new round.
    game.Set<OnRoundFinishScoreScreen>();
    const auto round = game.Get<CurrentRound>().Value;
    for (int tap = 0; tap < 3; ++tap) {
        core.Create<OnNextRoundClicked>();
        Step();
    }
    Step(3);
    EXPECT_EQ(game.Get<CurrentRound>().Value, round + 1);
    EXPECT_EQ(game.Count<InHandCard>(), 8);
}

TEST_F(OfflineTable, ADropTakesTheFirstFreePositionAndClosesTheGapInTheHand)
{
    Start(Charbarg);
    Players::LayOutCards({.FirstHand = "KC 2C 3C 4C", .SecondHand = "5C", .Table = "QC QD QH QS"});
    // The queens have the positions 0 to 3, so this frees position 2. The dropped card has to go
    // there instead of behind the last queen.
    Players::CardCalled("QH").Remove<AtTableCard>();
    Drop("2C");
    EXPECT_EQ(Players::CardCalled("2C").Get<AtTableCard>().MidPos, 2);
    // The remaining cards move up to 0, 1 and 2.
    for (int slot = 0; const auto* name : {"KC", "3C", "4C"}) {
        const auto& hand = Players::CardCalled(name).Get<InHandCard>();
        EXPECT_EQ(hand.PosInHand, slot++);
        EXPECT_EQ(hand.TotalCardsInHand, 3);
    }
}

TEST_F(OfflineTable, AFinishedGameDoesNotDisturbTheNext)
{
    Start(Charbarg);
    Seats::SeatOf(1).Set<Winner>();
    Step();
    // Leaving right after the win starts a second way back to the menu while the first is under
    // way.
    BackButtonManager::instance().QuitGame();
    RunFor(15);
    EXPECT_EQ(game.Count<Card>(), 0);
    EXPECT_FALSE(BackButtonManager::instance().IsReturningToMenu());
    Start(Charbarg);
    // A delayed cleanup of the first match would remove cards of the second one during this time.
    RunFor(15);
    EXPECT_EQ(game.Count<Card>(), 52);
}

// A table for online matches. Unlike Start, Sit leaves the computer in the opponent's seat and the
// turn timer running.
class ServerTable : public OfflineTable {
protected:
    /// Starts an online match in which the computer replaces the opponent.
    void Sit(TypeOfGame type)
    {
        quick->MyMode = GameMode::OnlineQuickMatch;
        Step(64);
        core.Set<OnMainMenu>(false);
        core.Set<OnlineMatchVsBot>();
        core.Replace<GameType>(type);
        core.Replace<CurrentTable>(quick);
        core.Create<StartGameFromOnlineMatchmakingSection>();
        Step(4);
    }

private:
    GameModeVeiw* quick = new GameModeVeiw;
};

TEST_F(ServerTable, LimitsTheTimeOfATurn)
{
    Sit(Charbarg);
    EXPECT_EQ(game.Get<CurrentGameModeTurnTimer>().value, 25);
    // The limit is 25 seconds. The two waits end at 24.5 and 25.5, one on each side of it.
    RunFor(24.5f);
    EXPECT_FALSE(game.Is<TurnTimeOver>());
    RunFor(1);
    EXPECT_TRUE(game.Is<TurnTimeOver>());
    EXPECT_TRUE(Seats::SeatOf(2).Is<Winner>());
}

TEST_F(ServerTable, AMoveJustInTimeDoesNotLoseTheMatch)
{
    // The three moves end in different ways: by choosing 6S for eleven, by a jack that captures on
    // its own, and by a Cassino button.
    const std::tuple<TypeOfGame, const char*, std::function<void()>> cases[] = {
        {Charbarg, "5C", [&] { Tap("6S"); }},
        {Charbarg, "JC", [] {}},
        {Cassino, "3C", [] { game.Replace<CassionoChangeTurn>(ChangeTurnMode::Discard); }},
    };
    for (const auto& [type, drop, finish] : cases) {
        Sit(type);
        Players::LayOutCards({.FirstHand = QString(drop) + " 8D", .SecondHand = "KC", .Table = "5H 6S"});
        Drop(drop);
        // The timer outlasts one frame but not two, so it would run out while the finished move is
        // still being carried out.
        game.Holder<Player1TurnTimer>().Replace<DecreasingTimer>(1.5f * frame);
        finish();
        RunFor(1);
        EXPECT_EQ(game.Count<Winner>(), 0) << drop;
        Reset();
    }
}

TEST_F(ServerTable, ASweepByAJackCountsAsOneForTheChallenge)
{
    int seen = 0;
    const auto counter = core.Listen<Added<ChallengeComplete>>([&] { ++seen; });
    // The sweep of a jack by a jack raises the number of sweeps by 2, but the challenge for two
    // sweeps may count it as one. It is therefore completed only if there was one sweep before.
    for (const auto before : {0, 1}) {
        Sit(Charbarg);
        core.Replace<CurrentDailyChallengeMode>(DailyChallengeMode::TwoSoorsInOneOnlineQuickMatch);
        core.Replace<CurrentDailyChallengeCap>(9);
        core.Replace<CurrentDailyChallengeStep>(0);
        Seats::SeatOf(1).Replace<SoorsCollectedThisRound>(before);
        Players::LayOutCards({.FirstHand = "JC 8D", .SecondHand = "KC", .Table = "JS"});
        Drop("JC");
        RunFor(1.25f);
        // The counter runs on across both cases, from 0 to 1, which equals the sweeps before each
        // of them.
        EXPECT_EQ(seen, before);
        Reset();
    }
}

TEST_F(OfflineTable, ATapReplacesTheComputersPlannedMove)
{
    Start(Ridad);
    Players::LayOutCards({.FirstHand = "AC 9S", .SecondHand = "KC KD", .Table = "AD 9H"});
    // The computer takes over the player's seat and gets two frames to plan its move before the
    // player taps.
    Seats::SeatOf(1).Replace<Bot>();
    game.Holder<Turn>().Replace<Turn>();
    Step(2);
    Tap("9S 9H");
    RunFor(1);
    // If the planned move were made as well, the ace would be gone too.
    EXPECT_EQ(Players::NamesOf(Cards::InHandOf(1)), "AC");
    EXPECT_EQ(Players::NamesOf(Cards::WonBy(1)), "9H 9S");
}

TEST_F(OfflineTable, CardChancesDependOnTheVisibleCards)
{
    Start(Charbarg);
    Players::LayOutCards({.FirstHand = "KC KD KH KS", .SecondHand = "2C 2D 2H 2S", .Table = "3C 4C 5C 6C"});
    Step();
    const auto& all = game.Get<AllCardChances>().Chances;
    // The player sees 8 of the 52 cards, so the opponent's 4 cards are among 44. The chance that
    // they include at least one of four unseen twos is 1 - C(40,4) / C(44,4), or 32.68%.
    EXPECT_FLOAT_EQ(all[1], 32.68f);
    // The index is the rank minus one. All four kings are in the player's own hand, so the
    // opponent can't have one.
    EXPECT_FLOAT_EQ(all[12], 0);
    // A single unseen card, here the ace of clubs, is among the opponent's with a chance of 4 /
    // 44.
    EXPECT_FLOAT_EQ(game.Get<ClubsCardChances>().Chances[0], 9.09f);
}

TEST(MathServiceTest, AgreesWithCountingEverySubset)
{
    Random::Seed(7);
    for (int i = 0; i < 500; ++i) {
        std::vector<int> numbers(static_cast<std::size_t>(Random::Int(1, 9)));
        std::ranges::generate(numbers, [] { return Random::Int(1, 10); });
        const auto target = Random::Int(1, 10);
        // Count the subsets with the sum `target`, and find all subsets that can be split into groups with this sum.
        std::vector<bool> splits(std::size_t(1) << numbers.size());
        // The empty subset needs no groups, so every chain of splits ends here.
        splits[0] = true;
        int combinations = 0;
        // Each bit stands for one number. Counting upwards matters, because a subset without one
        // of its groups is a smaller number, whose result must already be known.
        for (std::size_t subset = 1; subset < splits.size(); ++subset) {
            // Visits each part of the subset that isn't empty, from the largest down. For the bits
            // 101 these are 101, 100 and 001.
            for (auto group = subset; group > 0; group = (group - 1) & subset) {
                int sum = 0;
                for (std::size_t n = 0; n < numbers.size(); ++n)
                    sum += (group >> n & 1) != 0 ? numbers[n] : 0;
                // Counts a subset only when the group is the whole subset, so none is counted
                // twice. The numbers 2, 3 and 5 with the target 5 give two combinations.
                combinations += group == subset && sum == target;
                splits[subset] = splits[subset] || (sum == target && splits[subset ^ group]);
            }
        }
        EXPECT_EQ(MathService::CalculateCombinations(numbers, target), combinations);
        // The last entry stands for all numbers together. 2, 3 and 5 split into 2 + 3 and 5, so it
        // is true for the target 5.
        EXPECT_EQ(MathService::MultiCollecterChecker(numbers, target), splits.back());
    }
}

} // namespace
