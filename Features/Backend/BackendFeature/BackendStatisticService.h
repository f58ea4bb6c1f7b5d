#pragma once

#include "Engine/Routine.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Platform/Network.h"
#include "Platform/PlayFabRecords.h"

/// The player's statistics, by their names. They are written to both back ends and read from the current one. Every
/// call is answered once, later; callbacks may be empty.
namespace BackendStatisticService {

using Statistics = QHash<QString, int>;
using Error = std::function<void(const QString&)>;

/// It has worked as soon as one back end has taken it.
void SendStatistic(const Statistics& updates, std::function<void()> result = {}, Error error = {});
void SendStatisticToNakamaStorageAsync(const Statistics& updates, std::function<void()> result = {}, Error error = {});

// For those who must know which back end has taken a change.

/// The stored values count; a board that fails does not.
void SetOnNakama(const Statistics& updates, std::function<void()> result, Error error);
/// The values are changes of statistics that add up. It has worked once the boards' new totals are stored too.
void AddOnNakama(const Statistics& changes, std::function<void()> result, Error error);
/// Adds the changes of these statistics that the back end's `Backlog` holds, each once however often it is tried.
Routine AddBacklog(MyCurrentBackend backend, QStringList names, std::function<void()> result, Error error);

/// No names mean all; more may come than were asked for. One that was never written is missing.
void GetPlayerStatistics(const QStringList& names, std::function<void(const Statistics&)> result, Error error = {});

void GetLeaderboard(const PlayFab::GetLeaderboardRequest& request, Callback<PlayFab::GetLeaderboardResult> result, Error error = {});
/// Nakama answers with the player's own entry alone, without a name, or with none.
void GetLeaderboardAroundPlayer(const PlayFab::GetLeaderboardAroundPlayerRequest& request,
    Callback<PlayFab::GetLeaderboardAroundPlayerResult> result, Error error = {});

/// Nothing for a player who is not on the board.
std::optional<PlayFab::PlayerLeaderboardEntry> OwnEntry(const PlayFab::GetLeaderboardAroundPlayerResult& around);
/// From 1, on either back end.
int RankOf(const PlayFab::PlayerLeaderboardEntry& entry);

} // namespace BackendStatisticService
