#pragma once

#include "Engine/Answer.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Friends/PlayfabGroupsFeature/Components.h"

/// What the flows of groups share. Groups live at PlayFab, whichever back end is the current one, so a player has three
/// ids here: the PlayFab id, the key for the calls about groups, and the id at the chat relay.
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

/// `co_await Call<PlayFab::GetGroupResponse>(&PlayFab::Client::GetGroup, group)`. A failure is logged.
template <class Result, class Operation, class... Arguments>
Task<Result, PlayFabError> Call(Operation operation, const Arguments&... arguments)
{
    return Ask<Result, PlayFabError>(
        [&](auto succeed, auto fail) { (PlayFabClientAPI::Client().*operation)(arguments..., succeed, Logged(fail)); });
}

/// The groups that the player is in. He can found or join one only, so the first is his.
Task<PlayFab::ListMembershipResponse, PlayFabError> ListGroups(const PlayFab::EntityKey& player);
Task<PlayFab::ListGroupMembersResponse, PlayFabError> ListMembers(const PlayFab::EntityKey& group);
/// From the current back end, which has the newest name, if the player has an id of his own there.
Task<PlayFab::GetPlayerProfileResult, PlayFabError> GetProfile(const QString& playFabId, const QString& chatId);
Task<PlayFab::GetAccountInfoResult, PlayFabError> GetAccount(const QString& playFabId);
Task<PlayFab::GetUserDataResult, PlayFabError> GetUserData(const QString& playFabId, const QString& key);

/// None if the call has failed, or the account has no key.
std::optional<PlayFab::EntityKey> KeyOf(const Answer<PlayFab::GetAccountInfoResult, PlayFabError>& account);
/// The player's name, or his id if he has none.
QString NameOf(const PlayFab::PlayerProfileModel& profile, const QString& id);
bool IsAdministrator(const PlayFab::ListGroupMembersResponse& roles, const PlayFab::EntityKey& player);

QString OwnPlayFabId();
/// The player's key for the calls about groups; none without a PlayFab login.
std::optional<PlayFab::EntityKey> OwnKey();
std::optional<PlayFab::EntityKey> OwnKeyOrSayWhy();
void SayTryAgainLater();

/// By either id. None for a stranger.
CoreEntity FindMember(const QString& id);

} // namespace Groups
