/*
 * Decides whether a dropped card can take or build something, by comparing its rank with the ranks
 * on the table and, for builds, in the hand. Where ranks have to add up, `CalculateCombinations`
 * gets the sum to reach, and a result above zero means yes.
 */
#include "Features/PossibleToPickFeature/LegalPicks.h"

#include "Features/CardsFeature/Cards.h"
#include "Features/DroppingFeature/Components.h"
#include "Features/GameModesFeature/GameModes.h"
#include "Features/SharedServices/MathService.h"
#include "Features/TurnFeature/Components.h"

#include <algorithm>

static bool HoldsBuild(GameEntity card)
{
    return card.Has<CassinoBuild>();
}

bool LegalPicks::CanCapture(GameEntity dropped)
{
    const auto isRidad = GameModes::CurrentGame() == TypeOfGame::Ridad;
    const auto table = Cards::RanksOf(Cards::OnTable());
    const auto rank = Cards::RankOf(dropped);
    // These cards need no sum. Outside Ridad, ranks above the jack don't count, so a table with
    // nothing else gives false.
    if (rank == Cards::Jack || (isRidad && Cards::Is(dropped, 7, CardSuit::Diamonds)))
        return std::ranges::any_of(table, [&](int other) { return isRidad || other <= Cards::Jack; });
    if (rank > Cards::Jack)
        return std::ranges::count(table, rank) > 0;
    // A dropped 4 needs table cards worth 4 in Ridad, and 7 in the other case, to make 11.
    return MathService::CalculateCombinations(table, isRidad ? rank : 11 - rank) > 0;
}

bool LegalPicks::CanCaptureOrBuild(GameEntity dropped)
{
    const auto hand = Cards::InHandOf(dropped.Get<DroppedCard>().WhoDroppedMe);
    if (HoldsBuild(dropped) || std::ranges::any_of(hand, HoldsBuild))
        return true;
    const auto table = Cards::RanksOf(Cards::OnTable());
    const auto rank = Cards::RankOf(dropped);
    if (rank > 10)
        return std::ranges::count(table, rank) > 0;
    // The second part looks for a build that a card in the hand can take later: with a dropped 3
    // and an 8 in the hand, the table must offer 5.
    return MathService::CalculateCombinations(table, rank) > 0 || std::ranges::any_of(hand, [&](GameEntity card) {
        const auto target = Cards::RankOf(card);
        return target <= 10 && MathService::CalculateCombinations(table, target - rank) > 0;
    });
}
