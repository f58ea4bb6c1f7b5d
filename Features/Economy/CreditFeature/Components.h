#pragma once

#include "Features/Contexts.h"

/// The player's coins. Use `IncreaseCredit` to change them. Only corrections by the back end replace this component directly.
struct Credit {
    using Kind = Core<Unique, AnyEvent>;
    int Value = 0;
};

/// Adds coins to the balance, or subtracts them if the value is negative. Check first that the player has enough coins.
struct IncreaseCredit {
    using Kind = Core<AnyEvent>;
    int value = 0;
};

/// On an `IncreaseCredit`: prevents a boost from doubling the coins. Used for coins that were bought or refunded, for example.
struct DontUseBoost {
    using Kind = Core<>;
};

/// Opens the window that says that the player has too few coins.
struct NotEnoughCredit {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// Increases the prizes for wins by 20% until the application ends.
struct GiveExteraReward {
    using Kind = Core<Unique>;
};

/// The coins that the current match has paid so far, including the boost. The result screen shows them.
struct MatchPrize {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int Prize = 0;
    int Extra = 0;
    int Refund = 0;
};
