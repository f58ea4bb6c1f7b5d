/*
 * Routes HTTP requests to handlers and can simulate faults on the way. Serve first asks the
 * LocalServer for a fault. Without one, Answer finds the endpoint and Run calls its handler in a
 * transaction. Faults that postpone or withhold an answer add an entry to _held, which Step counts
 * down, so delayed answers depend on Step being called. A 101 response isn't sent, but makes the
 * connection a WebSocket.
 */
#include "Server/HttpServer.h"

#include "Platform/TcpAcceptor.h"
#include "Server/HttpConnection.h"
#include "Server/LocalServer.h"

#include <QWebSocket>
#include <QWebSocketServer>

namespace Local {

static std::optional<QStringList> ArgumentsOf(const QStringList& route, const QStringList& path)
{
    if (route.size() != path.size())
        return std::nullopt;
    QStringList arguments;
    for (int i = 0; i < route.size(); ++i) {
        if (route[i] == "*")
            arguments.append(QUrl::fromPercentEncoding(path[i].toUtf8()));
        else if (route[i] != path[i])
            return std::nullopt;
    }
    return arguments;
}

HttpServer::HttpServer(LocalServer& server, quint16 usualPort) :
    _server(server), _webSockets(std::make_unique<QWebSocketServer>("", QWebSocketServer::NonSecureMode))
{
    const auto serve = [this](const Request& request, HttpConnection& client) {
        return Serve(request, &client, [&client](const Response& response) { client.Answer(response); });
    };
    const auto upgrade = [this](QTcpSocket* client) { _webSockets->handleConnection(client); };
    _acceptor = std::make_unique<TcpAcceptor>([=, this](int socket) { new HttpConnection(&_clients, socket, serve, upgrade); });
    QObject::connect(_webSockets.get(), &QWebSocketServer::newConnection,
        [this] { OnWebSocket(std::unique_ptr<QWebSocket>(_webSockets->nextPendingConnection())); });
    server.Listen(*_acceptor, usualPort);
}

// Defined here because the header only declares TcpAcceptor and QWebSocketServer, and deleting
// them needs the full types.
HttpServer::~HttpServer() = default;

void HttpServer::Route(const QByteArray& method, const QString& path, Handler handler)
{
    _endpoints.append({method, path.split('/'), std::move(handler)});
}

bool HttpServer::Serve(const Request& request, QObject* client, const Send& send)
{
    const auto failure = _server.CountRequestAndFindFailure(request.Method + ' ' + request.Path);
    if (failure) {
        ServeWithFailure(*failure, request, client, send);
        return false;
    }
    const auto response = Answer(request);
    const auto becomesWebSocket = response.Status == 101;
    if (!becomesWebSocket)
        send(response);
    return becomesWebSocket;
}

void HttpServer::ServeWithFailure(const Failure& failure, const Request& request, QObject* client, const Send& send)
{
    const auto id = request.Headers.value("x-request-id").toInt();
    // Holds a finished response, so a request passed through Answer for it has already been
    // handled.
    const auto sendAfter
        = [&](double seconds, const Response& response) { _held.append({client, id, seconds, [=] { return response; }, send}); };
    // Subtracting time from infinity leaves infinity, so the entry never comes due. Step drops it
    // once the client is gone.
    constexpr auto never = std::numeric_limits<double>::infinity();
    switch (failure.What) {
    case Failure::Kind::Refusal:
        return send({.Status = 0});
    case Failure::Kind::Silence:
        return sendAfter(never, {});
    case Failure::Kind::Error:
        return send(InternalError);
    case Failure::Kind::Answer:
        return send(failure.Instead);
    case Failure::Kind::Late:
        // Here Answer runs inside the stored function, so the handler does nothing until the time
        // is up. The request is copied, as the original may not live that long.
        _held.append({client, id, failure.Seconds, [=, this] { return Answer(request); }, send, true});
        return;
    case Failure::Kind::Delay:
        return sendAfter(failure.Seconds, Answer(request));
    case Failure::Kind::LostAnswer:
        return sendAfter(never, Answer(request));
    case Failure::Kind::Change:
        const auto response = Answer(request);
        auto body = Json::Read(response.Body);
        failure.Edit(body);
        send({response.Status, body.Write()});
    }
}

Response HttpServer::Answer(const Request& request)
{
    const auto parts = request.Path.split('/');
    auto isPathKnown = false;
    // The first match in order of registration wins, so a route with "*" hides a later, more
    // specific one with the same method.
    for (const auto& endpoint : _endpoints) {
        const auto arguments = ArgumentsOf(endpoint.Parts, parts);
        if (arguments && endpoint.Method == request.Method)
            return Run(endpoint, request, *arguments);
        isPathKnown |= arguments.has_value();
    }
    // A path that exists only for other methods gives 405, and an unknown path 404.
    return isPathKnown ? WrongMethod : NotFound;
}

Response HttpServer::Run(const Endpoint& endpoint, Request request, const QStringList& arguments)
{
    request.Arguments = arguments;
    try {
        Response response;
        _server.Data.Transaction([&] { response = endpoint.Handle(request); });
        // Handlers may refuse a request by throwing a Response, which is then sent like a returned
        // one.
        return response;
    } catch (const Response& refusal) {
        return refusal;
    } catch (const std::exception& error) {
        qWarning("%s failed: %s", qPrintable(endpoint.Parts.join('/')), error.what());
        return InternalError;
    }
}

void HttpServer::Step(double seconds)
{
    // The list is emptied first, so entries that still wait, or that are added during the loop, go
    // into a new list without disturbing the iteration. With steps of 0.4 seconds, a delay of 1
    // second ends at the third.
    for (auto& held : std::exchange(_held, {})) {
        if (!held.Client && !held.RunsWithoutClient)
            continue;
        held.SecondsLeft -= seconds;
        if (held.SecondsLeft > 0) {
            _held.append(held);
            continue;
        }
        const auto response = held.MakeResponse();
        // Checked again because a late request is handled even without a client, and then nobody
        // is left to receive the response.
        if (held.Client)
            held.SendResponse(response);
    }
}

QSet<int> HttpServer::HeldRequests() const
{
    QSet<int> ids;
    for (const auto& held : _held)
        ids.insert(held.RequestId);
    return ids;
}

} // namespace Local
