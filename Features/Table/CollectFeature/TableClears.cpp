/*
 * Captures cards that no player has selected, and keeps the last collector and the card counts up
 * to date. A Jack, or the seven of diamonds in Ridad, starts a countdown, and when it ends the
 * clearable cards go to the player who dropped the card. When a new hand starts with an empty
 * deck, the leftover cards go to the last collector, who must have been recorded by an earlier
 * capture.
 */
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/CollectFeature.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/IngameScoringFeature/ChallengeProgress.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToPickFeature/LegalPicks.h"
#include "Features/Table/SoorsFeature/Components.h"
#include "Features/Table/TableServices/NewOnlineService.h"

#include <algorithm>

static constexpr float secondsBeforeClear = 1;
/// The value of `WonByPlayerCard::IsWonByJack` for cards won automatically when the table is cleared. Despite the name, no Jack is needed.
static constexpr auto isWonByClear = true;

static void ClearTableSoon(GameEntity dropped)
{
    game.Create<ClearTableWithJack>(dropped.Get<DroppedCard>().WhoDroppedMe).Add<DecreasingTimer>(secondsBeforeClear);
}

void CreateClearTableWithJackWithDropSystem(GameEntity dropped)
{
    // A Jack that has nothing to capture starts no countdown and stays on the table like other
    // cards.
    if (Cards::RankOf(dropped) != Cards::Jack || !LegalPicks::ClearsTable(dropped) || !LegalPicks::CanCapture(dropped))
        return;
    ClearTableSoon(dropped);
    if (core.Is<OnlineMatchVsBot>())
        NewOnlineService::instance().TurnProhibitorForFakeOnline();
}

void CreateClearTableWithD7WithDropInRidadSystem(GameEntity dropped)
{
    if (GameModes::CurrentGame() != TypeOfGame::Ridad || !Cards::Is(dropped, 7, CardSuit::Diamonds))
        return;
    const auto table = Cards::OnTable();
    if (!table.empty())
        ClearTableSoon(dropped);
    const auto sum = Cards::SumOf(table);
    DebugService::Log(QString("D7Soor %1").arg(sum));
    constexpr int highestSumForSweep = 10;
    // A 4 and a 6 add up to 10 and count, while a 5 and a 6 make 11 and don't. An empty table
    // gives 0, which the lower bound rules out.
    const auto countsAsSweep = sum > 0 && sum <= highestSumForSweep;
    if (countsAsSweep)
        dropped.Set<D7Soor>();
}

/// Gives `cards`, which include the dropped card, to the player who dropped it. The won cards are briefly shown in a row, with the dropped
/// card at the end.
static void ClearTable(const std::vector<GameEntity>& cards, GameEntity dropped)
{
    const auto playerId = dropped.Get<DroppedCard>().WhoDroppedMe;
    const auto total = static_cast<int>(cards.size());
    const auto lastPosition = total - 1;
    // `position` only advances for captured cards, so their places have no gap wherever the
    // dropped card stands in the list. With three cards and the dropped one second, the positions
    // are 0, 2 and 1.
    for (int position = 0; const auto card : cards)
        card.Replace<WonByPlayerCard>(playerId, card == dropped ? lastPosition : position++, total, isWonByClear);
    if (playerId == Seats::LocalId())
        ChallengeProgress::CountCapture(dropped, Cards::Without(cards, {dropped}));
}

void AddWonByPlayerToCardWithCleareTableWithJackTimerSystem(const std::vector<GameEntity>& timers)
{
    auto droppedAndCaptured = game.All<AtTableCard>();
    std::erase_if(droppedAndCaptured, [](GameEntity card) { return !LegalPicks::IsClearable(card); });
    const auto dropped = Cards::Dropped();
    // The list includes the dropped card itself, so a size of 1 means that there is nothing to
    // capture.
    const auto hasCardToCapture = droppedAndCaptured.size() > 1;
    if (dropped && hasCardToCapture)
        ClearTable(droppedAndCaptured, dropped);
    // The timers are destroyed even if nothing was captured, so that a finished countdown doesn't
    // linger.
    for (const auto timer : timers)
        timer.Destroy();
}

void CreateAndUpdateLastCollectorSystem(GameEntity card)
{
    // Runs for each won card. The cards of one capture all name the same player, so the repeats
    // change nothing.
    if (GameModes::IsOfflineOrBot())
        game.Replace<LastCollectorPlayer>(card.Get<WonByPlayerCard>().PlayerId);
}

/// At the end of a round, gives the remaining table cards to the player who made the last capture.
void ClearTableWithStartNewHandOnLastHandSystem()
{
    // With no card left to deal, the hand that has just been played was the last of the round.
    const auto isRoundOver = game.Count<InDeckCard>() == 0;
    if (!GameModes::IsOfflineOrBot() || !isRoundOver)
        return;
    // Created before the collector is looked up, so that the end of the round is reported even if
    // nobody has captured a card.
    game.Create<TableClearedBeforeRoundFinish>();
    const auto* lastCollector = game.Find<LastCollectorPlayer>();
    if (!lastCollector)
        return;
    // Each leftover card is won as a group of its own, not as part of a row.
    constexpr int positionAlone = 0, totalAlone = 1;
    for (const auto card : game.All<AtTableCard>()) {
        card.Replace<WonByPlayerCard>(lastCollector->Id, positionAlone, totalAlone, isWonByClear);
        DebugService::Log(Cards::Describe(card));
    }
}

void UpdateCollectedCardNumWhenWonByPlayerSystem()
{
    // Counts all won cards afresh instead of adding to the old number, so it doesn't matter how
    // many cards a capture brings or how often this runs. A player without a seat is skipped.
    for (const auto playerId : {1, 2})
        if (const auto seat = Seats::SeatOf(playerId))
            seat.Replace<CollectedCardNum>(static_cast<int>(Cards::WonBy(playerId).size()));
}
