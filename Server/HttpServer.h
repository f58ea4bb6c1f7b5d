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

/// A fault that is simulated for a request.
struct Failure {
    enum class Kind { Refusal, Silence, Error, Answer, Late, Delay, LostAnswer, Change };

    /// Closes the connection.
    static Failure Refusal() { return {Kind::Refusal}; }
    /// Never answers the request.
    static Failure Silence() { return {Kind::Silence}; }
    /// Answers with `HttpServer::InternalError`.
    static Failure Error() { return {Kind::Error}; }
    static Failure Answer(Response response) { return {.What = Kind::Answer, .Instead = std::move(response)}; }

    /// Handles the request only after this time, even if the client has cancelled it by then.
    static Failure Late(double seconds) { return {.What = Kind::Late, .Seconds = seconds}; }

    // These faults only affect the answer. The request itself is handled at once.
    static Failure Delay(double seconds) { return {.What = Kind::Delay, .Seconds = seconds}; }
    static Failure LostAnswer() { return {Kind::LostAnswer}; }
    static Failure Change(std::function<void(Json& answer)> change) { return {.What = Kind::Change, .Edit = std::move(change)}; }

    Kind What;
    Response Instead;
    double Seconds = 0;
    std::function<void(Json&)> Edit;
};

class HttpServer {
public:
    using Handler = std::function<Response(const Request&)>;

    HttpServer(LocalServer& server, quint16 usualPort);
    ~HttpServer();

    /// Adds a handler for a method and a path. `*` matches one path segment: `Route("GET", "/pictures/*", …)`.
    void Route(const QByteArray& method, const QString& path, Handler handler);

    Response NotFound{404, "Not found", "text/plain"};
    Response WrongMethod{405, "Method not allowed", "text/plain"};
    Response InternalError{500, "Internal error", "text/plain"};
    /// Receives each new WebSocket. A route accepts a WebSocket by answering its request with status 101.
    std::function<void(std::unique_ptr<QWebSocket>)> OnWebSocket;

    using Send = std::function<void(const Response&)>;
    /// Handles a request, and returns whether the connection becomes a WebSocket. If it doesn't, the response is passed to `send`, at once
    /// or later. For a response with status 0, `send` must close the connection.
    ///
    /// `send` isn't called if a simulated fault suppresses the response, or after `client` has been deleted.
    bool Serve(const Request& request, QObject* client, const Send& send);
    /// Handles delayed requests and sends delayed responses that are due.
    void Step(double seconds);
    /// Returns the "X-Request-Id" of each request whose answer is held back by a simulated fault or delay.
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
    /// The parent of all connections.
    QObject _clients;
    std::unique_ptr<TcpAcceptor> _acceptor;
};

} // namespace Local
