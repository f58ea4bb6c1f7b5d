/*
 * Accepts connections directly from the listening socket of a `QTcpServer`, which serves only to
 * open the port. A spare file descriptor is held in reserve, so that a connection can still be
 * accepted and closed when no other descriptor is free.
 */
#include "Platform/TcpAcceptor.h"

#include <fcntl.h>
#include <QNetworkProxy>
#include <QSocketNotifier>
#include <sys/socket.h>
#include <unistd.h>

static int OpenSpareFile()
{
    return open("/dev/null", O_RDONLY | O_CLOEXEC);
}

TcpAcceptor::TcpAcceptor(std::function<void(int)> accept) : _accept(std::move(accept)), _spareFile(OpenSpareFile())
{
    _server.setProxy(QNetworkProxy::NoProxy);
    _server.setListenBacklogSize(1024);
}

TcpAcceptor::~TcpAcceptor()
{
    close(_spareFile);
}

quint16 TcpAcceptor::Listen(const QHostAddress& address, quint16 port)
{
    if (!_server.listen(address, port))
        return 0;
    // Stops Qt from accepting connections itself, so that only `_arrivals` reacts to them.
    _server.pauseAccepting();
    _arrivals = std::make_unique<QSocketNotifier>(_server.socketDescriptor(), QSocketNotifier::Read);
    QObject::connect(_arrivals.get(), &QSocketNotifier::activated, [this] { AcceptWaiting(); });
    return Port();
}

void TcpAcceptor::AcceptWaiting()
{
    constexpr int mostInOneRound = 16;
    const auto listeningSocket = static_cast<int>(_server.socketDescriptor());
    // Connections beyond these 16 keep the listening socket readable, so the next iteration of the
    // event loop continues with them.
    for (int i = 0; i < mostInOneRound; ++i) {
        const auto socket = accept4(listeningSocket, nullptr, nullptr, SOCK_CLOEXEC);
        if (socket < 0) {
            // The limit of the process or of the whole system is reached. Other errors, including
            // EAGAIN when no connection is waiting, just end the round.
            const auto isOutOfFiles = errno == EMFILE || errno == ENFILE;
            if (isOutOfFiles)
                RefuseNext();
            return;
        }
        _accept(socket);
    }
}

void TcpAcceptor::RefuseNext()
{
    // A connection can only be refused by accepting and closing it. Accepting it requires a free file descriptor, so free one first.
    close(_spareFile);
    const auto refused = accept(static_cast<int>(_server.socketDescriptor()), nullptr, nullptr);
    close(refused);
    _spareFile = OpenSpareFile();
}
