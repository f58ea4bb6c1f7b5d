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
    const auto areBothInRoom = room.Get<NumberOfOnlinePlayersInCurrentRoom>().Value == 2;
    if (!areBothInRoom)
        return;
    if (GameModes::IsStrangersTable())
        Preferences::Set(PrefsKeys::LeaveOnlineGame, QString("Online,0"));
    else if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        Preferences::Set(PrefsKeys::LeaveOfflineGame, QString("Offline,0"));
}

/// By how much the local player leads, over the round and all finished ones.
static int Lead()
{
    const auto mine = Seats::SeatOf(Seats::LocalId());
    const auto theirs = Seats::SeatOf(Seats::OtherId(Seats::LocalId()));
    if (!mine.Has<CurrentScore>() || !theirs.Has<CurrentScore>())
        return 0;
    const auto lead = mine.Get<CurrentScore>().Score - theirs.Get<CurrentScore>().Score;
    if (!mine.Has<TotalScore>() || !theirs.Has<TotalScore>())
        return lead;
    return lead + mine.Get<TotalScore>().Score - theirs.Get<TotalScore>().Score;
}

static void SaveLeaveGameWhenCurrentScore()
{
    if (GameModes::IsStrangersTable() && game.Count<Winner>() == 0)
        Preferences::Set(PrefsKeys::LeaveOnlineGame, QString("Online,%1").arg(Lead()));
}

static void RemoveLeaveGameWhenWinnerSystem()
{
    if (GameModes::IsStrangersTable())
        Preferences::Delete(PrefsKeys::LeaveOnlineGame);
    else if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        Preferences::Delete(PrefsKeys::LeaveOfflineGame);
}

/// Keeps a record of the game in progress, for as long as it has no winner.
struct LeaveGameFeature : Feature {
    LeaveGameFeature() : Feature("LeaveGameFeature")
    {
        React<Added<NumberOfOnlinePlayersInCurrentRoom>, SaveLeaveGameWhenStartGame>();
        React<Added<CurrentScore>, SaveLeaveGameWhenCurrentScore>();
        React<Added<Winner>, RemoveLeaveGameWhenWinnerSystem>();
    }
};

static const AllFeature::Registration<LeaveGameFeature> registration;
