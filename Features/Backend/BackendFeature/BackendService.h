#pragma once

#include "Features/Backend/BackendFeature/Components.h"
#include "Platform/NetworkClock.h"
#include "Platform/PlayFabRecords.h"

/// Selects the current back end, PlayFab or Nakama, and sends requests to it. Requests and results use PlayFab's types for both back ends.
/// Requests are asynchronous, and call exactly one of their callbacks. They fail without a login.
namespace BackendService {

/// The delay in seconds before a failed login is retried. Also used for some other requests, such as reading the friend list.
inline constexpr float SecondsToNextTry = 20;

bool IsPlayFabUp();
bool IsNakamaUp();
/// Returns whether PlayFab or Nakama has logged the player in.
bool IsLoggedIn();
/// Returns whether the player has logged in to the alternative back end, a third server that is used if the PlayFab login fails (see
/// `PlayfabAlternativeService`). Stays true after a later PlayFab login. This server stores neither user data nor statistics.
bool IsAlternativeUp();
/// Returns whether the player has logged in to any of the three back ends.
bool HasAnyLogin();
/// Returns the back end that is up, or `NotConnection` if neither is up. If both are up, returns PlayFab, unless `NakamaPriority` or
/// `GameController::CurrentBackend` selects Nakama. The result can change at any time.
MyCurrentBackend CurrentBackend();
/// Returns the current back end's entity, `Playfab` or `NakamaEntity`, or a null entity if neither back end is up.
CoreEntity CurrentLogin();
CoreEntity LoginOf(MyCurrentBackend backend);
/// Sets whether Nakama has priority over PlayFab. The setting is stored in the preferences.
void SetNakamaPriority(bool hasPriority);

/// Returns the player's id on the current back end, or an empty string if it isn't known yet. If only the alternative back end is up,
/// returns the player's id there.
QString LocalId();

using OnError = Callback<PlayFabError>;

void GetAccountInfo(const PlayFab::GetAccountInfoRequest& request, Callback<PlayFab::GetAccountInfoResult> onResult, OnError onError = {});
void GetPlayerProfile(
    const PlayFab::GetPlayerProfileRequest& request, Callback<PlayFab::GetPlayerProfileResult> onResult, OnError onError = {});
void GetTime(const PlayFab::GetTimeRequest& request, Callback<PlayFab::GetTimeResult> onResult, OnError onError = {});

/// Requests the player's friends. On Nakama, the result doesn't include pending friend requests.
void GetFriendsList(const PlayFab::GetFriendsListRequest& request, Callback<PlayFab::GetFriendsListResult> onResult, OnError onError = {});
void AddFriend(const PlayFab::AddFriendRequest& request, Callback<PlayFab::AddFriendResult> onResult, OnError onError = {});
/// Removes a friend on `backend`. The request must contain the friend's id on that back end.
void RemoveFriend(const PlayFab::RemoveFriendRequest& request, MyCurrentBackend backend, Callback<PlayFab::RemoveFriendResult> onResult,
    OnError onError = {});

void GetCatalogItems(
    const PlayFab::GetCatalogItemsRequest& request, Callback<PlayFab::GetCatalogItemsResult> onResult, OnError onError = {});
/// Consumes an item from the player's inventory on `backend`. Nakama ignores `ConsumeCount` and consumes a single use.
void ConsumeItem(const PlayFab::ConsumeItemRequest& request, MyCurrentBackend backend, Callback<PlayFab::ConsumeItemResult> onResult,
    OnError onError = {});

} // namespace BackendService
