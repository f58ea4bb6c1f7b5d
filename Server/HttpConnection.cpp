#include "Server/HttpConnection.h"

namespace Local {

// In bytes. The game's requests are much shorter.
static constexpr qint64 longestHead = 16 * 1024;
static constexpr qint64 longestBody = 1024 * 1024;

/// Parses the request line and the headers. Returns nothing if the request line is invalid.
static std::optional<Request> ReadHead(const QByteArray& head)
{
    const auto lines = head.split('\n');
    const auto words = lines[0].trimmed().split(' ');
    if (words.size() != 3 || !words[1].startsWith('/'))
        return std::nullopt;
    const auto& target = words[1];
    const auto queryStart = target.indexOf('?');
    Request request{.Method = words[0], .Path = QString::fromUtf8(queryStart < 0 ? target : target.first(queryStart))};
    if (queryStart >= 0)
        request.Query.setQuery(QString::fromUtf8(target.sliced(queryStart + 1)));
    for (const auto& line : lines.sliced(1)) {
        const auto colon = line.indexOf(':');
        if (colon > 0)
            request.Headers.insert(line.first(colon).toLower(), line.sliced(colon + 1).trimmed());
    }
    return request;
}

HttpConnection::HttpConnection(QObject* owner, int socket, Serve serve, std::function<void(QTcpSocket*)> upgrade) :
    QTcpSocket(owner), _serve(std::move(serve)), _upgrade(std::move(upgrade))
{
    setSocketDescriptor(socket);
    setSocketOption(LowDelayOption, 1);
    setReadBufferSize(longestHead + longestBody);
    connect(this, &QTcpSocket::readyRead, this, &HttpConnection::Read);
    // After sending a response, read the next request, which may already have arrived.
    connect(this, &QTcpSocket::bytesWritten, this, &HttpConnection::Read);
    connect(this, &QTcpSocket::disconnected, this, &QObject::deleteLater);
    connect(&_timeout, &QTimer::timeout, this, &QTcpSocket::abort);
    _timeout.start(std::chrono::seconds(30));
}

void HttpConnection::Read()
{
    if (_state == State::Refusing) {
        readAll();
        return;
    }
    const auto isAnswering = _state == State::Answering || bytesToWrite() > 0;
    if (isAnswering || bytesAvailable() == 0)
        return;
    if (!_timeout.isActive())
        _timeout.start();
    const auto start = peek(longestHead);
    const auto headSize = start.indexOf("\r\n\r\n") + 4;
    const auto hasWholeHead = headSize >= 4;
    if (!hasWholeHead) {
        if (start.size() == longestHead)
            Refuse(431);
        return;
    }
    auto request = ReadHead(start.first(headSize));
    if (!request || request->Headers.contains("transfer-encoding"))
        return Refuse(400);
    const auto bodySize = request->Headers["content-length"].toLongLong();
    if (bodySize < 0 || bodySize > longestBody)
        return Refuse(413);
    const auto hasWholeBody = bytesAvailable() >= headSize + bodySize;
    const auto awaitsContinue = start.size() == headSize && request->Headers.contains("expect");
    if (hasWholeBody)
        ServeRequest(*request, headSize, bodySize);
    else if (awaitsContinue)
        write("HTTP/1.1 100 Continue\r\n\r\n");
}

void HttpConnection::ServeRequest(Request& request, qint64 headSize, qint64 bodySize)
{
    _timeout.stop();
    _state = State::Answering;
    _isLastRequest = request.Headers["connection"].toLower() == "close";
    // Don't consume a WebSocket request, because the WebSocket reads it itself.
    const auto wantsWebSocket = request.Headers.contains("upgrade");
    if (!wantsWebSocket) {
        skip(headSize);
        request.Body = read(bodySize);
    }
    const auto becomesWebSocket = _serve(request, *this);
    if (becomesWebSocket) {
        disconnect();
        _upgrade(this);
    } else if (wantsWebSocket) {
        skip(headSize + bodySize);
    }
}

void HttpConnection::Answer(const Response& response)
{
    if (response.Status == 0) {
        QMetaObject::invokeMethod(this, &QTcpSocket::abort, Qt::QueuedConnection);
        return;
    }
    _state = State::Reading;
    write("HTTP/1.1 " + QByteArray::number(response.Status) + " \r\nContent-Type: " + response.ContentType
        + "\r\nContent-Length: " + QByteArray::number(response.Body.size()) + "\r\n\r\n" + response.Body);
    if (_isLastRequest)
        disconnectFromHost();
}

/// Sends an error, and reads and discards the rest of the request for two seconds before closing the connection. If it were closed at
/// once, the client might never receive the error.
void HttpConnection::Refuse(int status)
{
    Answer({status, "Refused", "text/plain"});
    _state = State::Refusing;
    readAll();
    _timeout.start(std::chrono::seconds(2));
}

} // namespace Local
