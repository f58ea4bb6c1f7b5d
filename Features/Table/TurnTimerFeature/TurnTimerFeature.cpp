/*
 * Runs a countdown for the player in turn and acts when it runs out. An added `Turn` starts the
 * clock, a drop or a pending pick extends it, and a passed turn, a finished round or a
 * disconnection stops it. When the time is up, `IsTurnLostByTime` first rules out moves that are
 * made or may still arrive. Then the local player loses at once, whereas an opponent gets the
 * extra timer.
 */
#include "Engine/Clock.h"
#include "Features/AllFeature.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Busy.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/TableServices/RoomTable.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Features/Table/TurnTimerFeature/Components.h"

#include <algorithm>

static void StopTimers()
{
    game.Destroy<Player2TurnTimer>();
    game.Destroy<Player1TurnTimer>();
}

static void RemoveTurnTimerWithCollectSystem()
{
    if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        return;
    DebugService::LogError("TURN TIMER REMOVE FROM 1");
    StopTimers();
}

static float SecondsForTurn()
{
    constexpr float unlimited = 9999;
    constexpr float turbo = 10;
    constexpr float usual = 20;
    constexpr float extraAtFirst = 5;
    if (GameController::instance().UnlimmitedTurnTime)
        return unlimited;
    const auto seconds = GameModes::CurrentMode() == GameMode::OnlineTurbo ? turbo : usual;
    // A turbo turn that starts with full hands gets 10 + 5 = 15 seconds, a usual one 20 + 5 = 25.
    // The count must match exactly, so one card fewer means no extra time.
    const auto areHandsFull = game.Count<InHandCard>() == Cards::CountInFullHands;
    return areHandsFull ? seconds + extraAtFirst : seconds;
}

static void AddTimerToPlayerTurnTimerSystem(GameEntity seat)
{
    if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        return;
    const auto seconds = SecondsForTurn();
    // Later extensions don't change this value, which `MatchClocksView` uses as the full length of
    // the clock. It includes the extra time for full hands.
    game.Replace<CurrentGameModeTurnTimer>(seconds);
    // Clears the previous player's clock too, so that just one turn timer exists afterwards.
    StopTimers();
    const auto timer = seat.Is<Player1>() ? game.Create<Player1TurnTimer>() : game.Create<Player2TurnTimer>();
    timer.Add<DecreasingTimer>(seconds);
}

static float SecondsToCapture()
{
    return GameModes::CurrentMode() == GameMode::OnlineTurbo ? 1 : 3;
}

/// Adds `extraSeconds` to the running clocks, and ensures that each has at least `SecondsToCapture()` left. Without this minimum, a slow
/// server response to a drop could leave the player too little time to select cards.
static void ExtendTimers(float extraSeconds)
{
    const auto minimum = SecondsToCapture();
    // With a minimum of 3, a clock at 10 seconds that gets 3 more goes to 13, and one at -1 goes
    // to max(-1 + 3, 3) = 3.
    const auto extended = [=](float secondsLeft) { return std::max(secondsLeft + extraSeconds, minimum); };
    for (const auto timer : {game.Holder<Player2TurnTimer>(), game.Holder<Player1TurnTimer>()})
        if (timer.Has<DecreasingTimer>())
            timer.Replace<DecreasingTimer>(extended(timer.Get<DecreasingTimer>().Value));
    if (const auto grace = core.Holder<OpponentExtraTimer>())
        grace.Replace<DecreasingTimerCore>(extended(grace.Get<DecreasingTimerCore>().Value));
}

static void IncreaseTurnTimerWithCarDropSystem()
{
    ExtendTimers(SecondsToCapture());
}

static void LeaveTimeToTakeSystem()
{
    // In a usual match, adding zero leaves a clock at 10 seconds alone, but lifts one at 1 second
    // to 3.
    constexpr float onlyToMinimum = 0;
    if (RoomTable::WaitsForPick())
        ExtendTimers(onlyToMinimum);
}

static void LoseByTime(int localId)
{
    const auto* reasonInLog = localId == 1 ? "8" : "9";
    game.Set<TurnTimeOver>();
    // Against a bot, the disconnection is set here directly. This also stops the timers, through
    // the reaction to `PlayerDisconnected`.
    const auto hasNoConnectionToEnd = core.Is<OnlineMatchVsBot>();
    if (hasNoConnectionToEnd)
        core.Replace<PlayerDisconnected>(DisconnectingPlayerType::Self);
    else
        VelloranMirror::Disconnect(reasonInLog);
}

