/*
 * Puts the round tallies of both seats back to their starting state, while the totals of finished
 * rounds stay as they are.
 */
#include "Features/Table/IngameScoringFeature/Tallies.h"

#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"

void Tallies::ResetRound()
{
    if (!Seats::SeatOf(1) || !Seats::SeatOf(2))
        return;
    for (const auto seat : {Seats::SeatOf(1), Seats::SeatOf(2)}) {
        seat.Replace<CollectedCardNum>(0);
        seat.Replace<SoorsCollectedThisRound>(0);
        seat.Replace<AcesCollectedThisRound>(0);
        seat.Replace<JacksCollectedThisRound>(0);
        seat.Replace<ClubsCollectedThisRound>(0);
        seat.Replace<SpadesCollectedThisRound>(0);
        // These marks count by their presence alone, so they must be removed. A mark that stayed
        // would give its points again in the next round.
        seat.Remove<TwoOfClubsCollectedThisRound>();
        seat.Remove<TwoOfSpadesCollectedThisRound>();
        seat.Remove<TenOfDiamondsCollectedThisRound>();
        // A seat without a round score doesn't get one here, because `LocalPlayersLead` takes the
        // presence of the component as a sign that scoring has begun.
        if (seat.Has<CurrentScore>())
            seat.Replace<CurrentScore>(0);
    }
}
