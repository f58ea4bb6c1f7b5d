/*
 * Manages one `QWebSocket` at a time and reports its fate through callbacks. The handlers of a
 * connection are tied to a child object that `Close` deletes, so a connection that was given up
 * can't call back.
 */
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
    auto* untilClose = new QObject(this);
    const auto succeed = [=, this] {
        _isConnected = true;
        CallIfSet(onConnected);
    };
    connect(socket, &QWebSocket::connected, untilClose, succeed);
    connect(socket, &QWebSocket::textMessageReceived, untilClose, [this](const QString& message) { CallIfSet(Received, message); });
    const auto failUnlessConnected = [=, this](const QString& why) {
        if (_isConnected)
            return;
        // Close before calling back, so that the callback can start a new connection without it
        // being closed here.
        Close();
        CallIfSet(onFailed, why);
    };
    NetworkClock::After(timeOut, untilClose, [=] { failUnlessConnected("The socket timed out"); });
    const auto failOnceConnectHasReturned = [=] { failUnlessConnected("The socket could not connect"); };
    const auto handleDisconnection = [=, this] {
        // `open` may fail at once, so the failure is reported later, not from within `Connect`.
        if (!_isConnected)
            return NetworkClock::After(0, untilClose, failOnceConnectHasReturned);
        Close();
        CallIfSet(Closed);
    };
    connect(socket, &QWebSocket::disconnected, untilClose, handleDisconnection);
    connect(socket, qOverload<QAbstractSocket::SocketError>(&QWebSocket::error), untilClose, handleDisconnection);
    socket->open(url);
}

void WebSocket::Close()
{
    _isConnected = false;
    // Copy the list, because deleting a child changes the original.
    const QObjectList pendingCallbackOwners = children();
    qDeleteAll(pendingCallbackOwners);
    if (auto* socket = std::exchange(_socket, nullptr)) {
        socket->abort();
        // `Close` may be running inside a signal of this socket, so it can't be deleted
        // immediately.
        socket->deleteLater();
    }
}

void WebSocket::Send(const QString& message)
{
    if (_isConnected)
        _socket->sendTextMessage(message);
}
