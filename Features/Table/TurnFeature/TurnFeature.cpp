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

static const AllFeature::Place<TurnFeature> place;

static constexpr float afterDrop = 0.5f;
static constexpr float afterCapture = 1.5f;

void PassTurnSoon()
{
    game.Create<ChangeTurn>().Add<DecreasingTimer>(afterDrop);
}

static void GiveTurnTo(GameEntity seat)
{
    game.Holder<Turn>().Remove<Turn>();
    if (seat)
        seat.Add<Turn>();
}

static void MakeFirstTurnWithCurrentRoundSystem(GameEntity round)
{
    if (!GameModes::IsOfflineOrBot())
        return;
    GiveTurnTo(Seats::Of(round.Get<CurrentRound>().Value % 2 == 1 ? 1 : 2));
    DebugService::LogError("TurnFromRound");
}

/// A card that has captured already passes the turn through that.
static void CreateChangeTurnWithDropSystem(GameEntity dropped)
{
    if (GameModes::CurrentGame() != TypeOfGame::Cassino && !dropped.Has<WonByPlayerCard>() && !game.Is<PossibleToPick>())
        PassTurnSoon();
}

static void CreateChangeTurnWithWonOnDropCardSystem()
{
    game.Create<ChangeTurn>();
}

static void AddTimerToChangeTurnSystem(GameEntity change)
{
    if (!change.Has<DecreasingTimer>())
        change.Add<DecreasingTimer>(afterCapture);
}

static void ChangeTurnOrStartNextHandWithChangeTurnTimerSystem(const std::vector<GameEntity>& changes)
{
    for (const auto change : changes)
        change.Destroy();
    if (!GameModes::IsOfflineOrBot() || Seats::InTurn() == 0)
        return;
    if (game.Count<InHandCard>() > 0) {
        GiveTurnTo(Seats::Of(Seats::Other(Seats::InTurn())));
        return;
    }
    DebugService::LogError("Creates Start New Hand");
    game.Create<StartNewHand>();
}

static void CreateChangeTurnWithStartNewHandSystem()
{
    if (core.Is<OnScoringSectionState>() || !GameModes::IsOfflineOrBot())
        return;
    PassTurnSoon();
    DebugService::LogError("ChangeTurnFromStartNewHand");
}

TurnFeature::TurnFeature() : Feature("TurnFeature")
{
    React<Added<CurrentRound>, MakeFirstTurnWithCurrentRoundSystem>();
    React<Added<DroppedCard>, CreateChangeTurnWithDropSystem>();
    React<Added<DroppedCard>, CreateChangeTurnWithDrop_CassinoSystem>();
    React<Added<WonByPlayerCard>, CreateChangeTurnWithWonOnDropCardSystem>();
    React<Added<Turn>, RemoveCassinodiscardWhenTurnSystem>();
    React<Added<DroppedCard>, CreateCassinoDiscardableWhenDropSystem>();
    React<Added<CassionoChangeTurn>, DiscardOrBuildSystem>();
    React<Added<WonByPlayerCard>, CreateCassinoBuildRemoverWhenWonByPlayerSystem>();
    React<Added<CassinoBuildRemover>, RemoveCassinoBuildSystem>();
    React<Added<ChangeTurn>, AddTimerToChangeTurnSystem>();
    React<Added<DecreasingTimer>, ChangeTurnOrStartNextHandWithChangeTurnTimerSystem>(Expired<ChangeTurn>);
    React<Added<StartNewHand>, CreateChangeTurnWithStartNewHandSystem>();
}
