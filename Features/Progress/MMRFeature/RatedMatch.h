#pragma once

#include "Features/Common/DestroyFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/BounsFeature/Bonuses.h"
#include "Features/Progress/MMRFeature/Components.h"

#include <optional>

/// The scores and the result of the current match, and the rules that the seasonal and the weekly rating share.
namespace RatedMatch {

/// Returns whether the seat has won a rated match. Always returns false if the local player's seat isn't known.
bool IsRatedWinner(GameEntity seat);

bool HasLocalPlayerWon(const std::vector<GameEntity>& winners);

struct Scores {
    int Mine = 0;
    int Theirs = 0;
};
/// Returns both players' scores in this round, or nothing if one of them has no score.
std::optional<Scores> RoundScores();
std::optional<Scores> TotalScores();
/// Returns whether the match was completed and ended in a draw.
bool IsDraw();

/// Adds the current table's percentage bonus to a gain. Losses stay unchanged.
int WithExtraScore(int change);

template <class Request, int (*Rule)(int)>
void Adjust(CoreEntity request)
{
    const auto value = request.Get<Request>().value;
    const auto adjusted = Rule(value);
    if (adjusted != value)
        request.Replace<Request>(adjusted);
}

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

// The penalty for closing the application during a rated match is deducted at the start and refunded at the end of the match.
// `RatingBefore` stores the rating at the start.

template <class Rating, class RatingBefore, class Request, int (*LeaverPenaltyAt)(int)>
void ChargeLeaverPenaltySystem()
{
    const CoreEntity holder = core.Holder<Rating>();
    holder.Remove<RatingBefore>();
    if (!holder || !GameModes::IsRatedTable())
        return;
    const auto rating = holder.Get<Rating>().value;
    holder.Replace<RatingBefore>(rating);
    const auto penalty = LeaverPenaltyAt(rating);
    if (penalty > 0)
        core.Create<Request>(Bonuses::ApplyDouble(-penalty));
}

/// Refunds the penalty. If none was deducted, because the player's rating was very low, gives them a bonus instead.
template <class Rating, class RatingBefore, class Request, int (*LeaverPenaltyAt)(int), int GainWithoutPenalty>
void RefundLeaverPenaltySystem()
{
    const CoreEntity holder = core.Holder<Rating>();
    if (!holder.Has<RatingBefore>())
        return;
    const auto penalty = LeaverPenaltyAt(holder.Get<RatingBefore>().value);
    const auto wasCharged = penalty > 0;
    const CoreEntity request = core.Create<Request>(Bonuses::ApplyDouble(wasCharged ? penalty : GainWithoutPenalty));
    request.Set<PenaltyRefund>(wasCharged);
}

template <class Request>
bool IsEarned(CoreEntity request)
{
    return request.Has<Request>() && !request.Is<PenaltyRefund>();
}

} // namespace RatedMatch
