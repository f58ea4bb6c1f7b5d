#include "Features/Table/CollectFeature/Capture.h"

#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/CollectFeature.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/IngameScoringFeature/ChallengeProgress.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToPickFeature/LegalPicks.h"
#include "Features/Table/TableServices/MathService.h"
#include "Features/Table/TableServices/NewOnlineService.h"

#include <QStringList>

void Capture(const std::vector<GameEntity>& taken)
{
    const auto dropped = Cards::Dropped();
    const auto playerId = dropped.Get<DroppedCard>().WhoDroppedMe;
    const auto total = static_cast<int>(taken.size()) + 1;
    QStringList ids;
    int position = 0;
    const auto take = [&](GameEntity card) {
        card.Replace<WonByPlayerCard>(playerId, position++, total, false);
        ids.append(QString::number(Cards::IdOf(card)));
    };
    take(dropped);
    for (const auto card : taken)
        take(card);
    game.Create<SendWonByPlayerMessage>(ids.join('-'));
    if (playerId == Seats::LocalId())
        ChallengeProgress::CountCapture(dropped, taken);
}

bool CanTake(const std::vector<GameEntity>& chosen)
{
    const auto rank = Cards::RankOf(Cards::Dropped());
    if (rank > 10)
        return chosen.size() == 1 && Cards::RankOf(chosen.front()) == rank;
    return MathService::MultiCollecterChecker(Cards::RanksOf(chosen), rank);
}

void AddWonByPlayerToCardWithChosenForCollectSystem()
{
    const auto dropped = Cards::Dropped();
    const auto chosen = Cards::Chosen();
    if (LegalPicks::ClearsTable(dropped) || !LegalPicks::Takes(dropped, chosen))
        return;
    Capture(chosen);
    if (Cards::RankOf(dropped) > Cards::Jack && core.Is<OnlineMatchVsBot>())
        NewOnlineService::instance().TurnProhibitorForFakeOnline();
}

/// Ridad leaves nothing on the table that the dropped card could take as well, but for face cards.
static bool LeavesGroup(int rank)
{
    const auto rest = Cards::Without(Cards::OnTable(), Cards::Chosen());
    return rank <= 10 && MathService::CalculateCombinations(Cards::RanksOf(rest), rank) > 0;
}

void AddRidadWonByPlayerToCardWithChosenForCollectSystem()
{
    const auto chosen = Cards::Chosen();
    const auto rank = Cards::RankOf(Cards::Dropped());
    if (rank == Cards::Jack || !CanTake(chosen) || LeavesGroup(rank))
        return;
    Capture(chosen);
}

void AddRidadBotWonByPlayerToCardWithChosenForCollectSystem()
{
    Capture(game.All<RidadBotChosenForCollect>());
}
