#include "Platform/WebSocket.h"

#include "Platform/CallIfSet.h"

#include <QWebSocket>

void WebSocket::Connect(const QUrl& url, float timeOut, std::function<void()> onConnected, Callback<QString> onFailed)
{
    constexpr quint64 mostMessageBytes = 1 << 20;
    Close();
    auto* socket = new QWebSocket;
    _socket = socket;
    socket->setMaxAllowedIncomingMessageSize(mostMessageBytes);
    auto* callbackOwner = new QObject(this);
    const auto succeed = [=, this] {
        _isConnected = true;
        CallIfSet(onConnected);
    };
    connect(socket, &QWebSocket::connected, callbackOwner, succeed);
    connect(socket, &QWebSocket::textMessageReceived, callbackOwner, [this](const QString& message) { CallIfSet(Received, message); });
    const auto failUnlessConnected = [=, this](const QString& why) {
        if (_isConnected)
            return;
        Close();
        CallIfSet(onFailed, why);
    };
    NetworkClock::After(timeOut, callbackOwner, [=] { failUnlessConnected("The socket timed out"); });
    const auto fail = [=] { failUnlessConnected("The socket could not connect"); };
    const auto handleDisconnection = [=, this] {
        if (!_isConnected)
            return NetworkClock::After(0, callbackOwner, fail);
        Close();
        CallIfSet(Closed);
    };
    connect(socket, &QWebSocket::disconnected, callbackOwner, handleDisconnection);
    connect(socket, qOverload<QAbstractSocket::SocketError>(&QWebSocket::error), callbackOwner, handleDisconnection);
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
