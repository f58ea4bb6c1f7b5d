#pragma once

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabSdk/NakamaAsPlayFab.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Common/GameController/GameController.h"
#include "Platform/CallIfSet.h"

/// What the services of this folder share.
namespace Routing {

inline constexpr auto noConnection = "no connection";

template <class Error>
void Refuse(Callback<Error> error)
{
    if (error)
        GameController::DoActionWithDelay(0, [error] { error(Error{noConnection}); });
}

inline Callback<PlayFabError> AsText(Callback<QString> error)
{
    return [error](const PlayFabError& failure) { CallIfSet(error, failure.ErrorMessage); };
}

template <class Request, class Result>
void Route(MyCurrentBackend backend, void (PlayFab::Client::*toPlayFab)(const Request&, Callback<Result>, Callback<PlayFabError>),
    void (NakamaAsPlayFab::*toNakama)(const Request&, Callback<Result>, Callback<PlayFabError>),
    const std::type_identity_t<Request>& request, std::type_identity_t<Callback<Result>> result, Callback<PlayFabError> error)
{
    if (backend == MyCurrentBackend::Playfab)
        (PlayFabClientAPI::Client().*toPlayFab)(request, result, error);
    else if (backend == MyCurrentBackend::Nakama)
        (NakamaAsPlayFab().*toNakama)(request, result, error);
    else
        Refuse(error);
}

} // namespace Routing
