#pragma once

#include <QTcpServer>

/// A TCP proxy for a local port that can simulate an outage. Data sent during the outage arrives afterwards, as with real TCP.
class TcpProxy {
public:
    explicit TcpProxy(quint16 target);

    quint16 Port() const { return _listener.serverPort(); }
    void SetDown(bool isDown);

private:
    void Connect(QTcpSocket* client, quint16 target);
    void Forward(QTcpSocket* from, QTcpSocket* to) const;

    QTcpServer _listener;
    bool _isDown = false;
};
