#pragma once

#include "Features/Contexts.h"

enum class LeaderboardBrowsingPage { GiftsGiven, Online_GameWon, CurrentLevel, WeeklyMMR_V3, MMRS5, TotalChatRoomMiniGameWon };

/// The board that the player looks at.
struct OnLeaderboardClicked {
    using Kind = Core<Unique, AnyEvent>;
    LeaderboardBrowsingPage Page = LeaderboardBrowsingPage::GiftsGiven;
};
