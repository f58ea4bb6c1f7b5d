#pragma once

#include "Features/Contexts.h"

#include <array>

/// What the player may be asked to do today. The numbers are stored.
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

/// As the preferences spell them, in the same order.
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

/// The match has brought the player forward in a challenge of this mode.
struct RequestChallenge {
    using Kind = Core<AnyEvent>;
    DailyChallengeMode Mode{};
};

/// A Plus member wants another challenge.
struct OnNewDailyChallengeRequestedForPlusUsers {
    using Kind = Core<DestroyedAfterFrame>;
};

/// The challenges completed today.
struct CurrentDailyChallengeStep {
    using Kind = Core<Unique, AnyEvent>;
    int Step = 0;
};

/// The challenges allowed today.
struct CurrentDailyChallengeCap {
    using Kind = Core<Unique, AnyEvent>;
    int Step = 1;
};

/// The menu has yet to show a completion.
struct ShowDailyChallengeOnMenu {
    using Kind = Core<Unique>;
};

struct ChallengeComplete {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
