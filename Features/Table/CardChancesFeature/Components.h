#pragma once

#include "Features/Contexts.h"

#include <array>

// The chance, in percent, that the opponent holds a card of each rank, or the club of that rank.

enum {
    AceChance,
    TwoChance,
    ThreeChance,
    FourChance,
    FiveChance,
    SixChance,
    SevenChance,
    EightChance,
    NineChance,
    TenChance,
    JackChance,
    QueenChance,
    KingChance,
};

struct AllCardChances {
    using Kind = Game<Unique, AnyEvent>;
    std::array<float, 13> Chances{};
};

struct ClubsCardChances {
    using Kind = Game<Unique, AnyEvent>;
    std::array<float, 13> Chances{};
};
