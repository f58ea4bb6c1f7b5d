#include "Features/Progress/BattlePass_V2Feature/BP2View.h"

#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"
#include "Features/Economy/ShopFeature/ZarinpalShop.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Looks.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Rewards.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Store.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

static constexpr auto purchaseWindow = "battle-pass-premium";

static int ReachedLevel()
{
    return core.Has<BP2Level>() ? core.Get<BP2Level>().value : 0;
}

static void ReportQuestIfDone(CoreEntity entity)
{
    if (const auto& quest = entity.Get<BP2Quest>(); entity.Get<BP2QuestProgress>().value >= quest.Cap)
        BP2Service::ReportClick("BPQuestDone", QString("%1_%1-%2").arg(quest.Id).arg(quest.Day));
}

BP2View::BP2View(QQuickItem* parent) : SceneObject(parent)
{
    ShowState();
}

void BP2View::Start()
{
    Listen<Added<BP2>, Added<BP2Type>, Added<BP2Level>, Added<BP2Progress>, Added<BP2QuestProgress>, Added<BP2RewardClaimed>,
        Added<BP2RewardAvaiableNotice>, Removed<BP2RewardAvaiableNotice>, Removed<BP2MatchExperience>>(
        core, [this] { _isStale = _areLevelsStale = true; });
    Listen<Added<BP2>>(core, [this] {
        _today = VlDateTime::Now();
        _showProgressFirstTime = true;
    });
    Listen<Added<BP2Progress>>(core, [this] { OnBP2Progress(); });
    Listen<Added<BP2QuestProgress>>(core, ReportQuestIfDone);
    Listen<Added<BP2RewardAvailable>>(core, [this](CoreEntity reward) {
        if (BP2Rewards::IsOnOpenTrack(reward))
            _unlocked.insert(reward);
    });
    Listen<Added<BP2OpenLevelUpPanel>>(core, [] { Windows::Open("battle-pass-levels"); });
    Listen<Added<PurchasePreminmBattlePass>>(core, [this] { OnPassObtained(); });
    Listen<Added<ZarinpalShopProduct>, Added<UserIp>>(core, [this] { ShowOffers(); });
}

void BP2View::Update()
{
    // The tracks are long, and the end of a match has enough to do.
    if ((_isPanelUp || core.Is<OnMainMenu>()) && std::exchange(_areLevelsStale, false))
        ShowLevels();
    if (std::exchange(_isStale, false))
        ShowState();
}

void BP2View::OnBP2Progress()
{
    if (std::exchange(_showProgressFirstTime, false))
        ShowBar(1);
    else if (_isPanelUp)
        _catchingUp = CatchUp(0.3f);
}

void BP2View::OnPassObtained()
{
    if (!core.Has<BP2>())
        return;
    Windows::Close(purchaseWindow);
    AudioService::instance().PlaySound(AudioService::Clip::PurchaseSuccessful);
    emit passObtained(core.Get<PurchasePreminmBattlePass>().Type == PurchasePreminmBattlePassType::plus);
}

// What is shown

void BP2View::ShowState()
{
    _isRunning = core.Has<BP2>() && core.Has<BP2Day>();
    _isRestored = BP2Store::IsRestored();
    _isPremium = BP2Service::PassHeld() == BP2UnlockType::Premium;
    _hasNotice = core.Is<BP2RewardAvaiableNotice>();
    _season = BP2Looks::OfEvent(BP2Service::RunningEvent());
    _remainingTime = _isRunning ? BP2Looks::DaysLeft(core.Get<BP2>(), core.Get<BP2Day>().Today, _today.DayOfYear()) : Words{};
    _questTime = BP2Looks::TimeToMidnight(_today.Hour, _today.Minute);

    QList<QVariantMap> quests;
    _openQuests = 0;
    for (const auto quest : core.All<BP2Quest>()) {
        quests << BP2Looks::OfQuest(quest);
        _openQuests += !quests.last()["isDone"].toBool();
    }
    _quests.Show(quests);

    const auto cap = BP2Service::CapOf(ReachedLevel());
    const auto* match = core.Find<BP2MatchExperience>();
    _match
        = {{"gained", match ? match->Gained : 0}, {"total", _isRestored ? qint64{ReachedLevel()} * cap + core.Get<BP2Progress>().value : 0},
            {"cap", cap}, {"maxLevel", BP2Service::MaxLevel}};
    emit changed();
}

