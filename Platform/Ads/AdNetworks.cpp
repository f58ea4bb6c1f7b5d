/*
 * Sends ad requests to the server and plays the loaded ads on the shared `AdScreen`. `Load` yields
 * an ad's id, `Show` asks for the terms of that ad, and `PutOnScreen` queues it with callbacks
 * that report an event and then tell the caller. Replies pass through `Call`, which sorts them
 * into success or failure. The AdMob class adds consent, and the Adivery class keeps loaded ads by
 * placement.
 */
#include "Platform/Ads/AdNetworks.h"

#include <QUuid>

/// The time limit, in seconds, for a network to answer a request to show an ad. A later ad would surprise the player while they are doing
/// something else.
static constexpr float showTimeLimit = 5;

void AdNetwork::Call(const QString& operation, const Json& request, Callback<Json> succeeded, Failed failed, float timeLimit)
{
    const auto passReply = [succeeded, failed](const Json& reply) {
        if (reply.Has("error"))
            failed(reply["error"].Text());
        else
            succeeded(reply);
    };
    _link.Call("/ads/" + Name + '/' + operation, request, passReply, timeLimit);
}

void AdNetwork::Initialize(const QString& key, Succeeded succeeded, Failed failed)
{
    Call("init", {{"key", key}}, [succeeded](const Json&) { succeeded(); }, failed);
}

void AdNetwork::Load(AdFormat format, const QString& unit, std::function<void(const LoadedAd&)> loaded, Failed failed)
{
    // The order must match `AdFormat`, because the enum's value is the index: `Banner` is 4 and
    // gives "banner".
    static constexpr const char* formatNames[] = {"rewarded", "rewardedInterstitial", "interstitial", "appOpen", "banner"};
    // A copy, so that the unit of one request doesn't stay in the settings for the next.
    auto request = _requestConfiguration;
    request.Set("unit", unit);
    const auto passAd = [format, loaded](const Json& ad) { loaded({ad["id"].Text(), format, ad["motif"].Int(), ad["height"].Int()}); };
    Call(QString("load/") + formatNames[static_cast<int>(format)], request, passAd, failed);
}

void AdNetwork::Show(const LoadedAd& ad, const AdEvents& events)
{
    // Captures copies of the ad and the events, since the caller's objects may be gone when the
    // reply comes.
    const auto putOnScreen = [=, this](const Json& terms) { PutOnScreen(ad, terms, events); };
    Call("show", {{"id", ad.Id}}, putOnScreen, events.Failed, showTimeLimit);
}

void AdNetwork::PutOnScreen(const LoadedAd& ad, const Json& terms, const AdEvents& events)
{
    const auto isVideo = ad.Format == AdFormat::Rewarded || ad.Format == AdFormat::RewardedInterstitial;
    const AdRevenue revenue{terms["micros"].Long(), terms["currency"].Text(), terms["precision"].Text()};
    const auto opened = [=, this] {
        Report(ad, "shown");
        events.Opened();
        events.Paid(revenue);
    };
    const auto closed = [=, this](bool wasWatched) {
        // An interstitial that ran to its end also counts as watched, but earns nothing.
        if (isVideo && wasWatched) {
            Report(ad, "earned");
            events.Earned();
        }
        Report(ad, "closed");
        events.Closed();
    };
    _screen.ShowSoon({.What = isVideo ? AdScreen::Kind::Video : AdScreen::Kind::Interstitial,
        .Motif = ad.Motif,
        .Seconds = static_cast<float>(terms["seconds"].Int()),
        .Opened = opened,
        .Closed = closed});
}

void AdNetwork::Report(const LoadedAd& ad, const QString& event)
{
    // The outcome is ignored, so a lost report doesn't disturb the ad's callbacks.
    Call("events", {{"id", ad.Id}, {"event", event}}, [](const Json&) { }, [](const QString&) { });
}

void AdMobNetwork::SetRequestConfiguration(bool isForChildren, const QString& maximumRating)
{
    _requestConfiguration = {{"forChildren", isForChildren}, {"maximumRating", maximumRating}};
}

void AdMobNetwork::UpdateConsent(Succeeded succeeded, Failed failed)
{
    const auto storeStatus = [this, succeeded](const Json& consent) {
        _isConsentRequired = consent["status"].Text() == "Required";
        succeeded();
    };
    Call("consent", {{"underAge", false}}, storeStatus, failed);
}

void AdMobNetwork::LoadConsentForm(Succeeded succeeded, Failed failed)
{
    const auto markLoaded = [this, succeeded](const Json&) {
        _hasForm = true;
        succeeded();
    };
    Call("form", Json::Object(), markLoaded, failed);
}

void AdMobNetwork::ShowConsentForm(Succeeded dismissed, Failed failed)
{
    if (!_hasForm)
        return failed("no form is loaded");
    // A loaded form serves once: showing it again needs another `LoadConsentForm`.
    _hasForm = false;
    const auto closed = [this, dismissed](bool) {
        _isConsentRequired = false;
        dismissed();
    };
    _screen.ShowSoon({.What = AdScreen::Kind::ConsentForm, .Closed = closed});
}

AdiveryNetwork::Error AdiveryNetwork::Configure(const QString& appId)
{
    _isConfigured = !QUuid::fromString(appId).isNull();
    if (!_isConfigured)
        return "the app id is no GUID";
    // The outcome is ignored, so `Prepare` is allowed right away, even if this request fails
    // later.
    Initialize(appId, [] { }, [](const QString&) { });
    return {};
}

AdiveryNetwork::Error AdiveryNetwork::Prepare(AdFormat format, const QString& placement)
{
    if (!_isConfigured)
        return "not configured";
    // An ad that is stored or on its way counts as success, so a repeated call sends no second
    // request.
    if (IsLoaded(placement) || _loading.contains(placement))
        return {};
    _loading.insert(placement);
    const auto storeAd = [this, placement](const LoadedAd& ad) {
        _loading.remove(placement);
        _loaded[placement] = ad;
    };
    // Without this removal, a failed placement would count as loading from then on and could not
    // be requested again.
    const auto giveUp = [this, placement](const QString&) { _loading.remove(placement); };
    Load(format, placement, storeAd, giveUp);
    return {};
}

AdiveryNetwork::Error AdiveryNetwork::Show(const QString& placement)
{
    if (!IsLoaded(placement))
        return "nothing is loaded";
    // Taking the ad out first frees the placement for the next `Prepare`, and the ad can't be
    // shown twice even if showing it fails.
    AdNetwork::Show(_loaded.take(placement), {});
    return {};
}
