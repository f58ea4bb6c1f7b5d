#pragma once

#include "Platform/Json.h"
#include "Server/Message.h"

#include <functional>
#include <memory>
#include <QObject>
#include <QPointer>
#include <QSet>

class TcpAcceptor;
class QWebSocket;
class QWebSocketServer;

namespace Local {

class LocalServer;

/// How a request is to go wrong.
struct Failure {
    enum class Kind { Refusal, Silence, Error, Answer, Late, Delay, LostAnswer, Change };

    /// The connection is cut.
    static Failure Refusal() { return {Kind::Refusal}; }
    /// It is never answered.
    static Failure Silence() { return {Kind::Silence}; }
    /// The service's own "something went wrong".
    static Failure Error() { return {Kind::Error}; }
    static Failure Answer(Response response) { return {.What = Kind::Answer, .Instead = std::move(response)}; }

    /// The request is carried out only after this time, even if the client has given it up by then.
    static Failure Late(double seconds) { return {.What = Kind::Late, .Seconds = seconds}; }

    // With these the request is carried out at once.
    static Failure Delay(double seconds) { return {.What = Kind::Delay, .Seconds = seconds}; }
    static Failure LostAnswer() { return {Kind::LostAnswer}; }
    static Failure Change(std::function<void(Json& answer)> change) { return {.What = Kind::Change, .Edit = std::move(change)}; }

    Kind What;
    Response Instead;
    double Seconds = 0;
    std::function<void(Json&)> Edit;
};

/// HTTP on one port.
class HttpServer {
public:
    using Handler = std::function<Response(const Request&)>;

    HttpServer(LocalServer& server, quint16 usualPort);
    ~HttpServer();

    /// A star in the path stands for any one of its parts: `Route("GET", "/pictures/*", …)`.
    void Route(const QByteArray& method, const QString& path, Handler handler);

    Response NotFound{404, "Not found", "text/plain"};
    Response WrongMethod{405, "Method not allowed", "text/plain"};
    Response InternalError{500, "Internal error", "text/plain"};
    /// Takes over a WebSocket whose request a route has answered with 101.
    std::function<void(std::unique_ptr<QWebSocket>)> OnWebSocket;

    using Send = std::function<void(const Response&)>;
    /// Answers at once, later, or never once the client is gone; status 0 cuts him off. Says whether it becomes a WebSocket.
    bool Serve(const Request& request, QObject* client, const Send& send);
    /// Sends the delayed answers that are due.
    void Step(double seconds);
    /// The "X-Request-Id" of each request whose answer is held back.
    QSet<int> HeldRequests() const;

private:
    struct Endpoint {
        QByteArray Method;
        QStringList Parts;
        Handler Handle;
    };
    struct HeldResponse {
        QPointer<QObject> Client;
        int RequestId = 0;
        double SecondsLeft = 0;
        std::function<Response()> MakeResponse;
        Send SendResponse;
        bool RunsWithoutClient = false;
    };

    void ServeWithFailure(const Failure& failure, const Request& request, QObject* client, const Send& send);
    Response Answer(const Request& request);
    Response Run(const Endpoint& endpoint, Request request, const QStringList& arguments);

    LocalServer& _server;
    QList<Endpoint> _endpoints;
    QList<HeldResponse> _held;
    std::unique_ptr<QWebSocketServer> _webSockets;
    /// Owns the connections.
    QObject _clients;
    std::unique_ptr<TcpAcceptor> _acceptor;
};

} // namespace Local
