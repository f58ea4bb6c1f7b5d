#pragma once

#include <QTcpServer>

/// A way to a local port that can fail for a while. What is sent meanwhile arrives afterwards, as over TCP.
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
