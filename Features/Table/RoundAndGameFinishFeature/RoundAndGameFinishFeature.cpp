#include "Features/Table/RoundAndGameFinishFeature/RoundAndGameFinishFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/SendScoreToChatRoomMiniFeature.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

static const AllFeature::Place<RoundAndGameFinishFeature> place;

static constexpr int lastLevel = 20;

static int TotalOf(int playerId)
{
    return Tallies::Of<TotalScore>(Seats::Of(playerId));
}

static int RoundScoreOf(int playerId)
{
    return Tallies::Of<CurrentScore>(Seats::Of(playerId));
}

// The end of a round

static void CreateRoundFinishWhenOnRoomProperties_Mirror_System(CoreEntity update)
{
    if (update.Get<OnRoomPropertiesUpdated>().propertiesThatChanged_Mirror.contains("RoundFinish")
        && GameModes::CurrentGame() == TypeOfGame::Charbarg && !GameModes::IsOfflineOrBot())
        game.Create<RoundFinish>();
}

static void CreateRoundFinishWithStartNewHandSystem(GameEntity request)
{
    if (!GameModes::IsOfflineOrBot() || game.Count<InDeckCard>() > 0)
        return;
    request.Destroy();
    game.Create<RoundFinish>();
}

static void CreateOnRoundFinishScoreScreenSystem()
{
    game.Set<OnRoundFinishScoreScreen>();
}

static void RemoveScoreScreenComponentsWithStartNextRoundSystem()
{
    game.Remove<OnRoundFinishScoreScreen>();
    game.Remove<OnGameFinishScoreScreen>();
    game.Remove<GameFinish>();
}

static void RemoveScoreScreenComponentsWithOnChoseGameClickedSystem()
{
    game.Remove<OnRoundFinishScoreScreen>();
    game.Remove<OnGameFinishScoreScreen>();
}

// The end of the game

static void CreateGameFinishWithTotalScoreSystem(GameEntity seat)
{
    if (GameModes::CurrentMode() && seat.Get<TotalScore>().Score >= GameModes::Current().WinningTotal)
        game.Set<GameFinish>();
}

/// Seats start with a total of 0; one that is still 0 when the round is over counts.
static bool HasResult(GameEntity seat)
{
    const auto* total = seat.Find<TotalScore>();
    return total && (total->Score != 0 || game.Count<TableClearedBeforeRoundFinish>() > 0);
}

static void CreateOnGameFinishScoreScreenSystem()
{
    game.Set<OnGameFinishScoreScreen>();
}

static void MakeWinner(int playerId, const QString& log)
{
    DebugService::LogError(log);
    Seats::Of(playerId).Set<Winner>();
}

static void CreateWinnerWithPlayerDisconnectedSystem(CoreEntity disconnect)
{
    if (game.Is<GameFinish>() || core.Is<OnMainMenu>() || !Seats::Of(1) || !Seats::Of(2) || game.Count<Winner>() > 0)
        return;
    const auto local = Seats::Local();
    if (local == 0)
        return;
    if (disconnect.Get<PlayerDisconnected>().Type == DisconnectingPlayerType::Self)
        MakeWinner(Seats::Other(local), local == 1 ? "WinFrom 14" : "WinFrom 15");
    else
        MakeWinner(local, local == 2 ? "WinFrom 12" : "WinFrom 13");
}

/// Equal totals make the local player the winner.
static void MakeWinnerByTotals()
{
    const auto lead = TotalOf(1) - TotalOf(2);
    if (lead > 0)
        MakeWinner(1, "New_WinFrom 1");
    else if (lead < 0)
        MakeWinner(2, "New_WinFrom 2");
    else if (Seats::Local() == 2)
        MakeWinner(2, "New_WinFrom 3");
    else
        MakeWinner(1, "New_WinFrom 4");
}

static void CreateWinnerWithGameFinishSystem()
{
    // Who has dropped out has lost, whatever the last cards bring.
    if (game.Count<Winner>() > 0)
        return;
    DebugService::LogError("Create Winner");
    MakeWinnerByTotals();
    if (Preferences::Has("TabbedWhilePlaying")) {
        // Who left the game in the meantime shares the win with the opponent. A server's result was there before he left.
        if (GameModes::IsOfflineOrBot())
            MakeWinner(Seats::Local() == 2 ? 1 : 2, Seats::Local() == 2 ? "New_WinFrom 5" : "New_WinFrom 6");
        Preferences::Delete("TabbedWhilePlaying");
    } else if (core.Is<OnlineMatchVsBot>() && Seats::Local() != 0) {
        const auto hasWon = Seats::Of(Seats::Local()).Is<Winner>();
        AnalyticsService::SendCustomEvent(hasWon ? "OnlineMatch_Won_Player" : "OnlineMatch_Won_Bot");
    }
}

// Both clients mark the result in the room, and leave once both marks are there.

static void WriteRoomPropertiesForDisconnectionWithWinnerSystem()
{
    auto* room = VelloranMirror::CurrentRoom();
    if (!room)
        return;
    if (core.Has<PlayerDisconnected>()) {
        core.Remove<PlayerDisconnected>();
        VelloranMirror::Disconnect("winner");
    } else {
        room->SetCustomProperties({{"WinnerCreated_" + BackendService::LocalId(), "Seen"}});
    }
}

