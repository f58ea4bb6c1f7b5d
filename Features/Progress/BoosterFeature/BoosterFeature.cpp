#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/Fields.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/BoosterFeature/Components.h"

/// "price|discount" for 1, 7 and 30 days, joined by "-".
static void CreateBoostProductsPriceSystem(CoreEntity backend)
{
    Fields products(backend.Get<TitleData>().value.value("BoostPrice"));
    const auto number = [&](int product, int part) { return products.ParseNumber(products.Text(product).section('|', part, part)); };
    const BoosteProductsPrice prices{number(0, 0), number(1, 0), number(2, 0), number(0, 1), number(1, 1), number(2, 1)};
    if (products.AreValid())
        core.Replace<BoosteProductsPrice>(prices);
}

static void LoadBoost()
{
    const auto kept = BackendUserDataService::Stored("Boost");
    const auto stored = kept.isEmpty() ? Preferences::Text("Boost") : kept;
    if (!PlayfabTimeService::TryParse(stored).Parsable)
        return;
    const auto now = VlDateTime::Now();
    if (const auto expiry = PlayfabTimeService::Parse(stored); now.BiggerThan(expiry))
        core.Destroy<BoostedAccount>();
    else
        core.Replace<BoostedAccount>(expiry.DaysBetween(now));
}

static void LoadBoostedSystem()
{
    PlayfabTimeService::WhenClockIsSet(LoadBoost);
}

/// Reads what a boost costs and how long the player's lasts.
struct BoosterFeature : Feature {
    BoosterFeature() : Feature("BoosterFeature")
    {
        // First by the device's clock. `UserData` comes only once the true time is known.
        AtStart<LoadBoost>();
        AtStart<LoadBoostedSystem>();
        React<Added<TitleData>, CreateBoostProductsPriceSystem>(Holding<TitleData, Backend>);
        React<Added<UserData>, LoadBoostedSystem>(Holding<UserData, Backend>);
        // If the game is left open, the days have to be counted anew each day, or a purchase would give back those that have
        // passed.
        React<Added<NumberOfConsecutiveArrivalDays>, LoadBoostedSystem>();
    }
};

static const AllFeature::Registration<BoosterFeature> registration;