static void WaitForOpponentsLateMove()
{
    core.Set<OpponentExtraTimer>();
    // Gives the extra time its full length, even if the component was already there.
    core.Holder<OpponentExtraTimer>().Replace<DecreasingTimerCore>(OpponentExtraTimer::Length);
    DebugService::LogError("EXTRA TIMER ACTIVATED");
}

static void DisconnectPlayerWithTurnTimerSystem(GameEntity timer)
{
    if (GameController::instance().DontLoseWithTurnTimer) {
        timer.Replace<DecreasingTimer>(game.Get<CurrentGameModeTurnTimer>().value);
        return;
    }
    // Must be read before `Destroy`, because only the component on the timer tells whose clock it
    // is.
    const auto playerId = timer.Is<Player1TurnTimer>() ? 1 : 2;
    timer.Destroy();
    if (playerId == Seats::LocalId())
        LoseByTime(playerId);
    else
        WaitForOpponentsLateMove();
}

/// Returns whether the server may still confirm a move that the player made in time.
static bool MayMoveStillArrive(GameEntity timer)
{
    // The value counts from now, so a clock at -0.5 puts the end half a second ago. As long as the
    // data received doesn't reach up to that moment, a move made before it may still be on its
    // way.
    const auto end = Clock::Now() + timer.Get<DecreasingTimer>().Value;
    return Seats::IsLocalInTurn() && VelloranMirror::InRoom() && VelloranMirror::ReceivedUpTo() < end;
}

static bool IsTurnLostByTime(GameEntity timer)
{
    const auto hasExpired = Expired<Player1TurnTimer>(timer) || Expired<Player2TurnTimer>(timer);
    // A turn change or a clearing with a jack that is already under way counts as a move, even
    // though the clock has expired.
    const auto hasMoved = game.Count<ChangeTurn>() > 0 || game.Count<ClearTableWithJack>() > 0;
    return hasExpired && !hasMoved && RoomTable::Text("FinalScore").isEmpty() && !MayMoveStillArrive(timer);
}

static bool IsLocalClockRunning()
{
    const auto localId = Seats::LocalId();
    return (localId == 1 && game.Has<Player1TurnTimer>()) || (localId == 2 && game.Has<Player2TurnTimer>());
}

/// Limits the duration of turns, except in offline matches.
struct TurnTimerFeature : Feature {
    TurnTimerFeature() : Feature("TurnTimerFeature")
    {
        using Push = Added<OnRoomPropertiesUpdated>;

        React<Added<GameFinish, RoundFinish>, StopTimers>(Unfiltered{});
        React<Added<PlayerDisconnected>, StopTimers>();
        React<Added<OnMainMenu>, StopTimers>();
        React<Added<LastCollectorPlayer>, RemoveTurnTimerWithCollectSystem>();
        // Stop the clock as soon as the server passes the turn, because the clock could run out before the component `Turn` changes.
        React<Push, StopTimers>([](CoreEntity push) { return HasChanged(push, "Turn"); });
        React<Push, IncreaseTurnTimerWithCarDropSystem>([](CoreEntity push) { return HasChanged(push, "DropedId"); });
        React<Push, LeaveTimeToTakeSystem>([](CoreEntity push) { return HasChanged(push, "GameState"); });
        // Waits for `Turn` itself rather than the push, so no turn clock runs between the server's
        // change and the one at the table.
        React<Added<Turn>, AddTimerToPlayerTurnTimerSystem>();
        React<Added<DroppedCard>, IncreaseTurnTimerWithCarDropSystem>();
        // Listed last, so that the systems above can stop or extend the clock first.
        React<Added<DecreasingTimer>, DisconnectPlayerWithTurnTimerSystem>(IsTurnLostByTime);
    }
};

static const AllFeature::Registration<TurnTimerFeature> registration;
// Takes the function itself and not its result, because no turn exists yet during static
// initialization.
static const Busy ownTurn(Busy::OwnTurn, IsLocalClockRunning);
