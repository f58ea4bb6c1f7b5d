/*
 * Shows the items that carry `WeeklyOffer` as rows, and counts down to the end of their week.
 * Changes to offers, prices or ownership rebuild the rows from core, while a newly added offer
 * also starts the countdown anew. A click only requests the purchase window, through a component
 * in core.
 */
#include "Features/Economy/WeeklyOfferFeature/WeeklyOfferView.h"

#include "Features/Backend/PlayfabTimeFeature/VlDateTime.h"
#include "Features/Economy/Catalogues/CatalogueView.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Economy/WeeklyOfferFeature/Components.h"

void WeeklyOfferView::Start()
{
    Listen<Added<Unlocked>, Added<PlusPrices>, Removed<WeeklyOffer>>(core, [this] { ShowOffers(); });
    Listen<Added<WeeklyOffer>>(core, [this] {
        ShowOffers();
        _countdown = CountDown();
    });
}

void WeeklyOfferView::ShowOffers()
{
    constexpr int maxOffers = 3;
    // The map sorts by position, so the rows come out in list order whatever order core returns
    // the items in.
    QMap<int, QVariantMap> rows;
    IsOnMenu = false;
    for (const auto item : core.All<WeeklyOffer>()) {
        const auto position = item.Get<WeeklyOffer>().PostionId;
        const auto [kind, id] = item.Get<CatalogueEntry>();
        // Skipped before `IsOnMenu` is updated, so an unowned fourth item doesn't keep the menu
        // button visible.
        if (position > maxOffers)
            continue;
        const auto isStillToBuy = !item.Is<Unlocked>();
        IsOnMenu = IsOnMenu || isStillToBuy;
        rows[position] = {{"id", position}, {"item", CatalogueView::RowOf(kind, id)}};
    }
    _offers.Show(rows.values());
    emit changed();
}

Routine WeeklyOfferView::CountDown()
{
    constexpr int endOfYear = 365;
    constexpr int daysInWeek = 7;
    const auto startDay = VlDateTime::Now().DayOfYear();
    // Weeks start at multiples of 7, matching the `DayOfYear() / 7` that selects the offers. Day
    // 200 gives 196 to 202. Day 365 would give 364 to 370, so the end is capped at 365.
    const auto startOfWeek = startDay - startDay % daysInWeek;
    const auto endOfWeek = startOfWeek + daysInWeek - 1;
    const auto lastDay = std::min(endOfWeek, endOfYear);
    const auto isOnOffer = [=](const VlDateTime& time) {
        const auto isNextYear = time.DayOfYear() < startDay;
        return !isNextYear && time.DayOfYear() <= lastDay;
    };
    for (auto now = VlDateTime::Now(); isOnOffer(now); now = VlDateTime::Now()) {
        // On day 200 at 21:15, with 202 as the last day, this gives 2 days, 2 hours and 44
        // minutes.
        TimeLeft = {lastDay - now.DayOfYear(), 23 - now.Hour, 59 - now.Minute};
        emit changed();
        // Sleeps until the next full minute, when the displayed value changes.
        co_await Seconds(static_cast<float>(60 - now.Second));
    }
    TimeLeft = {0, 0, 0};
    emit changed();
}

void WeeklyOfferView::OnOfferClicked(int kind, int id)
{
    core.Replace<OpenPurchaseWindow>(static_cast<ItemKind>(kind), id);
}
