#include "Features/Table/IngameScoringFeature/RoundScore.h"

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"

#include <numeric>

std::vector<RoundScore::Line> RoundScore::LinesOf(GameEntity seat)
{
    constexpr int each = 0;
    constexpr int mostCards = 27;
    const auto sweeps = [&](int worth) { return Line{"sweeps", worth, each, Tallies::TallyOf<SoorsCollectedThisRound>(seat)}; };
    const auto cards = [&](int worth) { return Line{"cards", worth, mostCards, Tallies::TallyOf<CollectedCardNum>(seat)}; };
    const Line clubs{"clubs", 7, MostOfSuit, Tallies::TallyOf<ClubsCollectedThisRound>(seat)};
    const Line spades{"spades", 3, MostOfSuit, Tallies::TallyOf<SpadesCollectedThisRound>(seat)};
    const Line aces{"aces", 1, each, Tallies::TallyOf<AcesCollectedThisRound>(seat)};
    const Line jacks{"jacks", 1, each, Tallies::TallyOf<JacksCollectedThisRound>(seat)};
    const Line tenOfDiamonds{"ten-of-diamonds", 3, 1, seat.Is<TenOfDiamondsCollectedThisRound>()};
    const Line twoOfClubs{"two-of-clubs", 2, 1, seat.Is<TwoOfClubsCollectedThisRound>()};
    const Line twoOfSpades{"two-of-spades", 2, 1, seat.Is<TwoOfSpadesCollectedThisRound>()};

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
