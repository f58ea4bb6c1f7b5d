#pragma once

#include "Platform/Json.h"
#include "Platform/Network.h"

#include <QDateTime>
#include <QObject>

/// The far end of the three stand-in networks: it hands out ads, and lets each be shown once. A call is
/// "/ads/Network/operation".
class AdExchange : public QObject {
public:
    /// What goes wrong with a call.
    struct Trouble {
        /// The answer, if it is not empty.
        QString Error;
        float Delay = 0;
        bool IsSilent = false;
    };

    void Answer(const QString& path, const Json& request, const Callback<Json>& answer);

    /// By the beginning of "Network/operation/kind", such as "AdMob/load/banner" or "Adivery". The longest counts.
    QHash<QString, Trouble> Troubles;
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

    Json Do(const QString& network, const QString& operation, const Json& request);
    Json Issue(const Json& request);
    Json Show(const QString& id);
    Trouble TroubleWith(QString call) const;

    QHash<QString, Ad> _ads;
    int _issued = 0;
};