QVariantMap BP2View::TileOf(CoreEntity reward) const
{
    auto tile = BP2Looks::OfReward(reward.Get<BP2Reward>());
    tile["isClaimed"] = reward.Is<BP2RewardClaimed>();
    tile["isLocked"] = !reward.Is<BP2RewardClaimed>() && !_unlocked.contains(reward);
    tile["canBeClaimed"] = BP2Rewards::CanBeClaimed(reward);
    return tile;
}

void BP2View::ShowLevels()
{
    const auto free = BP2Rewards::On(BP2UnlockType::Free), premium = BP2Rewards::On(BP2UnlockType::Premium);
    QList<QVariantMap> rows;
    for (int level = 0; level < std::ssize(free); ++level)
        rows << QVariantMap{{"id", level}, {"free", TileOf(free[level])}, {"premium", TileOf(premium[level])},
            {"line",
                level < ReachedLevel()        ? 1
                    : level == ReachedLevel() ? 0.5
                                              : 0}};
    _levels.Show(rows);
}

void BP2View::ShowOffers()
{
    QList<QVariantMap> offers;
    for (const auto& product : ShopCatalogue::On(ShopShelf::BattlePass))
        offers << QVariantMap{{"id", product.Id}, {"isPlus", !offers.isEmpty()}, {"isInDollars", !ShopCatalogue::ShowsToman()},
            {"price", ShopCatalogue::Price(product.PriceTooman, product.PriceUSD).ToVariant()}};
    _offers.Show(offers);
}

int BP2View::LevelOfInterest()
{
    for (const auto reward : core.All<BP2Reward>())
        if (BP2Rewards::CanBeClaimed(reward))
            return reward.Get<BP2Reward>().AvailableAtLevel;
    return ReachedLevel();
}

// The bar

static void PlayJingleOf(BP2Event event)
{
    static const QMap<BP2Event, void (AudioService::*)()> jingles{
        {BP2Event::GOT, &AudioService::PlayGotBpPanelSound},
        {BP2Event::Christmas, &AudioService::PlayChristmasBpPanelSound},
        {BP2Event::Chinese, &AudioService::PlayChineseBpPanelSound},
        {BP2Event::Nowruz, &AudioService::PlayNowruzBpPanelSound},
        {BP2Event::ChildrensWeek, &AudioService::PlayChildrensWeekBpPanelSound},
        {BP2Event::Summer, &AudioService::PlaySummerBpPanelSound},
    };
    if (const auto play = jingles.value(event))
        (AudioService::instance().*play)();
}

void BP2View::ShowLevelUiWithDelay(float seconds)
{
    _greeting = Greet(seconds);
    _catchingUp = CatchUp(seconds);
}

Routine BP2View::Greet(float delay)
{
    co_await Seconds(delay);
    PlayJingleOf(BP2Service::RunningEvent());
    BP2Service::ReportClick("BPPanel");
}

Routine BP2View::CatchUp(float delay)
{
    co_await Seconds(delay);
    if (!BP2Store::IsRestored())
        co_return;
    if (core.Holder<BP2Level>().Get<BP2LevelUi>().value == ReachedLevel())
        co_return ShowBar(core.Holder<BP2Progress>().Get<BP2ProgressUi>().value == core.Get<BP2Progress>().value ? 0 : 2);

    _progressText.clear();
    emit barChanged();
    emit fillBar(1, 1);
    AudioService::instance().PlaySound(AudioService::Clip::Bp_LevelUp);
    co_await Seconds(1);
    emit fillBar(0, 0);
    ShowBar(1);
    emit levelGained();
}

