/*
 * Sends calls to PlayFab over HTTP and turns each answer into a result or an error. A call goes
 * out through `Send`, and its answer comes back through `PassAnswer`, which asks `ErrorIn` whether
 * it counts as a failure. If the session has expired, `PassAnswer` logs in with the stored request
 * and sends the call once more. Writes wait in `_writes` until the ones before them have ended,
 * while reads don't wait.
 */
#include "Platform/PlayFabClient.h"

#include "Platform/CallIfSet.h"

namespace PlayFab {

namespace {

const QString loginPath = "/Client/LoginWithAndroidDeviceID";

// The order of the checks matters. PlayFab's own error code comes before the general test of the
// status, so that callers get, for example, `NameNotAvailable` instead of `JsonParseError`. A
// script's failure is found inside `data`, in an answer that otherwise looks successful.
std::optional<PlayFabError> ErrorIn(const HttpResponse& response, const Json& body, const QString& path)
{
    const auto error = [&](const QString& message, ErrorCode code) { return PlayFabError{message, code, response.Status, path}; };
    if (response.Status == 0)
        return error(response.Error, ErrorCode::ConnectionError);
    if (body.Has("errorCode"))
        return error(body["errorMessage"].Text(), ErrorCode{body["errorCode"].Int()});
    const auto data = body["data"];
    if (!response.IsOk() || !data.IsObject())
        return error("The answer cannot be read", ErrorCode::JsonParseError);
    if (const auto scriptError = data["Error"]; scriptError.IsObject())
        return error(scriptError["Error"].Text() + ": " + scriptError["Message"].Text(), ErrorCode::CloudScriptFailed);
    if (path == loginPath && data["SessionTicket"].Text().isEmpty())
        return error("The login gave no ticket", ErrorCode::JsonParseError);
    return std::nullopt;
}

} // namespace

bool Client::IsLoggedInOrRefuse(const Call& call)
{
    if (!IsClientLoggedIn())
        Refuse(call, ErrorCode::NotLoggedIn, "Must be logged in to call this method");
    return IsClientLoggedIn();
}

void Client::Read(const Call& call)
{
    if (IsLoggedInOrRefuse(call))
        Send(call);
}

void Client::Write(const Call& call)
{
    WriteInParts(call.Path, {call.Body}, call.Succeed, call.Fail);
}

// `parts` must not be empty, because `SendNextPart` takes the first one without checking.
void Client::WriteInParts(const QString& path, QList<Json> parts, Callback<Json> onLastResult, OnError onError)
{
    if (!IsLoggedInOrRefuse({.Path = path, .Fail = onError}))
        return;
    _writes.append({path, std::move(parts), onLastResult, onError});
    const auto isOnlyWrite = _writes.size() == 1;
    if (isOnlyWrite)
        SendNextPart();
}

void Client::SendNextPart()
{
    auto& write = _writes.first();
    const auto part = write.UnsentParts.takeFirst();
    // Looks the write up in `_writes` again instead of capturing `write`, because appending to the
    // list can move its elements.
    const auto succeed = [this](const Json& data) {
        if (_writes.first().UnsentParts.isEmpty())
            FinishWrite().Succeed(data);
        else
            SendNextPart();
    };
    const auto fail = [this](const PlayFabError& error) { CallIfSet(FinishWrite().Fail, error); };
    Send({write.Path, part, succeed, fail});
}

// The next write starts before the finished one's callback runs, so a write made in that callback
// goes behind those already waiting. After a failure, the unsent parts are dropped with their
// write.
Client::PendingWrite Client::FinishWrite()
{
    const auto finished = _writes.takeFirst();
    if (!_writes.isEmpty())
        SendNextPart();
    return finished;
}

void Client::Send(const Call& call)
{
    HttpRequest request{QUrl(_settings.Address + call.Path), "POST", {{"Content-Type", "application/json"}}, call.Body.Write()};
    // Repeating one of these calls could change the value twice.
    const auto changesByAmount
        = call.Path.endsWith("/UpdatePlayerStatistics") || call.Path.endsWith("VirtualCurrency") || call.Path.endsWith("/ConsumeItem");
    request.IsSentOnce = changesByAmount;
    if (call.Path.startsWith("/Server/"))
        request.Headers.insert("X-SecretKey", call.SecretKey.toUtf8());
    else if (call.Path.startsWith("/Group/"))
        request.Headers.insert("X-EntityToken", _entityToken.toUtf8());
    else if (call.Path != loginPath)
        request.Headers.insert("X-Authorization", _ticket.toUtf8());
    _http.Send(request, [=, this](const HttpResponse& response) { PassAnswer(call, response); });
}

void Client::PassAnswer(Call call, const HttpResponse& response)
{
    const auto body = Json::Read(response.Body);
    const auto error = ErrorIn(response, body, call.Path);
    if (!error)
        return call.Succeed(body["data"]);
    // `NotAuthorized` is about a missing permission, which a new login wouldn't change.
    const auto hasSessionExpired = response.Status == HttpResponse::Unauthorized && error->Error != ErrorCode::NotAuthorized;
    if (!hasSessionExpired || !call.MayLogInAgain)
        return CallIfSet(call.Fail, *error);
    // Cleared before the lambda copies the call, so a second refusal reaches `Fail` instead of
    // causing another login.
    call.MayLogInAgain = false;
    const auto sendAgain = [=, this](const Json&) { Send(call); };
    LogIn(_loginRequest, sendAgain, call.Fail);
}

void Client::LogIn(const Json& body, Callback<Json> onResult, OnError onError)
{
    // The tokens are stored before `onResult` runs, because that may be `sendAgain`, whose headers
    // need the new ones.
    const auto keepSession = [=, this](const Json& data) {
        _loginRequest = body;
        _loginRequest.Remove("InfoRequestParameters");
        _ticket = data["SessionTicket"].Text();
        _entityToken = data["EntityToken"]["EntityToken"].Text();
        onResult(data);
    };
    Send({.Path = loginPath, .Body = body, .Succeed = keepSession, .Fail = onError, .MayLogInAgain = false});
}

void Client::Refuse(const Call& call, ErrorCode code, const QString& message)
{
    // Delayed, so that `Fail` doesn't run while the caller is still inside its call.
    if (call.Fail)
        NetworkClock::After(0, &_http, [=] { call.Fail({message, code, 0, call.Path}); });
}

} // namespace PlayFab
