#pragma once

#include "Features/Contexts.h"

/// The player has an active boost. It ends in `TotalDays` days, or today if `TotalDays` is 0.
struct BoostedAccount {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int TotalDays = 0;
};

enum class BoostBonusType { Credit, Xp, Rank };

/// The player's boost was started or extended.
struct BoostExtended {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

struct BoostBonusHappened {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    BoostBonusType Type = BoostBonusType::Credit;
    int BonusValue = 0;
};

/// The prices in gems, with the discounts already deducted. The discounts are in percent, and only for display.
struct BoosteProductsPrice {
    using Kind = Core<Unique, AnyEvent>;
    int Boost_1day_Price = 0;
    int Boost_7day_Price = 0;
    int Boost_30day_Price = 0;
    int Boost_1day_Discount = 0;
    int Boost_7day_Discount = 0;
    int Boost_30day_Discount = 0;
};
