#pragma once

#include "Features/Contexts.h"

/// The counters and scores on the seats.
namespace Tallies {

/// The number in a component of one field; 0 where the seat has none yet.
template <class Tally>
int TallyOf(GameEntity seat)
{
    const auto [number] = seat.Has<Tally>() ? seat.Get<Tally>() : Tally();
    return number;
}

/// Zeroes what the seats have won in the round. Does nothing until both are taken.
void ResetRound();

} // namespace Tallies
