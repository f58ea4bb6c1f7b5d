#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Economy/BazarFeature/BazarService.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/WeeklyOfferFeature/Components.h"

namespace {

/// `offers` are those of many weeks: entries of week, kind and id joined by "-", the entries by "|". One without an item
/// that this store lists, and sells for coins or gems, keeps its position.
void OfferItemsOfThisWeek(const QString& offers)
{
    constexpr ItemKind kinds[] = {ItemKind::Avatar, ItemKind::Border, ItemKind::CardBack, ItemKind::Sticker};
    for (const auto item : core.All<WeeklyOffer>())
        item.Remove<WeeklyOffer>();
    const auto thisWeek = VlDateTime::Now().DayOfYear() / 7;
    int position = 0;
    for (const auto& entry : offers.split('|')) {
        const auto numbers = WholeNumbers<3>(entry);
        if (!numbers || numbers->front() != thisWeek)
            continue;
        ++position;
        const auto [week, kindNumber, id] = *numbers;
        if (kindNumber < 0 || kindNumber >= std::ssize(kinds))
            continue;
        const auto kind = kinds[kindNumber];
        const auto* item = Catalogue::Find(kind, id);
        const auto isForSale = item && item->UnlockMthd == UnlockMethod::Credit && !item->BattlePass;
        if (isForSale && BazarService::MayList(kind, *item))
            Catalogue::EntityOf(kind, id).Replace<WeeklyOffer>(position);
    }
}

/// Takes the offers of the title data. If there are none, the former ones stay, as the other back end may know some.
void ReadOffersSystem(CoreEntity backend)
{
    if (const auto offers = backend.Get<TitleData>().value.value("WeeklyOfferMessage"); !offers.isEmpty())
        PlayfabTimeService::WhenClockIsSet([offers] { OfferItemsOfThisWeek(offers); });
}

/// Puts the items of this week on offer.
struct WeeklyOfferFeature : Feature {
    WeeklyOfferFeature() : Feature("WeeklyOfferFeature") { React<Added<TitleData>, ReadOffersSystem>(Holding<TitleData, Backend>); }
};

const AllFeature::Registration<WeeklyOfferFeature> registration;

} // namespace
