#pragma once

#include "Features/Contexts.h"

// Each names the preference that keeps it.

/// The next loss gives half of the entry fee back.
struct HalfFeeBouns {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    static constexpr auto Key = "HalfFeeBounsTokenIsActive";
};

/// Every change of both ratings counts twice in the coming match.
struct DoubleMMRBouns {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    static constexpr auto Key = "DoubleMMRBounsTokenIsActive";
};

/// Losing the coming match costs no rating.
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
