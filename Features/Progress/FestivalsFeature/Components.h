#pragma once

#include "Features/Contexts.h"

enum class FestivalMode { None, Nowruz, Christmas, Holloween, Yalda, Valentine, Summer, ChildrensWeek, BP2 };

/// The festival in force.
struct CurrentFestival {
    using Kind = Core<Unique, AnyEvent>;
    FestivalMode Mode = FestivalMode::None;
};
