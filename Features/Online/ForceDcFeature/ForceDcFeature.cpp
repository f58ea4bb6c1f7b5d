#include "Features/Online/ForceDcFeature/ForceDcFeature.h"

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

static const AllFeature::Place<ForceDcFeature> place;

static void RemoveOpponentExtraTimerSystem()
{
    core.Remove<OpponentExtraTimer>();
}

static void RemoveOpponentExtraTimerWithTurnSystem()
{
    if (Seats::IsLocalInTurn())
        core.Remove<OpponentExtraTimer>();
}

static void RemoveOpponentExtraTimerWithMenuSystem()
{
    core.Remove<OpponentExtraTimer>();
    core.Remove<RoomDestroyedFromExtraTimerSection>();
}

/// While the server is silent too, the opponent may well have moved, and both would win. The grace then lasts until
/// the server is heard or the connection counts as lost.
static void CreateRoomDestroyedFromExtraTimerSectionSystem(CoreEntity grace)
{
    constexpr float longestSilence = 3;
    if (VelloranMirror::InRoom() && VelloranMirror::Silence() > longestSilence)
        return;
    grace.Destroy();
    core.Set<RoomDestroyedFromExtraTimerSection>();
    DebugService::LogError("EXTRA TIMER EXECUTED");
}

static void CreateWinnerWithRoomDestroyedFromExtraTimerSectionSystem(CoreEntity over)
{
    over.Destroy();
    const auto seat = Seats::Of(Seats::Local());
    if (!seat)
        return;
    seat.Set<Winner>();
    core.Create<WonByOpponentTimeout>();
    VelloranMirror::Disconnect("forced win");
}

ForceDcFeature::ForceDcFeature() : Feature("ForceDcFeature")
{
    React<Added<Winner, WonByPlayerCard>, RemoveOpponentExtraTimerSystem>();
    React<Added<Turn>, RemoveOpponentExtraTimerWithTurnSystem>();
    React<Added<OnMainMenu>, RemoveOpponentExtraTimerWithMenuSystem>();
    React<Added<PlayerDisconnected>, RemoveOpponentExtraTimerSystem>();
    React<Added<DecreasingTimerCore>, CreateRoomDestroyedFromExtraTimerSectionSystem>(Expired<OpponentExtraTimer>);
    React<Added<RoomDestroyedFromExtraTimerSection>, CreateWinnerWithRoomDestroyedFromExtraTimerSectionSystem>();
}
