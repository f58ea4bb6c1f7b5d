#pragma once

#include "Features/Contexts.h"

/// The boost is active, for so many days of the calendar.
struct BoostedAccount {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    int TotalDays = 0;
};

enum class BoostBonusType { Credit, Xp, Rank };

/// The player has got more days of boost.
struct BoostExtended {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The boost has raised a reward.
struct BoostBonusHappened {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    BoostBonusType Type = BoostBonusType::Credit;
    int BonusValue = 0;
};

/// Gems, and the discounts in percent that are shown beside them.
struct BoosteProductsPrice {
    using Kind = Core<Unique, AnyEvent>;
    int Boost_1day_Price = 0;
    int Boost_7day_Price = 0;
    int Boost_30day_Price = 0;
    int Boost_1day_Discount = 0;
    int Boost_7day_Discount = 0;
    int Boost_30day_Discount = 0;
};
