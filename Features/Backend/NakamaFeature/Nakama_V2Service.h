#pragma once

#include "Engine/Routine.h"
#include "Engine/SceneObject.h"
#include "Features/Backend/Nakama/NakamaSettings.h"
#include "Platform/CallIfSet.h"
#include "Platform/PlayFabRecords.h"

/// The application's client for Nakama. `NakamaFeature` logs it in; until then all requests fail. Requests are asynchronous, and call
/// exactly one of their callbacks. Callbacks may be empty. An empty user id stands for the player's own.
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

    /// The default avatar, title and border.
    static inline const QString DefaultAvatarUrl = "1000|1000|0";

    explicit Nakama_V2Service(QQuickItem* parent = nullptr);

    /// Logs the player in, and then connects the socket in the background.
    Routine Authenticate(QString deviceId, OnDone onDone, OnError onError);
    bool Connected() const;
    /// Returns the underlying client, or null before the first login attempt.
    Nakama::Client* Client() const { return _client.get(); }
    /// Returns the player's id, or an empty string before the login.
    QString UserId() const;

    void GetTime(Callback<PlayFab::GetTimeResult> onResult, OnError onError);
    void GetTitleData(Callback<Texts> onResult, OnError onError);

    /// Sets the values in `data` and removes `keysToRemove`. Other stored values stay unchanged.
    void SetUserData(const Texts& data, const QString& collection, OnDone onDone, OnError onError, const QStringList& keysToRemove = {});
    void GetUserData(Callback<Records> onResult, OnError onError, const QString& userId, const QString& collection);
    void GetStatisticsUserData(Callback<Records> onResult, OnError onError, const QString& userId = {});

    /// Returns the records whose values are integers.
    static QHash<QString, int> NumbersOf(const Records& records);

    void GetCatalogData(Callback<QList<PlayFab::CatalogItem>> onResult, OnError onError);
    void GetUserInventory(Callback<QList<PlayFab::ItemInstance>> onResult, OnError onError);
    /// Adds an item with `amount` uses to the player's inventory, or adds these uses to the item if the player already has it. Doesn't
    /// charge the player. A negative amount removes uses.
    void PurchaseItem(const QString& itemId, int amount, OnDone onDone, OnError onError);
    void ConsumeItem(const QString& itemId, int consumeAmount, OnDone onDone, OnError onError);

    /// Sends each score to its leaderboard. The leaderboard's settings decide whether the score is added to the stored one or replaces it.
    /// The error message has one line for each failed leaderboard.
    void SendLeaderboard(const Statistics& statistics, OnDone onDone = {}, OnError onError = {});
    /// Replaces the stored score, even on a leaderboard that adds scores up. `onDone` must not be empty.
    void SetScore(const PlayFab::StatisticUpdate& statistic, OnDone onDone, OnError onError);
    /// Requests the best records. Ranks start at 1.
    void GetLeaderboard(const QString& statisticName, int maxResults, Callback<Nakama::ApiLeaderboardRecordList> onResult, OnError onError);

    /// Requests the player's own scores on these leaderboards. The result has the same order as `statisticNames`. If the player has no
    /// record on a leaderboard, the score is 0.
    void GetLeaderboard(const QStringList& statisticNames, Callback<Statistics> onResult, OnError onError);
    /// Requests the player's own record. The result is empty if the player isn't on the leaderboard.
    void GetLeaderboardAroundPlayer(
        const QString& statisticName, Callback<std::optional<Nakama::ApiLeaderboardRecord>> onResult, OnError onError);
    /// Converts Nakama's records to PlayFab's, and adds each player's name, avatar, title and border. Positions start at 1.
    void TranslateIApiLeaderboardRecordListInToGetLeaderboardResult(
        const Nakama::ApiLeaderboardRecordList& list, Callback<PlayFab::GetLeaderboardResult> onResult);
    /// Requests the players' profiles, by user id. After a failure the result is empty.
    void GetProfilesForUsers(const QStringList& userIds, Callback<Profiles> onResult);

    void CreatePermanentLeaderboard();
    void CreateWeeklyLeaderboard();

    void GetUserProfile(const QString& userId, Callback<Nakama::ApiUser> onResult, OnError onError);
    /// Changes the account's name, and its avatar, title and border (`avatarUrl`). An empty argument stands for the value in the player's
    /// profile. But if the profile only has a guest's default name, an empty `name` leaves the account's name unchanged. `onResult`
    /// receives the account as read back from the server.
    void UpdateUserProfile(const QString& name, const QString& avatarUrl, Callback<Nakama::ApiUser> onResult, OnError onError);

    /// Requests the friend list, and also stores it as `NakamaFriendList`.
    void GetFriendList(Callback<Nakama::ApiFriendList> onResult = {}, OnError onError = {});
    /// Sends a friend request, or accepts a received one. Fails if the player doesn't exist, or is already a friend or invited.
    void AddFriend(const QString& friendId, OnDone onDone, OnError onError);
    /// Removes a friend, or declines a friend request.
    void RemoveFriend(const QString& friendId, OnDone onDone, OnError onError);

    /// The name of the game for which this program was built, such as "Charbarg". It is used as the key of storage objects and as the
    /// prefix of leaderboard names. Except with `PcBuild`, it is also part of the device id that is used for the login.
    const QString GameName;

