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
static constexpr auto videosWatchedKey = "BundleVideoProgress";

static BundlePackage CreatePackage(int id, const Words& name)
{
    BundlePackage package{.Id = id, .Name = name};
    for (const auto kind : Catalogue::AllKinds)
        for (const auto& item : Catalogue::Items(kind))
            if (item.bundleId == id)
                package.Items.emplace_back(kind, item.Id);
    return package;
}

/// Creates the bundles for the whole year. If two sales overlap, the player is offered the first bundle in this list that they don't own.
/// For example, February's sale lasts 29 days. If February has only 28 days, the sale overlaps with March's.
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
        core.Create<BundlePackage>(CreatePackage(id, name));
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

static void GrantItemsAddedToOwnedBundles()
{
    for (const auto entity : core.All<BundlePackage>())
        if (const auto& package = entity.Get<BundlePackage>(); BundlesService::IsOwned(package))
            GrantItemsOf(package);
}

static void LoadUnlockedBundlesSystem(CoreEntity backend)
{
    const auto remoteIds = backend.Get<UserData>().value.value(unlockedKey);
    const auto hasUnlockedMoreElsewhere = remoteIds.size() > Preferences::Text(unlockedKey).size();
    if (hasUnlockedMoreElsewhere)
        Preferences::Set(unlockedKey, remoteIds);
    GrantItemsAddedToOwnedBundles();
}

/// Corrects the time at which the player last watched a video for a bundle, if that time is in the future. A time in the future would make
/// the player wait more than four hours for the next video.
static void CorrectWatchTimeInFuture()
{
    const auto now = VlDateTime::Now();
    const auto lastVideo = PlayfabTimeService::Parse(Preferences::Text(BundlesService::WatchTimeKey));
    if (lastVideo > now)
        Preferences::Set(BundlesService::WatchTimeKey, now.ToNewString());
}

/// Restores the number of watched videos. If they weren't enough to pay for the previous bundle, they count towards this one.
static void LoadBundleVideoStuffSystem(CoreEntity bundle)
{
    CorrectWatchTimeInFuture();
    const auto videosWatched = Preferences::Int(videosWatchedKey);
    const auto hasPreviousBundleBeenPaid = videosWatched >= BundlesService::CurrentBundle()->VideoProgressCap;
    bundle.Replace<BundleVideoProgress>(hasPreviousBundleBeenPaid ? 0 : videosWatched);
}

static const BundlePackage* FindBundleToOffer()
{
    const auto now = VlDateTime::Now();
    for (const auto entity : core.All<BundlePackage>()) {
        const auto& package = entity.Get<BundlePackage>();
        const auto isOnSale = now.BiggerThan(package.ActivationDate) && !now.BiggerThan(package.ExpirationDate);
        if (isOnSale && !BundlesService::IsOwned(package))
            return &package;
    }
    return nullptr;
}

static void OfferBundle()
{
    const auto* package = FindBundleToOffer();
    const auto wasBundleOfferedInThisRun = core.Has<CurrentActiveBundle>();
    if (package) {
        constexpr auto preference = "BU_Offered_%1", event = "Bu_Offered_%1";
        core.Replace<CurrentActiveBundle>(package->Id).Remove<BundleUnlocked>();
        BundlesService::LogOnceWithBundleId(preference, event);
    } else if (!wasBundleOfferedInThisRun) {
        Preferences::Delete(videosWatchedKey);
    }
}

/// Returns whether all data for `OfferBundle` is available:
///
/// - The server's time and the sale dates. Without them, `OfferBundle` might find no bundle on sale. It would then reset the number of
///   videos that the player has watched to unlock a bundle.
/// - The list of owned bundles, from the user data or from this device. Without it, a new installation could offer a bundle that the
///   player already owns.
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
    Preferences::Set(videosWatchedKey, bundle.Get<BundleVideoProgress>().step);
}

static void ProcessOnBoundleUnlockedSystem(CoreEntity bundle)
{
    using enum BundleUnlockType;
    static const QMap<BundleUnlockType, QString> paymentSuffixes = {{Video, "_V"}, {Coin, "_C"}, {Gem, "_G"}, {RealMoney, "_RM"}};
    const auto payment = bundle.Get<BundleUnlocked>().UnlockType;
    const auto& package = *BundlesService::CurrentBundle();
    BundlesService::LogWithBundleId("BU_Unlocked_%1");
    BundlesService::LogWithBundleId("BU_Unlocked_%1" + paymentSuffixes[payment]);
    GrantItemsOf(package);
    core.Create<IncreaseCredit>(package.Coins);
    core.Create<IncreaseGem>(package.Gems);
    if (BundlesService::IsPlusIncludedFor(payment))
        core.Create<BoughtPlusMemberShip>(BundlesService::PlusDays);
    const auto unlockedIds = Preferences::Text(unlockedKey, "0");
    Preferences::Set(unlockedKey, unlockedIds + '_' + QString::number(package.Id));
}

/// Selects the bundle on sale and gives the player its contents after the purchase.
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
