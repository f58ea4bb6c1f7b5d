#include "Features/Economy/WeeklyOfferFeature/WeeklyOfferFeature.h"

#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/WholeNumbers.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/WeeklyOfferFeature/Components.h"

static const AllFeature::Place<WeeklyOfferFeature> place;

CoreEntity OfferedItem(offerType type, int id)
{
    switch (type) {
    case offerType::avatar:
        return Catalogue::EntityOf(ItemKind::Avatar, id);
    case offerType::border:
        return Catalogue::EntityOf(ItemKind::Border, id);
    case offerType::cardBack:
        return Catalogue::EntityOf(ItemKind::CardBack, id);
    case offerType::Sticker:
        return Catalogue::EntityOf(ItemKind::Sticker, id);
    default:
        return {};
    }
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
    const auto seconds = (6 - now.DayOfYear() % 7) * 86'400 + (23 - now.Hour) * 3'600 + (59 - now.Minute) * 60;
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
