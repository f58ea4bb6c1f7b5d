#pragma once

#include "Features/Contexts.h"
#include "Platform/PlayFabRecords.h"

/// Each is named as its statistic.
enum class LeaderboardBrowsingPage { GiftsGiven, Online_GameWon, CurrentLevel, WeeklyMMR_V3, MMRS5, TotalChatRoomMiniGameWon };

/// The board that the player looks at. Replacing it loads it.
struct OnLeaderboardClicked {
    using Kind = Core<Unique, AnyEvent>;
    LeaderboardBrowsingPage Page = LeaderboardBrowsingPage::GiftsGiven;
};

/// The board that was loaded last: its ten best, and those around the player.
struct CurrentLeaderboardBrowsingPage {
    using Kind = Core<Unique, AnyEvent>;
    LeaderboardBrowsingPage Page = LeaderboardBrowsingPage::GiftsGiven;
    PlayFab::GetLeaderboardResult OthersResult;
    PlayFab::GetLeaderboardAroundPlayerResult MyResult;
};

struct LeaderboardLoading {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Nothing for a player who is not on the board, or whose rank the back end doesn't tell.
std::optional<int> OwnRank(const PlayFab::GetLeaderboardAroundPlayerResult& around);
