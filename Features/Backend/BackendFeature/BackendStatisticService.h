#pragma once

#include "Engine/Routine.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Platform/NetworkClock.h"
#include "Platform/PlayFabRecords.h"

/// Reads and writes the player's statistics, and reads the leaderboards.
namespace BackendStatisticService {

using Statistics = QHash<QString, int>;
using Error = std::function<void(const QString&)>;

/// Changes the player's statistics at once. Both back ends are updated as soon as possible.
void SendStatistic(const Statistics& updates);

/// Returns the player's value of a statistic, as stored on this device.
int Stored(const QString& name);

// Functions with callbacks are asynchronous, and call one of their callbacks, once. Callbacks may be empty.

/// Changes the player's statistics as soon as one of the back ends accepts the update. If both fail, nothing changes.
void SendStatistic(const Statistics& updates, std::function<void()> onDone, Error onError = {});

/// Reads the statistics from the current back end and merges them into the profile. The result is the merged statistics.
void GetPlayerStatistics(std::function<void(const Statistics&)> onResult, Error onError = {});

void GetLeaderboard(const PlayFab::GetLeaderboardRequest& request, Callback<PlayFab::GetLeaderboardResult> onResult, Error onError = {});
/// Requests the leaderboard entries around the player. On Nakama, the result has only the player's own entry, without a name, or no entry.
void GetLeaderboardAroundPlayer(const PlayFab::GetLeaderboardAroundPlayerRequest& request,
    Callback<PlayFab::GetLeaderboardAroundPlayerResult> onResult, Error onError = {});

/// Returns the player's own entry, or nothing if they aren't on the leaderboard.
std::optional<PlayFab::PlayerLeaderboardEntry> OwnEntry(const PlayFab::GetLeaderboardAroundPlayerResult& around);
/// Returns the entry's rank, which starts at 1 on both back ends.
int RankOf(const PlayFab::PlayerLeaderboardEntry& entry);

} // namespace BackendStatisticService
