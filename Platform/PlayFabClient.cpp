#include "Platform/PlayFabClient.h"

#include "Platform/CallIfSet.h"

namespace PlayFab {

namespace {

const QString loginPath = "/Client/LoginWithAndroidDeviceID";

std::optional<PlayFabError> ErrorOf(const QString& path, const HttpResponse& response, const Json& body)
{
    if (response.Status == 0)
        return PlayFabError{response.Error, ErrorCode::ConnectionError, 0, path};
    if (body.Has("errorCode"))
        return PlayFabError{body["errorMessage"].Text(), ErrorCode{body["errorCode"].Int()}, response.Status, path};
    if (!response.IsOk() || !body["data"].IsObject())
        return PlayFabError{"The answer cannot be read", ErrorCode::JsonParseError, response.Status, path};
    if (const auto failure = body["data"]["Error"]; failure.IsObject())
        return PlayFabError{
            failure["Error"].Text() + ": " + failure["Message"].Text(), ErrorCode::CloudScriptFailed, response.Status, path};
    if (path == loginPath && body["data"]["SessionTicket"].Text().isEmpty())
        return PlayFabError{"The login gave no ticket", ErrorCode::JsonParseError, response.Status, path};
    return std::nullopt;
}

} // namespace

void Client::Read(const Call& call)
{
    if (IsClientLoggedIn())
        Send(call);
    else
        Refuse(call, ErrorCode::NotLoggedIn, "Must be logged in to call this method");
}

void Client::Write(const Call& call)
{
    WriteInParts(call.Path, QList<Json>(1, call.Body), call.Result, call.Error);
}

void Client::WriteInParts(const QString& path, QList<Json> bodies, Callback<Json> result, OnError error)
{
    if (!IsClientLoggedIn())
        return Read({path, {}, result, error});
    _writes.append({path, Json::Array(std::move(bodies)), result, error});
    if (_writes.size() == 1)
        SendNextWrite();
}

void Client::SendNextWrite()
{
    auto& write = _writes.first();
    auto parts = write.Body.Items();
    const auto part = parts.takeFirst();
    write.Body = Json::Array(parts);

    const auto finish = [this] {
        const auto finished = _writes.takeFirst();
        if (!_writes.isEmpty())
            SendNextWrite();
        return finished;
    };
    const auto succeed = [=, this](const Json& data) { parts.isEmpty() ? finish().Result(data) : SendNextWrite(); };
    const auto fail = [=](const PlayFabError& error) { CallIfSet(finish().Error, error); };
    Send({write.Path, part, succeed, fail});
}

void Client::Send(const Call& call)
{
    HttpRequest request{QUrl(_settings.Address + call.Path), "POST", {{"Content-Type", "application/json"}}, call.Body.Write()};
    request.IsSentOnce
        = call.Path.endsWith("/UpdatePlayerStatistics") || call.Path.endsWith("VirtualCurrency") || call.Path.endsWith("/ConsumeItem");
    if (call.Path.startsWith("/Server/"))
        request.Headers.insert("X-SecretKey", call.SecretKey.toUtf8());
    else if (call.Path.startsWith("/Group/"))
        request.Headers.insert("X-EntityToken", _entityToken.toUtf8());
    else if (call.Path != loginPath)
        request.Headers.insert("X-Authorization", _ticket.toUtf8());
    _http.Send(request, [=, this](const HttpResponse& response) { TakeAnswer(call, response); });
}

void Client::TakeAnswer(Call call, const HttpResponse& response)
{
    const auto body = Json::Read(response.Body);
    const auto error = ErrorOf(call.Path, response, body);
    if (!error)
        return call.Result(body["data"]);
    if (response.Status == 401 && std::exchange(call.MayLogInAgain, false) && error->Error != ErrorCode::NotAuthorized) {
        const auto sendAgain = [=, this](const Json&) { Send(call); };
        return LogIn(_login, sendAgain, call.Error);
    }
    CallIfSet(call.Error, *error);
}

void Client::LogIn(const Json& body, Callback<Json> result, OnError error)
{
    const auto keep = [=, this](const Json& data) {
        _login = body;
        _login.Remove("InfoRequestParameters");
        _ticket = data["SessionTicket"].Text();
        _entityToken = data["EntityToken"]["EntityToken"].Text();
        result(data);
    };
    Send({.Path = loginPath, .Body = body, .Result = keep, .Error = error, .MayLogInAgain = false});
}

void Client::Refuse(const Call& call, ErrorCode code, const QString& message)
{
    if (call.Error)
        NetworkClock::After(0, &_http, [=] { call.Error({message, code, 0, call.Path}); });
}

} // namespace PlayFab
