#pragma once

#include <QDateTime>
#include <QStringList>

/// The data of Nakama's requests and responses. Values that a response leaves out are empty or 0.
namespace Nakama {

struct ApiError {
    QString Message;
    /// The HTTP status, or 0 if it isn't known, for example because the server didn't respond.
    int Status = 0;
    int Code = 0;
};

struct Session {
    QString UserId;
    QString Username;
    /// True if this login created the account.
    bool Created = false;
    /// In Unix seconds, like `ExpireTime`.
    qint64 CreateTime = 0;
    qint64 ExpireTime = 0;
};

struct ApiUser {
    QString Id;
    QString Username;
    QString DisplayName;
    QString AvatarUrl;
    bool Online = false;
};

struct StorageObjectId {
    QString Collection;
    QString Key;
    /// The owner's id, or empty for an object owned by the server.
    QString UserId;
};

struct WriteStorageObject {
    QString Collection;
    QString Key;
    /// A JSON object, as a string.
    QString Value;
    int PermissionRead = 1;
    int PermissionWrite = 1;
    /// If set, the stored object is replaced only if it has this version. "*" means that there must be no stored object.
    QString Version;
};

struct ApiStorageObject {
    QString Collection;
    QString Key;
    QString UserId;
    /// A JSON object, as a string. The server may have reordered its members.
    QString Value;
    QString Version;
};

/// How a new score is combined with the stored one.
enum class ApiOperator { NoOverride, Best, Set, Increment, Decrement };

struct LeaderboardRecordWrite {
    /// Must not be negative. To subtract an amount, send it with `Decrement`.
    qint64 Score = 0;
    ApiOperator Operator = ApiOperator::NoOverride;
    /// A JSON object, as a string. If this is empty, the stored metadata is kept.
    QString Metadata;
};

struct ApiLeaderboardRecord {
    QString LeaderboardId;
    QString OwnerId;
    QString Username;
    qint64 Score = 0;
    /// The rank, beginning at 1, or 0 if the server sent none.
    qint64 Rank = 0;
    QString Metadata;
};
struct ApiLeaderboardRecordList {
    QList<ApiLeaderboardRecord> Records;
};

enum class FriendState { Mutual, InviteSent, InviteReceived, Blocked };

struct ApiFriend {
    ApiUser User;
    FriendState State = FriendState::Mutual;
};
struct ApiFriendList {
    QList<ApiFriend> Friends;
};

struct ApiNotification {
    static constexpr int FriendRequest = -2;
    static constexpr int FriendAccepted = -3;

    QString Id;
    QString Subject;
    QString Content;
    int Code = 0;
    QString SenderId;
    QDateTime CreateTime;
};

} // namespace Nakama
