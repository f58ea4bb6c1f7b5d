#pragma once

#include "Server/Message.h"

#include <functional>
#include <QTcpSocket>
#include <QTimer>

namespace Local {

/// Reads one client's requests, one after another, and sends the answers. This object deletes itself when the client disconnects. A client
/// that takes too long to send a request is disconnected. A request that is too long is refused.
class HttpConnection : public QTcpSocket {
public:
    /// Handles a request. It may call `Answer` later, as long as the connection exists. Returns whether the connection becomes a
    /// WebSocket.
    using Serve = std::function<bool(const Request&, HttpConnection&)>;

    HttpConnection(QObject* owner, int socket, Serve serve, std::function<void(QTcpSocket*)> upgrade);

    /// Sends the response. Status 0 closes the connection instead.
    void Answer(const Response& response);

private:
    void Read();
    void ServeRequest(Request& request, qint64 headSize, qint64 bodySize);
    void Refuse(int status);

    Serve _serve;
    std::function<void(QTcpSocket*)> _upgrade;
    enum class State { Reading, Answering, Refusing } _state = State::Reading;
    bool _isLastRequest = false;
    QTimer _timeout;
};

} // namespace Local
