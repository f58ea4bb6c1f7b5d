#pragma once

#include "Features/Contexts.h"

/// The player's gems. Spend them with `MarketsService::PurchaseItemFromPlayfabWithGem`, or with `Gems::PayOrSayWhy` if the payment doesn't
/// need the back end's approval.
struct Gem {
    using Kind = Core<Unique, AnyEvent>;
    int Value = 0;
};

/// Adds gems to the balance, or subtracts them if the value is negative.
struct IncreaseGem {
    using Kind = Core<AnyEvent>;
    int value = 0;
};

/// On an `IncreaseGem` or `IncreaseCredit`: suppresses the automatic animation of flying gems or coins. Loot boxes, for example, start
/// this animation themselves when they open.
struct DoNotShowAnimation {
    using Kind = Core<>;
};

struct NotEnoughGem {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};
