#include "Engine/Configuration.h"
#include "Engine/Frame.h"
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Table/CardChancesFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/GameModesFeature/GameModeVeiw.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToDropFeature/Components.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/ResetTableFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/SendScoreView.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Features/Table/TableServices/MathService.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Features/Table/TurnTimerFeature/Components.h"
#include "Tests/Harness/Players.h"
#include "Tests/Harness/World.h"

#include <numeric>

namespace {

int ScoreOf(int seat)
{
    return Seats::Of(seat).Get<CurrentScore>().Score;
}

/// A game of that type whose first seat is the local player's, in turn, and nobody is a computer.
class Table : public World {
protected:
    void Start(TypeOfGame type)
    {
        Step(64);
        core.Set<OnMainMenu>(false);
        Players::StartGame(type);
        Step(3);
        Seats::Of(1).Remove<Bot>();
        Seats::Of(2).Remove<Bot>();
        game.Replace<Self>(1);
    }

    void Drop(const QString& name)
    {
        Players::CardCalled(name).Replace<ShouldGetDroppedOnProperFrame>(1);
        Step(2);
    }

    void Tap(const QString& names)
    {
        for (const auto& name : names.split(' ', Qt::SkipEmptyParts)) {
            Players::CardCalled(name).Set<Clicked>();
            Step();
        }
    }
};

// Whole games

using WholeGames = testing::WithParamInterface<TypeOfGame>;

class EveryGame : public Table, public WholeGames {
protected:
    void CheckCards()
    {
        ASSERT_EQ(game.Count<Card>(), 52);
        for (const auto card : game.All<Card>()) {
            // A card just dealt still counts as the deck.
            const auto places = card.Has<InHandCard>() + card.Has<AtTableCard>() + card.Has<WonByPlayerCard>();
            ASSERT_TRUE(places == 1 || (places == 0 && card.Has<InDeckCard>()));
        }
        const auto lead = static_cast<int>(Cards::InHandOf(1).size()) - static_cast<int>(Cards::InHandOf(2).size());
        ASSERT_LE(std::abs(lead), 1) << "a turn was skipped";
    }

    /// Without sweeps a round is always worth the same, but for the most cards when both have 26.
    void CheckScores()
    {
        constexpr int soorWorth[] = {5, 10, 1};
        constexpr int roundWorth[] = {20, 16, 13};
        constexpr int mostCardsWorth[] = {0, 3, 1};
        const auto type = static_cast<int>(GetParam());
        auto score = ScoreOf(1) + ScoreOf(2);
        for (const auto seat : {1, 2})
            score -= soorWorth[type] * Seats::Of(seat).Get<SoorsCollectedThisRound>().Value;
        const auto isEven = Seats::Of(1).Get<CollectedCardNum>().value == 26;
        ASSERT_EQ(score, roundWorth[type] - (isEven ? mostCardsWorth[type] : 0));
    }

