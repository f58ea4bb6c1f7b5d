#include "Platform/WebSocket.h"

#include "Platform/CallIfSet.h"

#include <QWebSocket>

void WebSocket::Connect(const QUrl& url, float timeOut, std::function<void()> connected, Callback<QString> failed)
{
    Close();
    auto* socket = _socket = new QWebSocket;
    socket->setMaxAllowedIncomingMessageSize(1 << 20);
    const auto fail = [=, this](const QString& why) {
        if (_isConnected)
            return;
        Close();
        CallIfSet(failed, why);
    };
    // Everything that waits for this socket belongs to `attempt`, and so ends with it.
    auto* attempt = new QObject(this);
    connect(socket, &QWebSocket::connected, attempt, [=, this] {
        _isConnected = true;
        CallIfSet(connected);
    });
    connect(socket, &QWebSocket::textMessageReceived, attempt, [this](const QString& message) { CallIfSet(Received, message); });
    const auto end = [=, this] {
        if (!_isConnected)
            return NetworkClock::After(0, attempt, [fail] { fail("The socket could not connect"); });
        Close();
        CallIfSet(Closed);
    };
    connect(socket, &QWebSocket::disconnected, attempt, end);
    connect(socket, qOverload<QAbstractSocket::SocketError>(&QWebSocket::error), attempt, end);
    NetworkClock::After(timeOut, attempt, [fail] { fail("The socket timed out"); });
    socket->open(url);
}

void WebSocket::Close()
{
    _isConnected = false;
    qDeleteAll(QObjectList(children()));
    if (auto* socket = std::exchange(_socket, nullptr)) {
        socket->abort();
        socket->deleteLater();
    }
}

void WebSocket::Send(const QString& message)
{
    if (_isConnected)
        _socket->sendTextMessage(message);
}
