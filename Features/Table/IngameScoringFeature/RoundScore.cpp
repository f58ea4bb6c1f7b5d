#include "Features/Table/IngameScoringFeature/RoundScore.h"

#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/GameModesFeature/GameModes.h"
#include "Features/Table/IngameScoringFeature/Components.h"

#include <numeric>

template <class Counter>
static int Counted(GameEntity seat)
{
    const auto [count] = seat.Has<Counter>() ? seat.Get<Counter>() : Counter();
    return count;
}

std::vector<RoundScore::Line> RoundScore::LinesOf(GameEntity seat)
{
    constexpr int each = 0;
    constexpr int mostCards = 27;
    const auto sweeps = [&](int worth) { return Line{"sweeps", worth, each, Counted<SoorsCollectedThisRound>(seat)}; };
    const auto cards = [&](int worth) { return Line{"cards", worth, mostCards, Counted<CollectedCardNum>(seat)}; };
    const Line clubs{"clubs", 7, MostOfSuit, Counted<ClubsCollectedThisRound>(seat)};
    const Line spades{"spades", 3, MostOfSuit, Counted<SpadesCollectedThisRound>(seat)};
    const Line aces{"aces", 1, each, Counted<AcesCollectedThisRound>(seat)};
    const Line jacks{"jacks", 1, each, Counted<JacksCollectedThisRound>(seat)};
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

int RoundScore::Of(GameEntity seat)
{
    const auto lines = LinesOf(seat);
    return std::transform_reduce(lines.begin(), lines.end(), 0, std::plus(), std::mem_fn(&Line::Points));
}
