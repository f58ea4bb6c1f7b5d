/*
 * Turns accepted TCP sockets into links and wakes them through two epoll sets, one for preferred
 * links and one for the rest. Incoming bytes go from `Read` through the stream reader to
 * `OnBatch`. Outgoing batches pass through `_unsent`, which keeps what the kernel hasn't taken
 * yet. Every link shares ownership of the socket set, so the set outlives the listener while a
 * link remains. A link's registration depends on its own fields, so it must be renewed whenever
 * they change.
 */
#include "Platform/Realtime/Framing.h"
#include "Platform/Realtime/RealtimeLink.h"
#include "Platform/TcpAcceptor.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <QSocketNotifier>
#include <sys/epoll.h>
#include <unistd.h>

namespace {

class AcceptedLink;

/// Watches all accepted sockets with epoll instead of Qt. Qt would check each socket in every iteration of the event loop. With two
/// thousand players, these checks would take longer than handling the players' moves.
///
/// Preferred sockets with data are served before any others.
class SocketSet {
public:
    // Qt watches just the two epoll descriptors. Each becomes readable as soon as a socket in its
    // set has an event.
    SocketSet()
    {
        QObject::connect(&_preferred.Notifier, &QSocketNotifier::activated, [this] { ServePreferred(); });
        QObject::connect(&_others.Notifier, &QSocketNotifier::activated, [this] { ServeOthersAfterPreferred(); });
    }

    // The result of `epoll_ctl` is ignored, so removing a socket that is no longer registered does
    // nothing. The destructor of a link relies on this after `End` or `StopReading`.
    void ChangeWatch(int operation, int socket, AcceptedLink* link, quint32 events, bool isPreferred)
    {
        epoll_event event{events, {link}};
        epoll_ctl((isPreferred ? _preferred : _others).Descriptor, operation, socket, &event);
    }

private:
    struct Group {
        ~Group()
        {
            // Qt must stop watching the descriptor before its number is closed and can be reused.
            Notifier.setEnabled(false);
            close(Descriptor);
        }

        const int Descriptor = epoll_create1(EPOLL_CLOEXEC);
        QSocketNotifier Notifier{Descriptor, QSocketNotifier::Read};
    };

    void ServePreferred();
    void ServeOthersAfterPreferred();

