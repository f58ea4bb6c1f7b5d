#include "Features/Table/PossibleToPickFeature/LegalPicks.h"

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/TableServices/MathService.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>
#include <functional>
#include <map>

/// Cassino's table. A build can only be chosen as a whole.
struct TableRanks {
    std::vector<int> Loose;
    std::map<int, std::vector<int>> Builds;
};

static TableRanks RanksOnTable()
{
    TableRanks table;
    for (const auto card : Cards::OnTable()) {
        auto& ranks = Cards::BelongsToBuild(card) ? table.Builds[Cards::BuildOf(card)] : table.Loose;
        ranks.push_back(Cards::RankOf(card));
    }
    return table;
}

/// Whether the required ranks, with others from the table, make groups that each add up to `target`.
static bool CanMakeGroups(TableRanks table, std::vector<int> required, int target)
{
    if (table.Builds.empty() && required.empty())
        return MathService::CalculateCombinations(table.Loose, target) > 0;
    if (table.Builds.empty())
        return MathService::MultiCollecterChecker(required, target, table.Loose);
    const auto build = table.Builds.extract(table.Builds.begin()).mapped();
    const auto canWithoutBuild = CanMakeGroups(table, required, target);
    if (canWithoutBuild)
        return true;
    required.insert(required.end(), build.begin(), build.end());
    return CanMakeGroups(table, required, target);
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
        return captures;
    }
    if (Cards::IsFaceRank(rank)) {
        for (const auto other : table)
            if (Cards::RankOf(other) == rank)
                captures.push_back({other});
        return captures;
    }
    if (!IsCharbarg())
        return MathService::UnionsOfGroups(table, rank);
    constexpr int sumWithCard = 11;
    const auto sumOfTaken = sumWithCard - rank;
    return MathService::CombinationsWithSum(table, sumOfTaken);
}

bool LegalPicks::IsCapture(GameEntity card, std::vector<GameEntity> chosen)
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
    auto table = RanksOnTable();
    // If the dropped card has the value of a build, that build has to be a part of what is made.
    const auto extracted = table.Builds.extract(Cards::BuildOf(dropped));
    const auto ownBuild = extracted ? extracted.mapped() : std::vector<int>();
    const auto canBuildFor = [&](GameEntity handCard) {
        const auto target = Cards::RankOf(handCard);
        if (target < rank || Cards::IsFaceRank(target))
            return false;
        auto required = ownBuild;
        // For a build of its own rank the dropped card is complete by itself, and only needs another group beside it.
        const auto isGroupByItself = target == rank;
        if (!isGroupByItself)
            required.push_back(rank);
        return CanMakeGroups(table, required, target);
    };
    return std::ranges::any_of(Cards::InHandOf(dropped.Get<DroppedCard>().WhoDroppedMe), canBuildFor);
}

bool LegalPicks::CanCaptureOrBuild(GameEntity dropped)
{
    const auto hand = Cards::InHandOf(dropped.Get<DroppedCard>().WhoDroppedMe);
    if (Cards::BelongsToBuild(dropped) || std::ranges::any_of(hand, Cards::BelongsToBuild))
        return true;
    if (Cards::IsFaceCard(dropped))
        return CanCapture(dropped);
    return CanMakeGroups(RanksOnTable(), {}, Cards::RankOf(dropped)) || CanBuild(dropped);
}
