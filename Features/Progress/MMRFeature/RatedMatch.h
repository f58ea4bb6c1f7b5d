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

bool HasLocalPlayerWon(const std::vector<GameEntity>& winners);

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
void Adjust(CoreEntity request)
{
    const auto value = request.Get<Request>().value;
    const auto adjusted = Rule(value);
    if (adjusted != value)
        request.Replace<Request>(adjusted);
}

/// All that was asked for in this frame.
template <class Request>
int SumAndDestroy(const std::vector<CoreEntity>& requests)
{
    int sum = 0;
    for (const CoreEntity request : requests) {
        sum += request.Get<Request>().value;
        request.Set<Destroyed>();
    }
    return sum;
}

// A match takes a stake of each rating at its start and gives it back at its end, so that leaving it costs something. `RatingBefore`
// keeps the rating at the start.

template <class Rating, class RatingBefore, class Request, int (*StakeAt)(int)>
void TakeStakeSystem()
{
    const CoreEntity holder = core.Holder<Rating>();
    holder.Remove<RatingBefore>();
    if (!holder || !GameModes::IsRatedTable())
        return;
    const auto rating = holder.Get<Rating>().value;
    holder.Replace<RatingBefore>(rating);
    const auto stake = StakeAt(rating);
    if (stake > 0)
        core.Create<Request>(Bonuses::ApplyDouble(-stake));
}

/// The stake comes back. Whoever had too little to stake gets `GainWithoutStake`, and has earned it.
template <class Rating, class RatingBefore, class Request, int (*StakeAt)(int), int GainWithoutStake>
void ReturnStakeSystem()
{
    const CoreEntity holder = core.Holder<Rating>();
    if (!holder.Has<RatingBefore>())
        return;
    const auto stake = StakeAt(holder.Get<RatingBefore>().value);
    const auto hadStake = stake > 0;
    const CoreEntity request = core.Create<Request>(hadStake ? stake : GainWithoutStake);
    request.Set<ReturnedStake>(hadStake);
}

/// A filter for the changes that the player has earned.
template <class Request>
bool IsEarned(CoreEntity request)
{
    return request.Has<Request>() && !request.Is<ReturnedStake>();
}

} // namespace RatedMatch
