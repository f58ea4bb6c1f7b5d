#pragma once

#include "Features/Contexts.h"

#include <vector>

/// What a seat has scored in the current round, line by line. The rules add up what the sheet shows.
namespace RoundScore {

struct Line {
    /// What is counted, in kebab case: "ten-of-diamonds".
    const char* Name;
    /// For each one, or once for at least `Needed`.
    int Worth = 0;
    int Needed = 0;
    int Count = 0;

    int Points() const
    {
        const auto countsEach = Needed == 0;
        if (countsEach)
            return Count * Worth;
        return Count >= Needed ? Worth : 0;
    }
};

/// More than half of a suit.
inline constexpr int MostOfSuit = 7;

std::vector<Line> LinesOf(GameEntity seat);
int ScoreOf(GameEntity seat);

} // namespace RoundScore
