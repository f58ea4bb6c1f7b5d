/*
 * Answers questions about the current match by reading the seats of the two players, and scales
 * rating gains by the table's bonus. Nothing is stored here, so each answer depends on the
 * components present at the time of the call.
 */
#include "Features/Progress/MMRFeature/RatedMatch.h"

#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

namespace RatedMatch {

bool IsRatedWinner(GameEntity seat)
{
    return seat.Is<Winner>() && Seats::LocalId() != 0 && GameModes::IsRatedTable();
}

bool HasLocalPlayerWon(const std::vector<GameEntity>& winners)
{
    return std::ranges::count(winners, Seats::SeatOf(Seats::LocalId())) > 0;
}

template <class Score>
static std::optional<Scores> ScoresOf()
{
    const auto* mine = Seats::SeatOf(Seats::LocalId()).Find<Score>();
    const auto* theirs = Seats::SeatOf(Seats::OtherId(Seats::LocalId())).Find<Score>();
    // One missing score empties the whole result, so callers never get half a pair.
    if (!mine || !theirs)
        return {};
    return Scores{mine->Score, theirs->Score};
}

std::optional<Scores> RoundScores()
{
    return ScoresOf<CurrentScore>();
}

std::optional<Scores> TotalScores()
{
    return ScoresOf<TotalScore>();
}

bool IsDraw()
{
    const auto totals = TotalScores().value_or(Scores{});
    return game.Is<GameFinish>() && totals.Mine == totals.Theirs;
}

int WithExtraScore(int change)
{
    const auto* current = core.Find<CurrentTable>();
    if (change < 1 || !current || !current->table)
        return change;
    // The result is a whole number: a gain of 25 with an `ExtraScore` of 10 becomes 27, not 27.5.
    return change + change * current->table->ExtraScore / 100;
}

} // namespace RatedMatch
