/*
 * Answers the requests of ad networks with invented ads. `Answer` takes the operation from the
 * path: "load" issues an id, "show" uses it up and "events" records what happened to it. `_ads`
 * finds ads by id and `_ids` holds the same ids in order of issue, so both must change together.
 */
#include "Server/Promotion/AdExchange.h"

#include "Platform/Chance.h"

namespace Local {

static constexpr int secondsUntilStale = 3600;
static constexpr int mostAdEventsKept = 1000;
static constexpr int mostAdsKept = 50'000;
static constexpr int bannerHeight = 150;

static Json AdError(const QString& why)
{
    return {{"error", why}};
}

Json AdExchange::Answer(const QString& path, const Json& request, const QDateTime& now)
{
    RemoveOldAds(now);
    // Section 0 is the empty text before the first slash. "/a/b/load/banner" therefore gives the
    // network "b", the operation "load" and the kind "banner".
    const auto network = path.section('/', 2, 2), operation = path.section('/', 3, 3), kind = path.section('/', 4, 4);
    if (operation == "init" || operation == "form")
        return Json::Object();
    if (operation == "consent")
        return {{"status", IsConsentRequired ? "Required" : "NotRequired"}};
    if (operation == "load")
        return Issue(kind.left(20), request["unit"].Text(), now);
    if (operation == "show")
        return Show(request["id"].Text());
    if (operation != "events")
        return AdError("no such operation");
    // Unlike `[]`, `value` doesn't add an entry when the id is unknown.
    const auto shownKind = _ads.value(request["id"].Text()).Kind;
    const auto event = QStringList{network, shownKind, request["event"].Text()}.join(' ');
    Events += event.left(100);
    if (Events.size() > mostAdEventsKept)
        Events.removeFirst();
    return Json::Object();
}

void AdExchange::RemoveOldAds(const QDateTime& now)
{
    const auto isStale = [&](const QString& id) { return _ads[id].Issued.secsTo(now) > secondsUntilStale; };
    // Checking the head is enough, because ids are queued in order of issue.
    while (!_ids.isEmpty() && (_ids.size() > mostAdsKept || isStale(_ids.head())))
        _ads.remove(_ids.dequeue());
}

Json AdExchange::Issue(const QString& kind, const QString& unit, const QDateTime& now)
{
    if (unit.isEmpty())
        return AdError("the ad unit id is empty");
    if (HasOnlyVideos && !kind.startsWith("rewarded"))
        return AdError("no fill");
    const auto id = Chance::NewUuid().toString(QUuid::Id128);
    _ads[id] = {kind, now};
    _ids.enqueue(id);
    return {{"id", id}, {"motif", Chance::Generator().bounded(1000)}, {"height", kind == "banner" ? bannerHeight : 0}};
}

Json AdExchange::Show(const QString& id)
{
    const auto ad = _ads.find(id);
    if (ad == _ads.end() || ad->WasShown)
        return AdError("the ad can't be shown any more");
    // The entry stays after this, so that later events can still find the ad's kind.
    ad->WasShown = true;
    const auto isVideo = ad->Kind.startsWith("rewarded");
    return {{"seconds", isVideo ? VideoSeconds : InterstitialSeconds}, {"micros", isVideo ? 12500 : 4000}, {"currency", "USD"},
        {"precision", "Estimated"}};
}

} // namespace Local
