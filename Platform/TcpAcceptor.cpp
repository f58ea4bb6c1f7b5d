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
    _server.pauseAccepting();
    _arrivals = std::make_unique<QSocketNotifier>(_server.socketDescriptor(), QSocketNotifier::Read);
    QObject::connect(_arrivals.get(), &QSocketNotifier::activated, [this] { TakeIn(); });
    return Port();
}

void TcpAcceptor::TakeIn()
{
    const auto door = static_cast<int>(_server.socketDescriptor());
    for (int most = 16; most > 0; --most) {
        const auto socket = accept4(door, nullptr, nullptr, SOCK_CLOEXEC);
        if (socket < 0)
            return errno == EMFILE || errno == ENFILE ? SendAway() : void();
        _accept(socket);
    }
}

void TcpAcceptor::SendAway()
{
    close(_spareFile);
    close(accept(static_cast<int>(_server.socketDescriptor()), nullptr, nullptr));
    _spareFile = OpenSpareFile();
}
