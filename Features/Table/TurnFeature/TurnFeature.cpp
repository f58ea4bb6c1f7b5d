/*
 * Controls when a turn ends and who plays next. Drops, captures and new hands create a
 * `ChangeTurn` with a countdown, and `PassTurnOrEndHandSystem` acts when it expires. That either
 * moves `Turn` to the other seat or starts a new hand, which leads to another countdown. A new
 * `Turn` clears the Cassino choices of the previous one.
 */
#include "Features/Table/TurnFeature/TurnFeature.h"

#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/PossibleToPickFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/TurnFeature/CassinoTurn.h"
#include "Features/Table/TurnFeature/Components.h"

static const AllFeature::Registration<TurnFeature> registration;

void PassTurnSoon()
{
    constexpr float secondsBeforeNextTurn = 0.5f;
    game.Create<ChangeTurn>().Add<DecreasingTimer>(secondsBeforeNextTurn);
}

static void GiveTurnTo(GameEntity seat)
{
    // `Turn` is unique, so it is taken from the old seat before the new one gets it.
    game.Holder<Turn>().Remove<Turn>();
    if (seat)
        seat.Add<Turn>();
}

static void GiveFirstTurnSystem(GameEntity round)
{
    if (!GameModes::IsOfflineOrBot())
        return;
    // The first turn alternates: seat 1 starts rounds 1 and 3, seat 2 starts round 2.
    const auto isOddRound = round.Get<CurrentRound>().Value % 2 == 1;
    const auto firstPlayerId = isOddRound ? 1 : 2;
    GiveTurnTo(Seats::SeatOf(firstPlayerId));
    DebugService::LogError("TurnFromRound");
}

/// Passes the turn after a drop that doesn't allow a capture or a build. After a capture, `PassTurnAfterCaptureSystem` does so.
static void PassTurnAfterDropSystem(GameEntity dropped)
{
    // If a capture or build is possible, the turn stays open until the player has chosen.
    if (dropped.Has<WonByPlayerCard>() || game.Is<PossibleToPick>())
        return;
    PassTurnSoon();
    if (GameModes::CurrentGame() == TypeOfGame::Cassino)
        DebugService::LogError("ChangeTurnHappening 2.4");
}

static void PassTurnAfterCaptureSystem()
{
    constexpr float secondsToShowCapture = 1.5f;
    game.Create<ChangeTurn>().Add<DecreasingTimer>(secondsToShowCapture);
}

static void PassTurnOrEndHandSystem(const std::vector<GameEntity>& changes)
{
    // Expired changes are removed even if the turn doesn't pass here. However many expire
    // together, the turn passes once; passing it twice would give it back to the same player.
    for (const auto change : changes)
        change.Destroy();
    if (!GameModes::IsOfflineOrBot() || Seats::IdInTurn() == 0)
        return;
    // Counts the cards in both hands, so a player with an empty hand doesn't end the hand alone.
    const auto isHandOver = game.Count<InHandCard>() == 0;
    if (!isHandOver) {
        GiveTurnTo(Seats::SeatOf(Seats::OtherId(Seats::IdInTurn())));
        return;
    }
    DebugService::LogError("Creates Start New Hand");
    // `Turn` stays with the player who made the last move. The countdown after `StartNewHand` then
    // passes it to the other player, who opens the new hand.
    game.Create<StartNewHand>();
}

static void PassTurnAfterHandSystem()
{
    // During scoring, no countdown is started.
    if (core.Is<OnScoringSectionState>() || !GameModes::IsOfflineOrBot())
        return;
    PassTurnSoon();
    DebugService::LogError("ChangeTurnFromStartNewHand");
}

TurnFeature::TurnFeature() : Feature("TurnFeature")
{
    React<Added<CurrentRound>, GiveFirstTurnSystem>();
    React<Added<DroppedCard>, PassTurnAfterDropSystem>();
    React<Added<WonByPlayerCard>, PassTurnAfterCaptureSystem>();
    React<Added<Turn>, ForgetChoiceSystem>();
    React<Added<DroppedCard>, OfferDiscardSystem>();
    React<Added<CassionoChangeTurn>, DiscardOrBuildSystem>();
    React<Added<WonByPlayerCard>, ReleaseCapturedBuildSystem>();
    React<Added<CassinoBuildRemover>, ReleaseBuildSystem>();
    // The filter keeps out countdowns that belong to entities without `ChangeTurn`.
    React<Added<DecreasingTimer>, PassTurnOrEndHandSystem>(Expired<ChangeTurn>);
    React<Added<StartNewHand>, PassTurnAfterHandSystem>();
}
