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

/// Whose time runs out leaves the room himself, mostly before the grace is over.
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

/// The opponent may have moved in time, and the news be on its way. So the grace lasts until all is heard that the server
/// had said by its end, or the connection counts as lost.
static void CreateRoomDestroyedFromExtraTimerSectionSystem(CoreEntity extraTime)
{
    const auto secondsLeft = extraTime.Get<DecreasingTimerCore>().Value;
    const auto endOfExtraTime = Clock::Now() + secondsLeft;
    const auto canMoveStillArrive = VelloranMirror::InRoom() && VelloranMirror::ReceivedUpTo() < endOfExtraTime;
    if (canMoveStillArrive)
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

/// An opponent who stays silent beyond his time and a last grace loses.
struct ForceDcFeature : Feature {
    ForceDcFeature() : Feature("ForceDcFeature")
    {
        // The push itself counts: `Turn` follows it some frames later, when the grace may be over.
        React<Added<OnRoomPropertiesUpdated>, RemoveOpponentExtraTimerSystem>([](CoreEntity push) { return HasChanged(push, "Turn"); });
        React<Added<Winner, WonByPlayerCard>, RemoveOpponentExtraTimerSystem>();
        React<Added<Turn>, RemoveOpponentExtraTimerWithTurnSystem>();
        React<Added<OnMainMenu>, RemoveOpponentExtraTimerWithMenuSystem>();
        React<Added<PlayerDisconnected>, EndExtraTimeWithDisconnectSystem>();
        React<Added<DecreasingTimerCore>, CreateRoomDestroyedFromExtraTimerSectionSystem>(Expired<OpponentExtraTimer>);
        React<Added<RoomDestroyedFromExtraTimerSection>, CreateWinnerWithRoomDestroyedFromExtraTimerSectionSystem>();
    }
};

static const AllFeature::Registration<ForceDcFeature> registration;
