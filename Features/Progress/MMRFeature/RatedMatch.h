#pragma once

#include "Features/Contexts.h"

#include <optional>

/// What the two ratings and the experience ask about the match in play.
namespace RatedMatch {

/// A filter. A result needs the local seat too.
bool IsRatedWinner(GameEntity seat);

bool IsWon(const std::vector<GameEntity>& winners);

struct Scores {
    int Mine = 0;
    int Theirs = 0;
};
/// Nothing unless both seats have one.
std::optional<Scores> RoundScores();
std::optional<Scores> TotalScores();

/// A gain with what the table adds to it. A loss stays as it is.
int WithExtraScore(int change);

/// A system that passes a request through a rule.
template <class Request, int (*Rule)(int)>
void Rewrite(CoreEntity request)
{
    const auto value = request.Get<Request>().value;
    if (const auto rewritten = Rule(value); rewritten != value)
        request.Replace<Request>(rewritten);
}

template <class Number>
void AddTo(int change)
{
    const auto* number = core.Find<Number>();
    core.Replace<Number>((number ? number->value : 0) + change);
}

} // namespace RatedMatch
