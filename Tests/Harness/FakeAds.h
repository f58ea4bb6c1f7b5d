#pragma once

#include "Server/Promotion/AdExchange.h"

#include <functional>
#include <QObject>

class Stage;

/// Gives a test ads, without a server. When it is made, time passes until a video is loaded:
///
///     FakeAds fakeAds; // FakeAds fakeAds(stage);
///     view.OnVideo();
///     ASSERT_TRUE(fakeAds.WatchVideo());
class FakeAds : public QObject {
public:
    /// What goes wrong with a call.
    struct Trouble {
        /// The answer, if it is not empty.
        QString Error;
        float Delay = 0;
        bool IsSilent = false;
    };
    /// By the beginning of "Network/operation/kind", such as "AdMob/load/banner" or "Adivery". The longest counts.
    using Troubles = QHash<QString, Trouble>;

    /// Only videos, so that no interstitial gets in the way.
    static const Troubles OnlyVideos;

    /// In a `World`. After its `Restart` it takes a new one.
    explicit FakeAds(const Troubles& troubles = OnlyVideos);
    explicit FakeAds(Stage& stage, const Troubles& troubles = OnlyVideos);

    /// Watches the video that was asked for to its end, and waits for the reward. Says whether there was one to watch.
    bool WatchVideo();
    /// The same, but closes it before its end.
    bool SkipVideo();

    Local::AdExchange Exchange;
    Troubles CurrentTroubles;

private:
    FakeAds(std::function<void(float)> pass, const Troubles& troubles);

    void Answer(const QString& path, const Json& request, const std::function<void(const Json&)>& answer);
    bool WaitForAd();
    void CloseAd();

    std::function<void(float seconds)> _pass;
};

/// Notes what analytics are told from now on, as "name" or "name key=value key=value".
class AnalyticsLog {
public:
    AnalyticsLog();
    ~AnalyticsLog();

    /// A burst of events takes two frames to arrive.
    QStringList Events;
};
