/*
 * Keeps the balance of coins and saves it. Other code creates `IncreaseCredit` requests, which are
 * boosted if that applies, added to `Credit` and destroyed. Each change of `Credit` is checked
 * against the limit and written to the preferences. The feature also connects match starts and
 * winners to `MatchFees`, which creates requests of the same kind.
 */
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/Balances.h"
#include "Features/Economy/CreditFeature/Coins.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/CreditFeature/MatchFees.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static constexpr auto creditKey = "Credit";
static constexpr int maxCredit = 1'000'000'000;

bool Coins::FitOrSayWhy(int more)
{
    // Subtracting from the limit avoids an overflow in `Value + more`. With a balance of
    // 999'999'500, 500 more coins fit and 600 don't.
    const auto hasRoom = core.Get<Credit>().Value <= maxCredit - more;
    if (!hasRoom)
        Say({"بیشترین مقدار سکه برای هر بازیکن 1 میلیارد است!", "The maximum amount of coins per player is 1 billion!",
                "الحد الأقصى لعدد القطع النقدية لكل لاعب هو 1 مليار!"},
            {.Seconds = 5});
    return hasRoom;
}

static int ApplyBoost(CoreEntity request)
{
    const auto value = request.Get<IncreaseCredit>().value;
    // Fees are negative and pass through unchanged, so a boost doesn't double what the player
    // pays.
    const auto isBoosted = value > 0 && !request.Is<DontUseBoost>() && core.Has<BoostedAccount>();
    if (!isBoosted)
        return value;
    const auto valueWithBonus = MatchFees::WithBoostBonus(value);
    core.Create<BoostBonusHappened>(BoostBonusType::Credit, valueWithBonus);
    return valueWithBonus;
}

static void ChangeCreditWithIncreaseCreditSystem(CoreEntity request)
{
    // Run the listeners for `IncreaseCredit` now. They normally run at the end of the frame, but the request is destroyed before that.
    const auto prepareBalanceAnimation = [] { core.RunListenersNow<IncreaseCredit>(); };
    prepareBalanceAnimation();
    // Taken before the boost. It decides about the sound and is what the achievement receives: 500
    // coins on a boosted account add 1'000 to the balance but report 500.
    const auto requestedChange = request.Get<IncreaseCredit>().value;
    const auto doFlyingCoinsPlaySound = requestedChange > 0;
    // Plays the sound here only when no coins fly in, because the flying coins bring their own.
    if (!doFlyingCoinsPlaySound)
        AudioService::instance().PlaySound(AudioService::Clip::CreditsCollected);
    const auto boostedChange = ApplyBoost(request);
    core.Replace<Credit>(Balances::ClampedSum(core.Get<Credit>().Value, boostedChange));
    core.Create<IncreaseCreditAch>(requestedChange);
    // Comes last, because the steps above still read the request.
    request.Destroy();
}

// Cuts a balance above the limit down to it. The new balance passes the check, so the reaction to
// this replacement doesn't repeat it.
static void ChangeCreditToBillionSystem()
{
    const auto isWithinLimit = Coins::FitOrSayWhy(0);
    if (!isWithinLimit)
        core.Replace<Credit>(maxCredit);
}

static void SaveCreditInPerfsWhenCreditChange()
{
    Preferences::Set(creditKey, core.Get<Credit>().Value);
}

static void LoadCreditAtStart()
{
    core.Replace<Credit>(Preferences::Int(creditKey, MarketsService::instance().StartingCredit));
}

static void SendCreditBeforeCollectedCreditPatchToPlayfabSystem()
{
    static constexpr auto sentKey = "HasSentCreditBeforePatch";
    if (Preferences::Has(sentKey))
        return;
    // The key is set in the callback, not right after sending. Until the callback runs, a new
    // authentication sends the balance again.
    const auto remember = [] { Preferences::Set(sentKey, 1); };
    BackendUserDataService::UpdateUserData({{"CreditBeforePatch", QString::number(core.Get<Credit>().Value)}}, remember);
}

/// Manages the player's coins, and the fees and prizes of matches.
struct CreditFeature : Feature {
    CreditFeature() : Feature("CreditFeature")
    {
        React<Added<Winner>, MatchFees::IncreaseCreditWithWinnerSystem>();
        React<Added<StartGame>, MatchFees::DecreaseCreditWithGameStartSystem>();
        React<Added<IncreaseCredit>, ChangeCreditWithIncreaseCreditSystem>();
        React<Added<Credit>, ChangeCreditToBillionSystem>();
        React<Added<Credit>, SaveCreditInPerfsWhenCreditChange>();
        AtStart<LoadCreditAtStart>();
        React<Added<PlayfabAuthenticate>, SendCreditBeforeCollectedCreditPatchToPlayfabSystem>();
    }
};

static const AllFeature::Registration<CreditFeature> registration;
