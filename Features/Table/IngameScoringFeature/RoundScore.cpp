#include "Features/Table/IngameScoringFeature/RoundScore.h"

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"

#include <numeric>

std::vector<RoundScore::Line> RoundScore::LinesOf(GameEntity seat)
{
    constexpr int each = 0;
    constexpr int majorityOfCards = 27;
    const auto sweeps = [&](int worth) {
        return Line{.Name = "sweeps", .Worth = worth, .Needed = each, .Count = Tallies::TallyOf<SoorsCollectedThisRound>(seat)};
    };
    const auto cards = [&](int worth) {
        return Line{.Name = "cards", .Worth = worth, .Needed = majorityOfCards, .Count = Tallies::TallyOf<CollectedCardNum>(seat)};
    };
    const Line clubs{.Name = "clubs", .Worth = 7, .Needed = MostOfSuit, .Count = Tallies::TallyOf<ClubsCollectedThisRound>(seat)};
    const Line spades{.Name = "spades", .Worth = 3, .Needed = MostOfSuit, .Count = Tallies::TallyOf<SpadesCollectedThisRound>(seat)};
    const Line aces{.Name = "aces", .Worth = 1, .Needed = each, .Count = Tallies::TallyOf<AcesCollectedThisRound>(seat)};
    const Line jacks{.Name = "jacks", .Worth = 1, .Needed = each, .Count = Tallies::TallyOf<JacksCollectedThisRound>(seat)};
    const Line tenOfDiamonds{.Name = "ten-of-diamonds", .Worth = 3, .Needed = 1, .Count = seat.Is<TenOfDiamondsCollectedThisRound>()};
    const Line twoOfClubs{.Name = "two-of-clubs", .Worth = 2, .Needed = 1, .Count = seat.Is<TwoOfClubsCollectedThisRound>()};
    const Line twoOfSpades{.Name = "two-of-spades", .Worth = 2, .Needed = 1, .Count = seat.Is<TwoOfSpadesCollectedThisRound>()};

    switch (GameModes::CurrentGame()) {
    case TypeOfGame::Ridad:
        return {sweeps(10), cards(3), tenOfDiamonds, twoOfClubs, jacks, aces};
    case TypeOfGame::Cassino:
        return {sweeps(1), cards(1), spades, tenOfDiamonds, twoOfSpades, aces};
    case TypeOfGame::Charbarg:
        break;
    }
    return {sweeps(5), clubs, tenOfDiamonds, twoOfClubs, jacks, aces};
}

int RoundScore::ScoreOf(GameEntity seat)
{
    const auto lines = LinesOf(seat);
    return std::transform_reduce(lines.begin(), lines.end(), 0, std::plus(), std::mem_fn(&Line::Points));
}
