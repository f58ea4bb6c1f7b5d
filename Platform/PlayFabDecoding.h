/*
 * Fills typed records from JSON through one overloaded function, `Decode`. The overloads for plain
 * values do the conversion, those for lists and maps decode item by item, and those for records
 * pass each member to `DecodeMembers` together with its name. `PassDecoded` connects this to the
 * network code: it wraps a callback for a record in one that accepts JSON.
 */
#pragma once

#include "Platform/CallIfSet.h"
#include "Platform/Json.h"
#include "Platform/NetworkClock.h"
#include "Platform/PlayFabRecords.h"

/// Converts PlayFab's JSON to records. The JSON members have the same names as the members of the records.
namespace PlayFab {

// clang-format off
inline void Decode(const Json& json, bool& value) { value = json.Bool(); }
inline void Decode(const Json& json, int& value) { value = json.Int(); }
// Read as a 64-bit number first, because values above 2147483647 don't fit into an `int`.
inline void Decode(const Json& json, quint32& value) { value = static_cast<quint32>(json.Long()); }
// Keeps null apart from 0, so that an item without a count doesn't look used up.
inline void Decode(const Json& json, std::optional<int>& value) { value = json.IsNull() ? std::nullopt : std::optional(json.Int()); }
inline void Decode(const Json& json, QString& value) { value = json.Text(); }
// A text that isn't an ISO date gives an invalid `QDateTime`, not an error.
inline void Decode(const Json& json, QDateTime& value) { value = QDateTime::fromString(json.Text(), Qt::ISODateWithMs); }
// Everything except the exact text "Public" counts as private, so an unknown value never makes
// data look public.
inline void Decode(const Json& json, UserDataPermission& value) { value = json == "Public" ? UserDataPermission::Public : UserDataPermission::Private; }
inline void Decode(const Json&, EmptyResponse&) { }
// clang-format on

template <class Item>
void Decode(const Json& json, QList<Item>& list)
{
    // Appends to what the list already contains, so the list must be empty at the start.
    for (const auto& item : json.Items())
        Decode(item, list.emplace_back());
}

template <class Item>
void Decode(const Json& json, QHash<QString, Item>& map)
{
    for (const auto& [name, item] : json.Members())
        Decode(item, map[name]);
}

// Written by hand because a script may return any kind of JSON, which is kept as text. Null
// becomes an empty string instead of the text "null".
inline void Decode(const Json& json, ExecuteCloudScriptResult& record)
{
    const auto result = json["FunctionResult"];
    record = {json["FunctionName"].Text(), result.IsNull() ? QString() : result.WriteText()};
}

// Pairs names and members by position. For `UserDataRecord`, `names` is "Value, LastUpdated,
// Permission", and the comma fold runs from left to right, so the first `takeFirst` gives "Value"
// for the first member. There must be as many names as members. The split relies on a space after
// each comma. A line break in the macro's arguments also works, because the preprocessor turns it
// into one space.
template <class... Members>
void DecodeMembers(const Json& json, const QString& names, Members&... members)
{
    auto remainingNames = names.split(", ");
    (Decode(json[remainingNames.takeFirst()], members), ...);
}

/// Defines `Decode` for a record. The arguments are the record and the names of all its members, in order.
#define PLAYFAB_RECORD(Record, ...)                                                                                                        \
    inline void Decode(const Json& json, Record& record)                                                                                   \
    {                                                                                                                                      \
        auto& [__VA_ARGS__] = record;                                                                                                      \
        DecodeMembers(json, #__VA_ARGS__, __VA_ARGS__);                                                                                    \
    }

// The names are bound to the members by position. A missing name doesn't compile, but two swapped
// names of the same type do: with `AvatarUrl` before `DisplayName`, each text would end up in the
// other member. When a record changes, change its line here too. Records that contain other
// records come after them. A result that is only an alias, such as `CreateGroupResponse`, needs no
// line of its own.
PLAYFAB_RECORD(UserDataRecord, Value, LastUpdated, Permission)
PLAYFAB_RECORD(GetTimeResult, Time)
PLAYFAB_RECORD(GetTitleDataResult, Data)
PLAYFAB_RECORD(GetUserDataResult, Data, DataVersion)
PLAYFAB_RECORD(UpdateUserDataResult, DataVersion)
PLAYFAB_RECORD(PlayerProfileModel, PlayerId, DisplayName, AvatarUrl)
PLAYFAB_RECORD(EntityKey, Id, Type)
PLAYFAB_RECORD(GetPlayerProfileResult, PlayerProfile)
PLAYFAB_RECORD(UserTitleInfo, DisplayName, AvatarUrl, TitlePlayerAccount)
PLAYFAB_RECORD(UserAccountInfo, PlayFabId, TitleInfo, Created)
PLAYFAB_RECORD(GetAccountInfoResult, AccountInfo)
PLAYFAB_RECORD(UpdateUserTitleDisplayNameResult, DisplayName)
PLAYFAB_RECORD(AddFriendResult, Created)
PLAYFAB_RECORD(FriendInfo, FriendPlayFabId, TitleDisplayName, Profile)
PLAYFAB_RECORD(GetFriendsListResult, Friends)
PLAYFAB_RECORD(StatisticValue, StatisticName, Value, Version)
PLAYFAB_RECORD(GetPlayerStatisticsResult, Statistics)
PLAYFAB_RECORD(PlayerLeaderboardEntry, PlayFabId, DisplayName, StatValue, Position, Profile)
PLAYFAB_RECORD(GetLeaderboardResult, Leaderboard, Version, NextReset)
PLAYFAB_RECORD(
    ItemInstance, ItemId, ItemInstanceId, ItemClass, CatalogVersion, DisplayName, RemainingUses, PurchaseDate, Expiration, CustomData)
PLAYFAB_RECORD(VirtualCurrencyRechargeTime, SecondsToRecharge, RechargeTime, RechargeMax)
PLAYFAB_RECORD(GetUserInventoryResult, Inventory, VirtualCurrency, VirtualCurrencyRechargeTimes)
PLAYFAB_RECORD(
    CatalogItem, ItemId, ItemClass, CatalogVersion, DisplayName, Description, VirtualCurrencyPrices, RealCurrencyPrices, Tags, CustomData)
PLAYFAB_RECORD(GetCatalogItemsResult, Catalog)
PLAYFAB_RECORD(StoreItem, ItemId, VirtualCurrencyPrices)
PLAYFAB_RECORD(GetStoreItemsResult, StoreId, CatalogVersion, Store)
PLAYFAB_RECORD(ConsumeItemResult, ItemInstanceId, RemainingUses)
PLAYFAB_RECORD(ModifyUserVirtualCurrencyResult, PlayFabId, VirtualCurrency, Balance, BalanceChange)
PLAYFAB_RECORD(GetPlayerCombinedInfoResultPayload, TitleData, UserData, PlayerStatistics, PlayerProfile, UserInventory, UserVirtualCurrency,
    UserVirtualCurrencyRechargeTimes)
PLAYFAB_RECORD(EntityTokenResponse, EntityToken, TokenExpiration, Entity)
PLAYFAB_RECORD(LoginResult, PlayFabId, SessionTicket, NewlyCreated, LastLoginTime, EntityToken, InfoResultPayload)
PLAYFAB_RECORD(EntityWithLineage, Key, Lineage)
PLAYFAB_RECORD(GetGroupResponse, Group, GroupName, AdminRoleId, MemberRoleId, Roles, Created)
PLAYFAB_RECORD(GroupRole, RoleId, RoleName)
PLAYFAB_RECORD(GroupWithRoles, Group, GroupName, Roles)
PLAYFAB_RECORD(ListMembershipResponse, Groups)
PLAYFAB_RECORD(GroupInvitation, Group, InvitedEntity, InvitedByEntity, RoleId, Expires)
PLAYFAB_RECORD(ListMembershipOpportunitiesResponse, Invitations)
PLAYFAB_RECORD(EntityMemberRole, RoleId, RoleName, Members)
PLAYFAB_RECORD(ListGroupMembersResponse, Members)
PLAYFAB_RECORD(IsMemberResponse, IsMember)

#undef PLAYFAB_RECORD

template <class Record>
Callback<Json> PassDecoded(Callback<Record> onResult)
{
    // The returned callback is set even if `onResult` isn't, so it suits `Call::Succeed`, which
    // the client runs without checking.
    return [onResult](const Json& data) {
        // A new record for each answer, because decoding a list adds to it.
        Record record;
        Decode(data, record);
        CallIfSet(onResult, record);
    };
}

} // namespace PlayFab
