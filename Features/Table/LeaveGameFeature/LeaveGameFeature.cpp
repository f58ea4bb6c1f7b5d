/*
 * Writes a short text to the preferences during a match and deletes it once there is a winner. The
 * text holds the kind of match and the local player's lead, separated by a comma. It starts with a
 * lead of 0 when the room has two players. At a strangers' table, it is rewritten with the new
 * lead when a round score is set.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

static void SaveLeaveGameWhenStartGame(CoreEntity room)
{
    // Reacts only to a count of exactly 2, so a player who is still waiting alone for an opponent
    // leaves no record.
    const auto isMatchStarting = room.Get<NumberOfOnlinePlayersInCurrentRoom>().Value == 2;
    if (!isMatchStarting)
        return;
    const QString recordIfLeftOnline = "Online,0", recordIfLeftOffline = "Offline,0";
    if (GameModes::IsStrangersTable())
        Preferences::Set(PrefsKeys::LeaveOnlineGame, recordIfLeftOnline);
    else if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        Preferences::Set(PrefsKeys::LeaveOfflineGame, recordIfLeftOffline);
}

// Returns how far the local player is ahead, negative if behind. With totals of 40 and 35 and
// round scores of 3 and 10, the result is 5 + (-7) = -2.
static int LocalPlayersLead()
{
    const auto player = Seats::SeatOf(Seats::LocalId());
    const auto opponent = Seats::SeatOf(Seats::OtherId(Seats::LocalId()));
    if (!player.Has<CurrentScore>() || !opponent.Has<CurrentScore>())
        return 0;
    const auto leadInRound = player.Get<CurrentScore>().Score - opponent.Get<CurrentScore>().Score;
    // Without totals on both seats, as in a first round, the round scores alone decide.
    if (!player.Has<TotalScore>() || !opponent.Has<TotalScore>())
        return leadInRound;
    const auto leadInFinishedRounds = player.Get<TotalScore>().Score - opponent.Get<TotalScore>().Score;
    return leadInFinishedRounds + leadInRound;
}

static void SaveLeaveGameWhenCurrentScore()
{
    // A score can still be set after the winner is known. Without the check for `Winner`, it would
    // bring back the record that `RemoveLeaveGameWhenWinnerSystem` has deleted.
    if (GameModes::IsStrangersTable() && game.Count<Winner>() == 0)
        Preferences::Set(PrefsKeys::LeaveOnlineGame, QString("Online,%1").arg(LocalPlayersLead()));
}

// Chooses the key by the same conditions as `SaveLeaveGameWhenStartGame`. Change both together, or
// a finished match keeps its record.
static void RemoveLeaveGameWhenWinnerSystem()
{
    if (GameModes::IsStrangersTable())
        Preferences::Delete(PrefsKeys::LeaveOnlineGame);
    else if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        Preferences::Delete(PrefsKeys::LeaveOfflineGame);
}

/// Keeps a record of an unfinished online match in the preferences, unless it is a match with friends. Nothing reads this record at
/// present.
struct LeaveGameFeature : Feature {
    LeaveGameFeature() : Feature("LeaveGameFeature")
    {
        React<Added<NumberOfOnlinePlayersInCurrentRoom>, SaveLeaveGameWhenStartGame>();
        React<Added<CurrentScore>, SaveLeaveGameWhenCurrentScore>();
        React<Added<Winner>, RemoveLeaveGameWhenWinnerSystem>();
    }
};

static const AllFeature::Registration<LeaveGameFeature> registration;
