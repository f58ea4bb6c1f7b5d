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
static bool LeavesBuildOf(GameEntity dropped)
{
    return std::ranges::any_of(
        Cards::OnTable(), [&](GameEntity card) { return Cards::BuildOf(card) == Cards::BuildOf(dropped) && !card.Is<ChosenForCollect>(); });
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
    const auto dropped = Cards::Dropped();
    game.Set<CassinoCollectable>(CanTake(Cards::Chosen()) && !(Cards::BuildOf(dropped) != 0 && LeavesBuildOf(dropped)));
}

/// The player has pressed "Take". If his choice has changed since the button was offered, and allows no capture any more, he goes
/// on choosing.
void AddWonByPlayerToCardWhenCassinoChangeTunSystem(GameEntity choice)
{
    if (choice.Get<CassionoChangeTurn>().Mode != ChangeTurnMode::Collect || !Cards::Dropped())
        return;
    if (game.Is<CassinoCollectable>())
        Capture(Cards::Chosen());
    else
        game.Destroy<CassionoChangeTurn>();
}

/// The values of cards left in the hand, each once, toward which the dropped card builds with the chosen ones.
static std::vector<int> PossibleBuilds()
{
    const auto dropped = Cards::Dropped();
    auto build = Cards::Chosen();
    if (Cards::RankOf(dropped) > 10 || (Cards::BuildOf(dropped) != 0 ? LeavesBuildOf(dropped) : build.empty()))
        return {};
    build.push_back(dropped);
    const auto ranks = Cards::RanksOf(build);
    std::vector<int> values;
    for (const auto value : Cards::RanksOf(Cards::InHandOf(Seats::LocalId())))
        if (value <= 10 && std::ranges::count(values, value) == 0 && MathService::MultiCollecterChecker(ranks, value))
            values.push_back(value);
    return values;
}

void CreateCassinoBuildableWhenChosenForCollectSystem()
{
    DebugService::Log("CassinoBuildable");
    const auto values = PossibleBuilds();
    if (values.empty())
        game.Destroy<CassinoBuildable>();
    else
        game.Replace<CassinoBuildable>(values[0]);
    if (values.size() < 2)
        game.Destroy<CassinoBuild2able>();
    else
        game.Replace<CassinoBuild2able>(values[1]);
}
