#pragma once

#include "Engine/Routine.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Platform/NetworkClock.h"
#include "Platform/PlayFabRecords.h"

/// Reads and writes the player's statistics, and reads the leaderboards.
namespace BackendStatisticService {

using Statistics = QHash<QString, int>;
using Error = std::function<void(const QString&)>;

/// Changes the statistics without waiting for the back ends, which are updated in the background.
void SendStatistic(const Statistics& updates);

/// Returns the value of a statistic that is stored on this device. Doesn't work for "CurrentLevel", "XP" or "WeeklyMMR_V3", which are
/// stored in a different form (see `MergeRules::ToMergeable`).
int Stored(const QString& name);

// Functions with callbacks are asynchronous, and call exactly one of their callbacks. Callbacks may be empty.

/// Changes the player's statistics as soon as one of the back ends accepts the update. If both fail, nothing changes.
void SendStatistic(const Statistics& updates, std::function<void()> onDone, Error onError = {});

/// Reads the statistics from the current back end and merges them into the profile. The result is the merged statistics.
void GetPlayerStatistics(std::function<void(const Statistics&)> onResult, Error onError = {});

void GetLeaderboard(const PlayFab::GetLeaderboardRequest& request, Callback<PlayFab::GetLeaderboardResult> onResult, Error onError = {});
/// Requests the leaderboard entries around a player. On Nakama, this must be the local player, and the result contains at most their own
/// entry, without a name.
void GetLeaderboardAroundPlayer(const PlayFab::GetLeaderboardAroundPlayerRequest& request,
    Callback<PlayFab::GetLeaderboardAroundPlayerResult> onResult, Error onError = {});

/// Returns the player's own entry, or nothing if they aren't on the leaderboard.
std::optional<PlayFab::PlayerLeaderboardEntry> OwnEntry(const PlayFab::GetLeaderboardAroundPlayerResult& around);
/// Returns the entry's rank, counted from 1. The entry must come from the current back end.
int RankOf(const PlayFab::PlayerLeaderboardEntry& entry);

} // namespace BackendStatisticService
