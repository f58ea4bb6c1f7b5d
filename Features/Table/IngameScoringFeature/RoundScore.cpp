/*
 * Turns the tallies stored on a seat into score lines, each with its own rule for points, and adds
 * the points up. Three templates build the lines: points for each item, points for reaching a
 * minimum, and points for one particular card. `LinesOf` then selects the lines that the current
 * card game uses, and `ScoreOf` sums exactly those, so a line left out for a game can't affect its
 * score.
 */
#include "Features/Table/IngameScoringFeature/RoundScore.h"

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"

#include <numeric>

// `Needed` stays 0, which makes `Line::Points` multiply: three sweeps worth 5 give 15 points.
template <class Tally>
static RoundScore::Line PointsForEach(GameEntity seat, const char* name, int worth)
{
    return {.Name = name, .Worth = worth, .Needed = 0, .Count = Tallies::TallyOf<Tally>(seat)};
}

template <class Tally>
static RoundScore::Line PointsForAtLeast(int needed, GameEntity seat, const char* name, int worth)
{
    return {.Name = name, .Worth = worth, .Needed = needed, .Count = Tallies::TallyOf<Tally>(seat)};
}

// The card is a mark without a number. Its presence becomes a `Count` of 1 or 0, which is then
// compared with a `Needed` of 1.
template <class Mark>
static RoundScore::Line PointsForCard(GameEntity seat, const char* name, int worth)
{
    return {.Name = name, .Worth = worth, .Needed = 1, .Count = seat.Is<Mark>()};
}

std::vector<RoundScore::Line> RoundScore::LinesOf(GameEntity seat)
{
    // More than half of 52 cards. If both seats have 26, neither gets the points.
    constexpr int majorityOfCards = 27;
    // Sweeps and cards are functions because their worth differs between the games. The other
    // lines are worth the same wherever they appear.
    const auto sweeps = [&](int worth) { return PointsForEach<SoorsCollectedThisRound>(seat, "sweeps", worth); };
    const auto cards = [&](int worth) { return PointsForAtLeast<CollectedCardNum>(majorityOfCards, seat, "cards", worth); };
    const auto clubs = PointsForAtLeast<ClubsCollectedThisRound>(MostOfSuit, seat, "clubs", 7);
    const auto spades = PointsForAtLeast<SpadesCollectedThisRound>(MostOfSuit, seat, "spades", 3);
    const auto aces = PointsForEach<AcesCollectedThisRound>(seat, "aces", 1);
    const auto jacks = PointsForEach<JacksCollectedThisRound>(seat, "jacks", 1);
    const auto tenOfDiamonds = PointsForCard<TenOfDiamondsCollectedThisRound>(seat, "ten-of-diamonds", 3);
    const auto twoOfClubs = PointsForCard<TwoOfClubsCollectedThisRound>(seat, "two-of-clubs", 2);
    const auto twoOfSpades = PointsForCard<TwoOfSpadesCollectedThisRound>(seat, "two-of-spades", 2);

    switch (GameModes::CurrentGame()) {
    case TypeOfGame::Ridad:
        return {sweeps(10), cards(3), tenOfDiamonds, twoOfClubs, jacks, aces};
    case TypeOfGame::Cassino:
        return {sweeps(1), cards(1), spades, tenOfDiamonds, twoOfSpades, aces};
    case TypeOfGame::Charbarg:
        break;
    }
    // Charbarg leaves the switch and ends here.
    return {sweeps(5), clubs, tenOfDiamonds, twoOfClubs, jacks, aces};
}

int RoundScore::ScoreOf(GameEntity seat)
{
    const auto lines = LinesOf(seat);
    return std::transform_reduce(lines.begin(), lines.end(), 0, std::plus(), std::mem_fn(&Line::Points));
}
