#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/BazarFeature/BazarService.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/WeeklyOfferFeature/Components.h"

namespace {

void OfferIfForSaleHere(int kindNumber, int id, int position)
{
    constexpr ItemKind kinds[] = {ItemKind::Avatar, ItemKind::Border, ItemKind::CardBack, ItemKind::Sticker};
    if (kindNumber < 0 || kindNumber >= std::ssize(kinds))
        return;
    const auto kind = kinds[kindNumber];
    const auto* item = Catalogue::Find(kind, id);
    const auto isForSale = item && item->UnlockMthd == UnlockMethod::Credit && !item->BattlePass;
    if (isForSale && BazarService::MayList(kind, *item))
        Catalogue::EntityOf(kind, id).Replace<WeeklyOffer>(position);
}

/// Puts this week's items on offer. `offers` lists the items of many weeks as "week-kind-id", separated by "|". If an item can't be
/// offered, its position stays empty.
void OfferItemsOfThisWeek(const QString& offers)
{
    for (const auto item : core.All<WeeklyOffer>())
        item.Remove<WeeklyOffer>();
    const auto thisWeek = VlDateTime::Now().DayOfYear() / 7;
    int position = 0;
    for (const auto& entry : offers.split('|')) {
        const auto numbers = WholeNumbers<3>(entry);
        if (!numbers)
            continue;
        const auto [week, kindNumber, id] = *numbers;
        if (week != thisWeek)
            continue;
        ++position;
        OfferIfForSaleHere(kindNumber, id, position);
    }
}

/// Reads the weekly offers from a back end's settings (`TitleData`). If there are none, keeps the current offers, which may come from
/// another back end.
void ReadOffersSystem(CoreEntity backend)
{
    if (const auto offers = backend.Get<TitleData>().value.value("WeeklyOfferMessage"); !offers.isEmpty())
        PlayfabTimeService::WhenClockIsSet([offers] { OfferItemsOfThisWeek(offers); });
}

struct WeeklyOfferFeature : Feature {
    WeeklyOfferFeature() : Feature("WeeklyOfferFeature") { React<Added<TitleData>, ReadOffersSystem>(Holding<TitleData, Backend>); }
};

const AllFeature::Registration<WeeklyOfferFeature> registration;

} // namespace
