#include "Features/Table/PossibleToPickFeature/LegalPicks.h"

#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/TableServices/MathService.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>
#include <functional>
#include <map>

/// The ranks of the table cards in Cassino. `Loose` contains the ranks of the cards that aren't in a build. `Builds` maps the value of
/// each build to the ranks of its cards. A build can only be selected as a whole.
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

/// Returns whether all required ranks can be divided into groups that each add up to `groupSum`. The groups may also contain optional
/// ranks. If a rank from a build is used, all ranks of that build must be used. If no rank is required, the optional ranks must form at
/// least one group.
static bool CanFormGroups(std::vector<int> requiredRanks, TableRanks optionalRanks, int groupSum)
{
    if (!optionalRanks.Builds.empty()) {
        const auto wholeBuild = optionalRanks.Builds.extract(optionalRanks.Builds.begin()).mapped();
        const auto canLeaveBuild = CanFormGroups(requiredRanks, optionalRanks, groupSum);
        requiredRanks.insert(requiredRanks.end(), wholeBuild.begin(), wholeBuild.end());
        return canLeaveBuild || CanFormGroups(requiredRanks, optionalRanks, groupSum);
    }
    if (requiredRanks.empty())
        return MathService::CalculateCombinations(optionalRanks.Loose, groupSum) > 0;
    const auto canGroupAllRequired = MathService::MultiCollecterChecker(requiredRanks, groupSum, optionalRanks.Loose);
    return canGroupAllRequired;
}

static bool IsCharbarg()
{
    return GameModes::CurrentGame() == TypeOfGame::Charbarg;
}

bool LegalPicks::ClearsTable(GameEntity card)
{
    const auto type = GameModes::CurrentGame();
    const auto isClearingJack = type != TypeOfGame::Cassino && Cards::RankOf(card) == Cards::Jack;
    const auto isClearingSeven = type == TypeOfGame::Ridad && Cards::Is(card, 7, CardSuit::Diamonds);
    return isClearingJack || isClearingSeven;
}

bool LegalPicks::IsClearable(GameEntity card)
{
    return !IsCharbarg() || Cards::RankOf(card) <= Cards::Jack;
}

static std::vector<std::vector<GameEntity>> CaptureOfAllClearable(std::vector<GameEntity> table)
{
    std::erase_if(table, std::not_fn(LegalPicks::IsClearable));
    if (table.empty())
        return {};
    return {table};
}

static std::vector<std::vector<GameEntity>> SingleCardsOfRank(int rank, const std::vector<GameEntity>& table)
{
    std::vector<std::vector<GameEntity>> captures;
    for (const auto card : table)
        if (Cards::RankOf(card) == rank)
            captures.push_back({card});
    return captures;
}

std::vector<std::vector<GameEntity>> LegalPicks::CapturesOf(GameEntity card)
{
    // A card can't capture itself.
    auto table = Cards::Without(Cards::OnTable(), {card});
    const auto rank = Cards::RankOf(card);
    if (ClearsTable(card))
        return CaptureOfAllClearable(table);
    if (Cards::IsFaceRank(rank))
        return SingleCardsOfRank(rank, table);
    if (!IsCharbarg())
        return MathService::UnionsOfGroups(table, rank);
    constexpr int sumWithCard = 11;
    return MathService::CombinationsWithSum(table, sumWithCard - rank);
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

/// Returns whether the dropped card can become a part of a build with this value.
static bool CanBuildValue(int buildValue, int droppedRank, std::vector<int> ranksRequiredInBuild, const TableRanks& optionalRanks)
{
    if (buildValue < droppedRank || Cards::IsFaceRank(buildValue))
        return false;
    const auto isDroppedCardCompleteGroup = droppedRank == buildValue;
    if (!isDroppedCardCompleteGroup)
        ranksRequiredInBuild.push_back(droppedRank);
    return CanFormGroups(ranksRequiredInBuild, optionalRanks, buildValue);
}

bool LegalPicks::CanBuild(GameEntity dropped)
{
    auto table = RanksOnTable();
    const auto buildOfDroppedCard = table.Builds.extract(Cards::BuildOf(dropped));
    const auto required = buildOfDroppedCard ? buildOfDroppedCard.mapped() : std::vector<int>();
    const auto handRanks = Cards::RanksOf(Cards::InHandOf(dropped.Get<DroppedCard>().WhoDroppedMe));
    return std::ranges::any_of(handRanks, [&](int rank) { return CanBuildValue(rank, Cards::RankOf(dropped), required, table); });
}

bool LegalPicks::CanCaptureOrBuild(GameEntity dropped)
{
    const auto hand = Cards::InHandOf(dropped.Get<DroppedCard>().WhoDroppedMe);
    const auto isDroppedForOwnBuild = Cards::BelongsToBuild(dropped);
    const auto keepsCardToCaptureOwnBuild = std::ranges::any_of(hand, Cards::BelongsToBuild);
    if (isDroppedForOwnBuild || keepsCardToCaptureOwnBuild)
        return true;
    if (Cards::IsFaceCard(dropped))
        return CanCapture(dropped);
    const auto canCaptureGroup = CanFormGroups({}, RanksOnTable(), Cards::RankOf(dropped));
    return canCaptureGroup || CanBuild(dropped);
}
