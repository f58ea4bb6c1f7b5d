#pragma once

#include "Platform/NetworkClock.h"

#include <QObject>
#include <QUrl>

class QWebSocket;

/// A WebSocket for text messages. Pings from the server are answered automatically.
class WebSocket : public QObject {
public:
    ~WebSocket() override { Close(); }

    /// Calls exactly one of the callbacks, unless `Close` is called first. An earlier connection is closed without calling its callbacks.
    void Connect(const QUrl& url, float timeOut, std::function<void()> onConnected, Callback<QString> onFailed);
    void Close();
    bool IsConnected() const { return _isConnected; }
    void Send(const QString& message);

    Callback<QString> Received;
    /// Called when an established connection breaks or is closed by the server.
    std::function<void()> Closed;

private:
    QWebSocket* _socket = nullptr;
    bool _isConnected = false;
};
