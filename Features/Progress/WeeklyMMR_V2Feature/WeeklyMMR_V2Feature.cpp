#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Quests.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/MMRFeature/RatedMatch.h"
#include "Features/Progress/WeeklyMMR_V2Feature/WeeklyRewards.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static int LeaverPenaltyAt(int rating)
{
    return rating <= 50 ? 0 : 10;
}

static void CreateFirstTimeWeeklyMMRWithStatisticsSystem(CoreEntity backend)
{
    if (!backend.Get<PlayerStatistics>().value.contains("WeeklyMMR_V3"))
        core.Replace<WeeklyMMR>();
}

/// Resets the weekly rating if the week ends while the application is running, because the server also starts a new weekly leaderboard
/// then. A match in progress is treated as if it had started in the new week, with a rating of 0.
static void BeginNewWeekSystem()
{
    const auto week = PlayfabTimeService::ThisWeek();
    const auto hasWeekEnded = core.Has<RatingWeek>() && core.Get<RatingWeek>().value < week;
    core.Replace<RatingWeek>(week);
    const auto rating = core.Holder<WeeklyMMR>();
    if (!hasWeekEnded || !rating)
        return;
    constexpr int ratingOfNewWeek = 0;
    if (rating.Has<WeeklyMMrBeforeGameStart>())
        rating.Replace<WeeklyMMrBeforeGameStart>(ratingOfNewWeek);
    rating.Replace<WeeklyMMR>(ratingOfNewWeek);
    core.Destroy<WeeklyMMRPositionOnServer>();
}

static constexpr int fullWeeklyLoss = 10;

static int WeeklyRatingChange(bool isWon)
{
    constexpr int lossWhileLeading = 1, gainWithoutScores = 1, usualGain = 10, fewPoints = 10, extraPointForWin = 1;
    const auto round = RatedMatch::RoundScores();
    if (!round)
        return isWon ? gainWithoutScores : -fullWeeklyLoss;
    const auto totals = RatedMatch::TotalScores().value_or(RatedMatch::Scores{});
    const auto myPoints = round->Mine + totals.Mine;
    const auto theirPoints = round->Theirs + totals.Theirs;
    if (!isWon)
        return myPoints > theirPoints ? -lossWhileLeading : -fullWeeklyLoss;
    const auto isUndeservedWin = myPoints < theirPoints && myPoints < fewPoints;
    if (isUndeservedWin)
        return 0;
    return myPoints > fewPoints ? usualGain : myPoints + extraPointForWin;
}

static int WithMemberships(int change)
{
    if (change > 0 && core.Is<PlusAccount>())
        change = static_cast<int>(change * 1.1f);
    return core.Has<BoostedAccount>() ? change + 2 : change;
}

static void CreateWeeklyMMRUpdaterWhenWinnerSystem(const std::vector<GameEntity>& winners)
{
    const auto isWon = RatedMatch::HasLocalPlayerWon(winners);
    const auto change = WithMemberships(WeeklyRatingChange(isWon));
    constexpr int smallGain = 5;
    const auto keepsBonusesForNextMatch = change >= 0 && change <= smallGain;
    game.Set<DeactivateBonusInMatch>(keepsBonusesForNextMatch);
    const auto isRatingTooLowToLose = change < 0 && ValueOf<WeeklyMMR>() < fullWeeklyLoss;
    if (core.Has<WeeklyMMR>() && !isRatingTooLowToLose)
        core.Create<WeeklyMMRUpdater>(change);
}

/// Removes the bonuses that the match has used up. `MMRFeature` has already applied them to the seasonal rating in this frame.
static void UseBonusesUpSystem()
{
    if (game.Is<DeactivateBonusInMatch>())
        return;
    core.Set<DoubleMMRBouns>(false);
    core.Set<ShieldMMRBouns>(false);
}

