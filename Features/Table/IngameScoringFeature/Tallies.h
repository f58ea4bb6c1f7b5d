#pragma once

#include "Features/Contexts.h"

/// Reads and resets the players' card counts and scores.
namespace Tallies {

/// Returns the value of a component with a single field, or 0 if the seat doesn't have the component.
template <class Tally>
int TallyOf(GameEntity seat)
{
    const auto [number] = seat.Has<Tally>() ? seat.Get<Tally>() : Tally();
    return number;
}

/// Resets the counters and the round scores of both seats. Does nothing until both seats exist.
void ResetRound();

} // namespace Tallies
