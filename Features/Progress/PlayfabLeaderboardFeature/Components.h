#pragma once

#include "Features/Contexts.h"
#include "Platform/PlayFabRecords.h"

/// The leaderboards. Each is named after its PlayFab statistic.
enum class LeaderboardBrowsingPage { GiftsGiven, Online_GameWon, CurrentLevel, WeeklyMMR_V3, MMRS5, TotalChatRoomMiniGameWon };

/// The leaderboard that the player has selected. Replacing this component loads the leaderboard.
struct OnLeaderboardClicked {
    using Kind = Core<Unique, AnyEvent>;
    LeaderboardBrowsingPage Page = LeaderboardBrowsingPage::GiftsGiven;
};

/// The last loaded leaderboard. `OthersResult` contains the top ten, and `MyResult` the entries around the local player. On Nakama,
/// `MyResult` contains at most the player's own entry.
struct CurrentLeaderboardBrowsingPage {
    using Kind = Core<Unique, AnyEvent>;
    LeaderboardBrowsingPage Page = LeaderboardBrowsingPage::GiftsGiven;
    PlayFab::GetLeaderboardResult OthersResult;
    PlayFab::GetLeaderboardAroundPlayerResult MyResult;
};

struct LeaderboardLoading {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Returns the player's rank, or nothing if they aren't on the leaderboard or the back end doesn't report their rank.
std::optional<int> OwnRank(const PlayFab::GetLeaderboardAroundPlayerResult& around);
