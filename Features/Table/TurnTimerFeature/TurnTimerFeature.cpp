#include "Features/AllFeature.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/MirrorOnlineFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/DroppingFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/TableServices/RoomTable.h"
#include "Features/Table/TurnFeature/Components.h"
#include "Features/Table/TurnTimerFeature/Components.h"

static void StopTimers()
{
    game.Remove<Player2TurnTimer>();
    game.Remove<Player1TurnTimer>();
}

static float TurnTime()
{
    constexpr float turbo = 10, usual = 20, extraAtFirst = 5;
    const auto time = GameModes::CurrentMode() == GameMode::OnlineTurbo ? turbo : usual;
    return game.Count<InHandCard>() == 8 ? time + extraAtFirst : time;
}

static void RemoveTimersWithGameFinishSystem()
{
    game.Holder<Player2TurnTimer>().Remove<DecreasingTimer>();
    game.Holder<Player1TurnTimer>().Remove<DecreasingTimer>();
}

static void CreateCurrentGameModeTurnTimerSystem()
{
    if (GameController::instance().UnlimmitedTurnTime)
        game.Replace<CurrentGameModeTurnTimer>(9999.f);
    else if (GameModes::CurrentMode() != GameMode::OfflineMatch)
        game.Replace<CurrentGameModeTurnTimer>(TurnTime());
}

static void LoseByTime(int seat)
{
    game.Set<TurnTimeOver>();
    if (core.Is<OnlineMatchVsBot>())
        core.Replace<PlayerDisconnected>(DisconnectingPlayerType::Self);
    else
        VelloranMirror::Disconnect(seat == 1 ? "8" : "9");
}

static void GiveOpponentGrace()
{
    core.Set<OpponentExtraTimer>();
    core.Holder<OpponentExtraTimer>().Replace<DecreasingTimerCore>(OpponentExtraTimer::Length);
    DebugService::LogError("EXTRA TIMER ACTIVATED");
}

static void DisconnectPlayerWithTurnTimerSystem(GameEntity timer)
{
    timer.Remove<DecreasingTimer>();
    if (GameController::instance().DontLoseWithTurnTimer) {
        timer.Add<DecreasingTimer>(game.Get<CurrentGameModeTurnTimer>().value);
        return;
    }
    const auto seat = timer.Is<Player1TurnTimer>() ? 1 : 2;
    if (seat == Seats::Local()) {
        LoseByTime(seat);
    } else {
        timer.Destroy();
        GiveOpponentGrace();
    }
}

static void RemoveTurnTimerWithPlayerDisconnectedSystem()
{
    StopTimers();
}

static void RemoveTurnTimerWithCollectSystem()
{
    if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        return;
    DebugService::LogError("TURN TIMER REMOVE FROM 1");
    StopTimers();
}

static void RemoveTurnTimerWithEndRoundSystem()
{
    StopTimers();
}

static void RemoveTurnTimerWithOnMainMenuSystem()
{
    StopTimers();
}

static void AddTimerToPlayerTurnTimerSystem(GameEntity seat)
{
    if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        return;
    const auto isFirst = seat.Is<Player1>();
    game.Set<Player1TurnTimer>(isFirst);
    game.Set<Player2TurnTimer>(!isFirst);
    const auto timer = isFirst ? game.Holder<Player1TurnTimer>() : game.Holder<Player2TurnTimer>();
    timer.Replace<DecreasingTimer>(game.Get<CurrentGameModeTurnTimer>().value);
}

/// The news of an opponent's drop may come after his time.
static void IncreaseTurnTimerWithCarDropSystem()
{
    const auto more = GameModes::CurrentMode() == GameMode::OnlineTurbo ? 1.f : 3.f;
    for (const auto timer : {game.Holder<Player2TurnTimer>(), game.Holder<Player1TurnTimer>()})
        if (timer.Has<DecreasingTimer>())
            timer.Replace<DecreasingTimer>(timer.Get<DecreasingTimer>().Value + more);
    if (const auto grace = core.Holder<OpponentExtraTimer>())
        grace.Replace<DecreasingTimerCore>(grace.Get<DecreasingTimerCore>().Value + more);
}

/// Once the last card has decided, nobody has a move left.
static bool IsTurnOver(GameEntity timer)
{
    return (Expired<Player1TurnTimer>(timer) || Expired<Player2TurnTimer>(timer)) && RoomTable::Text("FinalScore").isEmpty();
}

/// Limits the time of a turn at every table but the offline one.
struct TurnTimerFeature : Feature {
    TurnTimerFeature() : Feature("TurnTimerFeature")
    {
        React<Added<GameFinish, RoundFinish>, RemoveTimersWithGameFinishSystem>(Unfiltered{});
        React<Added<Turn>, CreateCurrentGameModeTurnTimerSystem>();
        React<Added<DecreasingTimer>, DisconnectPlayerWithTurnTimerSystem>(IsTurnOver);
        React<Added<PlayerDisconnected>, RemoveTurnTimerWithPlayerDisconnectedSystem>();
        React<Added<LastCollectorPlayer>, RemoveTurnTimerWithCollectSystem>();
        React<Added<RoundFinish>, RemoveTurnTimerWithEndRoundSystem>();
        React<Added<OnMainMenu>, RemoveTurnTimerWithOnMainMenuSystem>();
        React<Added<Turn>, AddTimerToPlayerTurnTimerSystem>();
        React<Added<DroppedCard, MirrorDroppedCard>, IncreaseTurnTimerWithCarDropSystem>();
    }
};

static const AllFeature::Place<TurnTimerFeature> place;
