/*
 * Sets up the Nakama HTTP API and implements its accounts and sessions. `AddOperation` wraps each
 * operation with the checks for size, authorization and JSON, so that handlers receive a parsed
 * body and a known caller. Logging in maps a device id to a player, creating one if needed, and
 * returns a short-lived token and a longer-lived refresh token. Later requests carry the first
 * token, from which `UserOfToken` gets the user id.
 */
#include "Server/Nakama/Shapes.h"

namespace Local {

static const LocalServer::Registration<NakamaPart> registration;

static const QString users = "nakama user";
static const QString userDevices = "nakama device";

// Builds the error body with a gRPC status code next to the message. 404 gives the code 5, and a
// status that isn't in the table gives 2, which means "unknown".
Response NakamaRefusal(int status, const QString& message)
{
    static const QHash<int, int> codes{{400, 3}, {401, 16}, {403, 7}, {404, 5}, {500, 13}, {501, 12}};
    return {status, Json{{"code", codes.value(status, 2)}, {"message", message}}.Write()};
}

NakamaPart::NakamaPart(LocalServer& server) : _server(server)
{
    server.NakamaWeb.NotFound = NakamaRefusal(404, "Not Found");
    server.NakamaWeb.WrongMethod = NakamaRefusal(501, "Method Not Allowed");
    server.NakamaWeb.InternalError = NakamaRefusal(500, "Internal error.");
    AddAccountOperations();
    AddStorageOperations();
    AddBoardOperations();
    AddFriendOperations();
}

void NakamaPart::AddOperation(const QByteArray& method, const QString& path, std::function<Json(const Call&)> operation, Caller caller)
{
    _server.NakamaWeb.Route(method, path, [=, this](const Request& request) {
        // The limit is 262,144 bytes, because the shift binds more tightly than the comparison.
        Demand(request.Body.size() <= 256 << 10, 400, "http: request body too large");
        const auto authorization = request.Headers["authorization"];
        // Seven is the length of "Bearer " with its space. Without a valid token the id is empty,
        // which is only accepted for operations that use the server key.
        const auto userId = authorization.startsWith("Bearer ") ? UserOfToken(authorization.mid(7)) : QString();
        if (caller == Caller::Player)
            Demand(!userId.isEmpty(), 401, "Auth token invalid");
        else
            Demand(authorization == "Basic " + (ServerKey + ':').toUtf8().toBase64(), 401, "Server key invalid");
        // An empty body isn't valid JSON, so it becomes a null value instead of being parsed.
        // Operations without input depend on this.
        const auto body = request.Body.isEmpty() ? Json() : Json::Parse(request.Body);
        Demand(body.has_value(), 400, "Invalid JSON.");
        const auto answer = operation({request, userId, *body});
        // Clients expect a JSON object, so an operation that returns nothing is answered with
        // "{}".
        return Response{200, answer.IsNull() ? "{}" : WithoutEmpty(answer).Write()};
    });
}

QString NakamaPart::UserOfToken(const QByteArray& token) const
{
    return _tokens.VerifiedClaims(token, _server.Now().toSecsSinceEpoch())["uid"].Text();
}

void NakamaPart::AddAccountOperations()
{
    const auto logIn = [this](const Call& call) { return LogIn(call); };
    const auto refresh = [this](const Call& call) {
        Demand(!call.Input["token"].Text().isEmpty(), 400, "Refresh token is required.");
        const auto claims = _refreshTokens.VerifiedClaims(call.Input["token"].Text().toUtf8(), _server.Now().toSecsSinceEpoch());
        Demand(claims.IsObject(), 401, "Refresh token invalid or expired.");
        // Passes on the original "iat", so a chain of refreshed sessions keeps the time of the
        // first login.
        return NewSession(claims["uid"].Text(), claims["iat"].Long());
    };
    AddOperation("POST", "/v2/account/authenticate/device", logIn, Caller::ServerKey);
    AddOperation("POST", "/v2/account/session/refresh", refresh, Caller::ServerKey);
    AddOperation("GET", "/v2/account", [this](const Call& call) -> Json {
        const Json device{{"id", User(call.UserId)["device"]}};
        return {{"user", PublicUser(call.UserId)}, {"wallet", "{}"}, {"devices", Json::Array({device})}};
    });
    AddOperation("PUT", "/v2/account", [this](const Call& call) { return UpdateAccount(call); });
    AddOperation("GET", "/v2/user", [this](const Call& call) -> Json {
        auto ids = UserIdsIn(call);
        ids.sort();
        Json found;
        for (const auto& id : ids) {
            // Ids without a user are left out of the answer instead of failing the request.
            if (User(id).IsObject())
                found.Append(PublicUser(id));
        }
        return {{"users", found}};
    });
}

// Writes two documents for a new player: the profile under the new id, and the device's link to
// that id. The link is what finds the same player at the next login.
QString NakamaPart::FindOrCreatePlayer(const QString& deviceId)
{
    if (const auto known = _server.Data.Get(userDevices, deviceId); known.IsText())
        return known.Text();
    const auto id = NewUuid();
    const auto name = RandomText(10, "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ");
    _server.Data.Put(users, id,
        {{"id", id}, {"username", name}, {"lang_tag", "en"}, {"metadata", "{}"}, {"create_time", TimeText()}, {"update_time", TimeText()},
            {"device", deviceId}});
    _server.Data.Put(userDevices, deviceId, id);
    return id;
}

Json NakamaPart::User(const QString& id) const
{
    return _server.Data.Get(users, id);
}

// Leaves out the device id, because it is what a player logs in with. The online status isn't
// stored, but computed from the open sockets.
Json NakamaPart::PublicUser(const QString& userId) const
{
    auto user = User(userId);
    user.Remove("device");
    return WithoutEmpty(user.Set("online", OpenSockets(userId) > 0));
}

void NakamaPart::SetProfile(const QString& id, const QString& displayName, const QString& avatarUrl)
{
    _server.Data.Put(users, id, User(id).Set("display_name", displayName).Set("avatar_url", avatarUrl).Set("update_time", TimeText()));
}

Json NakamaPart::LogIn(const Call& call)
{
    static const QRegularExpression forbidden(R"([\s\x00-\x1f\x7f])");
    const auto deviceId = call.Input["id"].Text();
    // The limits apply to UTF-8 bytes, not characters. Five letters "é" take 10 bytes and are long
    // enough.
    const auto bytes = deviceId.toUtf8().size();
    Demand(call.Input["id"].IsText() && bytes >= 10 && bytes <= 128 && !deviceId.contains(forbidden), 400,
        "Device ID invalid, must be 10-128 bytes without spaces.");
    // Must be determined before `FindOrCreatePlayer`, which makes the device known.
    const auto isNew = _server.Data.Get(userDevices, deviceId).IsNull();
    Demand(!isNew || call.Parameter("create") != "false", 404, "User account not found.");
    return NewSession(FindOrCreatePlayer(deviceId)).Set("created", isNew);
}

// A login at second 1000 gives a token that expires at 1060 and a refresh token that expires at
// 4600. Refreshing at 2000 gives 2060 and 5600, but "iat" is still 1000.
Json NakamaPart::NewSession(const QString& userId, std::optional<qint64> firstIssued) const
{
    const auto now = _server.Now().toSecsSinceEpoch();
    Json claims{
        {"tid", NewUuid()}, {"uid", userId}, {"usn", User(userId)["username"]}, {"exp", now + 60}, {"iat", firstIssued.value_or(now)}};
    // Signed before "exp" is replaced below, because both tokens are made from the same claims.
    const auto token = _tokens.Sign(claims);
    return {{"token", token}, {"refresh_token", _refreshTokens.Sign(claims.Set("exp", now + 3600))}};
}

Json NakamaPart::UpdateAccount(const Call& call)
{
    Demand(call.Input.Has("display_name") || call.Input.Has("avatar_url"), 400, "No fields to update.");
    const auto valueOf = [&](const char* member, int longest) {
        // `SetProfile` writes both fields, so a field that isn't in the request keeps its current
        // value.
        const auto value = call.Input.Has(member) ? call.Input[member] : User(call.UserId)[member];
        Demand(value.IsText() || value.IsNull(), 400, "Invalid value.");
        // Counts code points, so an emoji outside the basic plane counts as one, although it takes
        // two units in a `QString`.
        Demand(value.Text().toUcs4().size() <= longest, 500, "Error while trying to update account.");
        return value.Text();
    };
    // Both values are checked before `SetProfile` runs, so a refused one leaves the whole profile
    // unchanged.
    SetProfile(call.UserId, valueOf("display_name", 255), valueOf("avatar_url", 512));
    return {};
}

} // namespace Local
