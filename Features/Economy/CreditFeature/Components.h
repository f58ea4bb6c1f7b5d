#pragma once

#include "Features/Contexts.h"

/// The player's coins. Change them with `IncreaseCredit`; only the back end's correction replaces them.
struct Credit {
    using Kind = Core<Unique, AnyEvent>;
    int Value = 0;
};

/// Adds coins to the balance, or takes them away. Who takes them checks first that they are there.
struct IncreaseCredit {
    using Kind = Core<AnyEvent>;
    int value = 0;
};

/// On an `IncreaseCredit`: it was bought or is given back, so no boost doubles it.
struct DontUseBoost {
    using Kind = Core<>;
};

/// Tells the player that something costs more coins than there are.
struct NotEnoughCredit {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// Wins pay a fifth more until the application ends.
struct GiveExteraReward {
    using Kind = Core<Unique>;
};

/// What the match in play has paid so far, with the boost, for its result screen.
struct MatchPrize {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int Prize = 0;
    int Extra = 0;
    int Refund = 0;
};
