#pragma once

#include "Server/Promotion/AdExchange.h"

#include <functional>
#include <QObject>

class Stage;

/// Simulates the ad networks in a test, without a server. The constructor runs some frames, so that a video can load:
///
///     FakeAds fakeAds; // or, with a `Stage`: FakeAds fakeAds(stage);
///     view.OnVideo();
///     ASSERT_TRUE(fakeAds.WatchVideo());
class FakeAds : public QObject {
public:
    /// A simulated fault.
    struct Trouble {
        /// If not empty, the call fails with this error.
        QString Error;
        float Delay = 0;
        bool IsSilent = false;
    };
    /// The faults by the calls that they affect. A key is "Network/operation/kind", such as "AdMob/load/banner", or only its first parts,
    /// such as "Adivery". The longest matching key applies.
    using Troubles = QHash<QString, Trouble>;

    /// Errors for all ads except videos, so that no other ad interrupts a test.
    static const Troubles OnlyVideos;

    /// For a test without a `Stage`. Create a new `FakeAds` after each `World::Restart`.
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

/// Records the analytics events that are sent while this object exists. Each becomes a string, such as "name key=value key=value".
class AnalyticsLog {
public:
    AnalyticsLog();
    ~AnalyticsLog();

    /// An event can arrive one frame late, because it waits for the answer to the previous batch of events.
    QStringList Events;
};
