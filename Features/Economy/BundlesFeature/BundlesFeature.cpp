#include "Engine/Preferences.h"
#include "Engine/Routine.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendTitleService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/BundlesFeature/BundlesService.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/CatalogueKinds.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"

static constexpr auto unlockedKey = PrefsKeys::UnlockedBundlesKey;
static constexpr auto progressKey = "BundleVideoProgress";

static BundlePackage PackageOf(int id, const Words& name)
{
    BundlePackage package{.Id = id, .Name = name};
    for (const auto kind : Catalogue::AllKinds)
        for (const auto& item : Catalogue::Items(kind))
            if (item.bundleId == id)
                package.Items.emplace_back(kind, item.Id);
    return package;
}

/// Creates the bundles of the year. If two could be on sale, the one that comes first here is: after a short February that of
/// March.
static void CreatePackagesSystem()
{
    static const std::pair<int, Words> bundles[] = {
        {12, {"بسته‌ی کرسی", "Fireside bundle", "حزمة المدفأة"}},
        {11, {"بسته‌ی کارآگاه", "Detective's bundle", "حزمة المحقق"}},
        {10, {"بسته‌ی خوشنویس", "Calligrapher's bundle", "حزمة الخطاط"}},
        {9, {"بسته‌ی ستاره‌ها", "Stargazer's bundle", "حزمة النجوم"}},
        {8, {"بسته‌ی نمایش", "Theatre bundle", "حزمة المسرح"}},
        {7, {"بسته‌ی کاروان", "Caravan bundle", "حزمة القافلة"}},
        {6, {"بسته‌ی باران", "Rainy day bundle", "حزمة المطر"}},
        {5, {"بسته‌ی زنبور عسل", "Honeybee bundle", "حزمة النحل"}},
        {4, {"بسته‌ی ساز و آواز", "Music bundle", "حزمة الموسيقى"}},
        {3, {"بسته‌ی کوهستان", "Mountain bundle", "حزمة الجبال"}},
        {2, {"بسته‌ی باغ انار", "Pomegranate bundle", "حزمة الرمان"}},
        {1, {"بسته‌ی دریانورد", "Seafarer's bundle", "حزمة البحار"}},
    };
    for (const auto& [id, name] : bundles)
        core.Create<BundlePackage>(PackageOf(id, name));
}

static void SetSaleDates(int id, int month, int firstDay, int days)
{
    const auto now = VlDateTime::Now();
    VlDateTime start{now.Year - 1, month, firstDay, 0, 0, 0};
    const auto isLastYearsSaleOver = now.BiggerThan(start.AddDays(days));
    if (isLastYearsSaleOver)
        start.Year = now.Year;
    for (const auto entity : core.All<BundlePackage>()) {
        auto package = entity.Get<BundlePackage>();
        if (package.Id != id)
            continue;
        package.ActivationDate = start;
        package.ExpirationDate = start.AddDays(days);
        entity.Replace<BundlePackage>(package);
    }
}

static void ApplySaleDates(const QString& sales)
{
    for (const auto& sale : sales.split('_')) {
        const auto numbers = WholeNumbers<4>(sale);
        if (!numbers)
            continue;
        const auto [id, month, firstDay, days] = *numbers;
        const auto isDate = month >= 1 && month <= 12 && firstDay >= 1 && firstDay <= 31;
        if (isDate)
            SetSaleDates(id, month, firstDay, days);
    }
}

static void EditBundlesDatesWithPlayfabTitleDataSystem(CoreEntity backend)
{
    const auto sales = backend.Get<TitleData>().value.value("Bundles");
    PlayfabTimeService::WhenClockIsSet([sales] { ApplySaleDates(sales); });
}

static void GrantItemsOf(const BundlePackage& package)
{
    for (const auto& [kind, id] : package.Items)
        Catalogue::Grant(kind, id);
}

/// The player also gets what his bundles didn't have yet when he unlocked them.
static void LoadUnlockedBundlesSystem(CoreEntity backend)
{
    const auto remote = backend.Get<UserData>().value.value(unlockedKey);
    const auto knowsMoreBundles = remote.size() > Preferences::Text(unlockedKey).size();
    if (knowsMoreBundles)
        Preferences::Set(unlockedKey, remote);
    for (const auto entity : core.All<BundlePackage>()) {
        const auto& package = entity.Get<BundlePackage>();
        if (BundlesService::IsOwned(package))
            GrantItemsOf(package);
    }
}

