#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Platform/NakamaClient.h"
#include "Platform/PlayFabRecords.h"
#include "Platform/Tell.h"

/// What the two Nakama clients, `NakamaService` and `Nakama_V2Service`, do alike. Every call is answered once, later:
/// with its result or with the text of an error. Callbacks may be empty.
class NakamaServiceBase : public SceneObject {
public:
    using Texts = QHash<QString, QString>;
    using Records = QHash<QString, PlayFab::UserDataRecord>;
    using OnDone = std::function<void()>;
    using OnError = Callback<QString>;

    /// The avatar, title and border that everybody starts with.
    static inline const QString DefaultAvatarUrl = "1000|1000|0";

    explicit NakamaServiceBase(QQuickItem* parent = nullptr);

    virtual bool Connected() const = 0;
    /// Null before the first attempt to log in.
    Nakama::Client* Client() const { return _client.get(); }
    /// Empty before the login.
    QString UserId() const;

    void GetTitleData(Callback<Texts> result, OnError error);
    void GetTime(Callback<PlayFab::GetTimeResult> result, OnError error);

    void GetCatalogData(Callback<QList<PlayFab::CatalogItem>> result, OnError error);
    void GetUserInventory(Callback<QList<PlayFab::ItemInstance>> result, OnError error);
    /// Adds uses, or takes them with an amount below 1.
    void PurchaseItem(const QString& itemId, int amount, OnDone result, OnError error);
    /// It also succeeds for a player who has no inventory at all: never grant anything on it.
    void ConsumeItem(const QString& itemId, int consumeAmount, OnDone result, OnError error);

    /// The best records, ranked from 1.
    void GetLeaderboard(const QString& statisticName, int maxResults, Callback<Nakama::ApiLeaderboardRecordList> result, OnError error);

    void GetUserProfile(const QString& userId, Callback<Nakama::ApiUser> result, OnError error);
    /// What is empty is taken from the player's own profile, but for a guest's name. The result is the account as it was read back.
    void UpdateUserProfile(const QString& name, const QString& avatarUrl, Callback<Nakama::ApiUser> result, OnError error);

    /// Also replaces `NakamaFriendList`.
    void GetFriendList(Callback<Nakama::ApiFriendList> result = {}, OnError error = {});
    /// Invites, or accepts an invitation. Nobody's id is an error, and so is that of one who is a friend or invited already.
    void AddFriend(const QString& friendId, OnDone result, OnError error);
    /// Removes, or declines an invitation.
    void RemoveFriend(const QString& friendId, OnDone result, OnError error);

    virtual void Log(const QString& line) const = 0;
    virtual void LogError(const QString& line) const = 0;

    /// Accounts, storage keys and boards hang on it.
    const QString GameName;

protected:
    enum class Access { Read, Write };

    /// Changes a stored dictionary, which is null if there is none. It gives back why nothing may be written, or nothing.
    using Change = std::function<std::optional<QString>(Json& dictionary)>;
    /// What the error of each of a rewrite's two requests begins with.
    struct RewriteErrors {
        QString Listing;
        QString Writing;
    };
    static inline const RewriteErrors UserDataErrors{"Error Get User Data: ", "Error Set User Data: "};
    static inline const RewriteErrors InventoryErrors{"Error Getting Inventory: ", "Error Setting Inventory "};

    /// Runs the operation once the client can, or tells why it cannot.
    virtual void WhenConnected(Access access, OnDone run, OnError error) = 0;
    virtual QString TitleDataKey() const = 0;

    /// Makes a new client and logs it in, but never while the other client does: two first logins at once collide.
    Routine OpenSession(Nakama::Settings settings, QString deviceId, OnDone done, OnError error);
    QString DescribeSession() const;

    // These expect a session.

    /// All members of a player's objects in the collection, or null if there is no object.
    void ReadCollection(const QString& collection, const QString& userId, Callback<Json> result, OnError error);
    /// Reads, changes and writes the player's object. No other rewrite of it, by either client, comes in between.
    Routine Rewrite(QString collection, Change change, RewriteErrors errors, OnDone result, OnError error);
    void WriteScore(const PlayFab::StatisticUpdate& statistic, const QString& metadata, OnDone done, OnError error);

    QString BoardOf(const QString& statisticName) const { return GameName + '_' + statisticName; }
    static Change Merging(const Texts& data, const QStringList& keysToRemove);
    static Records RecordsOf(const Json& dictionary);
    /// The player's name, avatar, title and border.
    static Json MyLooks();

    /// Passes an error on with this text before its message.
    static OnError Prefixing(const QString& prefix, OnError error);
    static Callback<Nakama::ApiError> Telling(OnError error, const QString& prefix = {});
    /// The prefix goes into the log only.
    Callback<Nakama::ApiError> Logging(const QString& prefix, OnError error) const;
    void FailLater(OnError error, const QString& message);

    std::unique_ptr<Nakama::Client> _client;

private:
    Routine Befriend(QString id, OnDone done, Callback<Nakama::ApiError> error);
    /// Nothing if the server has no such object.
    void ReadServerObject(const QString& collection, const QString& key, Callback<std::optional<QString>> result, OnError error);

    QString _server;
};
