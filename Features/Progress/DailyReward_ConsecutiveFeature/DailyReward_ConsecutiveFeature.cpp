#include "Engine/Preferences.h"
#include "Engine/Routine.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/BoostedDailyRewardFeature/Components.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/DailyReward_ConsecutiveFeature/Components.h"
#include "Features/Progress/DailyReward_ConsecutiveFeature/LastClaim.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

static void OfferRewardOfDay(int day)
{
    core.Replace<DailyReward_Consecutive>(DailyRewards[day - 1]).Set<DailyRewardClaimable>();
}

static void OfferFirstReward()
{
    constexpr int noDay = 0;
    Preferences::Set(PrefsKeys::RecivedDailyRewardTimeKey, noDay);
    OfferRewardOfDay(1);
}

static void OfferNextReward()
{
    const auto daysInARow = core.Get<NumberOfConsecutiveArrivalDays>().value;
    const auto day = std::clamp(daysInARow, 1, DailyRewards.back().day);
    const auto isOffered = core.Is<DailyRewardClaimable>() && core.Get<DailyReward_Consecutive>().day == day;
    if (isOffered)
        return;
    AnalyticsService::LogEvent("DailyReward_Consecutive_Show");
    AnalyticsService::LogEvent("DailyReward_Consecutive_Show_" + QString::number(day));
    OfferRewardOfDay(day);
}

static Routine OfferTodaysReward()
{
    co_await Until([] { return core.Is<OnMainMenu>(); });
    co_await Seconds(5.5f);
    co_await Until([] { return core.Has<PlayfabTime>() && BackendUserDataService::IsUserDataRead(); });
    const auto isFirstReward = !Preferences::Has(PrefsKeys::RecivedDailyRewardTimeKey);
    if (isFirstReward)
        OfferFirstReward();
    else if (!LastClaim::IsToday())
        OfferNextReward();
}

/// Offers today's reward if a video ad has been loaded and the player hasn't claimed the reward yet. The first offer to a new player is
/// skipped, so that the reward window doesn't distract them.
static void CheckDailyRewradWhenNumberOfConsecutiveArrivalDaysSystem()
{
    constexpr auto playedBeforeKey = "passedFirstTimeForDailyReward";
    const auto isVideoForRewardReady = core.Is<VideoAdReadyToShow>();
    if (!core.Has<NumberOfConsecutiveArrivalDays>() || !isVideoForRewardReady)
        return;
    const auto isNewPlayer = !Preferences::Has(playedBeforeKey);
    if (isNewPlayer)
        Preferences::Set(playedBeforeKey, 1);
    else
        OfferTodaysReward().Detach();
}

static void PayDailyReward(RewardType type, int amount)
{
    // A boost only doubles these coins if it is already active. The player also gets a reward envelope now, and a boost from that envelope
    // must not double the coins.
    if (type == RewardType::Coin)
        core.Create<IncreaseCredit>(amount).Set<DontUseBoost>(!core.Has<BoostedAccount>());
    else
        core.Create<IncreaseGem>(amount);
}

static void OfferEnvelope()
{
    core.Set<BoostedDailyRewardAvailable>();
    core.Holder<BoostedDailyRewardAvailable>().Replace<BoostedDailyRewardLockSituation>(LockSituation::Unlocked);
}

static void SaveRewardAndEnvelopeTogether()
{
    core.Replace<ProfileChangePending>();
}

static void GrantDailyRewardWhenClickOnDailyRewardReceivedSystem()
{
    const auto offer = core.Holder<DailyRewardClaimable>();
    if (!offer)
        return;
    offer.Remove<DailyRewardClaimable>();
    LastClaim::SetToday();
    const auto [day, type, amount] = offer.Get<DailyReward_Consecutive>();
    PayDailyReward(type, amount);
    OfferEnvelope();
    SaveRewardAndEnvelopeTogether();
    core.Create<DailyRewardReceived>();
    AnalyticsService::SendCustomEvent("Boosted_Offered");
    AnalyticsService::LogEvent("DailyReward_Consecutive");
    AnalyticsService::LogEvent("DailyReward_Consecutive_Received_" + QString::number(day));
}

/// Rewards the player once a day for watching a video. The reward depends on the number of consecutive days on which the player has logged
/// in.
struct DailyReward_ConsecutiveFeature : Feature {
    DailyReward_ConsecutiveFeature() : Feature("DailyReward_ConsecutiveFeature")
    {
        React<Added<VideoAdReadyToShow, NumberOfConsecutiveArrivalDays>, CheckDailyRewradWhenNumberOfConsecutiveArrivalDaysSystem>();
        React<Added<ClickOnDailyRewardReceived>, GrantDailyRewardWhenClickOnDailyRewardReceivedSystem>();
    }
};

static const AllFeature::Registration<DailyReward_ConsecutiveFeature> registration;
