#pragma once

#include "Features/Contexts.h"

// Bonuses for online matches, and tokens that the player can exchange for bonuses. `Key` is the preference that stores the component.

/// The next time the player loses a match with an entry fee in coins, half the fee is refunded.
struct HalfFeeBouns {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    static constexpr auto Key = "HalfFeeBounsTokenIsActive";
};

/// Doubles each change in the seasonal and the weekly rating. The bonus is normally used up by the next rated match.
struct DoubleMMRBouns {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    static constexpr auto Key = "DoubleMMRBounsTokenIsActive";
};

/// Prevents the player's ratings from dropping if they lose a rated match. The bonus is normally used up by the next rated match.
struct ShieldMMRBouns {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    static constexpr auto Key = "ShieldMMRBounsTokenIsActive";
};

// Each token pays for one bonus.

struct DoubleMMRBounsToken {
    using Kind = Core<Unique, AnyEvent>;
    static constexpr auto Key = "DoubleMMRBounsToken";
    int value = 0;
};
struct ShieldMMRBounsToken {
    using Kind = Core<Unique, AnyEvent>;
    static constexpr auto Key = "ShieldMMRBounsToken";
    int value = 0;
};
