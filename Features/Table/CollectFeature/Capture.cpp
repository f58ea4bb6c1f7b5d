/*
 * Checks the selected table cards against the dropped card and hands a legal selection to
 * `Capture`, which marks all of these cards as won. The Charbarg and Ridad systems run when the
 * selection changes, so an incomplete selection is simply left alone until it fits. `Capture`
 * reads the player from `DroppedCard`, so it has to run while a card is still marked as dropped.
 */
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
    auto won = taken;
    // The dropped card goes first, so taking two cards gives the positions 0 to 2 and a total of
    // 3.
    won.insert(won.begin(), dropped);
    const auto total = static_cast<int>(won.size());
    constexpr auto isWonByJack = false;
    QStringList ids;
    for (int position = 0; const auto card : won) {
        card.Replace<WonByPlayerCard>(playerId, position++, total, isWonByJack);
        ids.append(QString::number(Cards::IdOf(card)));
    }
    game.Create<SendWonByPlayerMessage>(ids.join('-'));
    if (playerId == Seats::LocalId())
        ChallengeProgress::CountCapture(dropped, taken);
}

bool CanDroppedCardTake(const std::vector<GameEntity>& chosen)
{
    const auto rank = Cards::RankOf(Cards::Dropped());
    // A face card takes exactly one card of its own rank. The size is tested first, so that
    // `front()` isn't called on an empty selection.
    if (Cards::IsFaceRank(rank))
        return chosen.size() == 1 && Cards::RankOf(chosen.front()) == rank;
    return MathService::MultiCollecterChecker(Cards::RanksOf(chosen), rank);
}

void AddWonByPlayerToCardWithChosenForCollectSystem()
{
    const auto dropped = Cards::Dropped();
    const auto chosen = Cards::Chosen();
    // Cards that clear the table are left to the countdown in TableClears.cpp.
    if (LegalPicks::ClearsTable(dropped) || !LegalPicks::IsCapture(dropped, chosen))
        return;
    Capture(chosen);
    const auto isKingOrQueen = Cards::RankOf(dropped) > Cards::Jack;
    const auto mustSeemToAskServer = isKingOrQueen && core.Is<OnlineMatchVsBot>();
    if (mustSeemToAskServer)
        NewOnlineService::instance().TurnProhibitorForFakeOnline();
}

static bool CanCaptureMoreThanChosen(int rank)
{
    // Looks for groups among the unselected cards, so that a Ridad capture is held back while the
    // player can still add another group.
    const auto notChosen = Cards::Without(Cards::OnTable(), Cards::Chosen());
    return !Cards::IsFaceRank(rank) && MathService::CalculateCombinations(Cards::RanksOf(notChosen), rank) > 0;
}

void AddRidadWonByPlayerToCardWithChosenForCollectSystem()
{
    const auto chosen = Cards::Chosen();
    const auto rank = Cards::RankOf(Cards::Dropped());
    const auto capturesAllPossible = CanDroppedCardTake(chosen) && !CanCaptureMoreThanChosen(rank);
    if (rank != Cards::Jack && capturesAllPossible)
        Capture(chosen);
}

void AddRidadBotWonByPlayerToCardWithChosenForCollectSystem()
{
    // The marks stay on the won cards until `RemoveChosenWithTurnSystem` takes them off.
    Capture(game.All<RidadBotChosenForCollect>());
}
