#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Backend/Nakama/NakamaSettings.h"
#include "Platform/PlayFabRecords.h"
#include "Platform/CallIfSet.h"

/// The client of Nakama. `NakamaFeature` logs it in; until then every call is answered with an error. Every call is answered
/// once, later: with its result or with the text of an error. Callbacks may be empty. An empty user id is the player's own.
class Nakama_V2Service : public SceneObject, public Singleton<Nakama_V2Service> {
    Q_OBJECT
    QML_ELEMENT

public:
    using Texts = QHash<QString, QString>;
    using Records = QHash<QString, PlayFab::UserDataRecord>;
    using Statistics = QList<PlayFab::StatisticUpdate>;
    using Profiles = QHash<QString, PlayFab::PlayerProfileModel>;
    using OnDone = std::function<void()>;
    using OnError = Callback<QString>;

    /// The avatar, title and border that everybody starts with.
    static inline const QString DefaultAvatarUrl = "1000|1000|0";

    explicit Nakama_V2Service(QQuickItem* parent = nullptr);

    /// Opens the session. The socket follows.
    Routine Authenticate(QString deviceId, OnDone done, OnError error);
    bool Connected() const;
    /// Null before the first attempt to log in.
    Nakama::Client* Client() const { return _client.get(); }
    /// Empty before the login.
    QString UserId() const;

    void GetTime(Callback<PlayFab::GetTimeResult> result, OnError error);
    void GetTitleData(Callback<Texts> result, OnError error);

    /// Keys that are not named stay.
    void SetUserData(const Texts& data, const QString& collection, OnDone result, OnError error, const QStringList& keysToRemove = {});
    void GetUserData(Callback<Records> result, OnError error, const QString& userId, const QString& collection);
    void GetStatisticsUserData(Callback<Records> result, OnError error, const QString& userId = {});

    /// The records that hold a whole number.
    static QHash<QString, int> NumbersOf(const Records& records);

    void GetCatalogData(Callback<QList<PlayFab::CatalogItem>> result, OnError error);
    void GetUserInventory(Callback<QList<PlayFab::ItemInstance>> result, OnError error);
    /// Adds uses, or takes them with an amount below 1.
    void PurchaseItem(const QString& itemId, int amount, OnDone result, OnError error);
    void ConsumeItem(const QString& itemId, int consumeAmount, OnDone result, OnError error);

    /// Each board takes its score as its own rule says. The error has a line for each that failed.
    void SendLeaderboard(const Statistics& statistics, OnDone result = {}, OnError error = {});
    /// Replaces the score, whatever the board's own rule is.
    void SetScore(const PlayFab::StatisticUpdate& statistic, OnDone result, OnError error);
    /// The best records, ranked from 1.
    void GetLeaderboard(const QString& statisticName, int maxResults, Callback<Nakama::ApiLeaderboardRecordList> result, OnError error);

    /// The player's own scores, in the order of the names; 0 without a record.
    void GetLeaderboard(const QStringList& statisticNames, Callback<Statistics> result, OnError error);
    /// Nothing for a player who is not on the board.
    void GetLeaderboardAroundPlayer(
        const QString& statisticName, Callback<std::optional<Nakama::ApiLeaderboardRecord>> result, OnError error);
    /// Names and looks come from the owners' accounts. Positions count from 1.
    void TranslateIApiLeaderboardRecordListInToGetLeaderboardResult(
        const Nakama::ApiLeaderboardRecordList& list, Callback<PlayFab::GetLeaderboardResult> result);
    /// By their ids; none after a failure.
    void GetProfilesForUsers(const QStringList& userIds, Callback<Profiles> result);

    void CreatePermanentLeaderboard();
    void CreateWeeklyLeaderboard();

    void GetUserProfile(const QString& userId, Callback<Nakama::ApiUser> result, OnError error);
    /// What is empty is taken from the player's own profile, but for a guest's name. The result is the account as it was read back.
    void UpdateUserProfile(const QString& name, const QString& avatarUrl, Callback<Nakama::ApiUser> result, OnError error);

    /// Also replaces `NakamaFriendList`.
    void GetFriendList(Callback<Nakama::ApiFriendList> result = {}, OnError error = {});
    /// Invites, or accepts an invitation. Nobody's id is an error, and so is that of one who is a friend or invited already.
    void AddFriend(const QString& friendId, OnDone result, OnError error);
    /// Removes, or declines an invitation.
    void RemoveFriend(const QString& friendId, OnDone result, OnError error);

    /// Accounts, storage keys and boards hang on it.
    const QString GameName;

private:
    /// Changes a stored dictionary, which is null if there is none. It gives back why nothing may be written, or nothing.
    using Change = std::function<std::optional<QString>(Json& dictionary)>;
    /// What the error of each of a rewrite's two requests begins with.
    struct RewriteErrors {
        QString Listing;
        QString Writing;
    };
    static inline const RewriteErrors UserDataErrors{"Error Get User Data: ", "Error Set User Data: "};
    static inline const RewriteErrors InventoryErrors{"Error Getting Inventory: ", "Error Setting Inventory "};

    Routine KeepSocket();
    Routine HearOfFriends();
    /// If the client is not logged in, the error says so.
    bool ConnectedOrTell(OnError error);

    // These expect a session.

    /// All members of a player's objects in the collection, or null if there is no object.
    void ReadCollection(const QString& collection, const QString& userId, Callback<Json> result, OnError error);
    /// Reads, changes and writes the player's object. No other rewrite of it comes in between.
    Routine Rewrite(QString collection, Change change, RewriteErrors errors, OnDone result, OnError error);
    /// Nothing if the server has no such object.
    void ReadServerObject(const QString& collection, const QString& key, Callback<std::optional<QString>> result, OnError error);
    void WriteScore(const QString& statisticName, const Nakama::LeaderboardRecordWrite& record, OnDone done, OnError error);
    Routine ReadOwnScores(QStringList statisticNames, Callback<Statistics> result, OnError error);
    void CreateLeaderboard(const QString& kind, const QString& statisticName, const QString& success);
    Routine Befriend(QString id, OnDone done, Callback<Nakama::ApiError> error);

    QString BoardOf(const QString& statisticName) const { return GameName + '_' + statisticName; }

    /// Passes an error on with this text before its message.
    static OnError Prefixing(const QString& prefix, OnError error);
    static Callback<Nakama::ApiError> Telling(OnError error, const QString& prefix = {});
    /// The prefix goes into the log only.
    static Callback<Nakama::ApiError> Logging(const QString& prefix, OnError error);
    void FailLater(OnError error, const QString& message);

    const Nakama::Settings _server = NakamaSettings::OfThisStart();
    std::unique_ptr<Nakama::Client> _client;
    Routine _keepingSocket, _hearing;
};
