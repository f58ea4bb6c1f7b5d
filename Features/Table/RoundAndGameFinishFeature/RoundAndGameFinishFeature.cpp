/*
 * Detects when a round or a match is over and carries the result on through a chain of components.
 * A `RoundFinish` opens the round's score screen. A total that reaches the winning score sets
 * `GameFinish`, which leads to a `Winner` on a seat, which opens the final score screen. A
 * disconnection skips the totals and sets `Winner` directly, so each step first checks whether an
 * earlier one has already decided the match. Starting a new round or game clears the screens and
 * `GameFinish`.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/GameModesFeature/GameModesFeature.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/SeenResultMiniFeature.h"
#include "Features/Table/RoundAndGameFinishFeature/SendScoreToChatRoomMiniFeature.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

static int TotalOf(int playerId)
{
    return Tallies::TallyOf<TotalScore>(Seats::SeatOf(playerId));
}

// The end of a round

static void CreateRoundFinishWhenOnRoomProperties_Mirror_System(CoreEntity update)
{
    // Matches that are offline or against a bot are excluded, because
    // `CreateRoundFinishWithStartNewHandSystem` ends their rounds. The two conditions exclude each
    // other, so a round isn't ended by both.
    if (HasChanged(update, "RoundFinish") && GameModes::CurrentGame() == TypeOfGame::Charbarg && !GameModes::IsOfflineOrBot())
        game.Create<RoundFinish>();
}

static void CreateRoundFinishWithStartNewHandSystem(GameEntity request)
{
    if (!GameModes::IsOfflineOrBot() || game.Count<InDeckCard>() > 0)
        return;
    // With an empty deck there is nothing left to deal, so the request for a hand is replaced by
    // the end of the round. With even one card in the deck, the request is left alone.
    request.Destroy();
    game.Create<RoundFinish>();
}

static void CreateOnRoundFinishScoreScreenSystem()
{
    game.Set<OnRoundFinishScoreScreen>();
}

static void RemoveScoreScreenComponentsSystem()
{
    game.Destroy<OnRoundFinishScoreScreen>();
    game.Destroy<OnGameFinishScoreScreen>();
    game.Destroy<GameFinish>();
}

// The end of a match

static void CreateGameFinishWithTotalScoreSystem(GameEntity seat)
{
    // Runs for the seat whose total was set, so one seat reaching the target is enough. With a
    // target of 50, a total of 49 plays on and 50 ends the match.
    if (GameModes::CurrentMode() && seat.Get<TotalScore>().Score >= GameModes::CurrentTraits().WinningTotal)
        game.Set<GameFinish>();
}

/// Returns whether the seat's total score includes a finished round. The total starts at 0, so a total of 0 only counts if a round has
/// just ended.
static bool HasResult(GameEntity seat)
{
    const auto* total = seat.Find<TotalScore>();
    // A total of 5 or -3 counts at once. A total of 0 counts only while a
    // `TableClearedBeforeRoundFinish` exists, which keeps the initial 0 of a new match from being
    // taken for a result.
    return total && (total->Score != 0 || game.Count<TableClearedBeforeRoundFinish>() > 0);
}

static void CreateOnGameFinishScoreScreenSystem()
{
    game.Set<OnGameFinishScoreScreen>();
}

// Setting `Winner` does more than record the result: it opens the final score screen and makes
// `ResetTableFeature` start the return to the menu.
static void MakeWinner(int playerId, const QString& log)
{
    DebugService::LogError(log);
    Seats::SeatOf(playerId).Set<Winner>();
}

static void CreateWinnerWithPlayerDisconnectedSystem(CoreEntity disconnect)
{
    // Leaving a decided match also disconnects, and that must not name another winner.
    const auto isMatchOver = game.Is<GameFinish>() || game.Count<Winner>() > 0 || core.Is<OnMainMenu>();
    const auto areBothSeated = Seats::SeatOf(1) && Seats::SeatOf(2);
    if (isMatchOver || !areBothSeated)
        return;
    const auto localId = Seats::LocalId();
    // An ID of 0 is neither seat 1 nor seat 2, so it can't be told whose opponent has won.
    if (localId == 0)
        return;
    const auto hasLocalPlayerLeft = disconnect.Get<PlayerDisconnected>().Type == DisconnectingPlayerType::Self;
    // The number in the log shows both the local seat and the result: 14 and 13 come from seat 1
    // losing and winning, 15 and 12 from seat 2.
    const auto* logForOpponentsWin = localId == 1 ? "WinFrom 14" : "WinFrom 15";
    const auto* logForLocalWin = localId == 2 ? "WinFrom 12" : "WinFrom 13";
    if (hasLocalPlayerLeft)
        MakeWinner(Seats::OtherId(localId), logForOpponentsWin);
    else
        MakeWinner(localId, logForLocalWin);
}

static void BreakTieForLocalPlayer()
{
    // Every local ID other than 2, including 0, gives the win to seat 1.
    if (Seats::LocalId() == 2)
        MakeWinner(2, "New_WinFrom 3");
    else
        MakeWinner(1, "New_WinFrom 4");
}

static void MakeWinnerByTotals()
{
    // Totals of 60 and 55 give a lead of 5, so seat 1 wins; 55 and 60 give -5, so seat 2 wins.
    const auto lead = TotalOf(1) - TotalOf(2);
    if (lead > 0)
        MakeWinner(1, "New_WinFrom 1");
    else if (lead < 0)
        MakeWinner(2, "New_WinFrom 2");
    else
        BreakTieForLocalPlayer();
}

// Doesn't take the win away from the local seat. Both seats can hold `Winner` afterwards, and code
// that reads it must allow for that.
static void LetOpponentWinTooAsPenalty()
{
    const auto hasServerDecidedResult = !GameModes::IsOfflineOrBot();
    if (hasServerDecidedResult)
        return;
    const auto opponentId = Seats::LocalId() == 2 ? 1 : 2;
    MakeWinner(opponentId, opponentId == 1 ? "New_WinFrom 5" : "New_WinFrom 6");
}

static void ReportResultAgainstBot()
{
    // Reads the `Winner` component, so the winner must have been set before this is called.
    const auto hasWon = Seats::SeatOf(Seats::LocalId()).Is<Winner>();
    AnalyticsService::SendCustomEvent(hasWon ? "OnlineMatch_Won_Player" : "OnlineMatch_Won_Bot");
}

static void CreateWinnerWithGameFinishSystem()
{
    const auto hasSomebodyLeftMatch = game.Count<Winner>() > 0;
    // A win through a disconnection stands, even if that seat has the lower total.
    if (hasSomebodyLeftMatch)
        return;
    DebugService::LogError("Create Winner");
    MakeWinnerByTotals();
    const auto hasLeftApplicationDuringMatch = Preferences::Has("TabbedWhilePlaying");
    if (hasLeftApplicationDuringMatch) {
        LetOpponentWinTooAsPenalty();
        // The mark is a stored preference, so it must be deleted once used, or it would also
        // penalize the next match. A penalized match isn't reported to analytics.
        Preferences::Delete("TabbedWhilePlaying");
    } else if (core.Is<OnlineMatchVsBot>() && Seats::LocalId() != 0) {
        ReportResultAgainstBot();
    }
}

static void RemoveChangeTurnWithMatchOrGameFinsihSystem()
{
    // A turn change that is still pending would otherwise take effect after the end.
    for (const auto change : game.All<ChangeTurn>())
        change.Destroy();
}

static void RemoveTabbedWhilePlayingBakhiyehSystem()
{
    // A mark can be left over from a match that ended by disconnection, because
    // `CreateWinnerWithGameFinishSystem` then returns before deleting it.
    Preferences::Delete("TabbedWhilePlaying");
}

static void RemoveGameFinishWithMainMenuSystem()
{
    // A leftover `GameFinish` would make `CreateWinnerWithPlayerDisconnectedSystem` treat a later
    // match as already over.
    game.Destroy<GameFinish>();
}

/// Ends rounds and matches, and determines the winner.
struct RoundAndGameFinishFeature : Feature {
    RoundAndGameFinishFeature() : Feature("RoundAndGameFinishFeature")
    {
        React<Added<OnRoomPropertiesUpdated>, CreateRoundFinishWhenOnRoomProperties_Mirror_System>();
        React<Added<StartNewHand>, CreateRoundFinishWithStartNewHandSystem>();
        React<Added<RoundFinish>, CreateOnRoundFinishScoreScreenSystem>();
        React<Added<StartNextRound, StartGame>, RemoveScoreScreenComponentsSystem>();
        React<Added<TotalScore>, CreateGameFinishWithTotalScoreSystem>(HasResult);
        React<Added<Winner>, CreateOnGameFinishScoreScreenSystem>();
        React<Added<PlayerDisconnected>, CreateWinnerWithPlayerDisconnectedSystem>();
        React<Added<GameFinish>, CreateWinnerWithGameFinishSystem>();
        Add(SeenResultMiniFeature());
        constexpr Unfiltered evenIfDestroyedSince;
        // `RoundFinish` lasts only for a frame. The pending turn changes must be removed even if
        // it is gone when this reaction runs.
        React<Added<GameFinish, RoundFinish>, RemoveChangeTurnWithMatchOrGameFinsihSystem>(evenIfDestroyedSince);
        Add(SendScoreToChatRoomMiniFeature());
        React<Added<StartGame>, RemoveTabbedWhilePlayingBakhiyehSystem>();
        React<Added<OnMainMenu>, RemoveGameFinishWithMainMenuSystem>();
        Add(TablesWinsMiniFeature());
    }
};

static const AllFeature::Registration<RoundAndGameFinishFeature> registration;
