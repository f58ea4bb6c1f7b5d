#pragma once

#include <QTcpServer>

/// A way to a local port that can fail for a while. What is sent meanwhile arrives afterwards, as over TCP.
class Wire {
public:
    explicit Wire(quint16 target);

    quint16 Port() const { return _door.serverPort(); }
    void SetDown(bool isDown);

private:
    void Join(QTcpSocket* client, quint16 target);
    void Carry(QTcpSocket* from, QTcpSocket* to) const;

    QTcpServer _door;
    bool _isDown = false;
};
