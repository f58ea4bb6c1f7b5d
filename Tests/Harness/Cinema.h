#pragma once

#include "Platform/Ads/AdExchange.h"

class Stage;

/// Gives a test ads, without a server. When it is made, time passes until a video is loaded:
///
///     Cinema cinema; // Cinema cinema(stage);
///     view.OnVideo();
///     ASSERT_TRUE(cinema.WatchVideo());
class Cinema {
public:
    using Troubles = QHash<QString, AdExchange::Trouble>;

    /// Only videos, so that no interstitial gets in the way.
    static const Troubles OnlyVideos;

    /// In a `World`. After its `Restart` it takes a new one.
    explicit Cinema(const Troubles& troubles = OnlyVideos);
    explicit Cinema(Stage& stage, const Troubles& troubles = OnlyVideos);

    /// Watches the video that was asked for to its end, and waits for the reward. Says whether there was one to watch.
    bool WatchVideo();
    /// The same, but closes it before its end.
    bool SkipVideo();

    AdExchange Exchange;

private:
    Cinema(std::function<void(float)> pass, const Troubles& troubles);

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
