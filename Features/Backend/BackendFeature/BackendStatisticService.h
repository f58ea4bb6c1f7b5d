#pragma once

#include "Engine/Routine.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Platform/NetworkClock.h"
#include "Platform/PlayFabRecords.h"

/// The player's statistics, by their names.
namespace BackendStatisticService {

using Statistics = QHash<QString, int>;
using Error = std::function<void(const QString&)>;

/// These are the player's now. Both back ends get them as soon as they can.
void SendStatistic(const Statistics& updates);

/// What the player has of it, as far as the device knows.
int Stored(const QString& name);

// Each of these is answered once, later; callbacks may be empty.

/// These become the player's if a back end takes them. After an error nothing has changed.
void SendStatistic(const Statistics& updates, std::function<void()> onDone, Error onError = {});

/// All of them, from the current back end. The profile takes in what somebody else has changed there.
void GetPlayerStatistics(std::function<void(const Statistics&)> onResult, Error onError = {});

void GetLeaderboard(const PlayFab::GetLeaderboardRequest& request, Callback<PlayFab::GetLeaderboardResult> onResult, Error onError = {});
/// Nakama answers with the player's own entry alone, without a name, or with none.
void GetLeaderboardAroundPlayer(const PlayFab::GetLeaderboardAroundPlayerRequest& request,
    Callback<PlayFab::GetLeaderboardAroundPlayerResult> onResult, Error onError = {});

/// Nothing for a player who is not on the board.
std::optional<PlayFab::PlayerLeaderboardEntry> OwnEntry(const PlayFab::GetLeaderboardAroundPlayerResult& around);
/// From 1, on either back end.
int RankOf(const PlayFab::PlayerLeaderboardEntry& entry);

} // namespace BackendStatisticService
