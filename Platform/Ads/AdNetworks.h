#pragma once

#include "Platform/Ads/AdScreen.h"
#include "Platform/JsonClient.h"

#include <QHash>
#include <QSet>

// Stand-ins for three ad networks. Their ads come from the local server, never from a real network.

enum class AdFormat { Rewarded, RewardedInterstitial, Interstitial, AppOpen, Banner };

/// A loaded ad, which can be shown once.
struct LoadedAd {
    QString Id;
    AdFormat Format{};
    int Motif = 0;
    /// The height of a banner in pixels, on a screen that is 1080 pixels wide.
    int Height = 0;
};

/// The revenue from showing an ad once. `Micros` are millionths of the currency's unit.
struct AdRevenue {
    qint64 Micros = 0;
    QString Currency;
    QString Precision;
};

/// Callbacks for showing an ad. The last call is always `Closed` or `Failed`. If the player has earned a reward, `Earned` is called just
/// before `Closed`.
struct AdEvents {
    std::function<void()> Opened = [] { };
    std::function<void(const AdRevenue&)> Paid = [](const AdRevenue&) { };
    std::function<void()> Earned = [] { };
    std::function<void()> Closed = [] { };
    std::function<void(const QString& error)> Failed = [](const QString&) { };
};

/// An ad network. Networks with additional functions have a subclass. `Initialize` and `Load` call exactly one of their callbacks, between
/// frames, within 30 seconds.
class AdNetwork {
public:
    using Succeeded = std::function<void()>;
    using Failed = std::function<void(const QString& error)>;

    AdNetwork(QString name, JsonClient& link, AdScreen& screen) : Name(std::move(name)), _link(link), _screen(screen) { }

    void Initialize(const QString& key, Succeeded succeeded, Failed failed);
    void Load(AdFormat format, const QString& unit, std::function<void(const LoadedAd&)> loaded, Failed failed);
    void Show(const LoadedAd& ad, const AdEvents& events);

    const QString Name;

protected:
    void Call(const QString& operation, const Json& request, Callback<Json> succeeded, Failed failed, float timeLimit = 30);

    JsonClient& _link;
    AdScreen& _screen;
    /// Settings for all requested ads, such as the maximum content rating. They are sent with each request to load an ad.
    Json _requestConfiguration;

private:
    void PutOnScreen(const LoadedAd& ad, const Json& terms, const AdEvents& events);
    void Report(const LoadedAd& ad, const QString& event);
};

/// The AdMob network. Unlike the other networks, it has a consent form. The application must show this form if `IsConsentRequired` returns
/// true.
class AdMobNetwork : public AdNetwork {
public:
    AdMobNetwork(JsonClient& link, AdScreen& screen) : AdNetwork("AdMob", link, screen) { }

    void SetRequestConfiguration(bool isForChildren, const QString& maximumRating);
    void UpdateConsent(Succeeded succeeded, Failed failed);
    bool IsConsentRequired() const { return _isConsentRequired; }
    void LoadConsentForm(Succeeded succeeded, Failed failed);
    bool HasConsentForm() const { return _hasForm; }
    void ShowConsentForm(Succeeded dismissed, Failed failed);

private:
    bool _isConsentRequired = false;
    bool _hasForm = false;
};

/// The Adivery network. `Prepare` loads an ad and stores it under the id `placement`, and `Show` shows it. The functions only return
/// errors that they detect before they send a request. The caller isn't notified of later errors, or when an ad opens or closes.
class AdiveryNetwork : private AdNetwork {
public:
    using Error = std::optional<QString>;

    AdiveryNetwork(JsonClient& link, AdScreen& screen) : AdNetwork("Adivery", link, screen) { }

    Error Configure(const QString& appId);
    Error Prepare(AdFormat format, const QString& placement);
    bool IsLoaded(const QString& placement) const { return _loaded.contains(placement); }
    Error Show(const QString& placement);

private:
    bool _isConfigured = false;
    QSet<QString> _loading;
    QHash<QString, LoadedAd> _loaded;
};

struct AdNetworks {
    JsonClient Link;
    AdScreen Screen;
    AdMobNetwork AdMob{Link, Screen};
    AdNetwork TapsellPlus{"TapsellPlus", Link, Screen};
    AdiveryNetwork Adivery{Link, Screen};
};
