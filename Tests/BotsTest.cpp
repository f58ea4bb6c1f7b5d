/*
 * Checks the value that the computer gives to each move in fixed positions, then lets it play
 * whole matches of the three games. Lay turns a Position into two players and a deck of 52 cards
 * in `game`, the four features run once over it, and Weighed reads the scores back under the same
 * short names that the table uses. The matches need none of this and go through the Players
 * harness, against a player who taps or another computer.
 */
#include "Features/BotArtificialIntelligenceFeature/BotActions.h"
#include "Features/BotArtificialIntelligenceFeature/BotArtificialIntelligenceFeature.h"
#include "Features/BotArtificialIntelligenceFeature/Components.h"
#include "Features/CardsFeature/Cards.h"
#include "Features/CassinoBotActionFeature/CassinoBotActionFeature.h"
#include "Features/CassinoBotActionFeature/Components.h"
#include "Features/IngameScoringFeature/Components.h"
#include "Features/OnlineFeatures/Components.h"
#include "Features/PossibleToDropFeature/PossibleToDropFeature.h"
#include "Features/RidadBotActionFeature/Components.h"
#include "Features/RidadBotActionFeature/RidadBotActionFeature.h"
#include "Features/RoundAndHandFeature/Components.h"
#include "Features/TurnFeature/Components.h"
#include "Tests/Players.h"
#include "Tests/World.h"

#include <map>

namespace {

/// Cards are written as their rank and the first letter of their suit, those of a build with its value behind
/// them. A move is the dropped card and then what it takes.
struct Position {
    // Becomes the end of the test's name through PrintTo, so it has to be unique and alphanumeric.
    const char* Name;
    TypeOfGame Type;
    int Round, Hand;
    /// Clubs or spades, as the game counts them.
    int Own, Rivals;
    // The hand of seat 2, the open cards and the hand of seat 1, separated by single spaces. A
    // build such as "AD/4" is understood in Table alone.
    const char *Cards, *Table, *RivalCards;
    std::map<std::string, float> Moves;
    const char* Best;
};

void PrintTo(const Position& position, std::ostream* out)
{
    *out << position.Name;
}

using enum TypeOfGame;

// Captured cards stand in the order of their entities, not in that of Table: in K2, AD lies before
// 3C, but the move is "4S 3C AD".
const Position positions[] = {
    {"C1", Charbarg, 1, 2, 2, 1, "9C 6D JS KH", "5H 5S 2D AS", "KC 3D 8S 4H",
        {{"9C 2D", 1.2f}, {"6D 5H", 0.05f}, {"6D 5S", 0.05f}, {"JS 2D 5H AS 5S", -17.8f}, {"KH", -1}}, "9C 2D"},
    {"C2", Charbarg, 1, 5, 6, 5, "8H QD 2S", "3C 4D", "7S 10H 5C", {{"8H 3C", -32.1f}, {"QD", 0}, {"2S", -40}}, "QD"},
    {"C3", Charbarg, 2, 3, 1, 2, "5H 2H 10S", "3C 4S KD", "2C AH 6H", {{"5H", -3}, {"2H", -5}, {"10S", -1.7f}}, "10S"},
    {"R1", Ridad, 1, 1, 0, 0, "6C 9D 4S KD", "2C 2D 4H 9S", "8H 3C 5D QS",
        {{"6C 2C 4H", 23}, {"6C 2D 4H", 3}, {"9D 9S", -113}, {"4S 2C 2D 4H", 9}, {"KD", 0}}, "6C 2C 4H"},
    {"R2", Ridad, 1, 2, 0, 0, "JH 6C 9S", "", "7D 6H 3S", {{"6C", -215}, {"9S", -115}}, "9S"},
    {"R3", Ridad, 1, 2, 0, 0, "JS 7D 8H 3C", "3D 6S", "AD 8C KC 2H",
        {{"JS 3D 6S", -12}, {"7D 3D 6S", 73}, {"8H", 0}, {"3C 3D", -13}}, "7D 3D 6S"},
    {"K1", Cassino, 1, 2, 1, 1, "5H QS 10D", "5D 9C", "9H 2D 7C", {{"5H 5D", -13}, {"5H", 0}, {"QS", -4}, {"10D", -11}}, "5H"},
    {"K2", Cassino, 1, 2, 3, 2, "4S AH 10C", "AD/4 3C/4 4H 6S", "4D KD 2C",
        {{"4S 3C AD", 16}, {"4S 4H", 5}, {"4S 3C AD 4H", 17}, {"4S", -8}, {"AH", -6}, {"10C 3C AD 6S", 7}, {"10C 4H 6S", -4}, {"10C", 0}},
        "4S 3C AD 4H"},
    {"K3", Cassino, 1, 2, 6, 5, "JC 10D 2H 10S", "JD 2S 8C", "QD 10H 3H JH",
        {{"JC JD", -13}, {"10D 8C 2S", 48}, {"10D", -11}, {"2H 2S", 42}, {"2H", 0}, {"10S 8C 2S", 58}, {"10S", -30}}, "10S 8C 2S"},
};

// Ranks run from 1 to 13. Rank 12 of suit 2 gives "JQK"[1] and "SCHD"[2], thus "QH"; rank 10 is
// spelt with two digits, as in "10S".
QString NameOf(GameEntity card)
{
    const auto& [rank, suit] = card.Get<Card>();
    const auto name = rank == 1 ? "A" : rank > 10 ? QString("JQK"[rank - 11]) : QString::number(rank);
    return name + "SCHD"[static_cast<int>(suit)];
}

std::string NameOf(GameEntity dropped, std::vector<GameEntity> taken)
{
    // The dropped card must not be named twice if the list holds it, and sorting gives equal moves
    // equal names, whatever order the feature collected the cards in.
    std::erase(taken, dropped);
    std::ranges::sort(taken);
    auto name = NameOf(dropped);
    for (const auto card : taken)
        name += " " + NameOf(card);
    return name.toStdString();
}

class BotPositions : public World, public testing::WithParamInterface<Position> {
protected:
    /// The computer has the second seat.
    static void Lay(const Position& position)
    {
        core.Set<OnlineMatchVsBot>();
        core.Replace<GameType>(position.Type);
        game.Replace<CurrentRound>(position.Round);
        game.Replace<CurrentRoundHand>(position.Hand);
        // The whole deck is created; a card that Place finds in none of the three lists stays in
        // the game without a place.
        for (int id = 1; id <= 52; ++id)
            Place(game.Create<Card>(Cards::FaceOf(id)).Add<CardId>(id), position);
        // Each count is stored for clubs and for spades, so one number is enough whichever suit
        // the game looks at.
        game.Create<Player>(1).Add<Player1>().Add<ClubsCollectedThisRound>(position.Rivals).Add<SpadesCollectedThisRound>(position.Rivals);
        game.Create<Player>(2).Add<Player2>().Add<ClubsCollectedThisRound>(position.Own).Add<SpadesCollectedThisRound>(position.Own);
        game.Holder<Player2>().Add<Bot>().Add<Turn>();
    }

