/*
 * Keeps the counts and scores of players 1 and 2 in offline and bot matches. Sweep markers add to
 * a capped counter on the seat and are destroyed, while card counts are computed afresh from all
 * won cards whenever a card is won. From these, `UpdateRoundScore` sets the round's score and
 * reports the local player's gain and challenges. When the table is cleared before the round
 * finishes, that score is added to the total.
 */
#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Shell/TipsFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/IngameScoringFeature/ChallengeProgress.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/RoundScore.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/SoorsFeature/Components.h"

#include <algorithm>

static constexpr int mostSoors = 5;

static void AddTotalScoreToPlayerSystem(GameEntity seat)
{
    seat.Replace<TotalScore>(0);
}

static int AddSoors(int playerId, int more)
{
    const auto seat = Seats::SeatOf(playerId);
    // With 4 sweeps so far, one by a Jack gives 6, which is limited to 5.
    const auto soors = std::min(Tallies::TallyOf<SoorsCollectedThisRound>(seat) + more, mostSoors);
    seat.Replace<SoorsCollectedThisRound>(soors);
    return soors;
}

static void IncreaseSoorsCollectedThisRoundSystem(const std::vector<GameEntity>& sweeps)
{
    for (const auto sweep : sweeps) {
        const auto isByJack = sweep.Has<MadeJackSoor>();
        // The player must be read before `Destroy`, which takes the component away with the
        // entity.
        const auto playerId = isByJack ? sweep.Get<MadeJackSoor>().PlayerId : sweep.Get<MadeNormalSoor>().PlayerId;
        sweep.Destroy();
        const auto worthOfSweep = isByJack ? 2 : 1;
        const auto soors = AddSoors(playerId, worthOfSweep);
        if (playerId == Seats::LocalId())
            ChallengeProgress::CountSweep(soors, isByJack);
    }
}

// Counts all won cards again instead of adding to the old counts, so a repeated call changes
// nothing. `Set` also clears a mark if the card is no longer among them.
static void StoreCountsOfWonCards(GameEntity seat)
{
    const auto won = Cards::WonBy(seat.Get<Player>().PlayerId);
    seat.Replace<ClubsCollectedThisRound>(Cards::CountSuit(won, CardSuit::Clubs));
    seat.Replace<SpadesCollectedThisRound>(Cards::CountSuit(won, CardSuit::Spades));
    seat.Replace<AcesCollectedThisRound>(Cards::CountRank(won, Cards::Ace));
    seat.Replace<JacksCollectedThisRound>(Cards::CountRank(won, Cards::Jack));
    seat.Set<TwoOfClubsCollectedThisRound>(Cards::Contain(won, 2, CardSuit::Clubs));
    seat.Set<TwoOfSpadesCollectedThisRound>(Cards::Contain(won, 2, CardSuit::Spades));
    seat.Set<TenOfDiamondsCollectedThisRound>(Cards::Contain(won, 10, CardSuit::Diamonds));
}

static void UpdateRoundScore(GameEntity seat)
{
    // The counts must be stored first, because the score is computed from the seat.
    StoreCountsOfWonCards(seat);
    if (!seat.Has<SoorsCollectedThisRound>())
        seat.Add<SoorsCollectedThisRound>(0);
    const auto score = RoundScore::ScoreOf(seat);
    // Must come before `Replace`, or the difference would be 0. A score that goes from 3 to 5
    // gains 2; one that falls creates no `GamePointsReceived`.
    const auto gained = score - Tallies::TallyOf<CurrentScore>(seat);
    seat.Replace<CurrentScore>(score);
    const auto isOpponent = seat.Get<Player>().PlayerId != Seats::LocalId();
    if (isOpponent)
        return;
    if (gained > 0)
        game.Create<GamePointsReceived>(gained);
    ChallengeProgress::CountScores(seat.Get<AcesCollectedThisRound>().Value, seat.Get<ClubsCollectedThisRound>().Value);
}

static void ManageRoundScoresWithWonByPlayerSystem()
{
    if (!GameModes::IsOfflineOrBot())
        return;
    // Updates both seats, whichever of them has won cards.
    for (const auto playerId : {1, 2})
        if (const auto seat = Seats::SeatOf(playerId))
            UpdateRoundScore(seat);
}

static void ManageTotalScoreWithTableClearedBeforeRoundFinishSystem()
{
    if (!GameModes::IsOfflineOrBot())
        return;
    for (const auto playerId : {1, 2}) {
        const auto seat = Seats::SeatOf(playerId);
        // `CurrentScore` isn't reset here, so a second run in the same round would add it twice.
        seat.Replace<TotalScore>(Tallies::TallyOf<TotalScore>(seat) + Tallies::TallyOf<CurrentScore>(seat));
    }
}

static bool IsOfflineSweep(GameEntity)
{
    return GameModes::IsOfflineOrBot();
}

/// Counts the cards and sweeps that each seat wins, and computes the scores. In matches against a person, the room server does this.
struct IngameScoringFeature : Feature {
    IngameScoringFeature() : Feature("IngameScoringFeature")
    {
        React<Added<Player>, AddTotalScoreToPlayerSystem>();
        React<Added<MadeNormalSoor, MadeJackSoor>, IncreaseSoorsCollectedThisRoundSystem>(IsOfflineSweep);
        React<Added<WonByPlayerCard>, ManageRoundScoresWithWonByPlayerSystem>();
        React<Added<TableClearedBeforeRoundFinish>, ManageTotalScoreWithTableClearedBeforeRoundFinishSystem>();
    }
};

static const AllFeature::Registration<IngameScoringFeature> registration;
