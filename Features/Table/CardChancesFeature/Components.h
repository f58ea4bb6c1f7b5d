#pragma once

#include "Features/Contexts.h"

#include <array>

/// For each rank from Ace to King: the chance, in percent, that the opponent holds a card of that rank.
struct AllCardChances {
    using Kind = Game<Unique, AnyEvent>;
    std::array<float, 13> Chances{};
};

/// For each rank from Ace to King: the chance, in percent, that the opponent holds the club of that rank.
struct ClubsCardChances {
    using Kind = Game<Unique, AnyEvent>;
    std::array<float, 13> Chances{};
};
