#include "Platform/Realtime/Framing.h"
#include "Platform/Realtime/RealtimeLink.h"

#include <QNetworkProxy>
#include <QTcpServer>
#include <QTcpSocket>

namespace {

class TcpLink : public RealtimeLink {
public:
    explicit TcpLink(QTcpSocket* socket) : _socket(socket)
    {
        socket->setParent(nullptr);
        socket->setReadBufferSize(Framing::longestBatch);
        SendWithoutDelay();
        QObject::connect(socket, &QTcpSocket::connected, [this] {
            SendWithoutDelay();
            OnOpened();
        });
        QObject::connect(socket, &QTcpSocket::readyRead, [this] { Read(); });
        QObject::connect(socket, &QTcpSocket::errorOccurred, [this] { OnClosed(); });
    }

    ~TcpLink() override { QObject::disconnect(_socket.get(), nullptr, nullptr, nullptr); }

    void Send(const QByteArray& batch) override
    {
        if (_socket->state() != QTcpSocket::ConnectedState || _socket->bytesToWrite() > mostUnsent)
            return OnClosed();
        _socket->write(Framing::ForStream(batch));
        _socket->flush();
    }

private:
    /// Who reads nothing for so long is gone.
    static constexpr qsizetype mostUnsent = 8 * Framing::longestBatch;

    void SendWithoutDelay() { _socket->setSocketOption(QTcpSocket::LowDelayOption, 1); }

    void Read()
    {
        for (const auto& batch : _stream.Take(_socket->readAll()))
            OnBatch(batch);
        if (_stream.IsBroken())
            OnClosed();
    }

    std::unique_ptr<QTcpSocket> _socket;
    Framing::StreamReader _stream;
};

class TcpListener : public RealtimeListener {
public:
    TcpListener(quint16 port, Accept accept)
    {
        QObject::connect(&_server, &QTcpServer::newConnection, [this, accept = std::move(accept)] {
            while (auto* socket = _server.nextPendingConnection())
                accept(std::make_unique<TcpLink>(socket));
        });
        _server.setProxy(QNetworkProxy::NoProxy);
        _server.setListenBacklogSize(1024);
        _server.listen(QHostAddress::LocalHost, port);
    }

    quint16 Port() const override { return _server.serverPort(); }

private:
    QTcpServer _server;
};

} // namespace

std::unique_ptr<RealtimeLink> TcpTransport::Open(const QString& address, quint16 port)
{
    auto* socket = new QTcpSocket;
    auto link = std::make_unique<TcpLink>(socket);
    socket->setProxy(QNetworkProxy::NoProxy);
    // Later, so that even a refusal at once finds the callbacks in place.
    QMetaObject::invokeMethod(
        socket, [=] { socket->connectToHost(address, port); }, Qt::QueuedConnection);
    return link;
}

std::unique_ptr<RealtimeListener> TcpTransport::Listen(quint16 port, RealtimeListener::Accept accept)
{
    return std::make_unique<TcpListener>(port, std::move(accept));
}
