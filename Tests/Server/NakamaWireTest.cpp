/*
 * Checks the Nakama client and the local server against each other. Raw requests pin down statuses
 * and bodies, then two logged-in players go through the client. The fixture logs both in while it
 * is constructed, so a test starts with two requests already counted. CALL waits for its one
 * callback before it returns, so the calls of a test reach the server in the order written.
 * Several tests move the server's clock, end its tokens or make it fail to reach the rarer paths.
 */
#include "Platform/NakamaClient.h"
#include "Tests/Server/Calls.h"

namespace {

using namespace Nakama;
using Local::Failure;
using Nakama::Client;

// Appends the two callbacks as the last arguments. __VA_OPT__ drops the comma when there are no
// others, as in CALL(ApiUser, ali, GetAccount).
#define CALL(Result, client, function, ...)                                                                                                \
    (Await<Result, ApiError>([&](auto ok, auto fail) { client.function(__VA_ARGS__ __VA_OPT__(, ) ok, fail); }))

class NakamaWire : public Calls {
protected:
    // The arrow throws if the login failed, so no test body runs without both players.
    QString LogIn(Client& client, const QString& device) { return CALL(Session, client, AuthenticateDevice, device)->UserId; }

    // Members are initialized in the order of declaration: the clients need the settings, and the
    // ids need the clients.
    const Settings settings{"http", "127.0.0.1", server->Port(Local::Ports::Nakama), "mossyriver"};
    Client ali{settings};
    Client sara{settings};
    const QString aliId = LogIn(ali, "device-of-ali");
    const QString saraId = LogIn(sara, "device-of-sara");
};

TEST_F(NakamaWire, TheLocalServerAnswersLikeTheRealOne)
{
    const auto send = [&](const QByteArray& method, const QString& path, const QByteArray& body, const QByteArray& authorization) {
        return Send(Local::Ports::Nakama, method, path, body, {{"Authorization", authorization}, {"Content-Type", "application/json"}});
    };
    // Basic authorization joins name and password with a colon. The key is the name and the
    // password is empty, hence the colon at its end.
    const QByteArray key = "Basic " + QByteArray("mossyriver:").toBase64();
    const QString login = "/v2/account/authenticate/device?create=true";
    // The fixture has already created this account, so this is a repeated login, which answers
    // with just these two fields.
    const auto session = Json::Read(send("POST", login, R"({"id":"device-of-ali"})", key).Body);
    EXPECT_EQ(session.Names(), (QStringList{"token", "refresh_token"}));
    const QByteArray me = "Bearer " + session["token"].Text().toUtf8();

    // The cases share one server, so their order matters. The first storage write has one valid
    // and one invalid object and must store neither, as the "{}" listing after it shows. The later
    // write stores k and l; the listing then returns cursor 1, and passing that cursor on leads to
    // l.
    const struct {
        QByteArray Method;
        QString Path;
        QByteArray Body, Authorization;
        int Status;
        QByteArray Holds;
    } cases[] = {
        {"POST", login, R"({"id":"short"})", key, 400, R"("code":3)"},
        {"POST", login, R"({"id":"device-of-ali"})", "Basic eDo=", 401, R"("code":16)"},
        {"POST", "/v2/account/authenticate/device?create=false", R"({"id":"device-of-nobody"})", key, 404, R"("code":5)"},
        {"GET", "/v2/account", "", "Bearer " + session["refresh_token"].Text().toUtf8(), 401, R"("code":16)"},
        {"GET", "/v2/nothing", "", me, 404, R"("code":5)"},
        {"DELETE", "/v2/account/session/refresh", "", me, 501, R"("code":12)"},
        {"PUT", "/v2/account", "{}", me, 400, R"("code":3)"},
        {"PUT", "/v2/account", QByteArray(100'000, '['), me, 400, R"("code":3)"},
        {"PUT", "/v2/account", R"({"display_name":")" + QByteArray(300'000, 'a') + "\"}", me, 400, R"("code":3)"},
        {"GET", "/v2/user?ids=" + saraId + "&ids=ABCDEF", "", me, 400, R"("code":3)"},
        {"PUT", "/v2/storage", R"({"objects":[{"collection":"C","key":"k","value":"{}"},{"collection":"C","key":"l","value":{}}]})", me,
            400, R"("code":3)"},
        {"GET", "/v2/storage/C/" + aliId + "?limit=100", "", me, 200, "{}"},
        {"POST", "/v2/leaderboard/Charbarg_Unknown", R"({"score":"1"})", me, 404, R"("code":5)"},
        {"POST", "/v2/leaderboard/Charbarg_MMRS5", R"({"score":"-1"})", me, 500, R"("code":13)"},
        {"POST", "/v2/leaderboard/Charbarg_Gem", R"({"score":12})", me, 200, R"("score":"12")"},
        {"PUT", "/v2/storage", R"({"objects":[{"collection":"C","key":"k","value":"{}"},{"collection":"C","key":"l","value":"{}"}]})", me,
            200, "acks"},
        {"GET", "/v2/storage/C/" + aliId, "", me, 200, R"("cursor":"1")"},
        {"GET", "/v2/storage/C/" + aliId + "?cursor=1", "", me, 200, R"("key":"l")"},
        {"GET", "/v2/rpc/unknown", "", me, 404, R"("error":)"},
        {"POST", "/v2/friend?ids=" + aliId, "", me, 400, R"("code":3)"},
        {"POST", "/v2/rpc/get_time", "{}", me, 400, R"("code":3)"},
        {"GET", "/v2/rpc/get_time", "", me, 200, R"({"payload":"{\"server_time\":)"},
    };
    for (const auto& [method, path, body, authorization, status, holds] : cases) {
        const auto answer = send(method, path, body, authorization);
        EXPECT_EQ(answer.Status, status) << qPrintable(method + ' ' + path);
        // An expected "{}" must be the whole body, because a longer answer can contain those
        // characters too, for example as a stored value.
        EXPECT_TRUE(holds == "{}" ? answer.Body == holds : answer.Body.contains(holds)) << qPrintable(path + ' ' + answer.Body);
    }
}

TEST_F(NakamaWire, StoredObjectsAreReturnedOnlyToPermittedReaders)
{
    // Only the first object is written with the 2 after its value, and only that one is visible to
    // sara. The owner sees both.
    const QList<WriteStorageObject> objects{
        {"User/Data", "open", R"({"Credit":"5","name":"علی","Zz":"1","a":"2"})", 2}, {"User/Data", "secret", "{}"}};
    CALL(int, ali, WriteStorageObjects, objects);
    EXPECT_EQ(CALL(QList<ApiStorageObject>, ali, ListUsersStorageObjects, "User/Data", "")->size(), 2);
    const auto seen = *CALL(QList<ApiStorageObject>, sara, ListUsersStorageObjects, "User/Data", aliId);
    ASSERT_EQ(seen.size(), 1);
    // The value is not returned as it was written: the keys are sorted by length (a, Zz, name,
    // Credit have 1, 2, 4 and 6 letters), and a space follows each colon and comma.
    EXPECT_EQ(seen[0].Value, R"({"a": "2", "Zz": "1", "name": "علی", "Credit": "5"})");

    // This is a Wednesday. The week therefore starts on Monday the 4th, day+1 is the 7th, and
    // month-1 goes back over the new year to December 1, 2026.
    server->SetClock(QDateTime({2027, 1, 6}, {12, 0}, Qt::UTC));
    server->TitleSetup.Set("Window", "{week:yyyy-MM-dd}|{day+1:dd}|{month-1:yyyy-MM-dd}");
    const QList<StorageObjectId> title{{"TitleData", "Ridad_TitleData"}};
    const auto read = *CALL(QList<ApiStorageObject>, ali, ReadStorageObjects, title);
    EXPECT_EQ(Json::Read(read.value(0).Value.toUtf8())["Window"].Text(), "2027-01-04|07|2026-12-01");
}

TEST_F(NakamaWire, InvalidIdsAreNotSent)
{
    // In a URL path, "." and ".." would lead to another address. Calls for a single id must fail
    // inside the client, while GetUsers leaves such ids out and returns what remains, here
    // nothing.
    for (const QString id : {".", "..", "VLBUID0000000001"}) {
        EXPECT_EQ(CALL(QList<ApiStorageObject>, ali, ListUsersStorageObjects, "UserData", id).Errors.size(), 1);
        EXPECT_EQ(CALL(ApiLeaderboardRecordList, ali, ListLeaderboardRecordsAroundOwner, "Charbarg_Gem", id, 1).Errors.size(), 1);
        EXPECT_EQ(CALL(int, ali, AddFriend, id).Errors.size(), 1);
        EXPECT_TRUE(CALL(QList<ApiUser>, ali, GetUsers, QStringList{id})->isEmpty());
    }
    // This has to be counted before the next call, which holds one valid id and is therefore sent.
    EXPECT_EQ(server->Requests("/v2/"), 2) << "the logins";
    EXPECT_EQ(CALL(QList<ApiUser>, ali, GetUsers, (QStringList{".", saraId}))->size(), 1);
}

TEST_F(NakamaWire, LeaderboardsAddUpAndAreResetOnMonday)
{
    const QString board = "Charbarg_WeeklyMMR_V3";
    const auto write = [&](Client& client, LeaderboardRecordWrite record) {
        return *CALL(ApiLeaderboardRecord, client, WriteLeaderboardRecord, board, record);
    };
    // Scores are added to the record: 30 and then 5 make 35, which puts sara's 20 in second place.
    write(ali, {30});
    EXPECT_EQ(write(ali, {5}).Score, 35);
    EXPECT_EQ(write(sara, {20}).Rank, 2);
    // 35 - 50 would be -15, but the score stops at 0. The record itself stays, so ali is now
    // second behind sara.
    EXPECT_EQ(write(ali, {50, ApiOperator::Decrement}).Score, 0);
    EXPECT_EQ(CALL(ApiLeaderboardRecordList, ali, ListLeaderboardRecords, board, 10)->Records.value(0).OwnerId, saraId);
    EXPECT_EQ(CALL(ApiLeaderboardRecordList, ali, ListLeaderboardRecordsAroundOwner, board, "", 1)->Records.value(0).Rank, 2);
    server->SetClock(Local::EndOfWeek(server->Now()));
    EXPECT_TRUE(CALL(ApiLeaderboardRecordList, ali, ListLeaderboardRecords, board, 10)->Records.isEmpty());
}

TEST_F(NakamaWire, AnAcceptedInvitationMakesFriends)
{
    QList<ApiNotification> pushed;
    sara.ReceivedNotification = [&](const ApiNotification& notification) { pushed.append(notification); };
    ASSERT_EQ(CALL(int, sara, ConnectSocket).Results.size(), 1);
    // The socket must still deliver the invitation after 70 idle seconds.
    RunFor(70);
    CALL(int, ali, UpdateAccount, "علی", std::nullopt);
    CALL(int, ali, AddFriend, saraId);
    // Repeating an open invitation succeeds but pushes no second notification.
    CALL(int, ali, AddFriend, saraId);
    ASSERT_EQ(pushed.size(), 1);
    EXPECT_EQ(pushed[0].SenderId, aliId);
    EXPECT_EQ(CALL(ApiFriendList, sara, ListFriends)->Friends.value(0).State, FriendState::InviteReceived);

    // Adding somebody who has already invited you accepts the invitation, and the inviter is
    // notified.
    CALL(int, sara, AddFriend, aliId);
    EXPECT_EQ(CALL(QList<ApiNotification>, ali, ListNotifications)->value(0).Code, ApiNotification::FriendAccepted);
    EXPECT_EQ(CALL(ApiFriendList, sara, ListFriends)->Friends.value(0).User.DisplayName, "علی");
    // One side's deletion ends the friendship for both, so it is sara's list that is checked.
    CALL(int, ali, DeleteFriend, saraId);
    EXPECT_TRUE(CALL(ApiFriendList, sara, ListFriends)->Friends.isEmpty());
}

TEST_F(NakamaWire, ExpiredTokensAreRefreshed)
{
    // A request that was refused and then repeated would be counted twice, so the count may grow
    // by just one per round.
    for (const auto use : {1, 2, 3}) {
        RunFor(70);
        EXPECT_EQ(CALL(ApiUser, ali, GetAccount)->Id, aliId);
        EXPECT_EQ(server->Requests("GET /v2/account"), use) << "It is refreshed before it is refused";
    }
    // Now the server drops the tokens on its own, right after a successful call, so refreshing in
    // good time is not enough. After that, and again a day later, the client must still get back
    // into the same account.
    server->Nakama().ExpireTokens();
    EXPECT_EQ(CALL(ApiUser, ali, GetAccount)->Id, aliId);
    server->SetClock(server->Now().addDays(1));
    EXPECT_EQ(CALL(ApiUser, ali, GetAccount)->Id, aliId);
}

TEST_F(NakamaWire, EachFailureReportsOneError)
{
    // Await gives up after a minute, so on Silence the client must stop waiting by itself and
    // report the error.
    for (const auto& failure :
        {Failure::Refusal(), Failure::Silence(), Failure::Error(), Failure::Delay(11), Failure::Answer({200, "<html>"})}) {
        server->Fail("/", failure);
        EXPECT_EQ(CALL(ApiUser, ali, GetAccount).Errors.size(), 1);
        EXPECT_EQ(CALL(int, ali, ConnectSocket).Errors.size(), 1);
    }
    // An answer after 9 seconds is accepted and one after 11 is an error, so the client's time
    // limit has to stay between them.
    server->Fail("/", Failure::Delay(9));
    EXPECT_EQ(CALL(ApiUser, ali, GetAccount)->Id, aliId);
}

#undef CALL

} // namespace
