#include "Features/Online/DisconnectFeature/DisconnectFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Online/OnlineFeatures/PhotonMatchmakingService.h"
#include "Features/Online/PhotonCallBacksFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static const AllFeature::Place<DisconnectFeature> place;

static void CreateSafeToLeaveSystem()
{
    core.Set<SafeToLeave>();
}

static void RemoveSafeToLeaveSystem()
{
    core.Remove<SafeToLeave>();
}

/// Against the computer the room has been left on purpose.
static void CreatePlayerDisconnectedSystem(CoreEntity event)
{
    if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        return;
    if (event.Is<GamePausedOnVsBotMatch>() || !core.Is<OnlineMatchVsBot>())
        core.Replace<PlayerDisconnected>(event.Has<OnPlayerLeftRoom>() ? DisconnectingPlayerType::Opponent : DisconnectingPlayerType::Self);
}

static void CreateOrRemoveSafeToLeaveWithOnMainMenuAddedOrRemovedSystem()
{
    core.Set<SafeToLeave>(core.Is<OnMainMenu>());
}

static void LogInterruptedSteps()
{
    const bool steps[] = {core.Is<AuthenticatingToMasterServerInProgress>(), core.Is<JoiningPhotonRoomInProgress>(),
        core.Is<MatchMakingFirstCountdownTimer>(), core.Is<MatchMakingFinalCountdownTimer>()};
    for (int number = 5; const auto isRunning : steps) {
        if (isRunning)
            DebugService::LogError("isMatchMakingInterrupted " + QString::number(number));
        ++number;
    }
}

static void CreateMatchMakingInterruptedRemoveMatchMakingTimersWithPlayerDisconnectedSystem(CoreEntity disconnect)
{
    if (!core.Is<OpponentWanted>())
        return;
    LogInterruptedSteps();
    core.Set<MatchMakingInterrupted>();
    if (disconnect.Get<PlayerDisconnected>().Type == DisconnectingPlayerType::Self)
        return Say({"ارتباط با سرور قطع شد. دوباره تلاش کنید.", "The connection was lost. Please try again.",
            "انقطع الاتصال. يرجى المحاولة مرة أخرى."});
    // The full room has been noted as a match that the player has yet to finish.
    Preferences::Delete(PrefsKeys::LeaveOnlineGame);
    Say({"حریف پیش از شروع بازی رفت. ورودی از شما کم نشد.", "Your opponent left before the match. You paid nothing.",
            "غادر خصمك قبل بدء المباراة. لم تدفع شيئا."},
        4);
}

static void RemovePersistinComponentsWithMatchmakingInterruptedSystem()
{
    PhotonMatchmakingService::EndSearch();
    core.Remove<InPhotonMultiplayerRoom>();
}

DisconnectFeature::DisconnectFeature() : Feature("DisconnectFeature")
{
    AtStart<CreateSafeToLeaveSystem>();
    React<Added<Winner>, CreateSafeToLeaveSystem>();
    React<Added<OnlineMatchVsBot, OnPlayerEnteredRoom>, RemoveSafeToLeaveSystem>();
    React<Added<StartGame>, RemoveSafeToLeaveSystem>();
    React<Added<OnPlayerLeftRoom, OnLeftRoom, GamePausedOnVsBotMatch>, CreatePlayerDisconnectedSystem>();
    React<Changed<OnMainMenu>, CreateOrRemoveSafeToLeaveWithOnMainMenuAddedOrRemovedSystem>();
    React<Added<PlayerDisconnected>, CreateMatchMakingInterruptedRemoveMatchMakingTimersWithPlayerDisconnectedSystem>();
    React<Added<MatchMakingInterrupted>, RemovePersistinComponentsWithMatchmakingInterruptedSystem>();
}
