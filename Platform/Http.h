#pragma once

#include "Platform/NetworkClock.h"

#include <QHash>
#include <QObject>
#include <QUrl>

struct HttpRequest {
    QUrl Url;
    QByteArray Method = "GET";
    QHash<QByteArray, QByteArray> Headers;
    QByteArray Body;
    /// Seconds of game time.
    float TimeOut = 10;
    /// Normally a request is sent again when its connection breaks, although it may have been carried out. With this it isn't.
    bool IsSentOnce = false;
};

struct HttpResponse {
    /// 0 if no answer came; then `Error` says why. It never names the address, which may hold a secret.
    int Status = 0;
    QByteArray Body;
    QString Error;

    static constexpr int Unauthorized = 401;

    bool IsOk() const { return Status >= 200 && Status < 300; }
};

/// Sends requests. Each is answered once, between frames; those still on their way end with this object, unanswered.
class Http : public QObject {
public:
    /// An address that is empty or has port 0 is switched off: the request fails without touching the network.
    void Send(const HttpRequest& request, Callback<HttpResponse> answer);

    /// Of all `Http` objects, by the number in their header "X-Request-Id".
    static QHash<int, QUrl> RequestsOnTheirWay();

    /// Takes the requests in place of the network, for a run that must be fast and repeat. It answers between frames, or never:
    /// once `asker` is gone, nobody waits.
    using RequestHandler = std::function<void(const HttpRequest& request, QObject* asker, Callback<HttpResponse> answer)>;
    static inline RequestHandler InProcessServer;

    /// For the end of the application: Qt's threads behind the requests crash if they outlive it.
    static void StopAll();
};