    static void Place(GameEntity card, const Position& position)
    {
        const auto name = NameOf(card);
        if (QString(position.Cards).split(' ').contains(name))
            card.Add<InHandCard>(2);
        if (QString(position.RivalCards).split(' ').contains(name))
            card.Add<InHandCard>(1);
        // An empty list splits into one empty string, which equals no card's name. For AD, the
        // entry "AD/4" passes the check and gives a build of 4; "4H" has no slash and becomes an
        // ordinary table card.
        for (const auto& place : QString(position.Table).split(' ')) {
            if (place.section('/', 0, 0) != name)
                continue;
            card.Add<AtTableCard>();
            if (place.contains('/'))
                card.Add<CassinoBuild>(place.section('/', 1).toInt());
        }
    }

    template <class Action>
    static void AddScores(std::map<std::string, float>& moves)
    {
        for (const auto move : game.All<Action, BotMoveActionScore>()) {
            const auto& action = move.template Get<Action>();
            moves[NameOf(action.DropCard, action.CollectedCardsList)] = static_cast<float>(move.template Get<BotMoveActionScore>().value);
        }
    }

    static std::map<std::string, float> Weighed()
    {
        std::map<std::string, float> moves;
        AddScores<RidadBotAction>(moves);
        AddScores<CassinoBotAction>(moves);
        // Without scores from the first two features, the values come from BotActionData. If there
        // are scores, this step is left out, as it would overwrite the entry of a move that has
        // both.
        if (moves.empty())
            for (const auto move : game.All<BotActionData>())
                moves[NameOf(BotActions::CardToDrop(move), BotActions::CardsToTake(move))] = BotActions::ValueOf(move);
        return moves;
    }

    const PossibleToDropFeature droppable;
    const RidadBotActionFeature ridad;
    const CassinoBotActionFeature cassino;
    const BotArtificialIntelligenceFeature charbarg;
};

TEST_P(BotPositions, AreWeighedExactly)
{
    Lay(GetParam());
    // All four features run, whatever the game is. The list names its type because the different
    // pointers have to become pointers to the common base.
    for (const auto* feature : std::initializer_list<const Feature*>{&droppable, &ridad, &cassino, &charbarg})
        feature->Execute();

    const auto moves = Weighed();
    EXPECT_EQ(moves.size(), GetParam().Moves.size());
    for (const auto& [move, value] : GetParam().Moves) {
        ASSERT_TRUE(moves.contains(move)) << move;
        EXPECT_NEAR(moves.at(move), value, 0.001f) << move;
    }
    const auto chosen = game.All<TakeThisAction>();
    ASSERT_EQ(chosen.size(), 1);
    EXPECT_EQ(NameOf(BotActions::CardToDrop(chosen[0]), BotActions::CardsToTake(chosen[0])), GetParam().Best);
}

INSTANTIATE_TEST_SUITE_P(Worked, BotPositions, testing::ValuesIn(positions), testing::PrintToStringParamName());

class BotMatches : public World, public testing::WithParamInterface<TypeOfGame> {
};

TEST_P(BotMatches, EndAgainstAPlayerWhoTaps)
{
    // The five matches share one world, so each later one also has to cope with what its
    // predecessors left behind.
    for (int match = 0; match < 5; ++match)
        ASSERT_NE(Players::PlayMatch(GetParam(), Players::TapAsLocal), 0) << "match " << match;
}

TEST_P(BotMatches, EndAgainstAnotherComputer)
{
    for (int match = 0; match < 5; ++match)
        ASSERT_NE(Players::PlayMatch(GetParam(), Players::LeaveToComputer), 0) << "match " << match;
}

// Without a function for names, the games appear as 0, 1 and 2 in this order.
INSTANTIATE_TEST_SUITE_P(Of, BotMatches, testing::Values(Charbarg, Ridad, Cassino));

} // namespace
