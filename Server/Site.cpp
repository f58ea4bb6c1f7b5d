/*
 * Answers HTTP requests and WebSocket upgrades from a table of routes, and can make chosen
 * requests fail. `Listener` turns each request into a `Request` for `Serve`, which first asks the
 * server's `Admit` whether it should fail. If not, `Answer` runs the route whose path and method
 * fit. Answers that must wait or never arrive are kept in `_held`, and only go out when `Step` has
 * counted them down.
 */
#include "Server/Site.h"

#include "Server/LocalServer.h"

#include <QAbstractHttpServer>
#include <QHttpServerRequest>
#include <QHttpServerResponder>
#include <QMetaEnum>
#include <QWebSocket>

namespace Local {

namespace {

/// No request can be larger: the HTTP server keeps it whole in the socket's buffer.
constexpr qint64 largestRequest = 4 << 20;

class CappedTcpServer : public QTcpServer {
protected:
    void incomingConnection(qintptr descriptor) override
    {
        auto* socket = new QTcpSocket(this);
        socket->setSocketDescriptor(descriptor);
        socket->setSocketOption(QAbstractSocket::LowDelayOption, 1);
        socket->setReadBufferSize(largestRequest);
        // The override replaces the code that queues new connections, so without this call the
        // HTTP server would never see the socket.
        addPendingConnection(socket);
    }
};

Request RequestOf(const QHttpServerRequest& http)
{
    const QByteArray method = QMetaEnum::fromType<QHttpServerRequest::Method>().valueToKey(static_cast<int>(http.method()));
    // The path stays encoded until it has been split, so an encoded slash doesn't divide an
    // argument: `a%2Fb` is one part, and `ArgumentsOf` returns it as `a/b`.
    Request request{.Method = method.toUpper(), .Path = http.url().path(QUrl::FullyEncoded), .Query = http.query(), .Body = http.body()};
    for (const auto& [name, value] : http.headers())
        request.Headers.insert(name.toLower(), value);
    return request;
}

std::optional<QStringList> ArgumentsOf(const QStringList& route, const QStringList& path)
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

} // namespace

class Site::Listener : public QAbstractHttpServer {
public:
    explicit Listener(Site& site) : _site(site)
    {
        connect(this, &QAbstractHttpServer::newWebSocketConnection, this, [this] {
            while (hasPendingWebSocketConnections())
                _site.TakeSocket(nextPendingWebSocketConnection());
        });
    }

protected:
    bool handleRequest(const QHttpServerRequest& http, QTcpSocket* socket) override
    {
        // A responder can only be moved, but `std::function` needs captures that can be copied.
        // Sharing it also keeps it alive for a held answer.
        const auto responder = std::make_shared<QHttpServerResponder>(makeResponder(http, socket));
        const auto isUpgraded = _site.Serve(RequestOf(http), *socket, [responder](const Response& response) {
            responder->write(response.Body, response.ContentType, QHttpServerResponder::StatusCode{response.Status});
        });
        // False is only returned for a WebSocket request that wasn't accepted. Any other request
        // counts as handled, even while its answer is held.
        return isUpgraded || http.value("upgrade").toLower() != "websocket";
    }

    void missingHandler(const QHttpServerRequest&, QTcpSocket*) override { }

private:
    Site& _site;
};

Site::Site(LocalServer& server, quint16 usualPort) : _server(server), _listener(std::make_unique<Listener>(*this))
{
    auto door = std::make_unique<CappedTcpServer>();
    server.Listen(*door, usualPort);
    // `bind` needs a server that is already listening, and takes ownership of it.
    _listener->bind(door.release());
}

// Destroying `_listener` needs the complete `Listener`, which is defined in this file.
Site::~Site() = default;

void Site::Route(const QByteArray& method, const QString& path, Handler handler)
{
    _ways.append({method, path.split('/'), std::move(handler)});
}

bool Site::Serve(const Request& request, QTcpSocket& socket, const std::function<void(const Response&)>& send)
{
    const auto failure = _server.Admit(request.Method + ' ' + request.Path);
    if (!failure) {
        const auto response = Answer(request);
        if (response.Status != 101)
            send(response);
        return response.Status == 101;
    }
    const auto hold = [&](double seconds, const Response& response) {
        // The inner function copies `send` and `response`, because it can run long after `Serve`
        // has returned.
        _held.append({&socket, request.Headers.value("x-request-id").toInt(), seconds, [=] { send(response); }});
    };
    switch (failure->What) {
    case Failure::Kind::Refusal:
        // The abort waits for the event loop, because the HTTP server is still handling this
        // socket.
        QMetaObject::invokeMethod(&socket, &QTcpSocket::abort, Qt::QueuedConnection);
        break;
    case Failure::Kind::Silence:
        // Infinity never counts down to 0. The request isn't run at all, whereas `LostAnswer` runs
        // it and only withholds the answer.
        hold(qInf(), {});
        break;
    case Failure::Kind::Error:
        send(Broken);
        break;
    case Failure::Kind::Answer:
        send(failure->Instead);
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

Response Site::Answer(Request request)
{
    auto response = NotFound;
    const auto parts = request.Path.split('/');
    for (const auto& way : _ways) {
        const auto arguments = ArgumentsOf(way.Parts, parts);
        if (!arguments)
            continue;
        // The path fits, so the answer is no longer `NotFound`, but a later route may still have
        // the right method.
        response = WrongMethod;
        if (way.Method != request.Method)
            continue;
        request.Arguments = *arguments;
        try {
            _server.Data.AsOne([&] { response = way.Handle(request); });
        } catch (const Response& refusal) {
            return refusal;
        } catch (const std::exception& error) {
            qWarning("%s failed: %s", qPrintable(way.Parts.join('/')), error.what());
            return Broken;
        }
        break;
    }
    return response;
}

void Site::Step(double seconds)
{
    // Empties the list first, so that unfinished entries can be appended again during the loop.
    // With steps of 0.2 seconds, an answer held for 0.5 has 0.3 left, then 0.1, and is sent in the
    // third step.
    for (auto& held : std::exchange(_held, {})) {
        if (!held.Socket)
            continue;
        held.SecondsLeft -= seconds;
        if (held.SecondsLeft > 0)
            _held.append(held);
        else
            held.Send();
    }
}

QSet<int> Site::HeldRequests() const
{
    QSet<int> ids;
    for (const auto& held : _held)
        ids.insert(held.RequestId);
    return ids;
}

} // namespace Local
