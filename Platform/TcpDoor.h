#pragma once

#include <functional>
#include <QHostAddress>
#include <QTcpServer>

class QSocketNotifier;

/// Takes TCP connections in, a few in each round of events. Whoever comes when no file is left for him is sent away at once;
/// Qt would let him knock, and ask again without a pause.
class TcpDoor {
public:
    /// Gives each socket away.
    explicit TcpDoor(std::function<void(int socket)> accept);
    ~TcpDoor();

    /// Gives the port, or 0 if it is taken. Port 0 asks for a free one.
    quint16 Listen(const QHostAddress& address, quint16 port);
    quint16 Port() const { return _server.serverPort(); }

private:
    void TakeIn();
    void SendAway();

    std::function<void(int)> _accept;
    QTcpServer _server;
    std::unique_ptr<QSocketNotifier> _arrivals;
    int _spareFile;
};
