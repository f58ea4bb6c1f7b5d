#pragma once

#include "Platform/Network.h"

#include <QObject>
#include <QUrl>

class QWebSocket;

/// A connection for text messages. It answers the server's pings by itself.
class WebSocket : public QObject {
public:
    ~WebSocket() override { Close(); }

    /// One of the two is called once. An earlier connection ends without a word.
    void Connect(const QUrl& url, float timeOut, std::function<void()> connected, Callback<QString> failed);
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
