#include "Engine/Clock.h"
#include "Features/AllFeature.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

static void RemoveOpponentExtraTimerSystem()
{
    core.Destroy<OpponentExtraTimer>();
}

/// Ends the opponent's extra time (`OpponentExtraTimer`) when one of the players leaves the match. If the opponent leaves during the extra
/// time, the player sees a message that the opponent's time ran out. This is the likely reason, because a device leaves the room when its
/// player's time runs out.
static void EndExtraTimeWithDisconnectSystem(CoreEntity disconnect)
{
    if (core.Is<OpponentExtraTimer>() && disconnect.Get<PlayerDisconnected>().Type == DisconnectingPlayerType::Opponent)
        core.Create<WonByOpponentTimeout>();
    core.Destroy<OpponentExtraTimer>();
}

static void RemoveOpponentExtraTimerWithTurnSystem()
{
    if (Seats::IsLocalInTurn())
        core.Destroy<OpponentExtraTimer>();
}

static void RemoveOpponentExtraTimerWithMenuSystem()
{
    core.Destroy<OpponentExtraTimer>();
    core.Destroy<RoomDestroyedFromExtraTimerSection>();
}

/// Ends the opponent's extra time for a move. First waits for all messages that the server sent during the extra time, because one of them
/// may contain the move.
static void CreateRoomDestroyedFromExtraTimerSectionSystem(CoreEntity extraTime)
{
    const auto secondsOverdue = -extraTime.Get<DecreasingTimerCore>().Value;
    const auto endOfExtraTime = Clock::Now() - secondsOverdue;
    const auto mustRecheckNextFrame = VelloranMirror::InRoom() && VelloranMirror::ReceivedUpTo() < endOfExtraTime;
    if (mustRecheckNextFrame)
        return;
    extraTime.Destroy();
    core.Set<RoomDestroyedFromExtraTimerSection>();
    DebugService::LogError("EXTRA TIMER EXECUTED");
}

static void CreateWinnerWithRoomDestroyedFromExtraTimerSectionSystem(CoreEntity destroyedRoom)
{
    destroyedRoom.Destroy();
    const auto seat = Seats::SeatOf(Seats::LocalId());
    if (!seat)
        return;
    seat.Set<Winner>();
    core.Create<WonByOpponentTimeout>();
    VelloranMirror::Disconnect("forced win");
}

/// Awards the player the win if the opponent doesn't move before the end of their extra time.
struct ForceDcFeature : Feature {
    ForceDcFeature() : Feature("ForceDcFeature")
    {
        // Check the room's property. The `Turn` component is updated later, and the extra time might expire first.
        const auto hasLateOpponentMoved = [](CoreEntity push) { return HasChanged(push, "Turn"); };
        constexpr auto hasLateOpponentUsedUpExtraTime = Expired<OpponentExtraTimer>;
        React<Added<OnRoomPropertiesUpdated>, RemoveOpponentExtraTimerSystem>(hasLateOpponentMoved);
        React<Added<Winner, WonByPlayerCard>, RemoveOpponentExtraTimerSystem>();
        React<Added<Turn>, RemoveOpponentExtraTimerWithTurnSystem>();
        React<Added<OnMainMenu>, RemoveOpponentExtraTimerWithMenuSystem>();
        React<Added<PlayerDisconnected>, EndExtraTimeWithDisconnectSystem>();
        React<Added<DecreasingTimerCore>, CreateRoomDestroyedFromExtraTimerSectionSystem>(hasLateOpponentUsedUpExtraTime);
        React<Added<RoomDestroyedFromExtraTimerSection>, CreateWinnerWithRoomDestroyedFromExtraTimerSectionSystem>();
    }
};

static const AllFeature::Registration<ForceDcFeature> registration;
