#pragma once

#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/BounsFeature/Bonuses.h"
#include "Features/Progress/MMRFeature/Components.h"

#include <optional>

/// What the player's progress asks about the match in play.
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
/// Equal totals are a draw only if the match was played to its end.
bool IsDraw();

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
    for (const CoreEntity request : requests) {
        sum += request.Get<Request>().value;
        request.Set<Destroyed>();
    }
    return sum;
}

// A match takes a stake of each rating at its start and gives it back at its end, so that leaving it costs something. `Before`
// keeps the rating at the start.

template <class Rating, class Before, class Request, int (*StakeAt)(int)>
void TakeStakeSystem()
{
    const CoreEntity holder = core.Holder<Rating>();
    holder.Remove<Before>();
    if (!holder || !GameModes::IsRatedTable())
        return;
    const auto rating = holder.Get<Rating>().value;
    holder.Replace<Before>(rating);
    if (const auto stake = StakeAt(rating); stake > 0)
        core.Create<Request>(Bonuses::ApplyDouble(-stake));
}

/// The stake comes back. Whoever had too little to stake gets `WithoutStake`, and has earned it.
template <class Rating, class Before, class Request, int (*StakeAt)(int), int WithoutStake>
void ReturnStakeSystem()
{
    const CoreEntity holder = core.Holder<Rating>();
    if (!holder.Has<Before>())
        return;
    const auto stake = StakeAt(holder.Get<Before>().value);
    const CoreEntity returned = core.Create<Request>(stake > 0 ? stake : WithoutStake);
    returned.Set<ReturnedStake>(stake > 0);
}

/// A filter for the changes that the player has earned.
template <class Request>
bool IsEarned(CoreEntity request)
{
    return request.Has<Request>() && !request.Is<ReturnedStake>();
}

} // namespace RatedMatch