    Group _preferred, _others;
};

class AcceptedLink : public RealtimeLink {
public:
    AcceptedLink(std::shared_ptr<SocketSet> set, int socket) : _set(std::move(set)), _socket(socket)
    {
        const int on = 1, bytes = 64 * 1024;
        setsockopt(_socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
        // Limit these buffers, because otherwise they grow to megabytes. A move would then wait behind all the chat messages in them, and
        // a client that floods the server could use up the server's memory.
        setsockopt(_socket, SOL_SOCKET, SO_SNDBUF, &bytes, sizeof bytes);
        setsockopt(_socket, SOL_SOCKET, SO_RCVBUF, &bytes, sizeof bytes);
        ChangeWatch(EPOLL_CTL_ADD);
    }

    ~AcceptedLink() override
    {
        ChangeWatch(EPOLL_CTL_DEL);
        close(_socket);
    }

    void Send(const QByteArray& batch) override
    {
        // The size is checked before the batch is added. At exactly 8 longest batches another one
        // is still queued, but with one byte more the link ends and the batch is dropped.
        const auto hasReceiverStoppedReading = _unsent.size() > 8 * Framing::longestBatch;
        if (hasReceiverStoppedReading)
            return End();
        _unsent += Framing::WithLengthPrefix(batch);
        Write();
    }

    bool HasUnsentData() const override { return !_unsent.isEmpty(); }

    void SetPreferred(bool isPreferred) override
    {
        // Remove the socket before changing `_isPreferred`, because that field selects the set it
        // is removed from.
        ChangeWatch(EPOLL_CTL_DEL);
        _isPreferred = isPreferred;
        ChangeWatch(EPOLL_CTL_ADD);
    }

    void StopReading() override { ChangeWatch(EPOLL_CTL_DEL); }

    // Sends what the kernel takes without blocking and keeps the rest. If it takes 6000 of 10000
    // bytes, 4000 stay in `_unsent` and EPOLLOUT is requested, so that `Serve` calls this again.
    // Once all is sent, EPOLLOUT is dropped, because an idle socket is nearly always writable and
    // would wake the event loop constantly.
    void Write()
    {
        const auto written = send(_socket, _unsent.constData(), _unsent.size(), MSG_NOSIGNAL | MSG_DONTWAIT);
        if (written < 0 && errno != EAGAIN)
            return End();
        _unsent.remove(0, std::max<qsizetype>(written, 0));
        const auto mustWait = !_unsent.isEmpty();
        if (mustWait == _waitsToWrite)
            return;
        _waitsToWrite = mustWait;
        ChangeWatch(EPOLL_CTL_MOD);
    }

    void Read()
    {
        char bytes[4 * 1024];
        // One read takes at most 4 KB, so that a busy client can't hold up the others. Epoll
        // reports the socket again while data is left. A count of 0 means that the other side has
        // closed the connection.
        const auto count = recv(_socket, bytes, sizeof bytes, MSG_DONTWAIT);
        if (count < 0 && errno == EAGAIN)
            return;
        if (count <= 0)
            return End();
        for (const auto& batch : _stream.ReadBatches({bytes, count}))
            OnBatch(batch);
        if (_stream.IsBroken())
            End();
    }

private:
    void End()
    {
        // A closed socket stays readable, so epoll would keep reporting it. The descriptor itself
        // is closed by the destructor.
        ChangeWatch(EPOLL_CTL_DEL);
        OnClosed();
    }

    void ChangeWatch(int operation)
    {
        const quint32 events = _waitsToWrite ? EPOLLIN | EPOLLOUT : EPOLLIN;
        _set->ChangeWatch(operation, _socket, this, events, _isPreferred);
    }

    std::shared_ptr<SocketSet> _set;
    int _socket;
    bool _isPreferred = false;
    Framing::StreamReader _stream;
    QByteArray _unsent;
    bool _waitsToWrite = false;
};

static void Serve(const epoll_event& event)
{
    auto* link = static_cast<AcceptedLink*>(event.data.ptr);
    if (event.events & EPOLLOUT)
        link->Write();
    // Read after any event, because epoll also reports errors and hang-ups, which `recv` then
    // turns into the end of the link.
    link->Read();
}

void SocketSet::ServePreferred()
{
    epoll_event events[256];
    const auto count = epoll_wait(_preferred.Descriptor, events, std::size(events), 0);
    std::for_each_n(events, std::max(count, 0), Serve);
}

void SocketSet::ServeOthersAfterPreferred()
{
    // Handle only a few events in each iteration of the event loop, so that `RealtimeServer::Step` isn't delayed.
    constexpr int mostInOneRound = 16;
    epoll_event events[mostInOneRound];
    const auto count = epoll_wait(_others.Descriptor, events, mostInOneRound, 0);
    for (int i = 0; i < count; ++i) {
        ServePreferred();
        Serve(events[i]);
    }
}

class TcpListener : public RealtimeListener {
public:
    TcpListener(const QString& address, quint16 port, Accept accept) :
        _acceptor([this, accept = std::move(accept)](int socket) { accept(std::make_unique<AcceptedLink>(_sockets, socket)); })
    {
        _acceptor.Listen(QHostAddress(address), port);
    }

    quint16 Port() const override { return _acceptor.Port(); }

private:
    std::shared_ptr<SocketSet> _sockets = std::make_shared<SocketSet>();
    TcpAcceptor _acceptor;
};

} // namespace

std::unique_ptr<RealtimeListener> TcpTransport::Listen(const QString& address, quint16 port, RealtimeListener::Accept accept)
{
    return std::make_unique<TcpListener>(address, port, std::move(accept));
}