void BP2View::ShowBar(float seconds)
{
    if (!BP2Store::IsRestored())
        return;
    _shownLevel = ReachedLevel();
    const auto progress = core.Get<BP2Progress>().value, cap = BP2Service::CapOf(_shownLevel);
    _progressText = QString("%1/%2").arg(progress).arg(cap);
    core.Holder<BP2Level>().Replace<BP2LevelUi>(_shownLevel);
    core.Holder<BP2Progress>().Replace<BP2ProgressUi>(progress);
    emit barChanged();
    emit fillBar(static_cast<float>(progress) / static_cast<float>(cap), seconds);
}

// Buttons

bool BP2View::OnRewardClicked(int level, bool isPremium)
{
    const auto track = isPremium ? BP2UnlockType::Premium : BP2UnlockType::Free;
    const auto rewards = BP2Rewards::On(track);
    if (level < 0 || level >= std::ssize(rewards))
        return false;
    const auto reward = rewards[level];
    const auto name = QString::number(level) + '_' + BP2Service::NameOf(track);
    if (!reward.Is<BP2RewardAvailable>())
        BP2Service::ReportClick("BPRewardCheck", name);
    if (!BP2Rewards::CanBeClaimed(reward))
        return false;
    reward.Set<BP2OnClaimRewardClicked>();
    BP2Service::ReportClick("BPRewardClaimed", name);
    return true;
}

void BP2View::OnLevelClicked()
{
    core.Set<BP2OpenLevelUpPanel>();
}

void BP2View::OnQuestsPanelClicked()
{
    Windows::Open("battle-pass-quests");
    AudioService::instance().PlaySound(AudioService::Clip::Bp_QuestPanelOpen);
    BP2Service::ReportClick("QuestsPanel");
}

void BP2View::OnPurchasePanelOpenClicked()
{
    Windows::Open(purchaseWindow);
    for (const auto delay : {0.4f, 0.55f})
        AudioService::instance().PlayeSoundAfterDelay(AudioService::Clip::Bp_PurchasePanelOpen, delay);
    BP2Service::ReportClick("PurchasePanel");
}

void BP2View::OnOfferClicked(int productId)
{
    if (BP2Store::IsRestored() && BP2Service::PassHeld() == BP2UnlockType::Free)
        ZarinpalShop::OnClicked(productId);
}

struct PointOffer {
    int Points = 0;
    int Gems = 0;

    QVariantMap Row() const { return {{"points", Points}, {"price", Gems}}; }
};
static constexpr PointOffer forVideo{20}, oneLevel{25, 10}, fiveLevels{125, 40};

QVariantMap BP2View::PointOffers()
{
    return {{"video", forVideo.Row()}, {"oneLevel", oneLevel.Row()}, {"fiveLevels", fiveLevels.Row()}};
}

/// The balance, less what has been spent and is not booked yet.
static int GemsAtHand()
{
    auto gems = core.Get<Gem>().Value;
    for (const auto request : core.All<IncreaseGem>())
        gems += std::min(0, request.Get<IncreaseGem>().value);
    return gems;
}

static void LevelUp(const PointOffer& offer)
{
    if (!core.Has<Gem>() || !core.Has<BP2Progress>())
        return;
    if (GemsAtHand() < offer.Gems)
        return void(core.Create<NotEnoughGem>());
    core.Create<IncreaseGem>(-offer.Gems);
    BP2Service::AddExperience(offer.Points);
}

void BP2View::LevelUp1()
{
    LevelUp(oneLevel);
    AnalyticsService::LogEvent("BP2_LvlUp1");
}

void BP2View::LevelUp5()
{
    LevelUp(fiveLevels);
    AnalyticsService::LogEvent("BP2_LvlUp5");
}

static void VidAdReward()
{
    BP2Service::AddExperience(forVideo.Points);
    AnalyticsService::LogEvent("BP2_LvlUpVid");
}

void BP2View::VidAdd()
{
    AdvertisementService::ShowReadyVideoAd(VidAdReward);
}
