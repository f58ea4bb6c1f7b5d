#pragma once

#include "Platform/NetworkClock.h"

#include <QObject>
#include <QUrl>

class QWebSocket;

/// A WebSocket for text messages. Pings from the server are answered automatically.
class WebSocket : public QObject {
public:
    ~WebSocket() override { Close(); }

    /// Calls either `onConnected` or `onFailed`, once. An earlier connection is closed without calling any callback.
    void Connect(const QUrl& url, float timeOut, std::function<void()> onConnected, Callback<QString> onFailed);
    void Close();
    bool IsConnected() const { return _isConnected; }
    void Send(const QString& message);

    Callback<QString> Received;
    /// Called when the other side ends an established connection.
    std::function<void()> Closed;

private:
    QWebSocket* _socket = nullptr;
    bool _isConnected = false;
};
