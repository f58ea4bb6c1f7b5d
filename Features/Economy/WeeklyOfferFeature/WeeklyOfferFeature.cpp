#include "Features/Economy/WeeklyOfferFeature/WeeklyOfferFeature.h"

#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/WeeklyOfferFeature/Components.h"

static const AllFeature::Place<WeeklyOfferFeature> place;

std::optional<ItemKind> CatalogueOf(offerType type)
{
    switch (type) {
    case offerType::avatar:
        return ItemKind::Avatar;
    case offerType::border:
        return ItemKind::Border;
    case offerType::cardBack:
        return ItemKind::CardBack;
    case offerType::Sticker:
        return ItemKind::Sticker;
    default:
        return {};
    }
}

static CoreEntity OfferedItem(offerType type, int id)
{
    const auto kind = CatalogueOf(type);
    return kind ? Catalogue::EntityOf(*kind, id) : CoreEntity();
}

/// An entry without an item keeps its position, and is announced only behind one that has.
static void AnnounceThisWeek()
{
    const auto thisWeek = VlDateTime::Now().DayOfYear() / 7;
    int position = 0;
    bool hasAnnounced = false;
    for (const auto& entry : core.Get<WeeklyOfferMessage>().Value.split('|')) {
        const auto numbers = WholeNumbers<3>(entry);
        if (!numbers || numbers->front() != thisWeek)
            continue;
        const auto type = static_cast<offerType>((*numbers)[1]);
        const auto id = (*numbers)[2];
        ++position;
        if (OfferedItem(type, id).Replace<WeeklyOffer>(type, id, position))
            hasAnnounced = true;
        if (hasAnnounced)
            core.Create<AnyWeeklyOffer>(type, id, position);
    }
}

static void CreateWeeklyOfferWhenWeeklyOfferMessageSystem()
{
    if (core.Has<Backend>())
        PlayfabTimeService::WhenSet(AnnounceThisWeek);
}

static void ShowTimeLeft(int seconds)
{
    core.Replace<WeeklyOfferTimer>(seconds / 86'400, seconds % 86'400 / 3'600, seconds % 3'600 / 60);
}

static void CreateWeeklyOfferTimerWhenWeeklyOfferSystem()
{
    if (!core.Has<Backend>())
        return;
    const auto now = VlDateTime::Now();
    // The last one ends with the year.
    const auto days = std::min(6 - now.DayOfYear() % 7, 365 - now.DayOfYear());
    const auto seconds = days * 86'400 + (23 - now.Hour) * 3'600 + (59 - now.Minute) * 60;
    ShowTimeLeft(seconds);
    core.Holder<WeeklyOfferTimer>().Replace<DecreasingTimerCore>(static_cast<double>(seconds));
}

static void UpdateWeeklyOfferTimerWhenDecreasingTimerSystem(CoreEntity timer)
{
    const auto seconds = static_cast<int>(timer.Get<DecreasingTimerCore>().Value);
    if (seconds % 3'600 / 60 != timer.Get<WeeklyOfferTimer>().Min)
        ShowTimeLeft(seconds);
}

WeeklyOfferFeature::WeeklyOfferFeature() : Feature("WeeklyOfferFeature")
{
    React<Added<WeeklyOfferMessage>, CreateWeeklyOfferWhenWeeklyOfferMessageSystem>();
    React<Added<WeeklyOffer>, CreateWeeklyOfferTimerWhenWeeklyOfferSystem>();
    React<Added<DecreasingTimerCore>, UpdateWeeklyOfferTimerWhenDecreasingTimerSystem>(Holding<DecreasingTimerCore, WeeklyOfferTimer>);
}
