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
void AnnounceThisWeek(const QString& offers)
{
    constexpr ItemKind kinds[] = {ItemKind::Avatar, ItemKind::Border, ItemKind::CardBack, ItemKind::Sticker};
    for (const auto item : core.All<WeeklyOffer>())
        item.Remove<WeeklyOffer>();
    int position = 0;
    for (const auto& entry : offers.split('|')) {
        const auto numbers = WholeNumbers<3>(entry);
        if (!numbers || numbers->front() != VlDateTime::Now().DayOfYear() / 7)
            continue;
        ++position;
        const auto [week, kind, id] = *numbers;
        const auto* item = kind >= 0 && kind < std::ssize(kinds) ? Catalogue::Find(kinds[kind], id) : nullptr;
        if (item && item->UnlockMthd == UnlockMethod::Credit && !item->BattlePass && BazarService::MayList(kinds[kind], *item))
            Catalogue::EntityOf(kinds[kind], id).Replace<WeeklyOffer>(position);
    }
}

/// Takes the offers of the title data. If there are none, the former ones stay, as the other back end may know some.
void ReadOffersSystem(CoreEntity backend)
{
    if (const auto offers = backend.Get<TitleData>().value.value("WeeklyOfferMessage"); !offers.isEmpty())
        PlayfabTimeService::WhenClockIsSet([offers] { AnnounceThisWeek(offers); });
}

/// Puts the items of this week on offer.
struct WeeklyOfferFeature : Feature {
    WeeklyOfferFeature() : Feature("WeeklyOfferFeature") { React<Added<TitleData>, ReadOffersSystem>(Holding<TitleData, Backend>); }
};

const AllFeature::Registration<WeeklyOfferFeature> registration;

} // namespace
