#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/Fields.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/BoosterFeature/Components.h"

/// Reads the prices and discounts from the title data. They are listed as "price|discount" for 1, 7 and 30 days, joined by "-".
static void CreateBoostProductsPriceSystem(CoreEntity backend)
{
    Fields products(backend.Get<TitleData>().value.value("BoostPrice"));
    enum Product { OneDay, SevenDays, ThirtyDays };
    enum Part { Price, Discount };
    const auto read = [&](Product product, Part part) { return products.ParseNumber(products.Text(product).split('|').value(part)); };
    const BoosteProductsPrice prices{
        .Boost_1day_Price = read(OneDay, Price),
        .Boost_7day_Price = read(SevenDays, Price),
        .Boost_30day_Price = read(ThirtyDays, Price),
        .Boost_1day_Discount = read(OneDay, Discount),
        .Boost_7day_Discount = read(SevenDays, Discount),
        .Boost_30day_Discount = read(ThirtyDays, Discount),
    };
    if (products.AreValid())
        core.Replace<BoosteProductsPrice>(prices);
}

static void LoadBoostByCurrentClock()
{
    const auto expiryOfAccount = BackendUserDataService::Stored("Boost");
    const auto expiryText = expiryOfAccount.isEmpty() ? Preferences::Text("Boost") : expiryOfAccount;
    if (!PlayfabTimeService::TryParse(expiryText).Parsable)
        return;
    const auto now = VlDateTime::Now();
    const auto expiry = PlayfabTimeService::Parse(expiryText);
    if (now.BiggerThan(expiry))
        core.Destroy<BoostedAccount>();
    else
        core.Replace<BoostedAccount>(expiry.DaysBetween(now));
}

static void LoadBoostByServerTimeSystem()
{
    PlayfabTimeService::WhenClockIsSet(LoadBoostByCurrentClock);
}

/// Loads the prices of boosts and the remaining days of the player's boost.
struct BoosterFeature : Feature {
    BoosterFeature() : Feature("BoosterFeature")
    {
        // Uses the device's clock at first, because the server's time arrives later.
        AtStart<LoadBoostByCurrentClock>();
        AtStart<LoadBoostByServerTimeSystem>();
        React<Added<TitleData>, CreateBoostProductsPriceSystem>(Holding<TitleData, Backend>);
        React<Added<UserData>, LoadBoostByServerTimeSystem>(Holding<UserData, Backend>);
        // Updates the remaining days each day while the application is running. Otherwise, the next purchase would extend an outdated
        // number of days.
        React<Added<NumberOfConsecutiveArrivalDays>, LoadBoostByServerTimeSystem>();
    }
};

static const AllFeature::Registration<BoosterFeature> registration;