static void SafelyDisconnectWithRoomPropertiesSystem(CoreEntity update)
{
    const auto& changed = update.Get<OnRoomPropertiesUpdated>().propertiesThatChanged_Mirror;
    const auto mine = "WinnerCreated_" + BackendService::LocalId();
    const auto theirs = "WinnerCreated_" + Opponent::BackendId();
    if (!changed.contains(mine) && !changed.contains(theirs))
        return;
    const auto leave = [] { VelloranMirror::Disconnect("result seen"); };
    const auto* room = VelloranMirror::CurrentRoom();
    if (!room)
        GameController::DoActionWithDelay(0.5f, leave);
    else if (room->customProperties.contains(mine) && room->customProperties.contains(theirs))
        GameController::DoActionWithDelay(2, leave);
}

static void CreateRequestDailyChallengeWithWinnerSystem()
{
    const auto local = Seats::Local();
    if (local == 0)
        return;
    if (Seats::Of(local).Is<Winner>()) {
        const auto* clubs = Seats::Of(local).Find<ClubsCollectedThisRound>();
        if (clubs && clubs->Value <= 6)
            core.Create<RequestChallenge>(DailyChallengeMode::WinWithout7Khaj);
        if (RoundScoreOf(Seats::Other(local)) <= 5)
            core.Create<RequestChallenge>(DailyChallengeMode::OpponentUnder5Points);
    }
    if (RoundScoreOf(1) == RoundScoreOf(2))
        core.Create<RequestChallenge>(DailyChallengeMode::WinWithEqualPoints);
}

static bool CountsForChallenges(GameEntity seat)
{
    const auto mode = GameModes::CurrentMode();
    return seat.Is<Winner>() && Seats::Of(1).Has<CurrentScore>() && Seats::Of(2).Has<CurrentScore>() && mode && !GameModes::IsFriendsTable()
        && mode != GameMode::OnlineStandardMatch;
}

static void RemoveChangeTurnWithMatchOrGameFinsihSystem()
{
    for (const auto change : game.All<ChangeTurn>())
        change.Destroy();
}

static void RemoveTabbedWhilePlayingBakhiyehSystem()
{
    Preferences::Delete("TabbedWhilePlaying");
}

static void RemoveGameFinishWithMainMenuSystem()
{
    game.Remove<GameFinish>();
}

// The player's progress at the table

static void UpdateTablesWinsWenWinnerSystem()
{
    const auto id = core.Get<CurrentTable>().table->Id;
    for (const auto entity : core.All<Table>()) {
        const auto [tile, level, wins] = entity.Get<Table>();
        if (tile->Id != id || level >= lastLevel)
            continue;
        if (wins + 1 < tile->levelUpCaps.value(level))
            entity.Replace<Table>(tile, level, wins + 1);
        else
            entity.Replace<Table>(tile, level + 1, 0);
        return;
    }
}

static void SaveTablesWinsWhenWinnerSystem()
{
    const auto record = TablesSevice::instance().ProgressRecord();
    Preferences::Set("Tables", record);
    BackendUserDataService::UpdateUserData({{"Tables", record}});
}

static bool IsLocalWinner(GameEntity seat)
{
    const auto* player = seat.Find<Player>();
    return seat.Is<Winner>() && player && player->PlayerId == Seats::Local() && GameModes::CurrentMode();
}

RoundAndGameFinishFeature::RoundAndGameFinishFeature() : Feature("RoundAndGameFinishFeature")
{
    React<Added<OnRoomPropertiesUpdated>, CreateRoundFinishWhenOnRoomProperties_Mirror_System>();
    React<Added<StartNewHand>, CreateRoundFinishWithStartNewHandSystem>();
    React<Added<RoundFinish>, CreateOnRoundFinishScoreScreenSystem>();
    React<Added<StartNextRound>, RemoveScoreScreenComponentsWithStartNextRoundSystem>();
    React<Added<StartGame>, RemoveScoreScreenComponentsWithOnChoseGameClickedSystem>();
    React<Added<TotalScore>, CreateGameFinishWithTotalScoreSystem>(HasResult);
    React<Added<Winner>, CreateOnGameFinishScoreScreenSystem>();
    React<Added<PlayerDisconnected>, CreateWinnerWithPlayerDisconnectedSystem>();
    React<Added<GameFinish>, CreateWinnerWithGameFinishSystem>();
    React<Added<Winner>, WriteRoomPropertiesForDisconnectionWithWinnerSystem>();
    React<Added<OnRoomPropertiesUpdated>, SafelyDisconnectWithRoomPropertiesSystem>();
    React<Added<Winner>, CreateRequestDailyChallengeWithWinnerSystem>(CountsForChallenges);
    React<Added<GameFinish, RoundFinish>, RemoveChangeTurnWithMatchOrGameFinsihSystem>(Unfiltered{});
    Add(SendScoreToChatRoomMiniFeature());
    React<Added<StartGame>, RemoveTabbedWhilePlayingBakhiyehSystem>();
    React<Added<OnMainMenu>, RemoveGameFinishWithMainMenuSystem>();
    React<Added<Winner>, UpdateTablesWinsWenWinnerSystem>(IsLocalWinner);
    React<Added<Winner>, SaveTablesWinsWhenWinnerSystem>(IsLocalWinner);
}
