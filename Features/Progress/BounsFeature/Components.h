#pragma once

#include "Features/Contexts.h"

/// The next loss gives half of the entry fee back.
struct HalfFeeBouns {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Every change of both ratings counts twice in the coming match.
struct DoubleMMRBouns {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// Losing the coming match costs no rating.
struct ShieldMMRBouns {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

// Each token pays for one bonus.

struct DoubleMMRBounsToken {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};
struct ShieldMMRBounsToken {
    using Kind = Core<Unique, AnyEvent>;
    int value = 0;
};
