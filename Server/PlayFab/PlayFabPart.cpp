/*
 * Passes PlayFab requests through one shared wrapper and puts results and refusals into PlayFab's
 * JSON envelope. The constructor registers the operations through `AddOperation`, whose handler
 * authenticates, parses, finds the caller, runs the operation and then saves the caller if it
 * changed. Checks leave by throwing the response that `PlayFabRefusal` builds, which skips
 * everything after them, including that save. Players are whole documents in the store, read by
 * `Player` and written by `Save`.
 */
#include "Server/PlayFab/Shapes.h"

#include <QRegularExpression>

namespace Local {

static const LocalServer::Registration<PlayFabPart> registration;

/// Converts an error's name to a sentence: "GroupNameNotAvailable" becomes "Group name not available."
static QString Sentence(const QString& errorName)
{
    // Matches the empty place between a small and a capital letter, so splitting there loses no
    // characters. "InvalidTitleId" becomes "Invalid Title Id" and then "Invalid title id."
    static const QRegularExpression laterWord("(?<=[a-z])(?=[A-Z])");
    const auto words = errorName.split(laterWord).join(' ');
    return words.left(1) + words.mid(1).toLower() + '.';
}

Response PlayFabRefusal(ErrorCode code, const QString& message)
{
    // The defaults serve two cases: entries that give only a name get status 400, and a code that
    // isn't in the map becomes "UnknownError" with status 400.
    struct ErrorKind {
        const char* Name = "UnknownError";
        int Status = 400;
    };
    using enum ErrorCode;
    static const QMap<ErrorCode, ErrorKind> errors{{InvalidParams, {"InvalidParams"}}, {AccountNotFound, {"AccountNotFound"}},
        {AccountBanned, {"AccountBanned"}}, {InvalidTitleId, {"InvalidTitleId"}}, {ItemNotFound, {"ItemNotFound"}},
        {InvalidVirtualCurrency, {"InvalidVirtualCurrency"}}, {NameNotAvailable, {"NameNotAvailable"}},
        {NoRemainingUses, {"NoRemainingUses"}}, {NotAuthenticated, {"NotAuthenticated", 401}}, {NotAuthorized, {"NotAuthorized"}},
        {InvalidSessionTicket, {"InvalidSessionTicket", 401}}, {ServiceUnavailable, {"ServiceUnavailable", 503}},
        {ConcurrentEditError, {"ConcurrentEditError", 409}}, {InvalidContentType, {"InvalidContentType"}},
        {UsersAlreadyFriends, {"UsersAlreadyFriends"}}, {StoreNotFound, {"StoreNotFound"}}, {ProfaneDisplayName, {"ProfaneDisplayName"}},
        {DuplicateStatisticName, {"DuplicateStatisticName"}}, {UserNotFriend, {"UserNotFriend"}},
        {RequestViewConstraintParamsNotAllowed, {"RequestViewConstraintParamsNotAllowed"}},
        {StatisticValueAggregationOverflow, {"StatisticValueAggregationOverflow"}}, {EntityTokenMissing, {"EntityTokenMissing", 401}},
        {EntityTokenInvalid, {"EntityTokenInvalid", 401}}, {EntityTokenExpired, {"EntityTokenExpired", 401}},
        {EntityIsAlreadyMember, {"EntityIsAlreadyMember"}}, {GroupInvitationNotFound, {"GroupInvitationNotFound"}},
        {GroupNameNotAvailable, {"GroupNameNotAvailable"}}};
    // Each status used in `errors` needs an entry here, or the answer's "status" would be empty.
    static const QHash<int, QString> statuses{{400, "BadRequest"}, {401, "Unauthorized"}, {409, "Conflict"}, {503, "ServiceUnavailable"}};
    const auto [name, status] = errors.value(code);
    const Json body{{"code", status}, {"status", statuses[status]}, {"error", name}, {"errorCode", static_cast<int>(code)},
        {"errorMessage", message.isEmpty() ? Sentence(name) : message}};
    return {status, body.Write()};
}

PlayFabPart::PlayFabPart(LocalServer& server) : _server(server)
{
    server.Web.InternalError = PlayFabRefusal(ErrorCode::ServiceUnavailable);
    AddAccountOperations();
    AddDataOperations();
    AddEconomyOperations();
    AddGroupOperations();
}

void PlayFabPart::AddOperation(const QString& path, Operation operation)
{
    _server.Web.Route("POST", path, [=, this](const Request& request) {
        Require(request.Headers["content-type"].startsWith("application/json"), ErrorCode::InvalidContentType);
        // Reject long login requests. Anybody can send them, and parsing one could take a second.
        constexpr qsizetype longestWithoutTicket = 64 * 1024;
        // Comes before the parsing, because the size limit depends on whether the result is null.
        // For "/Server/" paths the result is just `true`, which lifts the limit and is then
        // replaced by the player that the body names.
        auto caller = Authenticate(request);
        Require(!caller.IsNull() || request.Body.size() <= longestWithoutTicket);
        const auto body = Json::Read(request.Body);
        Require(body.IsObject());
        if (request.Path.startsWith("/Server/")) {
            caller = Player(body["PlayFabId"].Text());
            Require(caller.IsObject(), ErrorCode::AccountNotFound);
        }
        Require(!caller["IsBanned"].Bool(), ErrorCode::AccountBanned);
        CheckConstraints(body);
        // `caller` stays as it was loaded, so the comparison below shows whether the operation
        // changed `call.Caller`. The save writes the whole record, so it would overwrite anything
        // the operation had stored directly for the same player.
        Call call{caller, body};
        const auto result = operation(call);
        if (call.Caller != caller)
            Save(call.Caller);
        const auto data = result.IsNull() ? Json::Object() : WithoutNulls(result);
        return Response{200, Json{{"code", 200}, {"status", "OK"}, {"data", data}}.Write()};
    });
}

Json PlayFabPart::Authenticate(const Request& request) const
{
    const auto playerOfToken = [&](const char* header, const Tokens& tokens, ErrorCode missing, ErrorCode invalid) {
        const auto token = request.Headers[header];
        Require(!token.isEmpty(), missing);
        const auto claims = tokens.VerifiedClaims(token, _server.Now().toSecsSinceEpoch());
        const auto player = Player(claims["id"].Text());
        Require(player.IsObject(), invalid);
        return player;
    };
    // This prefix must be tested before "/Client/", which also matches logins and would demand a
    // ticket from them.
    if (request.Path.startsWith("/Client/Login"))
        return {};
    if (request.Path.startsWith("/Client/"))
        return playerOfToken("x-authorization", _tickets, ErrorCode::NotAuthenticated, ErrorCode::InvalidSessionTicket);
    if (request.Path.startsWith("/Group/"))
        return playerOfToken("x-entitytoken", _entityTokens, ErrorCode::EntityTokenMissing, ErrorCode::EntityTokenInvalid);
    // Paths with any other prefix need the secret key, so a new family of operations does too
    // unless it gets a branch above.
    Require(!SecretKey.isEmpty() && request.Headers["x-secretkey"] == SecretKey.toUtf8(), ErrorCode::NotAuthenticated);
    return true;
}

Json PlayFabPart::Player(const QString& id) const
{
    return _server.Data.Get(players, id);
}

void PlayFabPart::SetPlayer(const QString& id, const QString& member, const Json& value)
{
    Save(Player(id).Set(member, value));
}

void PlayFabPart::Save(const Json& player)
{
    _server.Data.Put(players, player["Id"].Text(), player);
}

Json PlayFabPart::PlayerOrCaller(const Call& call, const QString& id) const
{
    const auto player = id.isEmpty() ? call.Caller : Player(id);
    Require(player["TitleId"] == call.Caller["TitleId"], ErrorCode::AccountNotFound);
    return player;
}

QString PlayFabPart::TimeText(qint64 secondsFromNow) const
{
    // `InvitationOf` compares these texts instead of dates. That works because the format writes
    // the largest units first with a fixed number of digits, as long as `Now` keeps to one time
    // zone.
    return _server.Now().addSecs(secondsFromNow).toString(Qt::ISODateWithMs);
}

} // namespace Local
