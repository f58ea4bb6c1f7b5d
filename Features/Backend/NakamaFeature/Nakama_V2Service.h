#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Backend/Nakama/NakamaSettings.h"
#include "Platform/CallIfSet.h"
#include "Platform/PlayFabRecords.h"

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
    Routine Authenticate(QString deviceId, OnDone onDone, OnError onError);
    bool Connected() const;
    /// Null before the first attempt to log in.
    Nakama::Client* Client() const { return _client.get(); }
    /// Empty before the login.
    QString UserId() const;

    void GetTime(Callback<PlayFab::GetTimeResult> onResult, OnError onError);
    void GetTitleData(Callback<Texts> onResult, OnError onError);

    /// Keys that are not named stay.
    void SetUserData(const Texts& data, const QString& collection, OnDone onDone, OnError onError, const QStringList& keysToRemove = {});
    void GetUserData(Callback<Records> onResult, OnError onError, const QString& userId, const QString& collection);
    void GetStatisticsUserData(Callback<Records> onResult, OnError onError, const QString& userId = {});

    /// The records that hold a whole number.
    static QHash<QString, int> NumbersOf(const Records& records);

    void GetCatalogData(Callback<QList<PlayFab::CatalogItem>> onResult, OnError onError);
    void GetUserInventory(Callback<QList<PlayFab::ItemInstance>> onResult, OnError onError);
    /// Adds uses, or takes them with an amount below 1.
    void PurchaseItem(const QString& itemId, int amount, OnDone onDone, OnError onError);
    void ConsumeItem(const QString& itemId, int consumeAmount, OnDone onDone, OnError onError);

    /// Each board takes its score as its own rule says. The error has a line for each that failed.
    void SendLeaderboard(const Statistics& statistics, OnDone onDone = {}, OnError onError = {});
    /// Replaces the score, whatever the board's own rule is.
    void SetScore(const PlayFab::StatisticUpdate& statistic, OnDone onDone, OnError onError);
    /// The best records, ranked from 1.
    void GetLeaderboard(const QString& statisticName, int maxResults, Callback<Nakama::ApiLeaderboardRecordList> onResult, OnError onError);

    /// The player's own scores, in the order of the names; 0 without a record.
    void GetLeaderboard(const QStringList& statisticNames, Callback<Statistics> onResult, OnError onError);
    /// Nothing for a player who is not on the board.
    void GetLeaderboardAroundPlayer(
        const QString& statisticName, Callback<std::optional<Nakama::ApiLeaderboardRecord>> onResult, OnError onError);
    /// Names and looks come from the owners' accounts. Positions count from 1.
    void TranslateIApiLeaderboardRecordListInToGetLeaderboardResult(
        const Nakama::ApiLeaderboardRecordList& list, Callback<PlayFab::GetLeaderboardResult> onResult);
    /// By their ids; none after a failure.
    void GetProfilesForUsers(const QStringList& userIds, Callback<Profiles> onResult);

    void CreatePermanentLeaderboard();
    void CreateWeeklyLeaderboard();

    void GetUserProfile(const QString& userId, Callback<Nakama::ApiUser> onResult, OnError onError);
    /// What is empty is taken from the player's own profile, but for a guest's name. The result is the account as it was read back.
    void UpdateUserProfile(const QString& name, const QString& avatarUrl, Callback<Nakama::ApiUser> onResult, OnError onError);

    /// Also replaces `NakamaFriendList`.
    void GetFriendList(Callback<Nakama::ApiFriendList> onResult = {}, OnError onError = {});
    /// Invites, or accepts an invitation. Nobody's id is an error, and so is that of one who is a friend or invited already.
    void AddFriend(const QString& friendId, OnDone onDone, OnError onError);
    /// Removes, or declines an invitation.
    void RemoveFriend(const QString& friendId, OnDone onDone, OnError onError);

    /// Accounts, storage keys and boards hang on it.
    const QString GameName;

private:
    /// Changes a stored dictionary, which is null if there is none. It gives back why nothing may be written, or nothing.
    using Change = std::function<std::optional<QString>(Json& dictionary)>;
    /// What the error of each of a change's two requests begins with.
    struct ChangeErrors {
        QString Listing;
        QString Writing;
    };
    static inline const ChangeErrors UserDataErrors{"Error Get User Data: ", "Error Set User Data: "};
    static inline const ChangeErrors InventoryErrors{"Error Getting Inventory: ", "Error Setting Inventory "};

    Routine KeepSocketConnected();
    Routine KeepTryingToLoadFriends();
    /// If the client is not logged in, the error says so.
    bool ConnectedOrFail(OnError onError);

    // These expect a session.

    /// All members of a player's objects in the collection, or null if there is no object.
    void ReadCollection(const QString& collection, const QString& userId, Callback<Json> onResult, OnError onError);
    /// Reads, changes and writes the player's object. No other change of it comes in between.
    Routine ChangeObject(QString collection, Change change, ChangeErrors errors, OnDone onDone, OnError onError);
    /// Nothing if the server has no such object.
    void ReadServerObject(const QString& collection, const QString& key, Callback<std::optional<QString>> onResult, OnError onError);
    void WriteScore(const QString& statisticName, const Nakama::LeaderboardRecordWrite& record, OnDone onDone, OnError onError);
    Routine ReadOwnScores(QStringList statisticNames, Callback<Statistics> onResult, OnError onError);
    void CreateLeaderboard(const QString& kind, const QString& statisticName, const QString& success);
    Routine CheckAndAddFriend(QString id, OnDone onDone, Callback<Nakama::ApiError> onError);

    QString BoardIdOf(const QString& statisticName) const { return GameName + '_' + statisticName; }

    /// Passes an error on with this text before its message.
    static OnError WithPrefix(const QString& prefix, OnError onError);
    static Callback<Nakama::ApiError> PassMessage(OnError onError, const QString& prefix = {});
    /// The prefix goes into the log only.
    static Callback<Nakama::ApiError> LogAndPassMessage(const QString& prefix, OnError onError);
    void FailLater(OnError onError, const QString& message);

    const Nakama::Settings _server = NakamaSettings::OfThisStart();
    std::unique_ptr<Nakama::Client> _client;
    Routine _keepingSocketConnected, _loadingFriends;
};
