#pragma once

#include "Features/Contexts.h"

#include <array>

// Chances in percent for each rank from Ace to King: that the opponent holds any card of the rank (`AllCardChances`), and that they hold
// the club of the rank (`ClubsCardChances`).

struct AllCardChances {
    using Kind = Game<Unique, AnyEvent>;
    std::array<float, 13> Chances{};
};

struct ClubsCardChances {
    using Kind = Game<Unique, AnyEvent>;
    std::array<float, 13> Chances{};
};
