/*
 * Picks the client for each request by the back end the caller names, and reports any other value
 * through the caller's own error callback.
 */
#pragma once

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabSdk/NakamaAsPlayFab.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Common/GameController/GameController.h"
#include "Platform/CallIfSet.h"

/// Sends requests to PlayFab or Nakama, for the services in this folder.
namespace Routing {

inline constexpr auto noConnection = "no connection";

// `Error` must be constructible from a C string in braces.
template <class Error>
void FailWithoutConnection(Callback<Error> onError)
{
    if (onError)
        GameController::DoActionWithDelay(0, [onError] { onError(Error{noConnection}); });
}

inline Callback<PlayFabError> AsText(Callback<QString> onError)
{
    // The returned callback is set even if `onError` is empty, so emptiness must be checked here.
    return [onError](const PlayFabError& failure) { CallIfSet(onError, failure.ErrorMessage); };
}

// `Request` and `Result` are deduced from the two method pointers alone, which must agree on them.
// `std::type_identity_t` lets callers pass a lambda as `onResult`.
template <class Request, class Result>
void Route(MyCurrentBackend backend, void (PlayFab::Client::*toPlayFab)(const Request&, Callback<Result>, Callback<PlayFabError>),
    void (NakamaAsPlayFab::*toNakama)(const Request&, Callback<Result>, Callback<PlayFabError>),
    const std::type_identity_t<Request>& request, std::type_identity_t<Callback<Result>> onResult, Callback<PlayFabError> onError)
{
    if (backend == MyCurrentBackend::Playfab)
        (PlayFabClientAPI::Client().*toPlayFab)(request, onResult, onError);
    else if (backend == MyCurrentBackend::Nakama)
        (NakamaAsPlayFab().*toNakama)(request, onResult, onError);
    else
        FailWithoutConnection(onError);
}

} // namespace Routing
