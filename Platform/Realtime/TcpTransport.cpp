/*
 * Opens the client side of a TCP connection with a `QTcpSocket` on the event loop. Batches are
 * sent with a length prefix, because a TCP stream doesn't keep their boundaries, and `_stream`
 * splits the received bytes into batches again.
 */
#include "Platform/Realtime/Framing.h"
#include "Platform/Realtime/RealtimeLink.h"

#include <QNetworkProxy>
#include <QTcpSocket>

namespace {

class TcpLink : public RealtimeLink {
public:
    TcpLink(const QString& address, quint16 port)
    {
        QObject::connect(&_socket, &QTcpSocket::connected, [this] {
            _socket.setSocketOption(QTcpSocket::LowDelayOption, 1);
            OnOpened();
        });
        QObject::connect(&_socket, &QTcpSocket::readyRead, [this] { Read(); });
        // Qt also reports a connection closed by the server as an error, so this covers refusals,
        // failures and normal endings.
        QObject::connect(&_socket, &QTcpSocket::errorOccurred, [this] { OnClosed(); });
        _socket.setProxy(QNetworkProxy::NoProxy);
        _socket.setReadBufferSize(Framing::longestBatch);
        // Connect from the event loop. The connection may be refused at once, but the callbacks are only set after this constructor.
        QMetaObject::invokeMethod(&_socket, [=, this] { _socket.connectToHost(address, port); }, Qt::QueuedConnection);
    }

    // Destroying an open socket can emit signals, whose handlers would then use a link that is
    // already partly destroyed.
    ~TcpLink() override { QObject::disconnect(&_socket, nullptr, nullptr, nullptr); }

    void Send(const QByteArray& batch) override
    {
        // A batch sent before the connection is open is dropped, not queued.
        if (_socket.state() != QTcpSocket::ConnectedState)
            return;
        _socket.write(Framing::WithLengthPrefix(batch));
        _socket.flush();
    }

private:
    void Read()
    {
        for (const auto& batch : _stream.ReadBatches(_socket.readAll()))
            OnBatch(batch);
        if (_stream.IsBroken())
            OnClosed();
    }

    QTcpSocket _socket;
    Framing::StreamReader _stream;
};

} // namespace

std::unique_ptr<RealtimeLink> TcpTransport::Open(const QString& address, quint16 port)
{
    return std::make_unique<TcpLink>(address, port);
}
