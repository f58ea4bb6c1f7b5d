/*
 * Clears the table between rounds and dismantles the whole match when it is left. `RoundFinish`
 * and `ResetGame` both lead to `ResetTable`, which removes the cards, the turn and pending
 * actions, while `ResetGame` also removes the players, the round data and the online connection. A
 * `Winner` doesn't reset anything directly: it goes to `BackButtonManager`, which creates
 * `ResetGame` once the result has been shown.
 */
#include "Features/AllFeature.h"
#include "Features/Bots/BotArtificialIntelligenceFeature/Components.h"
#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/ResetTableFeature/BackButtonManager.h"
#include "Features/Table/ResetTableFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

static void ResetGameOnNextFrame()
{
    // Remove the request first. It is unique, and a later request must count as newly added to
    // trigger the reaction again.
    core.Destroy<ResetOnNextFrame>();
    game.Create<ResetGame>();
    DebugService::LogError("back button thing");
}

static void CreateResetTableSystem()
{
    game.Create<ResetTable>();
}

// Destroys the entities themselves, with everything else on them. Don't use it for components that
// sit on a seat.
template <class Component>
static void DestroyAll()
{
    for (const auto entity : game.All<Component>())
        entity.Destroy();
}

/// Cancels pending actions, which could otherwise take effect in the next round.
static void CancelPlannedActions()
{
    DestroyAll<ChangeTurn>();
    DestroyAll<ClearTableWithJack>();
    DestroyAll<BotActionData>();
}

static void DoRequiredActionsWithResetTableSystem()
{
    for (const auto card : game.All<Card>())
        card.Set<Destroyed>();
    // Only the turn is taken from the seat. The seat itself must survive, because this also runs
    // between rounds.
    game.Holder<Turn>().Remove<Turn>();
    CancelPlannedActions();
}

// Removing the two score screen components also closes their screens. `GameFinish` isn't removed
// here; `RoundAndGameFinishFeature` does that when the menu opens or a new game or round starts.
static void DestroyMatchState()
{
    game.Destroy<Player1>();
    game.Destroy<Player2>();
    game.Destroy<CurrentRound>();
    game.Destroy<CurrentRoundHand>();
    game.Destroy<OnRoundFinishScoreScreen>();
    game.Destroy<OnGameFinishScoreScreen>();
    game.Destroy<LastCollectorPlayer>();
    game.Destroy<MakeCardsUnclickableForAutoCollect>();
    DestroyAll<StartGame>();
    DestroyAll<SendWonByPlayerMessage>();
}

static void LeaveOnlineMatch()
{
    // `LeaveTable` disconnects only after the player has given up. For a match played to its end,
    // the connection is closed here.
    if (GameModes::IsOnlineTable()) {
        VelloranMirror::Disconnect("reset");
        DebugService::LogError("DC from here");
    }
    core.Destroy<PlayerDisconnected>();
    core.Destroy<OnlineMatchVsBot>();
    core.Destroy<Server>();
    core.Destroy<Client>();
}

static void DoRequiredActionsWithResetGameSystem()
{
    DebugService::LogError("Reset Table");
    DestroyMatchState();
    LeaveOnlineMatch();
}

static void CreateResetGameWithGameFinishSystem()
{
    // If the player has already given up, or a second seat also gets `Winner`, this call has no
    // effect, because a return is already in progress.
    BackButtonManager::instance().QuitGameFromFinish();
}

struct CreateResetGameWithResetOnNextFrameSystem : Feature {
    CreateResetGameWithResetOnNextFrameSystem() : Feature("CreateResetGameWithResetOnNextFrameSystem")
    {
        React<Added<ResetOnNextFrame>, ResetGameOnNextFrame>();
    }
};

// Static objects in one source file are initialized in the order of their definitions, so this
// feature is registered before `ResetTableFeature`.
static const AllFeature::Registration<CreateResetGameWithResetOnNextFrameSystem> earlierRegistration;

/// Clears the table after a round, and removes the match state after a match.
struct ResetTableFeature : Feature {
    ResetTableFeature() : Feature("ResetTableFeature")
    {
        React<Added<ResetGame, RoundFinish>, CreateResetTableSystem>();
        React<Added<ResetTable>, DoRequiredActionsWithResetTableSystem>();
        React<Added<ResetGame>, DoRequiredActionsWithResetGameSystem>();
        React<Added<Winner>, CreateResetGameWithGameFinishSystem>();
    }
};

static const AllFeature::Registration<ResetTableFeature> registration;
