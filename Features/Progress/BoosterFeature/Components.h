#pragma once

#include "Features/Contexts.h"

/// The boost is active, for so many days of the calendar.
struct BoostedAccount {
    using Kind = Core<Unique, AnyEvent>;
    int TotalDays = 0;
};

enum class BoostBonusType { Credit, Xp, Rank };

/// The boost has raised a reward.
struct BoostBonusHappened {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    BoostBonusType Type = BoostBonusType::Credit;
    int BonusValue = 0;
};
