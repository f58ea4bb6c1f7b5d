/*
 * Answers the ad and analytics requests of the app inside the process, through lambdas in the
 * `InProcessServer` slots of two singletons. An ad request reaches `Answer`, which applies a
 * matching `Trouble` or asks `Exchange`; the methods that watch or skip a video then look for it
 * on the mediator's `Screen`. Time moves only through `_pass`, which steps frames with or without
 * a `Stage`.
 */
#include "Tests/Harness/FakeAds.h"

#include "Engine/Frame.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsOutlet.h"
#include "Features/Promotion/KestromFinalAdvertisementPackage/NewAdvertisementMono.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestEnvironment.h"

const FakeAds::Troubles FakeAds::OnlyVideos = {{"AdMob/load/interstitial", {"no fill"}}, {"AdMob/load/appOpen", {"no fill"}},
    {"AdMob/load/banner", {"no fill"}}, {"TapsellPlus/load/interstitial", {"no fill"}}, {"Adivery/load/interstitial", {"no fill"}}};

static void PassWithoutScene(float seconds)
{
    constexpr float frame = 1 / 64.f;
    for (float passed = 0; passed < seconds; passed += frame) {
        TestEnvironment::Step(frame);
        Frame::Step(frame);
    }
}

static AdScreen& ScreenOfAds()
{
    return NewAdvertisementMono::instance().Networks.Screen;
}

FakeAds::FakeAds(const Troubles& troubles) : FakeAds(PassWithoutScene, troubles) { }

FakeAds::FakeAds(Stage& stage, const Troubles& troubles) : FakeAds([&stage](float seconds) { stage.RunFor(seconds); }, troubles) { }

FakeAds::FakeAds(std::function<void(float)> pass, const Troubles& troubles) : _pass(std::move(pass))
{
    CurrentTroubles = troubles;
    Exchange.VideoSeconds = Exchange.InterstitialSeconds = 1;
    auto& mediator = NewAdvertisementMono::instance();
    // The mediator is a singleton and keeps this lambda when the object is gone. The `QPointer` is
    // null by then, and such calls get no answer.
    mediator.Networks.Link.InProcessServer = [fakeAds = QPointer(this)](const auto&... call) {
        if (fakeAds)
            fakeAds->Answer(call...);
    };
    const auto hasLookedElsewhere = mediator.initialized;
    _pass(0.125f);
    if (hasLookedElsewhere) {
        mediator.CacheVideo();
        mediator.CacheInterstitials();
    }
    _pass(0.125f);
}

void FakeAds::Answer(const QString& path, const Json& request, const Callback<Json>& answer)
{
    // Drops the first two parts of the path, then shortens the rest from its end until a key
    // matches: "AdMob/load/banner", "AdMob/load", "AdMob". Without a match, a default `Trouble`
    // applies, which has no error and no delay.
    auto call = path.section('/', 2);
    while (!call.isEmpty() && !CurrentTroubles.contains(call))
        call.truncate(call.lastIndexOf('/'));
    const auto trouble = CurrentTroubles.value(call);
    // The exchange handles the request now, even if its answer is delayed or withheld. An error
    // keeps the request from reaching it.
    const auto given
        = trouble.Error.isEmpty() ? Exchange.Answer(path, request, QDateTime::currentDateTimeUtc()) : Json{{"error", trouble.Error}};
    if (trouble.Delay > 0)
        NetworkClock::After(trouble.Delay, this, [answer, given] { answer(given); });
    else if (!trouble.IsSilent)
        answer(given);
}

bool FakeAds::WaitForAd()
{
    for (int tries = 0; tries < 8 && !ScreenOfAds().Shown(); ++tries)
        _pass(0.125f);
    return ScreenOfAds().Shown() && ScreenOfAds().Shown()->What == AdScreen::Kind::Video;
}

void FakeAds::CloseAd()
{
    ScreenOfAds().Close();
    _pass(0.625f);
}

bool FakeAds::WatchVideo()
{
    if (!WaitForAd())
        return false;
    _pass(ScreenOfAds().SecondsLeft() + 0.05f);
    CloseAd();
    return true;
}

bool FakeAds::SkipVideo()
{
    if (!WaitForAd())
        return false;
    CloseAd();
    return true;
}

AnalyticsLog::AnalyticsLog()
{
    AnalyticsOutlet::instance().Sink.Link.InProcessServer = [this](const QString&, const Json& request, const auto& answer) {
        for (const auto& event : request["events"].Items()) {
            auto line = event["name"].Text();
            for (const auto& [name, value] : event["parameters"].Members())
                line += ' ' + name + '=' + value.Text();
            Events += line;
        }
        answer(Json::Object());
    };
}

AnalyticsLog::~AnalyticsLog()
{
    // The sink's lambda holds `this`, so it must not outlast the log. `Exists` is asked first
    // because the outlet may be gone by now.
    if (AnalyticsOutlet::Exists())
        AnalyticsOutlet::instance().Sink.Link.InProcessServer = {};
}