    void PlayToTheEnd()
    {
        for (int idle = 0; game.Count<Winner>() == 0;) {
            const auto hasActed = Players::TapAtRandom();
            Frame::Step(hasActed ? frame : 0.25f);
            if (game.Is<OnRoundFinishScoreScreen>()) {
                CheckScores();
                core.Create<OnNextRoundClicked>();
                Step(3);
            }
            idle = hasActed ? 0 : idle + 1;
            ASSERT_LT(idle, 20) << "nobody can act and nothing is pending";
            if (idle > 0)
                CheckCards();
            if (HasFatalFailure())
                return;
        }
    }
};

TEST_P(EveryGame, Ends)
{
    Step(64);
    for (int i = 0; i < 1000; ++i) {
        core.Set<OnMainMenu>(false);
        Players::StartGame(GetParam());
        Step();
        PlayToTheEnd();
        ASSERT_FALSE(HasFatalFailure()) << "in game " << i;
        Pass(15);
        ASSERT_EQ(game.Count<Card>() + game.Count<Player>() + game.Count<CurrentRound>(), 0) << "left over from game " << i;
        core.Set<OnMainMenu>();
        Step();
    }
}

INSTANTIATE_TEST_SUITE_P(Of, EveryGame, testing::Values(TypeOfGame::Charbarg, TypeOfGame::Ridad, TypeOfGame::Cassino));

// What a drop captures

struct Capture {
    TypeOfGame Type;
    const char* Table;
    const char* Drop;
    const char* Tapped;
    const char* Won;
};

class Captures : public Table, public testing::WithParamInterface<Capture> { };

TEST_P(Captures, FollowTheRules)
{
    const auto& [type, table, drop, tapped, won] = GetParam();
    Start(type);
    Players::Lay({.FirstHand = QString(drop) + " 9S 8S", .SecondHand = "KC", .Table = table});
    Drop(drop);
    Tap(tapped);
    if (game.Is<CassinoCollectable>())
        game.Replace<CassionoChangeTurn>(ChangeTurnMode::Collect);
    Pass(1.25f);
    EXPECT_EQ(Players::NamesOf(Cards::WonBy(1)), won);
}

constexpr auto charbarg = TypeOfGame::Charbarg;
constexpr auto ridad = TypeOfGame::Ridad;
constexpr auto cassino = TypeOfGame::Cassino;

INSTANTIATE_TEST_SUITE_P(Of, Captures,
    testing::Values(Capture{charbarg, "6H KS", "5C", "6H", "5C 6H"}, Capture{charbarg, "4H 3S 2D", "5C", "4H 3S", ""},
        Capture{charbarg, "4H 3S 2D", "5C", "4H 3S 3S 2D", "2D 4H 5C"}, Capture{charbarg, "KH KD", "KS", "KD", "KD KS"},
        Capture{charbarg, "3C QC KH", "JS", "", "3C JS"}, Capture{charbarg, "QC KH", "JS", "", ""},
        Capture{ridad, "3C 4C 7C 2H 5H", "7S", "7C 3C 4C", ""},
        Capture{ridad, "3C 4C 7C 2H 5H", "7S", "7C 3C 4C 2H 5H", "2H 3C 4C 5H 7C 7S"},
        Capture{ridad, "3C 4C 3H", "7S", "3C 4C", "3C 4C 7S"}, Capture{ridad, "QC KH", "JS", "", "JS KH QC"},
        Capture{ridad, "6C 8C", "7D", "", "6C 7D 8C"}, Capture{ridad, "7C KH QH", "7D", "7C", "7C 7D"},
        Capture{cassino, "2C 3C 5C", "5S", "2C 3C 5C", "2C 3C 5C 5S"}, Capture{cassino, "QC 3C", "QS", "QC 3C", ""},
        Capture{cassino, "QC 3C", "QS", "QC", "QC QS"}));

TEST_F(Table, OnlyAnEmptiedTableIsASweep)
{
    const std::tuple<TypeOfGame, const char*, const char*, const char*, int> cases[] = {
        {charbarg, "6H", "5C", "6H", 1},
        {charbarg, "6H KS", "5C", "6H", 0},
        {charbarg, "6H 2C", "JS", "", 0},
        {charbarg, "JH", "JS", "", 2},
        {ridad, "2C 5H", "7D", "", 1},
        {ridad, "6C 8H", "7D", "", 0},
    };
    for (const auto& [type, table, drop, tapped, sweeps] : cases) {
        Start(type);
        Players::Lay({.FirstHand = QString(drop) + " 9S", .SecondHand = "KC", .Table = table});
        Drop(drop);
        Tap(tapped);
        Pass(1.25f);
        EXPECT_EQ(Seats::Of(1).Get<SoorsCollectedThisRound>().Value, sweeps) << drop << " on " << table;
        game.Create<ResetGame>();
        Step(2);
    }
}

TEST_F(Table, EachCardOfAClearHasItsOwnPlaceAndTheJackTheLast)
{
    Start(charbarg);
    Players::Lay({.FirstHand = "JC 9S", .SecondHand = "KC", .Table = "3H 4S"});
    Drop("JC");
    Pass(1.25f);
    for (int position = 0; const auto* name : {"3H", "4S", "JC"})
        EXPECT_EQ(Players::CardCalled(name).Get<WonByPlayerCard>().PositionOnCollectAnimation, position++) << name;
}

TEST_F(Table, CassinoOffersBuildsTowardCardsInTheHand)
{
    const std::tuple<const char*, const char*, const char*, int, int> cases[] = {
        {"3C 8D", "5H KS", "5H", 8, 0},
        {"3C 9D", "5H 3H", "5H", 0, 0},
        {"3C 3D 6H", "3H KS", "3H", 3, 6},
        {"3C 9D", "2H/6 4H/6", "2H", 9, 0},
    };
    for (const auto& [hand, table, tapped, first, second] : cases) {
        Start(cassino);
        Players::Lay({.FirstHand = hand, .SecondHand = "KC", .Table = table});
        Drop("3C");
        Tap(tapped);
        Step();
        EXPECT_EQ(game.Has<CassinoBuildable>() ? game.Get<CassinoBuildable>().value : 0, first) << hand << " on " << table;
        EXPECT_EQ(game.Has<CassinoBuild2able>() ? game.Get<CassinoBuild2able>().value : 0, second) << hand << " on " << table;
        game.Create<ResetGame>();
        Step(2);
    }
}

// What may be dropped

struct Hand {
    TypeOfGame Type;
    const char* Table;
    const char* Cards;
    const char* Droppable;
};

class Hands : public Table, public testing::WithParamInterface<Hand> { };

TEST_P(Hands, MayDropWhatTheRulesAllow)
{
    const auto& [type, table, cards, droppable] = GetParam();
    Start(type);
    Players::Lay({.FirstHand = cards, .SecondHand = "2C", .Table = table});
    game.Holder<Turn>().Replace<Turn>();
    Step();
    EXPECT_EQ(Players::NamesOf(game.All<PossibleToDrop>()), droppable);
}

INSTANTIATE_TEST_SUITE_P(Of, Hands,
    testing::Values(Hand{charbarg, "", "JS 5C KH", "5C KH"}, Hand{ridad, "", "JS JC", "JC JS"}, Hand{charbarg, "", "JS", "JS"},
        Hand{charbarg, "3C", "JS 5C", "5C JS"}, Hand{cassino, "QC 6C/6 3H", "6D/6 3C QH KH", "6D QH"},
        Hand{cassino, "QC 5C 3H", "7D 3C QH KH", "3C 7D KH QH"}));

// Scores

struct Deal {
    const char* Name;
    std::vector<int> FirstWon;
    std::vector<int> OnTable;
    int Soors[3][2];
    /// By type of game and who captured last.
    int Scores[3][2][2];
};

class Scores : public Table, public testing::WithParamInterface<Deal> { };

TEST_P(Scores, AddUpAtTheEndOfARound)
{
    const auto& deal = GetParam();
    for (const auto type : {charbarg, ridad, cassino}) {
        for (const auto last : {1, 2}) {
            Start(type);
            for (const auto card : game.All<Card>()) {
                const auto isIn = [id = card.Get<CardId>().Id](const auto& ids) { return std::ranges::count(ids, id) > 0; };
                card.Remove<InDeckCard>().Remove<InHandCard>().Remove<AtTableCard>();
                if (isIn(deal.OnTable))
                    card.Add<AtTableCard>();
                else
                    card.Add<WonByPlayerCard>(isIn(deal.FirstWon) ? 1 : 2, 0, 0, true);
            }
            const auto& soors = deal.Soors[static_cast<int>(type)];
            Seats::Of(1).Replace<SoorsCollectedThisRound>(soors[0]);
            Seats::Of(2).Replace<SoorsCollectedThisRound>(soors[1]);
            Step();
            game.Replace<LastCollectorPlayer>(last);
            game.Create<ChangeTurn>().Add<DecreasingTimer>(0.f);
            Step();
            const auto& expected = deal.Scores[static_cast<int>(type)][last - 1];
            EXPECT_EQ(Seats::Of(1).Get<TotalScore>().Score, expected[0]) << "game " << static_cast<int>(type) << ", last " << last;
            EXPECT_EQ(Seats::Of(2).Get<TotalScore>().Score, expected[1]) << "game " << static_cast<int>(type) << ", last " << last;
            game.Create<ResetGame>();
            Step(2);
        }
    }
}

std::vector<int> Ids(std::initializer_list<std::pair<int, int>> ranges)
{
    std::vector<int> ids;
    for (const auto& [first, last] : ranges)
        for (int id = first; id <= last; ++id)
            ids.push_back(id);
    return ids;
}

INSTANTIATE_TEST_SUITE_P(Of, Scores,
    testing::Values(Deal{"A", Ids({{1, 13}, {27, 34}, {36, 39}}), {35}, {{0, 0}, {0, 0}, {0, 0}},
                        {{{13, 7}, {13, 7}}, {{6, 7}, {6, 10}}, {{2, 10}, {2, 11}}}},
        Deal{"B", {1, 2, 3, 7, 11, 12, 14, 19, 21, 23, 26, 30, 36, 37, 38, 43, 44, 45, 52}, {5, 35, 47}, {{1, 0}, {1, 0}, {1, 0}},
            {{{21, 4}, {14, 11}}, {{19, 7}, {19, 7}}, {{6, 8}, {6, 8}}}},
        Deal{"C", Ids({{27, 34}, {36, 46}, {48, 52}}), {35, 47}, {{5, 2}, {5, 2}, {3, 1}},
            {{{29, 26}, {29, 26}}, {{54, 29}, {54, 32}}, {{10, 6}, {10, 7}}}}),
    [](const auto& info) { return info.param.Name; });

TEST_F(Table, SixtyFourEndsAGameAndATieIsThePlayers)
{
    const std::tuple<int, int, int, int> cases[] = {{1, 60, 63, 0}, {1, 60, 64, 2}, {2, 70, 64, 1}, {1, 65, 65, 1}, {2, 65, 65, 2}};
    for (const auto& [local, first, second, winner] : cases) {
        Start(charbarg);
        game.Replace<Self>(local);
        Seats::Of(1).Replace<TotalScore>(first);
        Seats::Of(2).Replace<TotalScore>(second);
        Step(2);
        EXPECT_EQ(Seats::Of(1).Is<Winner>() + 2 * Seats::Of(2).Is<Winner>(), winner) << first << " to " << second;
        BackButtonManager::instance().QuitGame();
        Pass(15);
        core.Set<OnMainMenu>();
    }
}

TEST_F(Table, NoNameBreaksTheSharedResult)
{
    Start(charbarg);
    core.Replace<MyName>("Sa%ra");
    core.Replace<OpponentMetaData>("1003-1000-2-1500-34-O%mid-Gold-3-id");
    Seats::Of(1).Replace<CurrentScore>(9).Replace<TotalScore>(70);
    Seats::Of(2).Replace<TotalScore>(12);
    Step(2);
    SendScoreView::instance().OnWinner(Seats::Of(1));
    EXPECT_EQ(SendScoreView::instance().msg, "بازیکن: Sara در مقابل Omid با نتیجه 70 : 12 به پیروزی رسید!");
}

TEST_F(Table, DebugSwitchesCountInDebugModeOnly)
{
    for (const auto* name : {"AutoPlay", "Ridad", "TestJackSoor"})
        Configuration::Set(QString("Debug/") + name, "true");
    Configuration::Set("Debug/ForceBackend", "Nakama");
    for (const auto isDebugMode : {true, false}) {
        Configuration::Set("Build/IsDebugMode", isDebugMode ? "true" : "false");
        Restart();
        Step(64);
        EXPECT_EQ(core.Get<GameType>().value == TypeOfGame::Ridad, isDebugMode);
        EXPECT_EQ(GameController::instance().CurrentBackend == GameController::Backend::Nakama, isDebugMode);
        Players::StartGame(charbarg);
        Step(3);
        EXPECT_EQ(game.Count<Bot>(), isDebugMode ? 2 : 1);
        EXPECT_EQ(std::ranges::count(Cards::RanksOf(game.All<Card>()), 11), isDebugMode ? 50 : 4);
    }
}

TEST_F(Table, WhoHasDroppedOutDoesNotWinByTheLastCards)
{
    Start(charbarg);
    core.Replace<PlayerDisconnected>(DisconnectingPlayerType::Self);
    Step(2);
    Seats::Of(1).Replace<TotalScore>(70);
    Step(2);
    EXPECT_FALSE(Seats::Of(1).Is<Winner>());
    EXPECT_TRUE(Seats::Of(2).Is<Winner>());
}

// Round about a game

TEST_F(Table, TheFirstHandIsDealtFairly)
{
    for (int i = 0; i < 200; ++i) {
        Start(charbarg);
        const auto table = Cards::OnTable();
        ASSERT_EQ(table.size(), 4);
        EXPECT_EQ(Cards::CountRank(table, Cards::Jack), 0);
        EXPECT_LE(Cards::CountRank(table, Cards::Queen), 1);
        EXPECT_LE(Cards::CountRank(table, Cards::King), 1);
        EXPECT_EQ(Cards::InHandOf(1).size() + Cards::InHandOf(2).size(), 8);
        game.Create<ResetGame>();
        Step(2);
    }
}

TEST_F(Table, AnImpatientPlayerStartsOneGameAndOneRound)
{
    Start(charbarg);
    Players::StartGame(charbarg);
    Players::StartGame(charbarg);
    Step(3);
    EXPECT_EQ(game.Count<Card>(), 52);
    EXPECT_EQ(game.Count<Player>(), 2);
    EXPECT_EQ(game.Get<CurrentRound>().Value, 1);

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

TEST_F(Table, ADropTakesTheLowestFreePlaceAndTheHandClosesUp)
{
    Start(charbarg);
    Players::Lay({.FirstHand = "KC 2C 3C 4C", .SecondHand = "5C", .Table = "QC QD QH QS"});
    Players::CardCalled("QH").Remove<AtTableCard>();
    Drop("2C");
    EXPECT_EQ(Players::CardCalled("2C").Get<AtTableCard>().MidPos, 2);
    for (int slot = 0; const auto* name : {"KC", "3C", "4C"}) {
        const auto& hand = Players::CardCalled(name).Get<InHandCard>();
        EXPECT_EQ(hand.PosInHand, slot++);
        EXPECT_EQ(hand.TotalCardsInHand, 3);
    }
}

TEST_F(Table, AFinishedGameAndAQuickNewOneDontDisturbEachOther)
{
    Start(charbarg);
    Seats::Of(1).Set<Winner>();
    Step();
    BackButtonManager::instance().QuitGame();
    Pass(15);
    EXPECT_EQ(game.Count<Card>(), 0);
    EXPECT_FALSE(BackButtonManager::instance().isLoading);
    Start(charbarg);
    Pass(15);
    EXPECT_EQ(game.Count<Card>(), 52);
}

TEST_F(Table, AtATableOfTheNetworkTurnsAreLimited)
{
    GameModeVeiw quick;
    quick.MyMode = GameMode::OnlineQuickMatch;
    Step(64);
    core.Set<OnMainMenu>(false);
    core.Set<OnlineMatchVsBot>();
    core.Replace<CurrentTable>(&quick);
    core.Create<StartGameFromOnlineMatchmakingSection>();
    Step(4);
    EXPECT_EQ(game.Get<CurrentGameModeTurnTimer>().value, 25);
    Pass(24.5f);
    EXPECT_FALSE(game.Is<TurnTimeOver>());
    Pass(1);
    EXPECT_TRUE(game.Is<TurnTimeOver>());
    EXPECT_TRUE(Seats::Of(2).Is<Winner>());
}

TEST_F(Table, ChancesComeFromWhatThePlayerCanSee)
{
    Start(charbarg);
    Players::Lay({.FirstHand = "KC KD KH KS", .SecondHand = "2C 2D 2H 2S", .Table = "3C 4C 5C 6C"});
    Step();
    const auto& all = game.Get<AllCardChances>().Chances;
    EXPECT_FLOAT_EQ(all[TwoChance], 32.68f);
    EXPECT_FLOAT_EQ(all[KingChance], 0);
    EXPECT_FLOAT_EQ(game.Get<ClubsCardChances>().Chances[AceChance], 9.09f);
}

TEST(MathServiceTest, AnswersAsCountingEverySubsetDoes)
{
    Random::Seed(7);
    for (int i = 0; i < 500; ++i) {
        std::vector<int> numbers(static_cast<std::size_t>(Random::Int(1, 9)));
        std::ranges::generate(numbers, [] { return Random::Int(1, 10); });
        const auto target = Random::Int(1, 10);
        // Subsets that add up, and those that split into groups which do.
        std::vector<bool> splits(std::size_t(1) << numbers.size());
        splits[0] = true;
        int combinations = 0;
        for (std::size_t subset = 1; subset < splits.size(); ++subset) {
            for (auto group = subset; group > 0; group = (group - 1) & subset) {
                int sum = 0;
                for (std::size_t n = 0; n < numbers.size(); ++n)
                    sum += (group >> n & 1) != 0 ? numbers[n] : 0;
                combinations += group == subset && sum == target;
                splits[subset] = splits[subset] || (sum == target && splits[subset ^ group]);
            }
        }
        EXPECT_EQ(MathService::CalculateCombinations(numbers, target), combinations);
        EXPECT_EQ(MathService::MultiCollecterChecker(numbers, target), splits.back());
    }
}

} // namespace
