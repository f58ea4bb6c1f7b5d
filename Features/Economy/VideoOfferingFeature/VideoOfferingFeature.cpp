#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Engine/Routine.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/Balances.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/VideoOfferingFeature/VideoOffering.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

namespace {

/// The preference that stores `CollectorRounds`. It is set when the player wins the card collector, which captures cards automatically.
/// When the player returns to the menu, they normally lose the collector, and the preference is deleted.
constexpr auto timesWonDuringLoanKey = "AutoCollectorFromOffering";

/// The number of times in this session that the player won the card collector (`AutoCollectMode`) again before losing it. Players normally
/// lose the collector when they return to the menu. They keep it once this number reaches the setting "RemoveAutoCollectorAfterRounds".
struct CollectorRounds {
    using Kind = Core<Unique>;
    int Count = 0;
};

void SaveChancesSystem(CoreEntity backend)
{
    if (const auto chances = backend.Get<TitleData>().value.value("VideoOfferingChances"); WholeNumbers<4>(chances))
        Preferences::Set(VideoOffering::ChancesKey, chances);
}

/// Replaces a prize that is useless to the player. The card collector is useless to Plus members, because they already have it. Coins are
/// useless if the player's balance is near the maximum, or so low that the offer would be 0 coins.
VideoOfferingType ReplaceIfUseless(VideoOfferingType drawn)
{
    const auto isMember = core.Is<PlusAccount>();
    const auto hasCollectorAlready = isMember && drawn == VideoOfferingType::Collector;
    const auto type = hasCollectorAlready ? VideoOfferingType::Credit : drawn;
    const auto credit = core.Get<Credit>().Value;
    constexpr int nearCap = 900'000'000;
    const auto areCoinsUseless = credit > nearCap || VideoOffering::CoinsForVideo(credit) == 0;
    if (type == VideoOfferingType::Credit && areCoinsUseless)
        return isMember ? VideoOfferingType::Gem : VideoOfferingType::Collector;
    return type;
}

void OfferPrize()
{
    const auto drawn = VideoOffering::DrawPrize();
    if (!drawn)
        return;
    const auto type = ReplaceIfUseless(*drawn);
    const auto coins = VideoOffering::CoinsForVideo(core.Get<Credit>().Value);
    core.Replace<CurrentVideoOffering>(type, coins).Replace<DecreasingTimerCore>(VideoOffering::SecondsOnOffer);
    core.Set<AlreadyOfferedVideoOffering>();
}

Routine OfferSoonAfterMenu()
{
    co_await Until(Windows::IsMenuFree);
    co_await Seconds(2);
    OfferPrize();
}

Routine OfferDuringOfflineMatch()
{
    co_await Seconds(Random::Float(15.1f, 35.1f));
    co_await Until([] { return core.Is<VideoAdReadyToShow>(); });
    OfferPrize();
}

/// The routine that makes the next offer after a delay. The menu and offline matches both use this variable, so scheduling a new offer
/// cancels the pending one.
Routine nextOffer;

void OfferOnMenuSystem()
{
    core.Set<AlreadyOfferedVideoOffering>(false);
    nextOffer = OfferSoonAfterMenu();
}

void OfferWithReadyVideoSystem()
{
    if (Windows::IsMenuFree() && !core.Is<AlreadyOfferedVideoOffering>())
        OfferPrize();
}

void OfferAtTableSystem()
{
    if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        nextOffer = OfferDuringOfflineMatch();
}

void CancelOfferDuringMatchSystem()
{
    nextOffer.Stop();
}

void WithdrawOfferSystem()
{
    core.Destroy<CurrentVideoOffering>();
}

void LendCollector()
{
    const auto isStillLent = Preferences::Has(timesWonDuringLoanKey);
    const auto timesWonAgain = ValueOf<CollectorRounds>() + (isStillLent ? 1 : 0);
    core.Replace<CollectorRounds>(timesWonAgain);
    core.Set<AutoCollectMode>();
    Preferences::Set(timesWonDuringLoanKey, timesWonAgain);
}

void EndCollectorLoanSystem()
{
    const auto setting = BackendTitleService::Setting("RemoveAutoCollectorAfterRounds").value_or("");
    const auto timesToMakeLoanEndless = WholeNumber(setting).value_or(1);
    const auto timesWonAgain = Preferences::Int(timesWonDuringLoanKey);
    const auto isLent = Preferences::Has(timesWonDuringLoanKey);
    const auto isLoanEndless = timesWonAgain >= timesToMakeLoanEndless;
    if (!isLent || isLoanEndless)
        return;
    const auto ownsCollectorAsMember = core.Is<PlusAccount>();
    if (!ownsCollectorAsMember)
        core.Set<AutoCollectMode>(false);
    Preferences::Delete(timesWonDuringLoanKey);
}

void GiveCredit(int amount)
{
    core.Create<IncreaseCredit>(amount);
    AnalyticsService::SendStatisticsEvent("Offering_Credit_Amount", amount);
    Balances::AddToTotal(PrefsKeys::CreditFromVideoOfferingKey, amount);
}

void GivePrizeSystem(CoreEntity prize)
{
    using enum VideoOfferingType;
    static const QMap<VideoOfferingType, QString> analyticsNames
        = {{ExtraCreditsOnNextWin, "ExtraReward"}, {Collector, "Collector"}, {Credit, "Credit"}, {Gem, "Gem"}};
    const auto [type, coins] = prize.Get<VideoOfferingPrize>();
    AnalyticsService::SendCustomEvent("Video_Offering_Accepted");
    AnalyticsService::SendCustomEvent("Video_Offering_Reward_" + analyticsNames[type]);
    switch (type) {
    case ExtraCreditsOnNextWin:
        return core.Set<GiveExteraReward>();
    case Collector:
        return LendCollector();
    case Credit:
        return GiveCredit(coins);
    case Gem:
        core.Create<IncreaseGem>(VideoOffering::GemsForVideo);
    }
}

/// Offers prizes for watching a video. Each offer lasts only a short time.
struct VideoOfferingFeature : Feature {
    VideoOfferingFeature() : Feature("VideoOfferingFeature")
    {
        React<Added<TitleData>, SaveChancesSystem>(Holding<TitleData, Backend>);
        React<Added<OnMainMenu>, EndCollectorLoanSystem>();
        React<Added<OnMainMenu>, OfferOnMenuSystem>();
        React<Added<VideoAdReadyToShow>, OfferWithReadyVideoSystem>();
        React<Added<CurrentTable>, OfferAtTableSystem>();
        React<Added<Winner>, CancelOfferDuringMatchSystem>();
        React<Added<OnOnlineMatchStartClicked>, WithdrawOfferSystem>();
        constexpr Unfiltered evenIfEntityIsDestroyed{};
        React<Removed<OnMainMenu>, WithdrawOfferSystem>(evenIfEntityIsDestroyed);
        React<Added<DecreasingTimerCore>, WithdrawOfferSystem>(Expired<CurrentVideoOffering>);
        React<Added<VideoOfferingPrize>, WithdrawOfferSystem>();
        React<Added<VideoOfferingPrize>, GivePrizeSystem>();
    }
};

const AllFeature::Registration<VideoOfferingFeature> registration;

} // namespace
