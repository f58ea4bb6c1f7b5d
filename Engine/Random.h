#pragma once

#include <cstddef>

/// Random numbers for the game. The same seed gives the same numbers on every machine. Use `Chance` for values that must differ between
/// machines.
namespace Random {

void Seed(int seed);

/// Returns a number from `min` to `max`, inclusive.
int Int(int min, int max);
float Float(float min, float max);

template <class List>
const auto& Pick(const List& list)
{
    return list[static_cast<std::size_t>(Int(0, static_cast<int>(list.size()) - 1))];
}

} // namespace Random
