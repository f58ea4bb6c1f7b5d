#pragma once

#include "Platform/Json.h"

#include <QDateTime>
#include <QQueue>

namespace Local {

/// A stand-in for the servers of the ad networks AdMob, TapsellPlus and Adivery. It issues ads, each of which can be shown only once.
/// Requests have the path "/ads/Network/operation", or "/ads/Network/load/kind" to load an ad.
class AdExchange {
public:
    Json Answer(const QString& path, const Json& request, const QDateTime& now);

    bool HasOnlyVideos = false;
    bool IsConsentRequired = false;
    int VideoSeconds = 5;
    int InterstitialSeconds = 3;

    /// The latest events, such as "AdMob rewarded shown", "… earned" or "… closed".
    QStringList Events;

private:
    struct Ad {
        QString Kind;
        QDateTime Issued;
        bool WasShown = false;
    };

    void RemoveOldAds(const QDateTime& now);
    Json Issue(const QString& kind, const QString& unit, const QDateTime& now);
    Json Show(const QString& id);

    QHash<QString, Ad> _ads;
    /// The ids of the ads, oldest first.
    QQueue<QString> _ids;
};

} // namespace Local
