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
    _server(server), _upgrades(std::make_unique<QWebSocketServer>("", QWebSocketServer::NonSecureMode))
{
    _acceptor = std::make_unique<TcpAcceptor>([this](int socket) {
        new HttpConnection(
            &_clients, socket,
            [this](const Request& request, HttpConnection& client) {
                return Serve(request, &client, [&client](const Response& response) { client.Answer(response); });
            },
            [this](QTcpSocket* upgraded) { _upgrades->handleConnection(upgraded); });
    });
    QObject::connect(_upgrades.get(), &QWebSocketServer::newConnection,
        [this] { OnWebSocket(std::unique_ptr<QWebSocket>(_upgrades->nextPendingConnection())); });
    server.Listen(*_acceptor, usualPort);
}

HttpServer::~HttpServer() = default;

void HttpServer::Route(const QByteArray& method, const QString& path, Handler handler)
{
    _endpoints.append({method, path.split('/'), std::move(handler)});
}

bool HttpServer::Serve(const Request& request, QObject* client, const Send& send)
{
    const auto failure = _server.CountRequestAndFindFailure(request.Method + ' ' + request.Path);
    if (!failure) {
        const auto response = Answer(request);
        if (response.Status != 101)
            send(response);
        return response.Status == 101;
    }
    const auto id = request.Headers.value("x-request-id").toInt();
    const auto hold
        = [&](double seconds, const Response& response) { _held.append({client, id, seconds, [=] { return response; }, send}); };
    switch (failure->What) {
    case Failure::Kind::Refusal:
        send({.Status = 0});
        break;
    case Failure::Kind::Silence:
        hold(qInf(), {});
        break;
    case Failure::Kind::Error:
        send(Broken);
        break;
    case Failure::Kind::Answer:
        send(failure->Instead);
        break;
    case Failure::Kind::Late:
        _held.append({client, id, failure->Seconds, [=, this] { return Answer(request); }, send, true});
        break;
    case Failure::Kind::Delay:
        hold(failure->Seconds, Answer(request));
        break;
    case Failure::Kind::LostAnswer:
        hold(qInf(), Answer(request));
        break;
    case Failure::Kind::Change:
        const auto response = Answer(request);
        auto body = Json::Read(response.Body);
        failure->Edit(body);
        send({response.Status, body.Write()});
    }
    return false;
}

Response HttpServer::Answer(Request request)
{
    auto response = NotFound;
    const auto parts = request.Path.split('/');
    for (const auto& endpoint : _endpoints) {
        const auto arguments = ArgumentsOf(endpoint.Parts, parts);
        if (!arguments)
            continue;
        response = WrongMethod;
        if (endpoint.Method != request.Method)
            continue;
        request.Arguments = *arguments;
        try {
            _server.Data.Transaction([&] { response = endpoint.Handle(request); });
        } catch (const Response& refusal) {
            return refusal;
        } catch (const std::exception& error) {
            qWarning("%s failed: %s", qPrintable(endpoint.Parts.join('/')), error.what());
            return Broken;
        }
        break;
    }
    return response;
}

void HttpServer::Step(double seconds)
{
    for (auto& held : std::exchange(_held, {})) {
        if (!held.Client && !held.RunsWithoutClient)
            continue;
        held.SecondsLeft -= seconds;
        if (held.SecondsLeft > 0)
            _held.append(held);
        else if (const auto response = held.Answer(); held.Client)
            held.SendAnswer(response);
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
