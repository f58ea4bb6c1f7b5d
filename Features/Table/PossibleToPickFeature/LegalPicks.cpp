#include "Features/Table/PossibleToPickFeature/LegalPicks.h"

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/TableServices/MathService.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>
#include <functional>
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
        auto& ranks = HoldsBuild(card) ? choices.Builds[Cards::BuildOf(card)] : choices.Single;
        ranks.push_back(Cards::RankOf(card));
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

static bool IsCharbarg()
{
    return GameModes::CurrentGame() == TypeOfGame::Charbarg;
}

bool LegalPicks::ClearsTable(GameEntity card)
{
    const auto type = GameModes::CurrentGame();
    return (type != TypeOfGame::Cassino && Cards::RankOf(card) == Cards::Jack)
        || (type == TypeOfGame::Ridad && Cards::Is(card, 7, CardSuit::Diamonds));
}

bool LegalPicks::IsClearable(GameEntity card)
{
    return !IsCharbarg() || Cards::RankOf(card) <= Cards::Jack;
}

std::vector<std::vector<GameEntity>> LegalPicks::CapturesOf(GameEntity card)
{
    // At a server's table the dropped card lies among the others.
    auto table = Cards::Without(Cards::OnTable(), {card});
    const auto rank = Cards::RankOf(card);
    std::vector<std::vector<GameEntity>> captures;
    if (ClearsTable(card)) {
        std::erase_if(table, std::not_fn(IsClearable));
        if (!table.empty())
            captures.push_back(table);
    } else if (rank > 10) {
        for (const auto other : table)
            if (Cards::RankOf(other) == rank)
                captures.push_back({other});
    } else {
        captures = IsCharbarg() ? MathService::CombinationsWithSum(table, 11 - rank) : MathService::UnionsOfGroups(table, rank);
    }
    return captures;
}

bool LegalPicks::Takes(GameEntity card, std::vector<GameEntity> chosen)
{
    std::ranges::sort(chosen);
    return std::ranges::any_of(CapturesOf(card), [&](std::vector<GameEntity> capture) {
        std::ranges::sort(capture);
        return capture == chosen;
    });
}

bool LegalPicks::CanCapture(GameEntity dropped)
{
    return !CapturesOf(dropped).empty();
}

bool LegalPicks::CanBuild(GameEntity dropped)
{
    const auto rank = Cards::RankOf(dropped);
    auto table = ChoicesOnTable();
    // If the dropped card has the value of a build, that build has to be a part of what is made.
    const auto ownBuild = table.Builds.extract(Cards::BuildOf(dropped));
    return std::ranges::any_of(Cards::InHandOf(dropped.Get<DroppedCard>().WhoDroppedMe), [&](GameEntity card) {
        const auto target = Cards::RankOf(card);
        auto taken = ownBuild ? ownBuild.mapped() : std::vector<int>();
        // For a build of its own rank the dropped card is complete by itself, and only needs another group beside it.
        if (target != rank)
            taken.push_back(rank);
        return rank <= target && target <= 10 && CanMakeGroups(table, taken, target);
    });
}

bool LegalPicks::CanCaptureOrBuild(GameEntity dropped)
{
    const auto hand = Cards::InHandOf(dropped.Get<DroppedCard>().WhoDroppedMe);
    if (HoldsBuild(dropped) || std::ranges::any_of(hand, HoldsBuild))
        return true;
    const auto rank = Cards::RankOf(dropped);
    return rank > 10 ? CanCapture(dropped) : CanMakeGroups(ChoicesOnTable(), {}, rank) || CanBuild(dropped);
}
