#pragma once

#include "Features/Contexts.h"

/// The player's coins. Use `IncreaseCredit` to change them. If this component is replaced directly, the displayed balance changes without
/// an animation.
struct Credit {
    using Kind = Core<Unique, AnyEvent>;
    int Value = 0;
};

/// Adds coins to the balance, or subtracts them if the value is negative. Check first that the player has enough coins.
struct IncreaseCredit {
    using Kind = Core<AnyEvent>;
    int value = 0;
};

/// On an `IncreaseCredit`: prevents a boost from doubling the coins. Used for coin packs and refunds, for example.
struct DontUseBoost {
    using Kind = Core<>;
};

/// Opens the "Not enough coins" window.
struct NotEnoughCredit {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// Adds 20% to the prizes for online wins, except in tournaments, until the application exits. The player gets this bonus for watching a
/// video.
struct GiveExteraReward {
    using Kind = Core<Unique>;
};

/// The coins that the result screen shows. After a win, `Prize` is the prize of the match and `Extra` is the bonus from
/// `GiveExteraReward`. Both are already doubled if the account is boosted. After a defeat, `Refund` is the refunded part of the fee, if
/// any.
struct MatchPrize {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int Prize = 0;
    int Extra = 0;
    int Refund = 0;
};
