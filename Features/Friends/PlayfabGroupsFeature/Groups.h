#pragma once

#include "Engine/Answer.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"

/// Shared functions for groups. Groups exist only on PlayFab, even if Nakama is the current back end. The functions identify players by
/// their PlayFab id, by their entity key for PlayFab's group API, or by their id on the chat relay.
namespace Groups {

inline constexpr int MaxMembers = 20;

void OnSharedError(const PlayFabError& error);

template <class Fail>
auto Logged(Fail fail)
{
    return [fail](const PlayFabError& error) {
        OnSharedError(error);
        fail(error);
    };
}

/// Calls PlayFab, and logs any failure. For example: `co_await Call<PlayFab::GetGroupResponse>(&PlayFab::Client::GetGroup, group)`
template <class Result, class Operation, class... Arguments>
Task<Result, PlayFabError> Call(Operation operation, const Arguments&... arguments)
{
    return Ask<Result, PlayFabError>(
        [&](auto succeed, auto fail) { (PlayFabClientAPI::Client().*operation)(arguments..., succeed, Logged(fail)); });
}

/// Returns the groups that a player is in. The application lets a player create or join only one, so callers use the first one.
Task<PlayFab::ListMembershipResponse, PlayFabError> ListGroups(const PlayFab::EntityKey& player);
Task<PlayFab::ListGroupMembersResponse, PlayFabError> ListMembers(const PlayFab::EntityKey& group);
/// Loads a player's profile from the current back end, where the player's id is `chatId`. If that id isn't known, pass the PlayFab id
/// twice to load the profile from PlayFab.
Task<PlayFab::GetPlayerProfileResult, PlayFabError> GetProfile(const QString& playFabId, const QString& chatId);
Task<PlayFab::GetAccountInfoResult, PlayFabError> GetAccount(const QString& playFabId);
Task<PlayFab::GetUserDataResult, PlayFabError> GetUserData(const QString& playFabId, const QString& key);

/// Returns the player's entity key, or nothing if the account couldn't be loaded or has no key.
std::optional<PlayFab::EntityKey> KeyOf(const Answer<PlayFab::GetAccountInfoResult, PlayFabError>& account);
/// Returns the player's name, or their id if they have no name.
QString NameOf(const PlayFab::PlayerProfileModel& profile, const QString& id);
bool IsAdministrator(const PlayFab::ListGroupMembersResponse& roles, const PlayFab::EntityKey& player);

QString OwnPlayFabId();
/// Returns the player's own entity key, or nothing if they haven't logged in to PlayFab.
std::optional<PlayFab::EntityKey> OwnKey();
std::optional<PlayFab::EntityKey> OwnKeyOrSayWhy();
void SayTryAgainLater();

/// Returns the member with this PlayFab id or chat id, or a null entity if there is none.
CoreEntity FindMember(const QString& id);

} // namespace Groups
