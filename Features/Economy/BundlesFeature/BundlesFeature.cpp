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

static void PutOnSale(int id, int month, int day, int days)
{
    const auto now = VlDateTime::Now();
    VlDateTime start{now.Year - 1, month, day, 0, 0, 0};
    if (now.BiggerThan(start.AddDays(days)))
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

static void EditDates(const QString& windows)
{
    for (const auto& entry : windows.split('_')) {
        const auto numbers = WholeNumbers<4>(entry);
        if (!numbers)
            continue;
        if (const auto [id, month, day, days] = *numbers; month >= 1 && month <= 12 && day >= 1 && day <= 31)
            PutOnSale(id, month, day, days);
    }
}

static void EditBundlesDatesWithPlayfabTitleDataSystem(CoreEntity backend)
{
    PlayfabTimeService::WhenClockIsSet([windows = backend.Get<TitleData>().value.value("Bundles")] { EditDates(windows); });
}

static void GrantThingsIn(const BundlePackage& package)
{
    for (const auto& [kind, id] : package.Items)
        Catalogue::Grant(kind, id);
}

/// The player also gets what his bundles didn't have yet when he unlocked them.
static void LoadUnlockedBundlesSystem(CoreEntity backend)
{
    const auto stored = backend.Get<UserData>().value.value(unlockedKey);
    if (stored.size() > Preferences::Text(unlockedKey).size())
        Preferences::Set(unlockedKey, stored);
    for (const auto entity : core.All<BundlePackage>())
        if (const auto& package = entity.Get<BundlePackage>(); BundlesService::IsOwned(package))
            GrantThingsIn(package);
}

/// Takes over the stored count of videos, which goes on from one bundle to the next. If they have paid for a bundle, the count
/// begins anew.
static void LoadBundleVideoStuffSystem(CoreEntity bundle)
{
    const auto stored = Preferences::Int(progressKey);
    // The time of the last video may lie in the future, if it was taken from a device's clock that was ahead.
    if (const auto now = VlDateTime::Now(); PlayfabTimeService::Parse(Preferences::Text(BundlesService::WatchTimeKey)) > now)
        Preferences::Set(BundlesService::WatchTimeKey, now.ToNewString());
    bundle.Replace<BundleVideoProgress>(stored < BundlesService::CurrentBundle()->VideoProgressCap ? stored : 0);
}

static void ChooseBundle()
{
    const auto now = VlDateTime::Now();
    for (const auto entity : core.All<BundlePackage>()) {
        const auto& package = entity.Get<BundlePackage>();
        if (!now.BiggerThan(package.ActivationDate) || now.BiggerThan(package.ExpirationDate) || BundlesService::IsOwned(package))
            continue;
        core.Replace<CurrentActiveBundle>(package.Id).Remove<BundleUnlocked>();
        return BundlesService::LogOnce("BU_Offered_%1", "Bu_Offered_%1");
    }
    if (!core.Has<CurrentActiveBundle>())
        Preferences::Delete(progressKey);
}

/// Without the server's time and the dates, which one back end may not know, nothing is on sale, and the watched videos would be
/// forgotten. Without the user data a new installation would sell a bundle that the player has.
static bool IsReadyToChoose()
{
    const auto isProfileKnown = core.Holder<Backend>().Has<UserData>() || Preferences::Has(unlockedKey);
    return core.Has<PlayfabTime>() && BackendTitleService::Setting("Bundles") && isProfileKnown;
}

static Routine ChooseBundleWhenReady()
{
    co_await Until(IsReadyToChoose);
    co_await Seconds(1);
    ChooseBundle();
}

static void CreateCurrentActiveBundleSystem()
{
    ChooseBundleWhenReady().Detach();
}

static void SaveBundleVideoProgressSystem(CoreEntity bundle)
{
    Preferences::Set(progressKey, bundle.Get<BundleVideoProgress>().step);
}

static void ProcessOnBoundleUnlockedSystem(CoreEntity bundle)
{
    static const QStringList ways = {"_V", "_C", "_G", "_RM"};
    const auto way = bundle.Get<BundleUnlocked>().UnlockType;
    const auto& package = *BundlesService::CurrentBundle();
    BundlesService::LogEvent("BU_Unlocked_%1");
    BundlesService::LogEvent("BU_Unlocked_%1" + ways[static_cast<int>(way)]);
    GrantThingsIn(package);
    core.Create<IncreaseCredit>(package.Coins);
    core.Create<IncreaseGem>(package.Gems);
    if (BundlesService::BringsPlus(way))
        core.Create<BoughtPlusMemberShip>(BundlesService::PlusDays);
    Preferences::Set(unlockedKey, Preferences::Text(unlockedKey, "0") + '_' + QString::number(package.Id));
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
