/*
 * Passes bytes between each client and its own connection to the target port. Every event on
 * either socket leads to `Forward`, which does nothing during an outage, so data and
 * disconnections wait until `SetDown(false)` forwards them.
 */
#include "Tests/Harness/TcpProxy.h"

#include <QTcpSocket>

TcpProxy::TcpProxy(quint16 target)
{
    _listener.listen(QHostAddress::LocalHost);
    QObject::connect(&_listener, &QTcpServer::newConnection, [=, this] { Connect(_listener.nextPendingConnection(), target); });
}

void TcpProxy::SetDown(bool isDown)
{
    _isDown = isDown;
    // The listener is the parent of its accepted sockets, and each client is the parent of its
    // server socket, so the pairs need no list.
    for (auto* client : _listener.findChildren<QTcpSocket*>(Qt::FindDirectChildrenOnly)) {
        auto* server = client->findChild<QTcpSocket*>();
        Forward(client, server);
        Forward(server, client);
    }
}

void TcpProxy::Connect(QTcpSocket* client, quint16 target)
{
    auto* server = new QTcpSocket(client);
    // Data that the client sends before this connection exists stays in its buffer until now.
    QObject::connect(server, &QTcpSocket::connected, [=, this] { Forward(client, server); });
    for (const auto& [from, to] : {std::pair(client, server), {server, client}}) {
        const auto forward = [this, from = from, to = to] { Forward(from, to); };
        QObject::connect(from, &QTcpSocket::readyRead, forward);
        QObject::connect(from, &QTcpSocket::disconnected, forward);
    }
    server->connectToHost(QHostAddress::LocalHost, target);
}

void TcpProxy::Forward(QTcpSocket* from, QTcpSocket* to) const
{
    if (_isDown || to->state() != QTcpSocket::ConnectedState)
        return;
    to->setSocketOption(QAbstractSocket::LowDelayOption, 1);
    to->write(from->readAll());
    to->flush();
    // This comes after the write, so the last data still arrives before the connection closes.
    if (from->state() == QTcpSocket::UnconnectedState)
        to->disconnectFromHost();
}
