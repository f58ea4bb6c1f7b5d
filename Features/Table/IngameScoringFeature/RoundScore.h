#pragma once

#include "Features/Contexts.h"

#include <vector>

/// Computes a seat's score in the current round. The score is the sum of the lines that the score screen shows.
namespace RoundScore {

struct Line {
    /// Identifies what is counted, in kebab case, such as "ten-of-diamonds".
    const char* Name;
    /// The points for each counted card or sweep. If `Needed` isn't 0, the points are given only once, and only if `Count` is at least
    /// `Needed`.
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

/// The smallest number of cards that is more than half of a suit.
inline constexpr int MostOfSuit = 7;

std::vector<Line> LinesOf(GameEntity seat);
int ScoreOf(GameEntity seat);

} // namespace RoundScore
