#include "Features/Table/IngameScoringFeature/IngameScoringFeature.h"

#include "Features/AllFeature.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Progress/DailyChallengesFeature/Components.h"
#include "Features/Shell/TipsFeature/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/OnlineChallenges.h"
#include "Features/Table/IngameScoringFeature/RoundScore.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/SoorsFeature/Components.h"
#include "Features/Table/TableServices/SharedViewService.h"

#include <algorithm>

static const AllFeature::Place<IngameScoringFeature> place;

static constexpr int mostSoors = 5;

static void ResetPointsCollectedThisRoundSystem()
{
    SharedViewService::instance().PointsCollectedThisRound = 0;
}

static void AddTotalScoreToPlayerSystem(GameEntity seat)
{
    seat.Replace<TotalScore>(0);
}

static int AddSoors(int playerId, int more)
{
    const auto seat = Seats::Of(playerId);
    const auto soors = std::min(Tallies::Of<SoorsCollectedThisRound>(seat) + more, mostSoors);
    seat.Replace<SoorsCollectedThisRound>(soors);
    return soors;
}

static void IncreaseSoorsCollectedThisRoundSystem(const std::vector<GameEntity>& sweeps)
{
    auto& points = SharedViewService::instance().PointsCollectedThisRound;
    points = 0;
    for (const auto sweep : sweeps) {
        const auto isByJack = sweep.Has<MadeJackSoor>();
        const auto playerId = isByJack ? sweep.Get<MadeJackSoor>().PlayerId : sweep.Get<MadeNormalSoor>().PlayerId;
        sweep.Destroy();
        const auto soors = AddSoors(playerId, isByJack ? 2 : 1);
        if (playerId != Seats::Local())
            continue;
        points += isByJack ? 10 : 5;
        if (!isByJack && soors >= 2)
            RequestOnlineChallenge(DailyChallengeMode::TwoSoorsInOneOnlineQuickMatch, DailyChallengeMode::TwoSoorsInOneOnlineTurbo);
    }
}

/// What the notice at the table counts. In Cassino it is not quite what the score counts.
static int PointsOf(GameEntity card)
{
    const auto isCassino = GameModes::CurrentGame() == TypeOfGame::Cassino;
    int points = 0;
    if (Cards::Is(card, 10, CardSuit::Diamonds))
        points += isCassino ? 2 : 3;
    if (Cards::Is(card, 2, isCassino ? CardSuit::Spades : CardSuit::Clubs))
        points += isCassino ? 1 : 2;
    if (Cards::RankOf(card) == Cards::Ace || (Cards::RankOf(card) == Cards::Jack && !isCassino))
        points += 1;
    return points;
}

static void ShowPoints(const std::vector<GameEntity>& captured)
{
    auto points = SharedViewService::instance().PointsCollectedThisRound;
    for (const auto card : captured)
        if (card.Get<WonByPlayerCard>().PlayerId == Seats::Local())
            points += PointsOf(card);
    if (points != 0)
        game.Create<GamePointsReceived>(points);
}

static void CountCards(GameEntity seat)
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

static void ManageRoundScoresWithWonByPlayerSystem(const std::vector<GameEntity>& captured)
{
    if (!GameModes::IsOfflineOrBot())
        return;
    ShowPoints(captured);
    for (const auto playerId : {1, 2}) {
        const auto seat = Seats::Of(playerId);
        if (!seat)
            continue;
        CountCards(seat);
        if (!seat.Has<SoorsCollectedThisRound>())
            seat.Add<SoorsCollectedThisRound>(0);
        seat.Replace<CurrentScore>(RoundScore::Of(seat));
        if (playerId != Seats::Local())
            continue;
        if (seat.Get<AcesCollectedThisRound>().Value == 4)
            RequestOnlineChallenge(DailyChallengeMode::Win4AcesInOneOnlineQuickMatch, DailyChallengeMode::Win4AcesInOneOnlineTurbo);
        if (seat.Get<ClubsCollectedThisRound>().Value >= RoundScore::MostOfSuit)
            RequestOnlineChallenge(DailyChallengeMode::Make7KhajInOnlineQuickMatch, DailyChallengeMode::Make7KhajInOnlineTurbo);
    }
}

static void ManageTotalScoreWithTableClearedBeforeRoundFinishSystem()
{
    if (!GameModes::IsOfflineOrBot())
        return;
    for (const auto playerId : {1, 2}) {
        const auto seat = Seats::Of(playerId);
        seat.Replace<TotalScore>(Tallies::Of<TotalScore>(seat) + Tallies::Of<CurrentScore>(seat));
    }
}

static bool IsSweepHere(GameEntity)
{
    return GameModes::IsOfflineOrBot();
}

IngameScoringFeature::IngameScoringFeature() : Feature("IngameScoringFeature")
{
    React<Added<WonByPlayerCard>, ResetPointsCollectedThisRoundSystem>();
    React<Added<Player>, AddTotalScoreToPlayerSystem>();
    React<Added<MadeNormalSoor, MadeJackSoor>, IncreaseSoorsCollectedThisRoundSystem>(IsSweepHere);
    React<Added<WonByPlayerCard>, ManageRoundScoresWithWonByPlayerSystem>();
    React<Added<TableClearedBeforeRoundFinish>, ManageTotalScoreWithTableClearedBeforeRoundFinishSystem>();
}
