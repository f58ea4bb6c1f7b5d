#pragma once

#include "Features/Contexts.h"

/// What the player may be asked to do today. The numbers are stored.
enum class DailyChallengeMode {
    TwoSoorsInOneOnlineQuickMatch = 3,
    Win4AcesInOneOnlineQuickMatch = 6,
    Make7KhajInOnlineQuickMatch,
    Win4CardsWithOneDropInQuickMatchOrOffline,
    Win6CardsWith1JackInQuickMatchOrOffline,
    Win1JackWithOtherJackInQuickMatchOrOffline,
    TwoSoorsInOneOnlineTurbo,
    Win4AcesInOneOnlineTurbo = 14,
    Make7KhajInOnlineTurbo,
    Win4CardsWithOneDropInTurboOrOffline,
    Win6CardsWith1JackInTurboOrOffline,
    Win1JackWithOtherJackInTurboOrOffline,
    OpponentUnder5Points = 20,
    WinWithout7Khaj,
    WinWithEqualPoints,
};

/// The match has brought the player forward in a challenge of this mode.
struct RequestChallenge {
    using Kind = Core<AnyEvent>;
    DailyChallengeMode Mode{};
};

/// A Plus member wants another challenge.
struct OnNewDailyChallengeRequestedForPlusUsers {
    using Kind = Core<DestroyedAfterFrame>;
};
