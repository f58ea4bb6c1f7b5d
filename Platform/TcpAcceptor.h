#pragma once

#include <functional>
#include <QHostAddress>
#include <QTcpServer>

class QSocketNotifier;

/// Accepts TCP connections, a few in each iteration of the event loop. If the process has no file descriptor left, a connection is refused
/// at once. `QTcpServer` would leave it waiting, and accept no more connections until `resumeAccepting` is called.
class TcpAcceptor {
public:
    /// `accept` takes ownership of the sockets.
    explicit TcpAcceptor(std::function<void(int socket)> accept);
    ~TcpAcceptor();

    /// Returns the port, or 0 if it can't be opened. If `port` is 0, any free port is used.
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
