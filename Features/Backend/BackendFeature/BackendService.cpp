/*
 * Keeps track of which back ends have logged the player in and sends each request to one of them.
 * Login state isn't cached here: the functions read flags from the entities in `core`, and
 * `CurrentBackend` decides anew on each call. The request functions pass `Route` a pair of
 * functions, one for PlayFab and one for Nakama, which take the same PlayFab request and
 * callbacks. Consecutive requests can therefore go to different back ends if a login or the
 * priority changes in between.
 */
#include "Features/Backend/BackendFeature/BackendService.h"

#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Routing.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"

namespace BackendService {

using namespace PlayFab;
using Routing::Route;

bool IsPlayFabUp()
{
    return core.Holder<Playfab>().Is<PlayfabAuthenticate>();
}

bool IsNakamaUp()
{
    return core.Holder<NakamaEntity>().Is<NakamaAuthenticate>();
}

// Depends on a component that `CreateBackendAuthenticateSystem` sets in reaction to a login, so it
// can lag behind `IsPlayFabUp` and `IsNakamaUp`.
bool IsLoggedIn()
{
    return core.Holder<Backend>().Has<BackendAuthenticate>();
}

bool IsAlternativeUp()
{
    return core.Holder<Playfab>().Is<VlBackendAuthenticated>();
}

bool HasAnyLogin()
{
    return IsLoggedIn() || IsAlternativeUp();
}

MyCurrentBackend CurrentBackend()
{
    const auto isNakamaChosen = core.Is<NakamaPriority>() || GameController::instance().CurrentBackend == GameController::Backend::Nakama;
    // Being chosen isn't enough: Nakama must also be up. If it is chosen but down, PlayFab is used
    // when it is up. If Nakama alone is up, it is used even when it isn't chosen.
    if (IsNakamaUp() && (isNakamaChosen || !IsPlayFabUp()))
        return MyCurrentBackend::Nakama;
    return IsPlayFabUp() ? MyCurrentBackend::Playfab : MyCurrentBackend::NotConnection;
}

CoreEntity CurrentLogin()
{
    return LoginOf(CurrentBackend());
}

CoreEntity LoginOf(MyCurrentBackend backend)
{
    if (backend == MyCurrentBackend::Nakama)
        return core.Holder<NakamaEntity>();
    return backend == MyCurrentBackend::Playfab ? core.Holder<Playfab>() : CoreEntity();
}

void SetNakamaPriority(bool hasPriority)
{
    core.Set<NakamaPriority>(hasPriority);
    // `IntialNakamaPrioritySystem` only checks at the next start whether the key exists. The key
    // must therefore be deleted, because a stored 0 would still count as priority.
    if (hasPriority)
        Preferences::Set(PrefsKeys::NakamaPriorityKey, 1);
    else
        Preferences::Delete(PrefsKeys::NakamaPriorityKey);
}

QString LocalId()
{
    const auto* id = core.Holder<Backend>().Find<BackendId>();
    return id ? id->id : QString();
}

void GetAccountInfo(const GetAccountInfoRequest& request, Callback<GetAccountInfoResult> onResult, OnError onError)
{
    Route(CurrentBackend(), &Client::GetAccountInfo, &NakamaAsPlayFab::GetAccountInfo, request, onResult, onError);
}

void GetPlayerProfile(const GetPlayerProfileRequest& request, Callback<GetPlayerProfileResult> onResult, OnError onError)
{
    Route(CurrentBackend(), &Client::GetPlayerProfile, &NakamaAsPlayFab::GetPlayerProfile, request, onResult, onError);
}

void GetTime(const GetTimeRequest& request, Callback<GetTimeResult> onResult, OnError onError)
{
    Route(CurrentBackend(), &Client::GetTime, &NakamaAsPlayFab::GetTime, request, onResult, onError);
}

void GetFriendsList(const GetFriendsListRequest& request, Callback<GetFriendsListResult> onResult, OnError onError)
{
    Route(CurrentBackend(), &Client::GetFriendsList, &NakamaAsPlayFab::GetFriendsList, request, onResult, onError);
}

void AddFriend(const AddFriendRequest& request, Callback<AddFriendResult> onResult, OnError onError)
{
    Route(CurrentBackend(), &Client::AddFriend, &NakamaAsPlayFab::AddFriend, request, onResult, onError);
}

// The caller names the back end, because the id in the request is valid on only one of them and
// the current back end may have changed since the id was read.
void RemoveFriend(const RemoveFriendRequest& request, MyCurrentBackend backend, Callback<RemoveFriendResult> onResult, OnError onError)
{
    Route(backend, &Client::RemoveFriend, &NakamaAsPlayFab::RemoveFriend, request, onResult, onError);
}

void GetCatalogItems(const GetCatalogItemsRequest& request, Callback<GetCatalogItemsResult> onResult, OnError onError)
{
    Route(CurrentBackend(), &Client::GetCatalogItems, &NakamaAsPlayFab::GetCatalogItems, request, onResult, onError);
}

void ConsumeItem(const ConsumeItemRequest& request, MyCurrentBackend backend, Callback<ConsumeItemResult> onResult, OnError onError)
{
    Route(backend, &Client::ConsumeItem, &NakamaAsPlayFab::ConsumeItem, request, onResult, onError);
}

} // namespace BackendService
