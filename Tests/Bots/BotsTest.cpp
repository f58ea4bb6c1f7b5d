/*
 * Checks the computer player from three sides: the values of its moves in worked positions, the
 * pauses before it drops a card, and whether whole matches end. For a worked position, the cards
 * are laid out, the bot systems choose once, and the components they leave in `game` are turned
 * back into text such as "9C 2D" and compared with the table. The other two fixtures step a world
 * frame by frame or play complete matches through the harness.
 */
#include "Features/Bots/BotArtificialIntelligenceFeature/BotActions.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/Components.h"
#include "Features/Bots/CassinoBotActionFeature/Components.h"
#include "Features/Bots/RidadBotActionFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Tests/Harness/Players.h"
#include "Tests/Harness/Position.h"
#include "Tests/Harness/World.h"

#include <functional>
#include <map>

namespace {

using enum TypeOfGame;

/// A position and the value of each move that the computer rates. A move such as "9C 2D" consists of the dropped card and the captured
/// ones.
struct WorkedPosition {
    const char* Name;
    Position At;
    std::map<std::string, float> Moves;
    const char* Best;
};

void PrintTo(const WorkedPosition& position, std::ostream* out)
{
    *out << position.Name;
}

// In Cassino, a number card that can capture is also rated for being dropped alone: K1 lists both
// "5H 5D" and "5H". In Ridad it isn't, so 6C in R1 appears with 2C 4H and 2D 4H, but not by
// itself.
const WorkedPosition positions[] = {
    {"C1", {Charbarg, 1, 2, 2, 1, "9C 6D JS KH", "5H 5S 2D AS", "KC 3D 8S 4H"},
        {{"9C 2D", 1.2f}, {"6D 5H", 0.05f}, {"6D 5S", 0.05f}, {"JS 2D 5H AS 5S", -17.8f}, {"KH", -1}}, "9C 2D"},
    {"C2", {Charbarg, 1, 5, 6, 5, "8H QD 2S", "3C 4D", "7S 10H 5C"}, {{"8H 3C", -32.1f}, {"QD", 0}, {"2S", -40}}, "QD"},
    {"C3", {Charbarg, 2, 3, 1, 2, "5H 2H 10S", "3C 4S KD", "2C AH 6H"}, {{"5H", -3}, {"2H", -5}, {"10S", -1.7f}}, "10S"},
    {"R1", {Ridad, 1, 1, 0, 0, "6C 9D 4S KD", "2C 2D 4H 9S", "8H 3C 5D QS"},
        {{"6C 2C 4H", 23}, {"6C 2D 4H", 3}, {"9D 9S", -113}, {"4S 2C 2D 4H", 9}, {"KD", 0}}, "6C 2C 4H"},
    {"R2", {Ridad, 1, 2, 0, 0, "JH 6C 9S", "", "7D 6H 3S"}, {{"6C", -215}, {"9S", -115}}, "9S"},
    {"R3", {Ridad, 1, 2, 0, 0, "JS 7D 8H 3C", "3D 6S", "AD 8C KC 2H"}, {{"JS 3D 6S", -12}, {"7D 3D 6S", 73}, {"8H", 0}, {"3C 3D", -13}},
        "7D 3D 6S"},
    {"K1", {Cassino, 1, 2, 1, 1, "5H QS 10D", "5D 9C", "9H 2D 7C"}, {{"5H 5D", -13}, {"5H", 0}, {"QS", -4}, {"10D", -11}}, "5H"},
    {"K2", {Cassino, 1, 2, 3, 2, "4S AH 10C", "AD/4 3C/4 4H 6S", "4D KD 2C"},
        {{"4S 3C AD", 16}, {"4S 4H", 5}, {"4S 3C AD 4H", 17}, {"4S", -8}, {"AH", -6}, {"10C 3C AD 6S", 7}, {"10C 4H 6S", -4}, {"10C", 0}},
        "4S 3C AD 4H"},
    {"K3", {Cassino, 1, 2, 6, 5, "JC 10D 2H 10S", "JD 2S 8C", "QD 10H 3H JH"},
        {{"JC JD", -13}, {"10D 8C 2S", 48}, {"10D", -11}, {"2H 2S", 42}, {"2H", 0}, {"10S 8C 2S", 58}, {"10S", -30}}, "10S 8C 2S"},
};

std::string Describe(GameEntity dropped, std::vector<GameEntity> taken)
{
    // A list that includes the dropped card would name it twice; sorting makes the text
    // independent of the order in which the captured cards were gathered.
    std::erase(taken, dropped);
    std::ranges::sort(taken);
    auto move = NameOf(dropped);
    for (const auto card : taken)
        move += " " + NameOf(card);
    return move.toStdString();
}

std::string Describe(GameEntity move)
{
    return Describe(BotActions::CardToDrop(move), BotActions::CardsToTake(move));
}

template <class Action>
void AddScores(std::map<std::string, float>& moves)
{
    for (const auto move : game.All<Action, BotMoveActionScore>()) {
        const auto& action = move.template Get<Action>();
        moves[Describe(action.DropCard, action.CollectedCardsList)] = static_cast<float>(move.template Get<BotMoveActionScore>().value);
    }
}

/// Returns the value of each move. In Ridad and Cassino, only the best move gets a `BotActionData`, so the values come from
/// `BotMoveActionScore`.
std::map<std::string, float> Values(TypeOfGame type)
{
    std::map<std::string, float> moves;
    AddScores<RidadBotAction>(moves);
    AddScores<CassinoBotAction>(moves);
    // The best move of the other two games is there as well, and its worth would overwrite the
    // score stored under the same description.
    if (type == Charbarg)
        for (const auto move : game.All<BotActionData>())
            moves[Describe(move)] = BotActions::WorthOf(move);
    return moves;
}

class BotEvaluation : public World, public testing::WithParamInterface<WorkedPosition> { };

TEST_P(BotEvaluation, GivesEachMoveItsExactValue)
{
    const auto& position = GetParam();
    const BotSystems computer;
    position.At.LayOutCards();
    computer.ChooseMove();

    const auto values = Values(position.At.Type);
    // Equal sizes plus the lookups below rule out moves that the table doesn't list: if JH in R2
    // were rated too, there would be three values instead of two.
    EXPECT_EQ(values.size(), position.Moves.size());
    for (const auto& [move, value] : position.Moves) {
        ASSERT_TRUE(values.contains(move)) << move;
        EXPECT_NEAR(values.at(move), value, 0.001f) << move;
    }
    const auto chosen = game.All<TakeThisAction>();
    ASSERT_EQ(chosen.size(), 1);
    EXPECT_EQ(Describe(chosen.front()), position.Best);
}

INSTANTIATE_TEST_SUITE_P(, BotEvaluation, testing::ValuesIn(positions), testing::PrintToStringParamName());

class ComputerPauses : public World {
protected:
    // Counts whole frames until the condition holds. It is tested before the first step, so the
    // result is 0 if it holds already, and a condition that isn't met ends the wait after 1000
    // frames.
    float SecondsUntil(const std::function<bool()>& isTrue)
    {
        int frames = 0;
        for (; !isTrue() && frames < 1000; ++frames)
            Step();
        return static_cast<float>(frames) * frame;
    }
};

TEST_F(ComputerPauses, AreLongerAtTheStartOfARound)
{
    Step();
    Players::StartGame(Charbarg);
    SecondsUntil([] { return Seats::IdInTurn() == 1; });
    Players::LeaveToComputer();
    // The turn began before the computer took over, so it is given again and the 1.5 s are counted
    // from its start.
    Seats::SeatOf(1).Remove<Turn>().Add<Turn>();
    EXPECT_NEAR(SecondsUntil([] { return Cards::Dropped().IsAlive(); }), 1.5f, 0.1f);
    // The first dropped card has to be gone by the end of this wait, or the next one would return
    // 0.
    SecondsUntil([] { return Seats::IdInTurn() == 2; });
    EXPECT_NEAR(SecondsUntil([] { return Cards::Dropped().IsAlive(); }), 0.7f, 0.1f);
}

class ComputerMatches : public World, public testing::WithParamInterface<TypeOfGame> { };

TEST_P(ComputerMatches, End)
{
    // Both kinds of opponent are converted to one type, which the braced list needs. Each plays
    // ten matches, and the first that returns 0 stops the test.
    for (const auto& opponent : {std::function<void()>([] { Players::TapRandomly(); }), std::function<void()>(Players::LeaveToComputer)})
        for (int match = 0; match < 10; ++match)
            ASSERT_NE(Players::PlayMatch(GetParam(), opponent), 0) << "match " << match;
}

INSTANTIATE_TEST_SUITE_P(, ComputerMatches, testing::Values(Charbarg, Ridad, Cassino), NamedByParameter);

} // namespace
