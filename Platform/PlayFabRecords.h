#pragma once

#include <optional>
#include <QDateTime>
#include <QHash>
#include <QStringList>

/// Requests and results of PlayFab's API. Values that a response leaves out are empty or 0.
namespace PlayFab {

enum class ErrorCode {
    /// The default for errors without a code.
    Unknown = 1,
    ConnectionError = 2,
    JsonParseError = 3,
    NotLoggedIn = 4,
    CloudScriptFailed = 5,
    InvalidParams = 1000,
    AccountNotFound = 1001,
    AccountBanned = 1002,
    InvalidTitleId = 1004,
    ItemNotFound = 1047,
    InvalidVirtualCurrency = 1051,
    NameNotAvailable = 1058,
    NoRemainingUses = 1062,
    NotAuthenticated = 1074,
    NotAuthorized = 1089,
    InvalidSessionTicket = 1100,
    ServiceUnavailable = 1123,
    ConcurrentEditError = 1133,
    InvalidContentType = 1144,
    UsersAlreadyFriends = 1183,
    StoreNotFound = 1221,
    ProfaneDisplayName = 1234,
    DuplicateStatisticName = 1253,
    UserNotFriend = 1272,
    RequestViewConstraintParamsNotAllowed = 1303,
    StatisticValueAggregationOverflow = 1308,
    EntityTokenMissing = 1334,
    EntityTokenInvalid = 1335,
    EntityTokenExpired = 1336,
    EntityIsAlreadyMember = 1359,
    GroupInvitationNotFound = 1361,
    GroupNameNotAvailable = 1368,
};

struct PlayFabError {
    QString ErrorMessage;
    ErrorCode Error = ErrorCode::Unknown;
    int HttpCode = 0;
    QString ApiEndpoint;

    QString GenerateErrorReport() const { return ApiEndpoint.isEmpty() ? ErrorMessage : ApiEndpoint + ": " + ErrorMessage; }
};

struct EmptyResponse { };

// Data and time

enum class UserDataPermission { Private, Public };

struct UserDataRecord {
    QString Value;
    QDateTime LastUpdated;
    UserDataPermission Permission = UserDataPermission::Private;
};

struct GetTimeRequest { };
struct GetTimeResult {
    /// In UTC.
    QDateTime Time;
};

struct GetTitleDataRequest {
    /// If this is empty, all keys are returned.
    QStringList Keys;
};
struct GetTitleDataResult {
    QHash<QString, QString> Data;
};

struct GetUserDataRequest {
    /// If this is empty, the player's own data is returned.
    QString PlayFabId;
    QStringList Keys;
};
struct GetUserDataResult {
    QHash<QString, UserDataRecord> Data;
    int DataVersion = 0;
};

struct UpdateUserDataRequest {
    QHash<QString, QString> Data;
    QStringList KeysToRemove;
    UserDataPermission Permission = UserDataPermission::Private;
};
struct UpdateUserDataResult {
    int DataVersion = 0;
};

// Profiles and friends. Request only the name and the avatar of a profile, because asking for more makes the call fail.

struct PlayerProfileModel {
    QString PlayerId;
    QString DisplayName;
    QString AvatarUrl;
};

struct EntityKey {
    QString Id;
    QString Type;

