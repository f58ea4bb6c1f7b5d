#pragma once

#include "Features/Backend/BackendFeature/Components.h"
#include "Platform/NetworkClock.h"
#include "Platform/PlayFabRecords.h"

/// Decides which of the two back ends is the current one, and sends calls there. Whichever it is, requests and results
/// are PlayFab's. Every call is answered once, later; without a back end that is an error.
namespace BackendService {

/// The pause before a failed login, or a failed request that belongs to it, is tried again.
inline constexpr float SecondsToNextTry = 20;

bool IsPlayFabUp();
bool IsNakamaUp();
/// PlayFab or Nakama has logged the player in.
bool IsLoggedIn();
/// The alternative back end, the last resort, has logged the player in. It keeps nothing for him.
bool IsAlternativeUp();
/// Any of the three back ends has logged the player in.
bool HasAnyLogin();
/// Decided anew each time: PlayFab, unless it is down, or Nakama has priority or was chosen for this start.
MyCurrentBackend CurrentBackend();
/// The entity of its login, if there is one.
CoreEntity CurrentLogin();
CoreEntity LoginOf(MyCurrentBackend backend);
/// Prefers Nakama to PlayFab, or ends that. It also holds for later starts.
void SetNakamaPriority(bool hasPriority);

/// The local player's id, empty before a login.
QString LocalId();

using OnError = Callback<PlayFabError>;

void GetAccountInfo(const PlayFab::GetAccountInfoRequest& request, Callback<PlayFab::GetAccountInfoResult> onResult, OnError onError = {});
void GetPlayerProfile(
    const PlayFab::GetPlayerProfileRequest& request, Callback<PlayFab::GetPlayerProfileResult> onResult, OnError onError = {});
void GetTime(const PlayFab::GetTimeRequest& request, Callback<PlayFab::GetTimeResult> onResult, OnError onError = {});

/// The player's friends. At Nakama these are only those who have agreed.
void GetFriendsList(const PlayFab::GetFriendsListRequest& request, Callback<PlayFab::GetFriendsListResult> onResult, OnError onError = {});
void AddFriend(const PlayFab::AddFriendRequest& request, Callback<PlayFab::AddFriendResult> onResult, OnError onError = {});
/// On the back end that has listed the friend.
void RemoveFriend(const PlayFab::RemoveFriendRequest& request, MyCurrentBackend backend, Callback<PlayFab::RemoveFriendResult> onResult,
    OnError onError = {});

void GetCatalogItems(
    const PlayFab::GetCatalogItemsRequest& request, Callback<PlayFab::GetCatalogItemsResult> onResult, OnError onError = {});
/// On the back end that has listed the item. Nakama always takes one use.
void ConsumeItem(const PlayFab::ConsumeItemRequest& request, MyCurrentBackend backend, Callback<PlayFab::ConsumeItemResult> onResult,
    OnError onError = {});

} // namespace BackendService
