#pragma once

#include "Features/Contexts.h"

/// The player's gems. Spend them with `MarketsService::PurchaseItemFromPlayfabWithGem`.
struct Gem {
    using Kind = Core<Unique, AnyEvent>;
    int Value = 0;
};

/// Adds gems to the balance, or takes them away.
struct IncreaseGem {
    using Kind = Core<AnyEvent>;
    int value = 0;
};

/// On an `IncreaseGem` or `IncreaseCredit`: the feature that grants them shows them itself, so the balance doesn't.
struct DoNotShowAnimation {
    using Kind = Core<>;
};

/// Tells the player that something costs more gems than there are.
struct NotEnoughGem {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