    bool operator==(const EntityKey& other) const { return Id == other.Id; }
};

struct GetPlayerProfileRequest {
    QString PlayFabId;
};
struct GetPlayerProfileResult {
    PlayerProfileModel PlayerProfile;
};

struct UserTitleInfo {
    QString DisplayName;
    QString AvatarUrl;
    EntityKey TitlePlayerAccount;
};
struct UserAccountInfo {
    QString PlayFabId;
    UserTitleInfo TitleInfo;
    QDateTime Created;
};
struct GetAccountInfoRequest {
    QString PlayFabId;
};
struct GetAccountInfoResult {
    UserAccountInfo AccountInfo;
};

struct UpdateUserTitleDisplayNameRequest {
    QString DisplayName;
};
struct UpdateUserTitleDisplayNameResult {
    QString DisplayName;
};

struct UpdateAvatarUrlRequest {
    QString ImageUrl;
};

struct AddOrUpdateContactEmailRequest {
    QString EmailAddress;
};
using AddOrUpdateContactEmailResult = EmptyResponse;

struct AddFriendRequest {
    QString FriendPlayFabId;
};
struct AddFriendResult {
    bool Created = false;
};

struct RemoveFriendRequest {
    QString FriendPlayFabId;
};
using RemoveFriendResult = EmptyResponse;

struct FriendInfo {
    QString FriendPlayFabId;
    QString TitleDisplayName;
    PlayerProfileModel Profile;
};
struct GetFriendsListRequest { };
struct GetFriendsListResult {
    QList<FriendInfo> Friends;
};

// Statistics and leaderboards

struct StatisticValue {
    QString StatisticName;
    int Value = 0;
    int Version = 0;
};
struct StatisticUpdate {
    QString StatisticName;
    int Value = 0;
};

struct GetPlayerStatisticsRequest {
    /// If this is empty, all statistics are returned.
    QStringList StatisticNames;
};
struct GetPlayerStatisticsResult {
    QList<StatisticValue> Statistics;
};

struct UpdatePlayerStatisticsRequest {
    QList<StatisticUpdate> Statistics;
};
using UpdatePlayerStatisticsResult = EmptyResponse;

struct PlayerLeaderboardEntry {
    QString PlayFabId;
    QString DisplayName;
    int StatValue = 0;
    /// The position, beginning at 0.
    int Position = 0;
    PlayerProfileModel Profile;

