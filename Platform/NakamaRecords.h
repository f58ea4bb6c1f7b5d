#pragma once

#include <QDateTime>
#include <QStringList>

/// What Nakama takes and gives. What an answer leaves out is empty or 0.
namespace Nakama {

struct ApiError {
    QString Message;
    /// The HTTP status; 0 if the server did not answer.
    int Status = 0;
    int Code = 0;
};

struct Session {
    QString UserId;
    QString Username;
    /// The account was made by this login.
    bool Created = false;
    /// Unix seconds.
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
    /// Empty: the server's own object.
    QString UserId;
};

struct WriteStorageObject {
    QString Collection;
    QString Key;
    /// The text of a JSON object.
    QString Value;
    int PermissionRead = 1;
    int PermissionWrite = 1;
    /// Unless it is empty, nothing is written over any other version.
    QString Version;
};

struct ApiStorageObject {
    QString Collection;
    QString Key;
    QString UserId;
    /// The text of a JSON object, its members in the server's order.
    QString Value;
    QString Version;
};

/// How a score meets the stored one.
enum class ApiOperator { NoOverride, Best, Set, Increment, Decrement };

struct LeaderboardRecordWrite {
    /// The server refuses a negative one: send the amount with `Decrement`.
    qint64 Score = 0;
    ApiOperator Operator = ApiOperator::NoOverride;
    /// The text of a JSON object; empty keeps the stored one.
    QString Metadata;
};

struct ApiLeaderboardRecord {
    QString LeaderboardId;
    QString OwnerId;
    QString Username;
    qint64 Score = 0;
    /// From 1; 0 if the server gave none.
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
