#pragma once

#include "Platform/Json.h"

#include <QDateTime>
#include <QQueue>

namespace Local {

/// The far end of the three stand-in networks: it hands out ads, and lets each be shown once. A call is
/// "/ads/Network/operation", a load "/ads/Network/load/kind".
class AdExchange {
public:
    Json Answer(const QString& path, const Json& request, const QDateTime& now);

    bool HasOnlyVideos = false;
    bool IsConsentRequired = false;
    int VideoSeconds = 5;
    int InterstitialSeconds = 3;

    /// The latest of what has happened: "AdMob rewarded shown", "… earned", "… closed".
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
    /// The oldest first.
    QQueue<QString> _ids;
};

} // namespace Local