static void UpdateWeeklyMMRWhenWeeklyMMRUpdaterSystem(const std::vector<CoreEntity>& requests)
{
    const auto change = RatedMatch::SumAndDestroy<WeeklyMMRUpdater>(requests);
    if (!core.Has<WeeklyMMR>())
        return;
    core.Replace<WeeklyMMR>(std::max(0, ValueOf<WeeklyMMR>() + change));
    Preferences::Set("WeeklyMMR", core.Get<WeeklyMMR>().value);
}

static void SendLastPlayerIdToPlayfabSystemWhenStartGameSystem()
{
    if (core.Has<OpponentMetaData>() && BackendService::IsLoggedIn())
        BackendUserDataService::UpdateUserData({{"LastOpponentPlayfabId", Opponent::BackendId()}});
}

/// The preference key for last week's placement. It is stored until the reward has been paid, because the application may be closed before
/// the list of rewards (`WeeklyMMRRewardMessage`) has been received.
static constexpr auto rewardDueKey = "WeeklyRewardDue";

static void CreateWeeklyRewardDueSystem(CoreEntity placement)
{
    Preferences::Set(rewardDueKey, placement.Get<WeeklyMMRPlacement>().value);
}

static void PayWeeklyRewardSystem()
{
    const auto placement = Preferences::Int(rewardDueKey);
    const auto reward = WeeklyRewards::RewardFor(placement);
    if (!reward)
        return;
    Preferences::Delete(rewardDueKey);
    if (reward->IsGems)
        core.Create<IncreaseGem>(reward->Amount);
    else
        core.Create<IncreaseCredit>(reward->Amount);
    core.Create<WeeklyRewardPaid>(placement);
}

/// Updates the weekly rating, removes used bonuses, and gives the player the reward for last week's placement.
struct WeeklyMMR_V2Feature : Feature {
    WeeklyMMR_V2Feature() : Feature("WeeklyMMR_V2Feature")
    {
        using namespace RatedMatch;
        constexpr int gainWithoutPenalty = 10;

        // Systems run in the order of this list. A new `WeeklyMMRUpdater` is only adjusted by the systems below the one that creates it.
        React<Added<PlayerStatistics>, CreateFirstTimeWeeklyMMRWithStatisticsSystem>(Holding<PlayerStatistics, Backend>);
        React<Added<PlayfabTime>, BeginNewWeekSystem>();
        React<Added<Winner>, CreateWeeklyMMRUpdaterWhenWinnerSystem>(IsRatedWinner);
        React<Added<WeeklyMMRUpdater>, Adjust<WeeklyMMRUpdater, WithExtraScore>>();
        React<Added<WeeklyMMRUpdater>, Adjust<WeeklyMMRUpdater, Bonuses::ApplyDouble>>();
        React<Added<WeeklyMMRUpdater>, Adjust<WeeklyMMRUpdater, Bonuses::ApplyShield>>();
        React<Added<Winner>,
            RefundLeaverPenaltySystem<WeeklyMMR, WeeklyMMrBeforeGameStart, WeeklyMMRUpdater, LeaverPenaltyAt, gainWithoutPenalty>>(
            IsRatedWinner);
        React<Added<WeeklyMMRUpdater>, BP2Quests::CountGainsSystem<WeeklyMMRUpdater, BP2QuestType::WeeklyMMRCollect>>(
            IsEarned<WeeklyMMRUpdater>);
        React<Added<Winner>, UseBonusesUpSystem>(IsRatedWinner);
        React<Added<StartGame>, ChargeLeaverPenaltySystem<WeeklyMMR, WeeklyMMrBeforeGameStart, WeeklyMMRUpdater, LeaverPenaltyAt>>();
        React<Added<WeeklyMMRUpdater>, UpdateWeeklyMMRWhenWeeklyMMRUpdaterSystem>();
        React<Added<StartGame>, SendLastPlayerIdToPlayfabSystemWhenStartGameSystem>();
        React<Added<WeeklyMMRPlacement>, CreateWeeklyRewardDueSystem>();
        React<Added<WeeklyMMRPlacement, WeeklyMMRRewardMessage>, PayWeeklyRewardSystem>();
    }
};

static const AllFeature::Registration<WeeklyMMR_V2Feature> registration;
