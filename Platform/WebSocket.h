#pragma once

#include "Platform/NetworkClock.h"

#include <QObject>
#include <QUrl>

class QWebSocket;

/// A connection for text messages. It answers the server's pings by itself.
class WebSocket : public QObject {
public:
    ~WebSocket() override { Close(); }

    /// Calls one of the two, once. An earlier connection is closed, and nobody is told.
    void Connect(const QUrl& url, float timeOut, std::function<void()> onConnected, Callback<QString> onFailed);
    void Close();
    bool IsConnected() const { return _isConnected; }
    void Send(const QString& message);

    Callback<QString> Received;
    /// The other side has ended a connection that stood.
    std::function<void()> Closed;

private:
    QWebSocket* _socket = nullptr;
    bool _isConnected = false;
};
