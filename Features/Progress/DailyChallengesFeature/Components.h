#pragma once

#include "Features/Contexts.h"

#include <array>

/// The possible daily challenges. One of them is drawn at random.
enum class DailyChallengeMode {
    OneTurboMatchWin,
    OneQuickMatchWin,
    OneOfflineMatchPlay,
    TwoSoorsInOneOnlineQuickMatch,
    Win10LooAnd2LooBothInOnlineQuickMatch,
    Win4JacksInOneOnlineQuickMatch,
    Win4AcesInOneOnlineQuickMatch,
    Make7KhajInOnlineQuickMatch,
    Win4CardsWithOneDropInQuickMatchOrOffline,
    Win6CardsWith1JackInQuickMatchOrOffline,
    Win1JackWithOtherJackInQuickMatchOrOffline,
    TwoSoorsInOneOnlineTurbo,
    Win10LooAnd2LooBothInOnlineTurbo,
    Win4JacksInOneOnlineTurbo,
    Win4AcesInOneOnlineTurbo,
    Make7KhajInOnlineTurbo,
    Win4CardsWithOneDropInTurboOrOffline,
    Win6CardsWith1JackInTurboOrOffline,
    Win1JackWithOtherJackInTurboOrOffline,
    Grab1Level,
    OpponentUnder5Points,
    WinWithout7Khaj,
    WinWithEqualPoints,
};

/// The names of the challenges in the preferences, in the order of `DailyChallengeMode`.
inline constexpr std::array DailyChallengeModeNames = {"OneTurboMatchWin", "OneQuickMatchWin", "OneOfflineMatchPlay",
    "TwoSoorsInOneOnlineQuickMatch", "Win10LooAnd2LooBothInOnlineQuickMatch", "Win4JacksInOneOnlineQuickMatch",
    "Win4AcesInOneOnlineQuickMatch", "Make7KhajInOnlineQuickMatch", "Win4CardsWithOneDropInQuickMatchOrOffline",
    "Win6CardsWith1JackInQuickMatchOrOffline", "Win1JackWithOtherJackInQuickMatchOrOffline", "TwoSoorsInOneOnlineTurbo",
    "Win10LooAnd2LooBothInOnlineTurbo", "Win4JacksInOneOnlineTurbo", "Win4AcesInOneOnlineTurbo", "Make7KhajInOnlineTurbo",
    "Win4CardsWithOneDropInTurboOrOffline", "Win6CardsWith1JackInTurboOrOffline", "Win1JackWithOtherJackInTurboOrOffline", "Grab1Level",
    "OpponentUnder5Points", "WinWithout7Khaj", "WinWithEqualPoints"};

struct CurrentDailyChallengeMode {
    using Kind = Core<Unique, AnyEvent>;
    DailyChallengeMode CurrentMode{};
};

/// The player has met the condition of this challenge, which isn't necessarily today's challenge.
struct RequestChallenge {
    using Kind = Core<AnyEvent>;
    DailyChallengeMode Mode{};
};

/// A Plus member's request for a different daily challenge.
struct OnNewDailyChallengeRequestedForPlusUsers {
    using Kind = Core<DestroyedAfterFrame>;
};

/// The number of challenges that the player has completed today.
struct CurrentDailyChallengeStep {
    using Kind = Core<Unique, AnyEvent>;
    int Step = 0;
};

/// The number of challenges that the player can complete today.
struct CurrentDailyChallengeCap {
    using Kind = Core<Unique, AnyEvent>;
    int Step = 1;
};

/// The player has completed a challenge, but the menu hasn't shown it yet.
struct ShowDailyChallengeOnMenu {
    using Kind = Core<Unique>;
};

struct ChallengeComplete {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
