#pragma once

#include "Features/Contexts.h"

// `Key` is the key of the preference that stores the bonus or the tokens.

/// The player gets half of the entry fee back the next time they lose a match that has one.
struct HalfFeeBouns {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    static constexpr auto Key = "HalfFeeBounsTokenIsActive";
};

/// Changes in the seasonal and the weekly rating are doubled. The next rated match uses this bonus up, unless the player's gain in the
/// weekly rating is small or 0 (see `DeactivateBonusInMatch`).
struct DoubleMMRBouns {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    static constexpr auto Key = "DoubleMMRBounsTokenIsActive";
};

/// The player's ratings don't drop if they lose the next rated match.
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
