/*
 * Asks PlayFab for groups, members, profiles and accounts, and answers questions about the results
 * and the player's own login. The requests return tasks to await, and failures of the direct
 * PlayFab calls are logged before the caller gets them. The player's own id and key are read from
 * `LastPlayfabLogin` on each call, so they are empty until there is a login. `FindMember` searches
 * the members in `core` and sends no request.
 */
#include "Features/Friends/PlayfabGroupsFeature/Groups.h"

#include "Features/Backend/BackendFeature/OtherPlayers.h"
#include "Features/Backend/PlayfabFeature/LoginComponents.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/SharedServices/DebugService.h"

namespace Groups {

using namespace PlayFab;
using PlayFab::Client;

void OnSharedError(const PlayFabError& error)
{
    DebugService::Log(QString("groups: error %1, ").arg(static_cast<int>(error.Error)) + error.GenerateErrorReport());
}

static void LogGroups(const ListMembershipResponse& listing)
{
    DebugService::Log("OnListGroups");
    for (const auto& group : listing.Groups)
        DebugService::Log(group.GroupName + ' ' + group.Group.Id);
}

Task<ListMembershipResponse, PlayFabError> ListGroups(const EntityKey& player)
{
    DebugService::Log("ListingGroups");
    // Doesn't use `Call`, because a successful listing must be logged too before it is passed on.
    return Ask<ListMembershipResponse, PlayFabError>([&](auto succeed, auto fail) {
        const auto logAndSucceed = [succeed](const ListMembershipResponse& listing) {
            LogGroups(listing);
            succeed(listing);
        };
        PlayFabClientAPI::Client().ListMembership(player, logAndSucceed, Logged(fail));
    });
}

Task<ListGroupMembersResponse, PlayFabError> ListMembers(const EntityKey& group)
{
    return Call<ListGroupMembersResponse>(&Client::ListGroupMembers, group);
}

Task<GetPlayerProfileResult, PlayFabError> GetProfile(const QString& playFabId, const QString& chatId)
{
    if (chatId != playFabId)
        return OtherPlayers::AskForProfile(chatId);
    return Call<GetPlayerProfileResult>(&Client::GetPlayerProfile, GetPlayerProfileRequest{playFabId});
}

Task<GetAccountInfoResult, PlayFabError> GetAccount(const QString& playFabId)
{
    return Call<GetAccountInfoResult>(&Client::GetAccountInfo, GetAccountInfoRequest{playFabId});
}

Task<GetUserDataResult, PlayFabError> GetUserData(const QString& playFabId, const QString& key)
{
    return Call<GetUserDataResult>(&Client::GetUserData, GetUserDataRequest{playFabId, {key}});
}

std::optional<EntityKey> KeyOf(const Answer<GetAccountInfoResult, PlayFabError>& account)
{
    // Tests for a failed answer first, because there is no `AccountInfo` to read without a result.
    // An empty id counts as no key.
    if (!account || account->AccountInfo.TitleInfo.TitlePlayerAccount.Id.isEmpty())
        return std::nullopt;
    return EntityKey{account->AccountInfo.TitleInfo.TitlePlayerAccount.Id, "title_player_account"};
}

QString NameOf(const PlayerProfileModel& profile, const QString& id)
{
    return profile.DisplayName.isEmpty() ? id : profile.DisplayName;
}

bool IsAdministrator(const ListGroupMembersResponse& roles, const EntityKey& player)
{
    // Stays empty if the player has none of the roles, so a player from outside the group isn't an
    // administrator. The test uses the role's id, "admins", while GroupsMetaView.cpp compares the
    // text "Administrators".
    QString roleId;
    for (const auto& role : roles.Members)
        if (std::ranges::count(role.Members, player, &EntityWithLineage::Key) > 0)
            roleId = role.RoleId;
    return roleId == "admins";
}

QString OwnPlayFabId()
{
    const auto* login = core.Find<LastPlayfabLogin>();
    return login ? login->value.PlayFabId : QString();
}

std::optional<EntityKey> OwnKey()
{
    const auto* login = core.Find<LastPlayfabLogin>();
    return login ? std::optional(login->value.EntityToken.Entity) : std::nullopt;
}

// Does the same as `OwnKey`, but also logs an error and tells the player to try again, so a caller
// can simply stop on an empty result.
std::optional<EntityKey> OwnKeyOrSayWhy()
{
    const auto key = OwnKey();
    if (!key) {
        DebugService::LogError("selfKeyEntity is null");
        SayTryAgainLater();
    }
    return key;
}

void SayTryAgainLater()
{
    Say({"لطفا چند ثانیه بعد تلاش کنید.", "please try again some seconds later.", "يرجى المحاولة مرة أخرى بعد بضع ثوان."});
}

CoreEntity FindMember(const QString& id)
{
    // Either id matches, because chat messages carry the sender's chat id while roster rows carry
    // the PlayFab id.
    for (const auto member : core.All<RosterElement>())
        if (const auto& ids = member.Get<RosterElement>(); ids.Id == id || ids.ChatId == id)
            return member;
    return {};
}

} // namespace Groups
