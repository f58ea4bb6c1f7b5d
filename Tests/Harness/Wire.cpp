/*
 * Forwards bytes in both directions between each client of a local port and a connection of its
 * own to the target port. While the wire is down, `Carry` leaves the bytes unread in their
 * sockets. `SetDown` must therefore carry them itself afterwards, because `readyRead` isn't
 * emitted again for old data.
 */
#include "Tests/Harness/Wire.h"

#include <QTcpSocket>

Wire::Wire(quint16 target)
{
    _door.listen(QHostAddress::LocalHost);
    QObject::connect(&_door, &QTcpServer::newConnection, [=, this] { Join(_door.nextPendingConnection(), target); });
}

void Wire::SetDown(bool isDown)
{
    _isDown = isDown;
    for (auto* client : _door.findChildren<QTcpSocket*>(Qt::FindDirectChildrenOnly)) {
        auto* server = client->findChild<QTcpSocket*>();
        Carry(client, server);
        Carry(server, client);
    }
}

void Wire::Join(QTcpSocket* client, quint16 target)
{
    // The client is the parent, which lets `SetDown` find both ends of each connection.
    auto* server = new QTcpSocket(client);
    QObject::connect(server, &QTcpSocket::connected, [=, this] { Carry(client, server); });
    for (const auto& [from, to] : {std::pair(client, server), {server, client}}) {
        const auto carry = [this, from = from, to = to] { Carry(from, to); };
        QObject::connect(from, &QTcpSocket::readyRead, carry);
        QObject::connect(from, &QTcpSocket::disconnected, carry);
    }
    server->connectToHost(QHostAddress::LocalHost, target);
}

void Wire::Carry(QTcpSocket* from, QTcpSocket* to) const
{
    if (_isDown || to->state() != QTcpSocket::ConnectedState)
        return;
    to->setSocketOption(QAbstractSocket::LowDelayOption, 1);
    to->write(from->readAll());
    to->flush();
    // Comes after the write, so the last bytes still precede the end of the connection.
    if (from->state() == QTcpSocket::UnconnectedState)
        to->disconnectFromHost();
}
