#pragma once

#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabSdk/NakamaAsPlayFab.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Common/GameController/GameController.h"
#include "Platform/Tell.h"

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
    return [error](const PlayFabError& failure) { Tell(error, failure.ErrorMessage); };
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

/// The one answer of several writes: the first success, or the failure of the last.
class DualWrite {
public:
    using OnFailure = std::function<void(const QString& ofPlayFab, const QString& ofNakama)>;

    DualWrite(int writes, std::function<void()> result, OnFailure failure) :
        _state(std::make_shared<State>(State{writes, std::move(result), std::move(failure)}))
    {
    }

    auto Success() const
    {
        return [state = _state](const auto&...) {
            if (std::exchange(state->WritesLeft, 0) > 0)
                Tell(state->Result);
        };
    }
    Callback<QString> PlayFabFailure() const { return Failure(&State::OfPlayFab); }
    Callback<QString> NakamaFailure() const { return Failure(&State::OfNakama); }

private:
    struct State {
        int WritesLeft = 0;
        std::function<void()> Result;
        OnFailure Failure;
        QString OfPlayFab;
        QString OfNakama;
    };

    Callback<QString> Failure(QString State::*side) const
    {
        return [state = _state, side](const QString& message) {
            (*state).*side = message;
            if (--state->WritesLeft == 0)
                state->Failure(state->OfPlayFab, state->OfNakama);
        };
    }

    std::shared_ptr<State> _state;
};

} // namespace Routing
