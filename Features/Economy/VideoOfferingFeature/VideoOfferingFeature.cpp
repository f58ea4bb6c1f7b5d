#include "Features/Economy/VideoOfferingFeature/VideoOfferingFeature.h"

#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/Balances.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/VideoOfferingFeature/VideoOffering.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"

static const AllFeature::Place<VideoOfferingFeature> place;

static constexpr auto chancesKey = "CurrentVideoOfferingChances";
/// There while the robot is lent.
static constexpr auto collectorKey = "AutoCollectorFromOffering";

/// How often in this run the robot was won while it was still lent.
struct CollectorRounds {
    using Kind = Core<Unique>;
    int Count = 0;
};

static void RemoveAutoCollectWithOnMainMenuSystem()
{
    const auto threshold = WholeNumber(BackendTitleService::Setting("RemoveAutoCollectorAfterRounds").value_or("")).value_or(1);
    if (!Preferences::Has(collectorKey) || Preferences::Int(collectorKey) >= threshold)
        return;
    // A member has one of his own by now.
    if (!core.Is<PlusAccount>())
        core.Set<AutoCollectMode>(false);
    Preferences::Delete(collectorKey);
}

static void RemoveVideoOfferingTimerInOfflaneMatchSystem()
{
    core.Set<VideoOfferingInOfflineMatchTimer>(false);
}

static void CreateVideoOfferingTimerInOfflaneMatchWithGameModeSystem()
{
    if (GameModes::CurrentMode() == GameMode::OfflineMatch)
        core.Replace<VideoOfferingInOfflineMatchTimer>().Replace<DecreasingTimerCore>(Random::Float(15.1f, 35.1f));
}

static void RemoveAlreadyOfferedVideoOfferingSystem()
{
    core.Set<AlreadyOfferedVideoOffering>(false);
}

static void TakeChances(const QString& text)
{
    if (const auto chances = WholeNumbers<4>(text))
        core.Replace<CurrentVideoOfferingChances>((*chances)[0], (*chances)[1], (*chances)[2], (*chances)[3]);
}

static void CreateCurrentVideoOfferingChancesWithPlayfabTitleDataSystem(CoreEntity backend)
{
    TakeChances(backend.Get<TitleData>().value.value("VideoOfferingChances"));
}

static void LoadCurrentVideoOfferingChancesSystem()
{
    core.Replace<CurrentVideoOfferingChances>();
    TakeChances(Preferences::Text(chancesKey));
}

static void SaveCurrentVideoOfferingChancesSystem()
{
    const auto [extra, collector, credit, lootBox] = core.Get<CurrentVideoOfferingChances>();
    Preferences::Set(chancesKey, QString("%1-%2-%3-%4").arg(extra).arg(collector).arg(credit).arg(lootBox));
}

static Routine OfferSoonAfterMenu()
{
    if (!Windows::IsMenuFree())
        co_await Until(Windows::IsMenuFree);
    co_await Seconds(2);
    core.Create<CreateVideoOffering>();
}

static void OfferSoonAfterMenuSystem()
{
    static Routine offer;
    offer = OfferSoonAfterMenu();
}

static void OfferWithReadyVideoSystem()
{
    if (Windows::IsMenuFree() && !core.Is<AlreadyOfferedVideoOffering>())
        core.Create<CreateVideoOffering>();
}

/// The countdown goes on below zero until a video is there.
static void CreateCurrentVideoOfferingWithTimerForOfflineMatchSystem()
{
    if (!core.Is<VideoAdReadyToShow>())
        return;
    core.Set<VideoOfferingInOfflineMatchTimer>(false);
    core.Create<CreateVideoOffering>();
}

/// Members have the robot anyway. Near the cap coins mean nothing, and who has hardly any would be offered none.
static void ChangeVideoOfferingsForPlusAccountsAndOver10MillionCreditsSystem(CoreEntity offer)
{
    const auto drawn = offer.Get<CurrentVideoOffering>().Type;
    const auto isMember = core.Is<PlusAccount>();
    auto type = isMember && drawn == VideoOfferingType::Collector ? VideoOfferingType::Credit : drawn;
    const auto credit = core.Get<Credit>().Value;
    if (type == VideoOfferingType::Credit && (credit > 900'000'000 || VideoOffering::CreditAmount(credit) == 0))
        type = isMember ? VideoOfferingType::Gem : VideoOfferingType::Collector;
    if (type != drawn)
        offer.Replace<CurrentVideoOffering>(type);
}