/// Takes over the stored count of videos, which goes on from one bundle to the next. If they have paid for a bundle, the count
/// begins anew.
static void LoadBundleVideoStuffSystem(CoreEntity bundle)
{
    const auto videos = Preferences::Int(progressKey);
    const auto havePaidForBundle = videos >= BundlesService::CurrentBundle()->VideoProgressCap;
    // The time of the last video may lie in the future, if it was taken from a device's clock that was ahead.
    const auto now = VlDateTime::Now();
    const auto lastVideo = PlayfabTimeService::Parse(Preferences::Text(BundlesService::WatchTimeKey));
    const auto wasClockAhead = lastVideo > now;
    if (wasClockAhead)
        Preferences::Set(BundlesService::WatchTimeKey, now.ToNewString());
    bundle.Replace<BundleVideoProgress>(havePaidForBundle ? 0 : videos);
}

static void OfferBundle()
{
    const auto now = VlDateTime::Now();
    for (const auto entity : core.All<BundlePackage>()) {
        const auto& package = entity.Get<BundlePackage>();
        const auto isOnSale = now.BiggerThan(package.ActivationDate) && !now.BiggerThan(package.ExpirationDate);
        if (!isOnSale || BundlesService::IsOwned(package))
            continue;
        core.Replace<CurrentActiveBundle>(package.Id).Remove<BundleUnlocked>();
        return BundlesService::LogOnceWithBundleId("BU_Offered_%1", "Bu_Offered_%1");
    }
    const auto isNoneOffered = !core.Has<CurrentActiveBundle>();
    if (isNoneOffered)
        Preferences::Delete(progressKey);
}

/// Without the server's time and the dates, which one back end may not know, nothing is on sale, and the watched videos would be
/// forgotten. Without the user data a new installation would sell a bundle that the player has.
static bool IsReadyToOffer()
{
    const auto isProfileKnown = core.Holder<Backend>().Has<UserData>() || Preferences::Has(unlockedKey);
    return core.Has<PlayfabTime>() && BackendTitleService::Setting("Bundles") && isProfileKnown;
}

static Routine OfferBundleWhenReady()
{
    co_await Until(IsReadyToOffer);
    co_await Seconds(1);
    OfferBundle();
}

static void CreateCurrentActiveBundleSystem()
{
    OfferBundleWhenReady().Detach();
}

static void SaveBundleVideoProgressSystem(CoreEntity bundle)
{
    Preferences::Set(progressKey, bundle.Get<BundleVideoProgress>().step);
}

static void ProcessOnBoundleUnlockedSystem(CoreEntity bundle)
{
    using enum BundleUnlockType;
    static const QMap<BundleUnlockType, QString> eventEndings = {{Video, "_V"}, {Coin, "_C"}, {Gem, "_G"}, {RealMoney, "_RM"}};
    const auto way = bundle.Get<BundleUnlocked>().UnlockType;
    const auto& package = *BundlesService::CurrentBundle();
    BundlesService::LogWithBundleId("BU_Unlocked_%1");
    BundlesService::LogWithBundleId("BU_Unlocked_%1" + eventEndings[way]);
    GrantItemsOf(package);
    core.Create<IncreaseCredit>(package.Coins);
    core.Create<IncreaseGem>(package.Gems);
    if (BundlesService::IncludesPlus(way))
        core.Create<BoughtPlusMemberShip>(BundlesService::PlusDays);
    const auto formerIds = Preferences::Text(unlockedKey, "0");
    Preferences::Set(unlockedKey, formerIds + '_' + QString::number(package.Id));
}

/// Chooses the bundle on sale and hands out what is in it.
struct BundlesFeature : Feature {
    BundlesFeature() : Feature("BundlesFeature")
    {
        AtStart<CreatePackagesSystem>();
        React<Added<TitleData>, EditBundlesDatesWithPlayfabTitleDataSystem>(Holding<TitleData, Backend>);
        React<Added<UserData>, LoadUnlockedBundlesSystem>(Holding<UserData, Backend>);
        React<Added<CurrentActiveBundle>, LoadBundleVideoStuffSystem>();
        React<Added<PlayfabAuthenticate, NakamaAuthenticate>, CreateCurrentActiveBundleSystem>();
        React<Added<BundleVideoProgress>, SaveBundleVideoProgressSystem>();
        React<Added<BundleUnlocked>, ProcessOnBoundleUnlockedSystem>();
    }
};

static const AllFeature::Registration<BundlesFeature> registration;
