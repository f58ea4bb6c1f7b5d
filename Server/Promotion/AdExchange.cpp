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
    while (!_ids.isEmpty() && (_ids.size() > mostAdsKept || _ads[_ids.head()].Issued.secsTo(now) > secondsUntilStale))
        _ads.remove(_ids.dequeue());
    const auto operation = path.section('/', 3, 3);
    if (operation == "init" || operation == "form")
        return Json::Object();
    if (operation == "consent")
        return {{"status", IsConsentRequired ? "Required" : "NotRequired"}};
    if (operation == "load")
        return Issue(path.section('/', 4, 4).left(20), request["unit"].Text(), now);
    if (operation == "show")
        return Show(request["id"].Text());
    if (operation != "events")
        return AdError("no such operation");
    const auto event = path.section('/', 2, 2) + ' ' + _ads.value(request["id"].Text()).Kind + ' ' + request["event"].Text();
    Events += event.left(100);
    if (Events.size() > mostAdEventsKept)
        Events.removeFirst();
    return Json::Object();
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
    if (ad == _ads.end() || std::exchange(ad->WasShown, true))
        return AdError("the ad can't be shown any more");
    const auto isVideo = ad->Kind.startsWith("rewarded");
    return {{"seconds", isVideo ? VideoSeconds : InterstitialSeconds}, {"micros", isVideo ? 12500 : 4000}, {"currency", "USD"},
        {"precision", "Estimated"}};
}

} // namespace Local
