#pragma once

#include <functional>
#include <QHostAddress>
#include <QTcpServer>

class QSocketNotifier;

/// Takes TCP connections in, a few in each round of events. If the process has no file left for one, it is refused at once. Qt's
/// own server would leave it waiting, and try again without a pause.
class TcpAcceptor {
public:
    /// `accept` owns the sockets that it gets.
    explicit TcpAcceptor(std::function<void(int socket)> accept);
    ~TcpAcceptor();

    /// Gives the port, or 0 if it is taken. Port 0 asks for a free one.
    quint16 Listen(const QHostAddress& address, quint16 port);
    quint16 Port() const { return _server.serverPort(); }

private:
    void AcceptWaiting();
    void RefuseNext();

    std::function<void(int)> _accept;
    QTcpServer _server;
    std::unique_ptr<QSocketNotifier> _arrivals;
    int _spareFile;
};
