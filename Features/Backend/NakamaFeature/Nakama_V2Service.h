#pragma once

#include "Features/Backend/Nakama/NakamaServiceBase.h"

/// The Nakama client of the routing layer. `NakamaFeature` logs it in once; until then every call is answered with an
/// error. An empty user id is the player's own.
class Nakama_V2Service : public NakamaServiceBase, public Singleton<Nakama_V2Service> {
    Q_OBJECT
    QML_ELEMENT

public:
    using Statistics = QList<PlayFab::StatisticUpdate>;
    using Profiles = QHash<QString, PlayFab::PlayerProfileModel>;

    explicit Nakama_V2Service(QQuickItem* parent = nullptr);

    /// Opens the session and the socket.
    Routine Authenticate(QString deviceId, OnDone done, OnError error);
    bool Connected() const override;

    /// Keys that are not named stay.
    void SetUserData(const Texts& data, const QString& collection, OnDone result, OnError error, const QStringList& keysToRemove = {});
    void GetUserData(Callback<Records> result, OnError error, const QString& userId, const QString& collection);
    void GetStatisticsUserData(Callback<Records> result, OnError error, const QString& userId = {});

    /// Without those that are no whole number.
    static QHash<QString, int> NumbersOf(const Records& records);

    /// Each board takes its score as its own rule says. The error has a line for each that failed.
    void SendLeaderboard(const Statistics& statistics, OnDone result = {}, OnError error = {});
    using NakamaServiceBase::GetLeaderboard;
    /// The player's own scores, in the order of the names; 0 without a record.
    void GetLeaderboard(const QStringList& statisticNames, Callback<Statistics> result, OnError error);
    /// Nothing for a player who is not on the board.
    void GetLeaderboardAroundPlayer(
        const QString& statisticName, Callback<std::optional<Nakama::ApiLeaderboardRecord>> result, OnError error);
    /// Names and looks come from the owners' accounts, and stand in `Profile`. Positions count from 1.
    void TranslateIApiLeaderboardRecordListInToGetLeaderboardResult(
        const Nakama::ApiLeaderboardRecordList& list, Callback<PlayFab::GetLeaderboardResult> result);
    /// By their ids; none after a failure.
    void GetProfilesForUsers(const QStringList& userIds, Callback<Profiles> result);

    void CreatePermanentLeaderboard();
    void CreateWeeklyLeaderboard();

    void Log(const QString& line) const override;
    void LogError(const QString& line) const override;

protected:
    void WhenConnected(Access access, OnDone run, OnError error) override;
    QString TitleDataKey() const override { return GameName; }

private:
    Routine KeepSocket();
    Routine ReadOwnScores(QStringList statisticNames, Callback<Statistics> result, OnError error);
    void CreateLeaderboard(const QString& kind, const QString& statisticName, const QString& success);

    Nakama::Settings _settings;
    Routine _keepingSocket;
};
