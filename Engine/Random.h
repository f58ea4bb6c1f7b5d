#pragma once

#include <cstddef>

/// The chance of the game. Seeded alike, a game plays alike on every machine. What must differ between them takes `Chance`.
namespace Random {

void Seed(int seed);

/// From `min` to `max`, both included.
int Int(int min, int max);
float Float(float min, float max);

template <class List>
const auto& Pick(const List& list)
{
    return list[static_cast<std::size_t>(Int(0, static_cast<int>(list.size()) - 1))];
}

} // namespace Random
