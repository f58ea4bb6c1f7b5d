#include "Platform/Realtime/Framing.h"
#include "Platform/Realtime/RealtimeLink.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <QNetworkProxy>
#include <QSocketNotifier>
#include <QTcpServer>
#include <sys/epoll.h>
#include <unistd.h>

namespace {

/// Stands in the event loop for all accepted sockets. Qt looks at each of its own sockets in every round, which with
/// two thousand players takes longer than their moves.
class SocketSet {
public:
    SocketSet()
    {
        QObject::connect(&_notifier, &QSocketNotifier::activated, [this] { Serve(); });
    }
    ~SocketSet()
    {
        _notifier.setEnabled(false);
        close(Descriptor);
    }

    const int Descriptor = epoll_create1(EPOLL_CLOEXEC);

private:
    void Serve() const;

    QSocketNotifier _notifier{Descriptor, QSocketNotifier::Read};
};

class AcceptedLink : public RealtimeLink {
public:
    AcceptedLink(std::shared_ptr<SocketSet> set, int socket) : _set(std::move(set)), _socket(socket)
    {
        const int on = 1;
        setsockopt(_socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
        Watch(EPOLL_CTL_ADD);
    }

    ~AcceptedLink() override
    {
        Watch(EPOLL_CTL_DEL);
        close(_socket);
    }

    void Send(const QByteArray& batch) override
    {
        // Who reads nothing for so long is gone.
        if (_unsent.size() > 8 * Framing::longestBatch)
            return End();
        _unsent += Framing::ForStream(batch);
        Write();
    }

    void Write()
    {
        const auto written = send(_socket, _unsent.constData(), _unsent.size(), MSG_NOSIGNAL | MSG_DONTWAIT);
        if (written < 0 && errno != EAGAIN)
            return End();
        _unsent.remove(0, std::max<qsizetype>(written, 0));
        if (std::exchange(_waitsToWrite, !_unsent.isEmpty()) == _unsent.isEmpty())
            Watch(EPOLL_CTL_MOD);
    }

    void Read()
    {
        char bytes[16 * 1024];
        const auto count = recv(_socket, bytes, sizeof bytes, MSG_DONTWAIT);
        if (count < 0 && errno == EAGAIN)
            return;
        if (count <= 0)
            return End();
        for (const auto& batch : _stream.Take({bytes, count}))
            OnBatch(batch);
        if (_stream.IsBroken())
            End();
    }

private:
    void End()
    {
        Watch(EPOLL_CTL_DEL);
        OnClosed();
    }

    void Watch(int operation)
    {
        epoll_event event{_waitsToWrite ? EPOLLIN | EPOLLOUT : EPOLLIN, {this}};
        epoll_ctl(_set->Descriptor, operation, _socket, &event);
    }

    std::shared_ptr<SocketSet> _set;
    int _socket;
    Framing::StreamReader _stream;
    QByteArray _unsent;
    bool _waitsToWrite = false;
};

void SocketSet::Serve() const
{
    epoll_event events[256];
    const auto count = epoll_wait(Descriptor, events, std::size(events), 0);
    for (int i = 0; i < count; ++i) {
        auto* link = static_cast<AcceptedLink*>(events[i].data.ptr);
        if (events[i].events & EPOLLOUT)
            link->Write();
        link->Read();
    }
}

class TcpListener : public RealtimeListener, private QTcpServer {
public:
    TcpListener(const QString& address, quint16 port, Accept accept) : _accept(std::move(accept))
    {
        setProxy(QNetworkProxy::NoProxy);
        setListenBacklogSize(1024);
        listen(QHostAddress(address), port);
    }

    quint16 Port() const override { return serverPort(); }

private:
    void incomingConnection(qintptr socket) override { _accept(std::make_unique<AcceptedLink>(_sockets, static_cast<int>(socket))); }

    Accept _accept;
    std::shared_ptr<SocketSet> _sockets = std::make_shared<SocketSet>();
};

} // namespace

std::unique_ptr<RealtimeListener> TcpTransport::Listen(const QString& address, quint16 port, RealtimeListener::Accept accept)
{
    return std::make_unique<TcpListener>(address, port, std::move(accept));
}
