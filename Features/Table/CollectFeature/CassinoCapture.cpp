#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Capture.h"
#include "Features/Table/CollectFeature/CollectFeature.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TableServices/MathService.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>

/// Returns whether the selection lacks a card of the build that the dropped card is reserved to capture. Such a selection is illegal,
/// because the dropped card must capture or extend the whole build.
static bool LeavesPartOfOwnBuild(GameEntity dropped)
{
    const auto build = Cards::BuildOf(dropped);
    const auto isUnchosenPart = [=](GameEntity card) { return Cards::BuildOf(card) == build && !card.Is<ChosenForCollect>(); };
    return build != 0 && std::ranges::any_of(Cards::OnTable(), isUnchosenPart);
}

void AddChosenForCollectToAllSameCassinoBuildSystem(GameEntity tapped)
{
    if (!tapped.Has<AtTableCard>() || Cards::BuildOf(tapped) == 0)
        return;
    for (const auto card : Cards::OnTable())
        if (Cards::BuildOf(card) == Cards::BuildOf(tapped))
            card.Set<ChosenForCollect>(tapped.Is<ChosenForCollect>());
}

void CreateCassinoCollectableWhenChosenForCollectSystem()
{
    game.Set<CassinoCollectable>(CanDroppedCardTake(Cards::Chosen()) && !LeavesPartOfOwnBuild(Cards::Dropped()));
}

/// Captures the selected cards when the player has pressed "Collect". If the selection is no longer legal, the turn continues.
void AddWonByPlayerToCardWhenCassinoChangeTunSystem(GameEntity choice)
{
    if (choice.Get<CassionoChangeTurn>().Mode != ChangeTurnMode::Collect || !Cards::Dropped())
        return;
    const auto isChoiceLegal = game.Is<CassinoCollectable>();
    if (isChoiceLegal)
        Capture(Cards::Chosen());
    else
        game.Destroy<CassionoChangeTurn>();
}

static bool MayBuildWith(GameEntity dropped, const std::vector<GameEntity>& chosen)
{
    const auto isSingleCard = chosen.empty() && Cards::BuildOf(dropped) == 0;
    return !Cards::IsFaceCard(dropped) && !isSingleCard && !LeavesPartOfOwnBuild(dropped);
}

/// Returns the distinct values of the builds that the dropped card can form with the selected cards. Omits a value if the player holds no
/// card of that rank.
static std::vector<int> PossibleBuildValues()
{
    const auto dropped = Cards::Dropped();
    auto build = Cards::Chosen();
    if (!MayBuildWith(dropped, build))
        return {};
    build.push_back(dropped);
    const auto ranksInBuild = Cards::RanksOf(build);
    std::vector<int> values;
    for (const auto handRank : Cards::RanksOf(Cards::InHandOf(Seats::LocalId()))) {
        const auto isListed = std::ranges::count(values, handRank) > 0;
        const auto doesBuildAddUpToRank = MathService::MultiCollecterChecker(ranksInBuild, handRank);
        if (!isListed && !Cards::IsFaceRank(handRank) && doesBuildAddUpToRank)
            values.push_back(handRank);
    }
    return values;
}

template <class Offer>
static void OfferBuild(const std::vector<int>& values, std::size_t index)
{
    if (index < values.size())
        game.Replace<Offer>(values[index]);
    else
        game.Destroy<Offer>();
}

void CreateCassinoBuildableWhenChosenForCollectSystem()
{
    DebugService::Log("CassinoBuildable");
    const auto values = PossibleBuildValues();
    OfferBuild<CassinoBuildable>(values, 0);
    OfferBuild<CassinoBuild2able>(values, 1);
}
