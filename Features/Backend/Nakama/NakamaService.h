#pragma once

#include "Features/Backend/Nakama/NakamaServiceBase.h"

/// The Nakama client behind `PlayFabClientAPI`. It logs in when an operation first needs it; what is asked meanwhile
/// waits, and runs in its order. An empty user id is the player's own.
class NakamaService : public NakamaServiceBase, public Singleton<NakamaService> {
    Q_OBJECT
    QML_ELEMENT

public:
    enum class DebugLevel { None, Errors, All };

    explicit NakamaService(QQuickItem* parent = nullptr);

    /// Logs in and writes the defaults that are missing. After a failure the next call tries again.
    void Authenticate(OnDone onSuccess, OnError onFailed);
    /// Also without the socket, which only brings news of friends.
    bool Connected() const override { return _client && _client->HasSession() && _waitingForLogin.isEmpty(); }

    void GetUserData(Callback<Records> result, OnError error, const QString& userId = {});
    /// Keys that are not named stay.
    void SetUserData(const Texts& keyValues, OnDone result, OnError error, const QStringList& keysToRemove = {});

    void GetStatistics(Callback<PlayFab::GetPlayerStatisticsResult> result, OnError error, const QString& userId = {});
    /// Stores the values and sends them to their boards. The result does not wait for the boards.
    void SetStatistics(const QList<PlayFab::StatisticUpdate>& statistics, OnDone result, OnError error);

    void GetLeaderboardAroundUser(
        const QString& statisticName, const QString& userId, int limit, Callback<Nakama::ApiLeaderboardRecordList> result, OnError error);
    /// Names and looks come from the records' metadata. Positions count from 1.
    static PlayFab::GetLeaderboardResult TranslateIApiLeaderboardRecordListInToGetLeaderboardResult(
        const Nakama::ApiLeaderboardRecordList& list);

    /// Reads the friend list afterwards.
    void ListNotifications(Callback<QList<Nakama::ApiNotification>> onSuccess, OnError onFail);

    void Log(const QString& line) const override;
    void LogError(const QString& line) const override;

    /// Refuses every read.
    bool SendOnly = false;
    DebugLevel LogLevel = DebugLevel::Errors;
    bool StatisticsHasLoadOnce = false;

protected:
    void WhenConnected(Access access, OnDone run, OnError error) override;
    QString TitleDataKey() const override { return GameName + "_TitleData"; }

private:
    struct Waiting {
        OnDone Run;
        OnError Error;
    };
    static void RunAll(QList<Waiting>& waiting);
    static void FailAll(QList<Waiting>& waiting, const QString& message);

    Routine LogIn();
    Routine SendDefaults();
    void SendDefaultUserData(OnDone done, OnError error);
    void SendDefaultStatistics(const QList<PlayFab::StatisticValue>& stored, OnDone done, OnError error);

    void ReadStatistics(const QString& userId, Callback<PlayFab::GetPlayerStatisticsResult> result, OnError error);
    void WriteStatistics(const QList<PlayFab::StatisticUpdate>& statistics, OnDone result, OnError error);
    void SubmitScores(const QList<PlayFab::StatisticUpdate>& statistics);

    QList<Waiting> _waitingForLogin;
    QList<Waiting> _waitingForStatistics;
};