private:
    /// A function that changes a stored dictionary, which is null if nothing has been stored yet. Returns an error message if the change
    /// must not be written.
    using Change = std::function<std::optional<QString>(Json& dictionary)>;
    /// The prefixes of the error messages for a failed read and a failed write.
    struct ChangeErrors {
        QString Listing;
        QString Writing;
    };
    static inline const ChangeErrors UserDataErrors{"Error Get User Data: ", "Error Set User Data: "};
    static inline const ChangeErrors InventoryErrors{"Error Getting Inventory: ", "Error Setting Inventory "};

    Routine KeepSocketConnected();
    Routine KeepTryingToLoadFriends();
    /// Returns whether the client is logged in. If it isn't, calls `onError` asynchronously.
    bool ConnectedOrFail(OnError onError);

    // Before calling the request functions below, check that the player is logged in. Only `CreateLeaderboard` does this itself.

    /// Reads all objects that a player has in the collection, and merges them into one. The result is null if there are none.
    void ReadCollection(const QString& collection, const QString& userId, Callback<Json> onResult, OnError onError);
    /// Reads the player's object in `collection`, applies `change` to it and writes it back. Holds a lock, so that changes to the same
    /// object run one after the other.
    Routine ChangeObject(QString collection, Change change, ChangeErrors errors, OnDone onDone, OnError onError);
    /// Reads an object that belongs to the server. The result is empty if it doesn't exist.
    void ReadServerObject(const QString& collection, const QString& key, Callback<std::optional<QString>> onResult, OnError onError);
    void WriteScore(const QString& statisticName, const Nakama::LeaderboardRecordWrite& record, OnDone onDone, OnError onError);
    Routine ReadOwnScores(QStringList statisticNames, Callback<Statistics> onResult, OnError onError);
    void CreateLeaderboard(const QString& kind, const QString& statisticName, const QString& success);
    Routine CheckAndAddFriend(QString id, OnDone onDone, Callback<Nakama::ApiError> onError);

    QString BoardIdOf(const QString& statisticName) const { return GameName + '_' + statisticName; }

    /// Returns a callback that adds the prefix to an error message and passes it to `onError`.
    static OnError WithPrefix(const QString& prefix, OnError onError);
    static Callback<Nakama::ApiError> PassMessage(OnError onError, const QString& prefix = {});
    /// Returns a callback that logs an error with the prefix, and passes it to `onError` without the prefix.
    static Callback<Nakama::ApiError> LogAndPassMessage(const QString& prefix, OnError onError);
    void FailLater(OnError onError, const QString& message);

    const Nakama::Settings _server = NakamaSettings::OfThisStart();
    std::unique_ptr<Nakama::Client> _client;
    Routine _keepingSocketConnected, _loadingFriends;
};