    /// True for a player without a score. PlayFab reports position 0 for them, which is also the leader's position.
    bool HasNoScore() const { return Position == 0 && StatValue == 0; }
};

struct GetLeaderboardRequest {
    QString StatisticName;
    int StartPosition = 0;
    std::optional<int> MaxResultsCount;
};
struct GetLeaderboardResult {
    QList<PlayerLeaderboardEntry> Leaderboard;
    int Version = 0;
    QDateTime NextReset;
};

struct GetLeaderboardAroundPlayerRequest {
    QString StatisticName;
    /// If this is empty, the leaderboard around the local player is returned.
    QString PlayFabId;
    std::optional<int> MaxResultsCount;
};
using GetLeaderboardAroundPlayerResult = GetLeaderboardResult;

// Economy and scripts

struct ItemInstance {
    QString ItemId;
    QString ItemInstanceId;
    QString ItemClass;
    QString CatalogVersion;
    QString DisplayName;
    /// May be missing, for example for an item that can't be used up.
    std::optional<int> RemainingUses;
    QDateTime PurchaseDate;
    QDateTime Expiration;
    QHash<QString, QString> CustomData;
};

struct VirtualCurrencyRechargeTime {
    int SecondsToRecharge = 0;
    QDateTime RechargeTime;
    int RechargeMax = 0;
};

struct GetUserInventoryRequest { };
struct GetUserInventoryResult {
    QList<ItemInstance> Inventory;
    QHash<QString, int> VirtualCurrency;
    QHash<QString, VirtualCurrencyRechargeTime> VirtualCurrencyRechargeTimes;
};

struct CatalogItem {
    QString ItemId;
    QString ItemClass;
    QString CatalogVersion;
    QString DisplayName;
    QString Description;
    QHash<QString, quint32> VirtualCurrencyPrices;
    QHash<QString, quint32> RealCurrencyPrices;
    QStringList Tags;
    QString CustomData;
};
struct GetCatalogItemsRequest {
    QString CatalogVersion;
};
struct GetCatalogItemsResult {
    QList<CatalogItem> Catalog;
};

struct StoreItem {
    QString ItemId;
    QHash<QString, quint32> VirtualCurrencyPrices;
};
struct GetStoreItemsRequest {
    QString StoreId;
    QString CatalogVersion;
};
struct GetStoreItemsResult {
    QString StoreId;
    QString CatalogVersion;
    QList<StoreItem> Store;
};

struct ConsumeItemRequest {
    QString ItemInstanceId;
    int ConsumeCount = 1;
    /// Not sent to PlayFab. The other back end, Nakama, has no item instances and needs this id instead.
    QString ItemId;
};
struct ConsumeItemResult {
    QString ItemInstanceId;
    int RemainingUses = 0;
};

struct AddUserVirtualCurrencyRequest {
    QString VirtualCurrency;
    int Amount = 0;
};
using SubtractUserVirtualCurrencyRequest = AddUserVirtualCurrencyRequest;
struct ModifyUserVirtualCurrencyResult {
    QString PlayFabId;
    QString VirtualCurrency;
    int Balance = 0;
    int BalanceChange = 0;
};

struct ExecuteCloudScriptRequest {
    QString FunctionName;
    /// JSON, or empty.
    QString FunctionParameter;
    bool GeneratePlayStreamEvent = false;
};
struct ExecuteCloudScriptResult {
    QString FunctionName;
    /// JSON, or empty.
    QString FunctionResult;
};

// Login

struct GetPlayerCombinedInfoRequestParams {
    bool GetTitleData = false;
    bool GetUserData = false;
    bool GetPlayerStatistics = false;
    bool GetPlayerProfile = false;
    bool GetUserInventory = false;
    bool GetUserVirtualCurrency = false;
};
struct GetPlayerCombinedInfoResultPayload {
    QHash<QString, QString> TitleData;
    QHash<QString, UserDataRecord> UserData;
    QList<StatisticValue> PlayerStatistics;
    /// Empty for a new player.
    PlayerProfileModel PlayerProfile;
    QList<ItemInstance> UserInventory;
    QHash<QString, int> UserVirtualCurrency;
    QHash<QString, VirtualCurrencyRechargeTime> UserVirtualCurrencyRechargeTimes;
};

struct EntityTokenResponse {
    /// Never log this token.
    QString EntityToken;
    QDateTime TokenExpiration;
    EntityKey Entity;
};

struct LoginWithAndroidDeviceIDRequest {
    QString AndroidDeviceId;
    QString AndroidDevice;
    bool CreateAccount = false;
    GetPlayerCombinedInfoRequestParams InfoRequestParameters;
    /// If this is empty, the title id from `Settings` is used.
    QString TitleId;
};
struct LoginResult {
    QString PlayFabId;
    /// Never log this ticket.
    QString SessionTicket;
    bool NewlyCreated = false;
    QDateTime LastLoginTime;
    EntityTokenResponse EntityToken;
    GetPlayerCombinedInfoResultPayload InfoResultPayload;
};

// Groups

struct EntityWithLineage {
    EntityKey Key;
    QHash<QString, EntityKey> Lineage;

    QString PlayFabId() const { return Lineage.value("master_player_account").Id; }
};

struct GetGroupResponse {
    EntityKey Group;
    QString GroupName;
    QString AdminRoleId;
    QString MemberRoleId;
    /// The role names, keyed by role id.
    QHash<QString, QString> Roles;
    QDateTime Created;
};
using CreateGroupResponse = GetGroupResponse;

struct GroupRole {
    QString RoleId;
    QString RoleName;
};
struct GroupWithRoles {
    EntityKey Group;
    QString GroupName;
    QList<GroupRole> Roles;
};
struct ListMembershipResponse {
    QList<GroupWithRoles> Groups;
};

struct GroupInvitation {
    EntityKey Group;
    EntityWithLineage InvitedEntity;
    EntityWithLineage InvitedByEntity;
    QString RoleId;
    QDateTime Expires;
};
using InviteToGroupResponse = GroupInvitation;
struct ListMembershipOpportunitiesResponse {
    QList<GroupInvitation> Invitations;
};

struct EntityMemberRole {
    QString RoleId;
    QString RoleName;
    QList<EntityWithLineage> Members;
};
struct ListGroupMembersResponse {
    QList<EntityMemberRole> Members;
};

struct IsMemberResponse {
    bool IsMember = false;
};

} // namespace PlayFab

using PlayFab::PlayFabError;
