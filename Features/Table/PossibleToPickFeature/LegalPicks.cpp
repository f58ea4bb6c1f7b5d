#include "Features/Table/PossibleToPickFeature/LegalPicks.h"

#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/GameModesFeature/GameModes.h"
#include "Features/Table/TableServices/MathService.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>
#include <map>

static bool HoldsBuild(GameEntity card)
{
    return card.Has<CassinoBuild>();
}

/// Cassino's table. A build can only be chosen as a whole.
struct Choices {
    std::vector<int> Single;
    std::map<int, std::vector<int>> Builds;
};

static Choices ChoicesOnTable()
{
    Choices choices;
    for (const auto card : Cards::OnTable()) {
        const auto* build = card.Find<CassinoBuild>();
        (build ? choices.Builds[build->value] : choices.Single).push_back(Cards::RankOf(card));
    }
    return choices;
}

/// Whether some choice makes groups of `target` with the ranks taken so far.
static bool CanMakeGroups(Choices choices, const std::vector<int>& taken, int target)
{
    if (taken.empty() ? MathService::CalculateCombinations(choices.Single, target) > 0
                      : MathService::MultiCollecterChecker(taken, target, choices.Single))
        return true;
    while (!choices.Builds.empty()) {
        auto ranks = choices.Builds.extract(choices.Builds.begin()).mapped();
        ranks.insert(ranks.end(), taken.begin(), taken.end());
        if (CanMakeGroups(choices, ranks, target))
            return true;
    }
    return false;
}

bool LegalPicks::CanCapture(GameEntity dropped)
{
    const auto isRidad = GameModes::CurrentGame() == TypeOfGame::Ridad;
    const auto table = Cards::RanksOf(Cards::OnTable());
    const auto rank = Cards::RankOf(dropped);
    if (rank == Cards::Jack || (isRidad && Cards::Is(dropped, 7, CardSuit::Diamonds)))
        return std::ranges::any_of(table, [&](int other) { return isRidad || other <= Cards::Jack; });
    if (rank > Cards::Jack)
        return std::ranges::count(table, rank) > 0;
    return MathService::CalculateCombinations(table, isRidad ? rank : 11 - rank) > 0;
}

bool LegalPicks::CanCaptureOrBuild(GameEntity dropped)
{
    const auto hand = Cards::InHandOf(dropped.Get<DroppedCard>().WhoDroppedMe);
    if (HoldsBuild(dropped) || std::ranges::any_of(hand, HoldsBuild))
        return true;
    const auto rank = Cards::RankOf(dropped);
    if (rank > 10)
        return Cards::CountRank(Cards::OnTable(), rank) > 0;
    const auto table = ChoicesOnTable();
    return CanMakeGroups(table, {}, rank) || std::ranges::any_of(hand, [&](GameEntity card) {
        const auto target = Cards::RankOf(card);
        return target > rank && target <= 10 && CanMakeGroups(table, {rank}, target);
    });
}
