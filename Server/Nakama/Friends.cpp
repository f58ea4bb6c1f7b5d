/*
 * Stores friendships and notifications, and pushes messages to the players' open WebSockets. A
 * friendship is kept as two documents, one from each player's side, which are written and erased
 * together. `AddFriend` changes both and calls `Notify`, which saves the notification before
 * sending it to the sockets. Sockets are children of `_sockets`, named after their user, and
 * `Step` pings them at intervals to find dead connections.
 */
#include "Platform/NakamaRecords.h"
#include "Server/Nakama/Shapes.h"

#include <QWebSocket>

namespace Local {

namespace {

// These numbers are stored as "state" and compared with the "state" parameter of requests, so
// their order matters.
enum { Mutual, InviteSent, InviteReceived };
const QString notifications = "nakama notifications";
constexpr double secondsBetweenPings = 15;

QString FriendsKind(const QString& userId)
{
    return "nakama friend " + userId;
}

// Checks the whole list before the caller changes anything, so a request that includes the
// player's own id has no effect on the other ids either.
QStringList FriendIdsIn(const Request& request, const QString& userId)
{
    const auto ids = UserIdsIn(request);
    Demand(!ids.contains(userId), 400, "Cannot add or delete self as friend.");
    return ids;
}

// Pings are the only messages that are answered. The "cid" is sent back so that the client can
// match the answer to its ping. Anything else closes the socket.
void AnswerMessage(QWebSocket& socket, const QString& text)
{
    const auto message = Json::Read(text.toUtf8());
    if (message.Has("ping"))
        socket.sendTextMessage(Json{{"cid", message["cid"]}, {"pong", Json::Object()}}.WriteText());
    else
        socket.close();
}

} // namespace

void NakamaPart::AddFriendOperations()
{
    AddOperation("POST", "/v2/friend", [this](const Call& call) {
        for (const auto& id : FriendIdsIn(call, call.UserId))
            AddFriend(call.UserId, id);
        return Json();
    });
    AddOperation("DELETE", "/v2/friend", [this](const Call& call) {
        for (const auto& id : FriendIdsIn(call, call.UserId)) {
            // Erasing both sides also covers withdrawing or declining an invitation.
            _server.Data.Erase(FriendsKind(call.UserId), id);
            _server.Data.Erase(FriendsKind(id), call.UserId);
        }
        return Json();
    });
    AddOperation("GET", "/v2/friend", [this](const Call& call) -> Json {
        auto friends = _server.Data.All(FriendsKind(call.UserId));
        if (call.Query.hasQueryItem("state"))
            friends.removeIf([&](const Json& other) { return other["state"].Text() != call.Parameter("state"); });
        // The stored document has only the friend's id. The profile is filled in at each read, so
        // that the name and online status are current.
        for (auto& other : friends)
            other.Set("user", PublicUser(other["user"].Text()));
        return {{"friends", Json::Array(friends.mid(0, LimitOf(call, 1000, 1000)))}};
    });
    AddOperation("GET", "/v2/notification", [this](const Call& call) -> Json {
        const auto all = _server.Data.Get(notifications, call.UserId).Items();
        return {{"notifications", Json::Array(all.mid(0, LimitOf(call, 100)))}, {"cacheable_cursor", "0"}};
    });

    _server.NakamaWeb.Route("GET", "/ws", [this](const Request& request) {
        Demand(request.Headers["upgrade"].toLower() == "websocket", 400, "Bad Request");
        const auto isWelcome = !UserOfToken(request.Parameter("token").toUtf8()).isEmpty();
        // Status 101 accepts the upgrade. The resulting socket then arrives at `OnWebSocket`
        // below.
        return isWelcome ? Response{101} : Response{401, "Missing or invalid token", "text/plain"};
    });
    _server.NakamaWeb.OnWebSocket = [this](std::unique_ptr<QWebSocket> socket) { AddSocket(std::move(socket)); };
}

// An empty result means no relation. It must not be confused with `Mutual`, whose value is 0.
std::optional<int> NakamaPart::FriendState(const QString& userId, const QString& otherId) const
{
    const auto edge = _server.Data.Get(FriendsKind(userId), otherId);
    return edge.IsNull() ? std::nullopt : std::optional(edge["state"].Int());
}

void NakamaPart::SetFriendState(const QString& userId, const QString& otherId, int state)
{
    _server.Data.Put(FriendsKind(userId), otherId, {{"user", otherId}, {"state", state}, {"update_time", TimeText()}});
}

// If A adds B, A's side becomes `InviteSent` and B's `InviteReceived`. If B then adds A, B's side
// is `InviteReceived`, so this accepts and both become `Mutual`.
void NakamaPart::AddFriend(const QString& userId, const QString& otherId)
{
    const auto state = FriendState(userId, otherId);
    // Repeating an invitation changes nothing, so it doesn't notify the other player again.
    if (User(otherId).IsNull() || state == Mutual || state == InviteSent)
        return;
    const auto accepts = state == InviteReceived;
    SetFriendState(userId, otherId, accepts ? Mutual : InviteSent);
    SetFriendState(otherId, userId, accepts ? Mutual : InviteReceived);
    const auto name = User(userId)["username"].Text();
    const auto code = accepts ? Nakama::ApiNotification::FriendAccepted : Nakama::ApiNotification::FriendRequest;
    Notify(otherId, code, userId, name + (accepts ? " accepted your friend request" : " wants to add you as a friend"));
}

void NakamaPart::Notify(const QString& userId, int code, const QString& senderId, const QString& subject)
{
    const auto content = DatabaseText({{"username", User(senderId)["username"].Text()}});
    const auto notification = WithoutEmpty({{"id", NewUuid()}, {"subject", subject}, {"content", content}, {"code", code},
        {"sender_id", senderId}, {"create_time", TimeText()}, {"persistent", true}});
    auto kept = _server.Data.Get(notifications, userId).Items();
    kept.append(notification);
    constexpr qsizetype mostKept = 1000;
    // Keeps the latest 1000 notifications, dropping the oldest from the front.
    _server.Data.Put(notifications, userId, Json::Array(kept.last(qMin(kept.size(), mostKept))));
    SendToSockets(userId, {{"notifications", {{"notifications", Json::Array({notification})}}}});
}

// Sockets

void NakamaPart::AddSocket(std::unique_ptr<QWebSocket> taken)
{
    auto* socket = taken.release();
    const QUrlQuery query(socket->requestUrl());
    // The user is looked up again, because only the socket is passed on from the handshake. Its
    // URL still contains the token.
    const auto userId = UserOfToken(query.queryItemValue("token").toUtf8());
    if (userId.isEmpty())
        return socket->deleteLater();
    // From here on `_sockets` owns the socket, and the object name lets `OpenSockets` and
    // `SendToSockets` find it by user. Both must be set before the presence message below, which
    // is sent through `SendToSockets`.
    socket->setParent(&_sockets);
    socket->setObjectName(userId);
    socket->setMaxAllowedIncomingMessageSize(4096);
    socket->setMaxAllowedIncomingFrameSize(4096);
    QObject::connect(socket, &QWebSocket::disconnected, socket, &QObject::deleteLater);
    QObject::connect(socket, &QWebSocket::pong, socket, [socket] { socket->setProperty("owesPong", false); });
    QObject::connect(socket, &QWebSocket::binaryMessageReceived, socket, [socket] { socket->close(); });
    QObject::connect(socket, &QWebSocket::textMessageReceived, socket, [socket](const QString& text) { AnswerMessage(*socket, text); });
    if (query.queryItemValue("status") == "true") {
        const Json presence{{"user_id", userId}, {"session_id", NewUuid()}, {"username", User(userId)["username"]}, {"status", ""}};
        SendToSockets(userId, {{"status_presence_event", {{"joins", Json::Array({presence})}}}});
    }
}

int NakamaPart::OpenSockets(const QString& userId) const
{
    const auto sockets = _sockets.findChildren<QWebSocket*>(userId, Qt::FindDirectChildrenOnly);
    // A closed socket remains a child until its `deleteLater` takes effect, so only valid ones are
    // counted.
    return static_cast<int>(std::count_if(sockets.begin(), sockets.end(), std::mem_fn(&QWebSocket::isValid)));
}

void NakamaPart::SendToSockets(const QString& userId, const Json& message) const
{
    for (auto* socket : _sockets.findChildren<QWebSocket*>(userId, Qt::FindDirectChildrenOnly))
        socket->sendTextMessage(message.WriteText());
}

void NakamaPart::Step(double seconds)
{
    PayLastWeek();
    _secondsSincePing += seconds;
    if (_secondsSincePing < secondsBetweenPings)
        return;
    _secondsSincePing = 0;
    PingSockets();
}

/// Closes the sockets that haven't answered the previous ping, and pings the others.
void NakamaPart::PingSockets()
{
    for (auto* socket : _sockets.findChildren<QWebSocket*>(Qt::FindDirectChildrenOnly)) {
        const auto isSilent = socket->property("owesPong").toBool();
        // The flag is cleared when a pong arrives. If it is still set at the next round, 15
        // seconds or more later, the socket has been silent. A new socket has no such property,
        // which reads as false, so it is pinged first.
        socket->setProperty("owesPong", true);
        // `abort` doesn't wait for a closing handshake, which a dead peer wouldn't answer. The
        // socket is deleted later by the event loop, so the list in this loop stays valid.
        if (isSilent)
            socket->abort();
        else
            socket->ping();
    }
}

} // namespace Local
