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
    /// In seconds of `NetworkClock`.
    float TimeOut = 10;
    /// Prevents a request other than GET from being sent again when its connection breaks, because the server may already have processed
    /// it.
    bool IsSentOnce = false;
};

struct HttpResponse {
    /// The HTTP status, or 0 if there was no usable response. `Error` then contains the reason, but never the address, which may include a
    /// secret.
    int Status = 0;
    QByteArray Body;
    QString Error;

    static constexpr int Unauthorized = 401;

    bool IsOk() const { return Status >= 200 && Status < 300; }
};

/// Sends requests. Each callback is called exactly once, between frames, unless deleting this object cancels the request first.
class Http : public QObject {
public:
    /// Sends a request. An empty address or port 0 means that the service is switched off: the request then fails without using the
    /// network.
    void Send(const HttpRequest& request, Callback<HttpResponse> answer);

    /// Returns the URLs of the pending network requests, keyed by "X-Request-Id".
    static QHash<int, QUrl> RequestsOnTheirWay();

    /// Replaces the network in tests that must be fast and reproducible. The handler must answer between frames, or not at all, and never
    /// after `asker` has been deleted.
    using RequestHandler = std::function<void(const HttpRequest& request, QObject* asker, Callback<HttpResponse> answer)>;
    static inline RequestHandler InProcessServer;

    /// Stops Qt's network threads. Call this before the application exits, because the threads crash if they outlive it.
    static void StopAll();
};
