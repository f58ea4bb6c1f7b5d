#pragma once

#include "Server/Promotion/AdExchange.h"

#include <functional>
#include <QObject>

class Stage;

/// Simulates ad networks for a test, without a server. The constructor lets game time pass, so that a video can load:
///
///     FakeAds fakeAds; // FakeAds fakeAds(stage);
///     view.OnVideo();
///     ASSERT_TRUE(fakeAds.WatchVideo());
class FakeAds : public QObject {
public:
    /// A fault to simulate for a call.
    struct Trouble {
        /// If not empty, the call is answered with this error.
        QString Error;
        float Delay = 0;
        bool IsSilent = false;
    };
    /// Faults by call. A key is "Network/operation/kind", such as "AdMob/load/banner", or only its beginning, such as "Adivery". The
    /// longest matching key applies.
    using Troubles = QHash<QString, Trouble>;

    /// Faults that let only videos load, so that no other ad interrupts the test.
    static const Troubles OnlyVideos;

    /// For a test with a `World`. Create a new `FakeAds` after each `World::Restart`.
    explicit FakeAds(const Troubles& troubles = OnlyVideos);
    explicit FakeAds(Stage& stage, const Troubles& troubles = OnlyVideos);

    /// Watches the requested video to its end and waits for the reward. Returns false if no video is shown.
    bool WatchVideo();
    /// Closes the requested video before its end. Returns false if no video is shown.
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

/// Records the analytics events that are sent while this object exists, as "name" or "name key=value key=value".
class AnalyticsLog {
public:
    AnalyticsLog();
    ~AnalyticsLog();

    /// A burst of events takes two frames to arrive.
    QStringList Events;
};
