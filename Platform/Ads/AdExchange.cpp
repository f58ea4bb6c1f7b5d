/*
 * Answers ad calls from memory. `Answer` takes a call apart, looks up whether trouble is
 * configured for it, and otherwise passes it to `Do`. A load stores an ad in `_ads` under a new
 * id, by which the later show and event calls find it. Errors travel as an `error` entry in an
 * ordinary reply.
 */
#include "Platform/Ads/AdExchange.h"

#include <QUuid>

static constexpr int secondsUntilStale = 3600;
static constexpr int mostEventsKept = 1000;

static Json Refusal(const QString& why)
{
    return {{"error", why}};
}

void AdExchange::Answer(const QString& path, const Json& request, const Callback<Json>& answer)
{
    // In "/ads/AdMob/show", section 0 is the empty text before the first slash, so the network is
    // section 2.
    const auto network = path.section('/', 2, 2);
    const auto operation = path.section('/', 3, 3);
    const auto trouble = TroubleWith(network + '/' + operation + '/' + request["kind"].Text());
    if (trouble.IsSilent)
        return;
    // A configured error skips `Do`, so a refused load stores no ad. With a delay, `Do` still runs
    // at once and only its answer comes late.
    const auto given = trouble.Error.isEmpty() ? Do(network, operation, request) : Refusal(trouble.Error);
    if (trouble.Delay > 0)
        Network::After(trouble.Delay, this, [answer, given] { answer(given); });
    else
        answer(given);
}

AdExchange::Trouble AdExchange::TroubleWith(QString call) const
{
    // Shortens "AdMob/load/banner" to "AdMob/load", then to "AdMob". Without a slash,
    // `lastIndexOf` gives -1 and `truncate` empties the text, which ends the loop.
    while (!call.isEmpty() && !Troubles.contains(call))
        call.truncate(call.lastIndexOf('/'));
    return Troubles.value(call);
}

Json AdExchange::Do(const QString& network, const QString& operation, const Json& request)
{
    if (operation == "consent")
        return {{"status", IsConsentRequired ? "Required" : "NotRequired"}};
    if (operation == "load")
        return Issue(request);
    if (operation == "show")
        return Show(request["id"].Text());
    if (operation == "events") {
        Events += network + ' ' + _ads.value(request["id"].Text()).Kind + ' ' + request["event"].Text();
        Events = Events.mid(std::max<qsizetype>(0, Events.size() - mostEventsKept));
    } else if (operation != "init" && operation != "form") {
        return Refusal("no such operation");
    }
    return Json::Object();
}

Json AdExchange::Issue(const Json& request)
{
    if (request["unit"].Text().isEmpty())
        return Refusal("the ad unit id is empty");
    const auto now = QDateTime::currentDateTimeUtc();
    // Ads leave `_ads` only here, so without this step the table would grow with each load.
    _ads.removeIf([&now](const QHash<QString, Ad>::iterator& ad) { return ad->Issued.secsTo(now) > secondsUntilStale; });
    const auto id = QUuid::createUuid().toString(QUuid::Id128);
    _ads[id] = {request["kind"].Text(), now};
    // Three loads make a pass, so a plain count would give each network the same motif every time.
    ++_issued;
    // The motifs run 1, 2, 4, 5, 6, 8, 9, so a network that gets every third load sees 1, 5, 9.
    return {{"id", id}, {"motif", _issued + _issued / 3}, {"height", request["kind"].Text() == "banner" ? 150 : 0}};
}

Json AdExchange::Show(const QString& id)
{
    const auto ad = _ads.find(id);
    // An unknown id, a second showing and an ad older than an hour get the same refusal.
    if (ad == _ads.end() || ad->WasShown || ad->Issued.secsTo(QDateTime::currentDateTimeUtc()) > secondsUntilStale)
        return Refusal("the ad can't be shown any more");
    ad->WasShown = true;
    const auto isVideo = ad->Kind.startsWith("rewarded");
    return {{"seconds", isVideo ? VideoSeconds : InterstitialSeconds}, {"micros", isVideo ? 12500 : 4000}, {"currency", "USD"},
        {"precision", "Estimated"}};
}