static void CreateVideoOfferingSystem(CoreEntity request)
{
    if (const auto type = VideoOffering::Draw())
        core.Replace<CurrentVideoOffering>(*type);
    request.Destroy();
}

static void AddTimerToVideoOfferingSystem(CoreEntity offer)
{
    offer.Replace<DecreasingTimerCore>(VideoOffering::Lifetime);
}

static void RemoveVideoOfferingSystem()
{
    core.Remove<CurrentVideoOffering>();
}

static void LendCollector()
{
    const auto rounds = (core.Has<CollectorRounds>() ? core.Get<CollectorRounds>().Count : 0) + Preferences::Has(collectorKey);
    core.Replace<CollectorRounds>(rounds);
    core.Set<AutoCollectMode>();
    Preferences::Set(collectorKey, rounds);
}

static void GiveCredit()
{
    const auto amount = VideoOffering::CreditAmount(core.Get<Credit>().Value);
    core.Create<IncreaseCredit>(amount);
    AnalyticsService::SendStatisticsEvent("Offering_Credit_Amount", amount);
    Balances::AddToTotal(PrefsKeys::CreditFromVideoOfferingKey, amount);
}

static void GiveActualRewardWithVideoOfferingPrizeSystem(CoreEntity prize)
{
    static const QStringList names = {"ExtraReward", "Collector", "Credit", "Gem"};
    const auto type = prize.Get<VideoOfferingPrize>().Type;
    AnalyticsService::SendCustomEvent("Video_Offering_Accepted");
    AnalyticsService::SendCustomEvent("Video_Offering_Reward_" + names[static_cast<int>(type)]);
    switch (type) {
    case VideoOfferingType::ExtraCreditsOnNextWin:
        return core.Set<GiveExteraReward>();
    case VideoOfferingType::Collector:
        return LendCollector();
    case VideoOfferingType::Credit:
        return GiveCredit();
    case VideoOfferingType::Gem:
        core.Create<IncreaseGem>(VideoOffering::Gems);
    }
}

static void CreateAlreadyOfferedVideoOfferingSystem()
{
    core.Set<AlreadyOfferedVideoOffering>();
}

VideoOfferingFeature::VideoOfferingFeature() : Feature("VideoOfferingFeature")
{
    React<Added<OnMainMenu>, RemoveAutoCollectWithOnMainMenuSystem>();
    React<Added<Winner>, RemoveVideoOfferingTimerInOfflaneMatchSystem>();
    React<Added<OnMainMenu>, RemoveVideoOfferingTimerInOfflaneMatchSystem>();
    React<Added<CurrentTable>, CreateVideoOfferingTimerInOfflaneMatchWithGameModeSystem>();
    React<Added<OnMainMenu>, RemoveAlreadyOfferedVideoOfferingSystem>();
    React<Added<TitleData>, CreateCurrentVideoOfferingChancesWithPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
    AtStart<LoadCurrentVideoOfferingChancesSystem>();
    React<Added<CurrentVideoOfferingChances>, SaveCurrentVideoOfferingChancesSystem>();
    React<Added<OnMainMenu>, OfferSoonAfterMenuSystem>();
    React<Added<VideoAdReadyToShow>, OfferWithReadyVideoSystem>();
    React<Added<DecreasingTimerCore>, CreateCurrentVideoOfferingWithTimerForOfflineMatchSystem>(Expired<VideoOfferingInOfflineMatchTimer>);
    React<Added<CurrentVideoOffering>, ChangeVideoOfferingsForPlusAccountsAndOver10MillionCreditsSystem>();
    React<Added<CreateVideoOffering>, CreateVideoOfferingSystem>();
    React<Added<CurrentVideoOffering>, AddTimerToVideoOfferingSystem>();
    React<Added<OnOnlineMatchStartClicked>, RemoveVideoOfferingSystem>();
    React<Removed<OnMainMenu>, RemoveVideoOfferingSystem>(Unfiltered{});
    React<Added<DecreasingTimerCore>, RemoveVideoOfferingSystem>(Expired<CurrentVideoOffering>);
    React<Added<VideoOfferingPrize>, RemoveVideoOfferingSystem>();
    React<Added<VideoOfferingPrize>, GiveActualRewardWithVideoOfferingPrizeSystem>();
    React<Added<CurrentVideoOffering>, CreateAlreadyOfferedVideoOfferingSystem>();
}
