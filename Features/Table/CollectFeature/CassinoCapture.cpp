#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Capture.h"
#include "Features/Table/CollectFeature/CollectFeature.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/TableServices/MathService.h"
#include "Features/Table/TurnFeature/Components.h"

#include <algorithm>

/// Whether a part of the build to which the dropped card belongs isn't chosen: a build can only be taken or extended whole.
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

/// The player has pressed "Take". If the choice has changed since the button was offered, it may not be legal any more.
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

/// The values of cards left in the hand, each once, toward which the dropped card builds with the chosen ones.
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
