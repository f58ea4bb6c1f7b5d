/*
 * Compares captures, sweeps and card counts with the conditions of daily challenges, and creates a
 * `RequestChallenge` when one is met. The functions keep no state of their own, so callers pass in
 * the totals of the round. The two online functions get the dropped card from the room's table and
 * then use the same checks as offline play. Sweep and score challenges are for online Quick and
 * Turbo matches only, while capture challenges also count in offline matches.
 */
#include "Features/Table/IngameScoringFeature/ChallengeProgress.h"

#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/IngameScoringFeature/OnlineChallenges.h"
#include "Features/Table/IngameScoringFeature/RoundScore.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/TableServices/RoomTable.h"

using enum DailyChallengeMode;

// The two conditions aren't exclusive: an offline match requests both challenges.
static void RequestMatchChallenge(DailyChallengeMode inQuickMatch, DailyChallengeMode inTurbo)
{
    const auto mode = GameModes::CurrentMode();
    if (mode == GameMode::OnlineQuickMatch || mode == GameMode::OfflineMatch)
        core.Create<RequestChallenge>(inQuickMatch);
    if (mode == GameMode::OnlineTurbo || mode == GameMode::OfflineMatch)
        core.Create<RequestChallenge>(inTurbo);
}

void ChallengeProgress::CountSweep(int sweepsInRound, bool isByJack)
{
    // The number includes this sweep, so only a higher one proves an earlier sweep. A first sweep
    // by a Jack gives 2 > 2, which is false; after a normal sweep, it gives 3 > 2.
    const auto worthOfSweep = isByJack ? 2 : 1;
    const auto hasSweptBefore = sweepsInRound > worthOfSweep;
    if (hasSweptBefore)
        RequestOnlineChallenge(TwoSoorsInOneOnlineQuickMatch, TwoSoorsInOneOnlineTurbo);
}

void ChallengeProgress::CountScores(int aces, int clubs)
{
    if (aces == 4)
        RequestOnlineChallenge(Win4AcesInOneOnlineQuickMatch, Win4AcesInOneOnlineTurbo);
    if (clubs >= RoundScore::MostOfSuit)
        RequestOnlineChallenge(Make7KhajInOnlineQuickMatch, Make7KhajInOnlineTurbo);
}

void ChallengeProgress::CountCapture(GameEntity dropped, const std::vector<GameEntity>& taken)
{
    const auto isByJack = Cards::RankOf(dropped) == Cards::Jack;
    if (!isByJack && taken.size() >= 4)
        RequestMatchChallenge(Win4CardsWithOneDropInQuickMatchOrOffline, Win4CardsWithOneDropInTurboOrOffline);
    if (isByJack && taken.size() >= 6)
        RequestMatchChallenge(Win6CardsWith1JackInQuickMatchOrOffline, Win6CardsWith1JackInTurboOrOffline);
    // `taken` doesn't include the dropped card, so a Jack found in it is another one.
    if (isByJack && Cards::CountRank(taken, Cards::Jack) > 0)
        RequestMatchChallenge(Win1JackWithOtherJackInQuickMatchOrOffline, Win1JackWithOtherJackInTurboOrOffline);
}

void ChallengeProgress::CountOnlineSweep(int sweepsInRound)
{
    // If the player has already left the room, the dropped card isn't known.
    const auto droppedCard = RoomTable::Dropped();
    const auto isByJack = droppedCard && Cards::RankOf(droppedCard) == Cards::Jack;
    if (isByJack)
        Counters::Add<MiscStatisticSarbazSoors>();
    else
        Counters::Add<MiscStatisticSoors>();
    CountSweep(sweepsInRound, isByJack);
}

/// Checks whether the local player's capture in a match on the room server meets the conditions of daily challenges. Cards left over at
/// the end of a round don't count.
void ChallengeProgress::CountOnlineCaptureSystem(const std::vector<GameEntity>& captured)
{
    const auto dropped = RoomTable::Dropped();
    // `captured` must not be empty. Its first card decides for the whole batch.
    const auto isLocalCapture = captured.front().Get<WonByPlayerCard>().PlayerId == Seats::LocalId();
    const auto areRemainingCards = game.Count<RoundFinish>() > 0;
    if (isLocalCapture && !areRemainingCards)
        CountCapture(dropped, Cards::Without(captured, {dropped}));
}
