#pragma once

#include "Server/Message.h"

#include <functional>
#include <QTcpSocket>
#include <QTimer>

namespace Local {

/// Reads one client's requests, one after another, and writes the answers. It deletes itself when he is gone, and cuts him
/// off if he takes too long over a request; one that is too long is refused before it is read.
class HttpConnection : public QTcpSocket {
public:
    /// May answer later, while the connection lives. Says whether it becomes a WebSocket.
    using Serve = std::function<bool(const Request&, HttpConnection&)>;

    HttpConnection(QObject* owner, int socket, Serve serve, std::function<void(QTcpSocket*)> upgrade);

    /// Status 0 cuts him off.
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
