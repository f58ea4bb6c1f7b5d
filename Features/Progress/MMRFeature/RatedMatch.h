#pragma once

#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/BounsFeature/Bonuses.h"
#include "Features/Progress/MMRFeature/Components.h"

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

/// All that was asked for in this frame.
template <class Request>
int TakeSum(const std::vector<CoreEntity>& requests)
{
    int sum = 0;
    for (const auto request : requests)
        sum += request.Set<Destroyed>().template Get<Request>().value;
    return sum;
}

// A match takes a stake of each rating at its start and gives it back at its end, so that leaving it costs something. The rating
// at the start stands in `Before`, on the same entity.

template <class Rating, class Before, class Request, int (*StakeAt)(int)>
void TakeStakeSystem()
{
    const auto rating = core.Holder<Rating>().template Remove<Before>();
    if (!rating || !GameModes::IsRatedTable())
        return;
    const auto value = ValueOf<Rating>();
    rating.template Replace<Before>(value);
    if (const auto stake = StakeAt(value); stake > 0)
        core.Create<Request>(Bonuses::Doubled(-stake));
}

template <class Rating, class Before, class Request, int (*StakeAt)(int)>
void ReturnStakeSystem()
{
    if (const auto* before = core.Holder<Rating>().template Find<Before>())
        core.Create<Request>(StakeAt(before->value)).template Set<ReturnedStake>();
}

/// A filter for the changes that the player has earned.
template <class Request>
bool IsEarned(CoreEntity request)
{
    return request.Has<Request>() && !request.Is<ReturnedStake>();
}

template <class Number>
void AddTo(int change)
{
    core.Replace<Number>(ValueOf<Number>() + change);
}

} // namespace RatedMatch
