#include "Features/Economy/WeeklyOfferFeature/WeeklyOfferFeature.h"

#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Common/TimerFeature/Components.h"
#include "Features/Economy/CardBackFeature/Components.h"
#include "Features/Economy/ShopFeature/WholeNumbers.h"
#include "Features/Economy/WeeklyOfferFeature/Components.h"
#include "Features/Profile/AvatarFeature/Components.h"
#include "Features/Profile/BordersFeature/Components.h"

static const AllFeature::Place<WeeklyOfferFeature> place;

template <class Item>
static CoreEntity ItemWithId(int wanted)
{
    for (const auto entity : core.All<Item>())
        if (const auto& [id] = entity.template Get<Item>(); id == wanted)
            return entity;
    return {};
}

CoreEntity OfferedItem(offerType type, int id)
{
    switch (type) {
    case offerType::avatar:
        return ItemWithId<Avatar>(id);
    case offerType::border:
        return ItemWithId<Borders>(id);
    case offerType::cardBack:
        return ItemWithId<CardBack>(id);
    case offerType::Sticker:
        return ItemWithId<Emoji>(id);
    default:
        return {};
    }
}

/// An entry without an item keeps its position, and is announced only behind one that has.
static void CreateWeeklyOfferWhenWeeklyOfferMessageSystem()
{
    if (!core.Has<Backend>())
        return;
    const auto thisWeek = PlayfabTimeService::GetCurrentTime().DayOfYear() / 7;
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

static void ShowTimeLeft(int seconds)
{
    core.Replace<WeeklyOfferTimer>(seconds / 86'400, seconds % 86'400 / 3'600, seconds % 3'600 / 60);
}

static void CreateWeeklyOfferTimerWhenWeeklyOfferSystem()
{
    if (!core.Has<Backend>())
        return;
    const auto now = PlayfabTimeService::GetCurrentTime();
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
