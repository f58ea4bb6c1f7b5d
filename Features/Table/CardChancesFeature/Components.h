#pragma once

#include "Features/Contexts.h"

#include <array>

// The chance, in percent, that the opponent holds a card of each rank from Ace to King, or the club of that rank.

struct AllCardChances {
    using Kind = Game<Unique, AnyEvent>;
    std::array<float, 13> Chances{};
};

struct ClubsCardChances {
    using Kind = Game<Unique, AnyEvent>;
    std::array<float, 13> Chances{};
};
