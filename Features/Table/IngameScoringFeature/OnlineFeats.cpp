/*
 * Counts the local player's sweeps, aces, clubs and captures at the room server's table, and
 * requests daily challenges when they meet a condition. Sweeps also go into the statistics. The
 * dropped card is read from `RoomTable`, and whether it's a Jack decides which counter and which
 * capture challenges apply.
 */
#include "Features/Table/IngameScoringFeature/OnlineFeats.h"

#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Capture.h"
#include "Features/Table/IngameScoringFeature/OnlineChallenges.h"
#include "Features/Table/IngameScoringFeature/RoundScore.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/TableServices/RoomTable.h"

using enum DailyChallengeMode;

void OnlineFeats::CountSweep(int soors)
{
    // A sweep by a Jack ends here and doesn't request the challenge for two sweeps.
    if (Cards::RankOf(RoomTable::Dropped()) == Cards::Jack)
        return Counters::Add<MiscStatisticSarbazSoors>();
    Counters::Add<MiscStatisticSoors>();
    if (soors >= 2)
        RequestOnlineChallenge(TwoSoorsInOneOnlineQuickMatch, TwoSoorsInOneOnlineTurbo);
}

void OnlineFeats::CountScores(int aces, int clubs)
{
    if (aces == 4)
        RequestOnlineChallenge(Win4AcesInOneOnlineQuickMatch, Win4AcesInOneOnlineTurbo);
    if (clubs >= RoundScore::MostOfSuit)
        RequestOnlineChallenge(Make7KhajInOnlineQuickMatch, Make7KhajInOnlineTurbo);
}

/// What is left at the end of a round is no capture.
void OnlineFeats::CountCaptureSystem(const std::vector<GameEntity>& captured)
{
    if (captured.front().Get<WonByPlayerCard>().PlayerId != Seats::Local() || game.Count<RoundFinish>() > 0)
        return;
    const auto isByJack = Cards::RankOf(RoomTable::Dropped()) == Cards::Jack;
    // The sizes include the dropped card, so 5 cards mean 4 taken with one drop. For the same
    // reason, the check for a captured Jack below needs more than one.
    if (!isByJack && captured.size() > 4)
        RequestMatchChallenge(Win4CardsWithOneDropInQuickMatchOrOffline, Win4CardsWithOneDropInTurboOrOffline);
    if (isByJack && captured.size() > 6)
        RequestMatchChallenge(Win6CardsWith1JackInQuickMatchOrOffline, Win6CardsWith1JackInTurboOrOffline);
    if (isByJack && std::ranges::count(captured, Cards::Jack, Cards::RankOf) > 1)
        RequestMatchChallenge(Win1JackWithOtherJackInQuickMatchOrOffline, Win1JackWithOtherJackInTurboOrOffline);
}
