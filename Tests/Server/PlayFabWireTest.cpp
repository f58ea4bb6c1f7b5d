/*
 * Checks the PlayFab client against the local server: first with raw requests that pin down
 * statuses and error codes, then through two logged-in clients, and last against the server as a
 * separate process. The fixture logs ali and sara in while it is constructed, and the tests take
 * ids, tickets and entities from the two results. CALL waits for its callback, so such calls run
 * one by one, whereas a write called directly on a client is still under way when the next line
 * runs. Some results are read straight from the server's data, past the client.
 */
#include "Platform/PlayFabClient.h"
#include "Tests/Server/Calls.h"

#include <QProcess>
#include <QTemporaryDir>

namespace {

using namespace PlayFab;
using Local::Failure;
using PlayFab::Client;

// Needs at least one argument before the callbacks, so calls without data pass {}. The commas
// inside braced requests split them into several macro arguments, which __VA_ARGS__ joins again.
#define CALL(Result, client, function, ...)                                                                                                \
    (Await<Result, PlayFabError>([&](auto ok, auto fail) { client.function(__VA_ARGS__, ok, fail); }))
// If the call succeeded there is no error in the list, and value(0) gives a default one instead of
// reading past the end.
#define ERROR_OF(Result, ...) CALL(Result, __VA_ARGS__).Errors.value(0).Error

class PlayFabWire : public Calls {
protected:
    LoginResult LogIn(Client& client, const QString& device)
    {
        return *CALL(LoginResult, client, LoginWithAndroidDeviceID, {device, "PC", true, {true, true, true, true, true, true}});
    }

    // The order of declaration matters here: settings, then the clients, then the logins made with
    // them.
    const Settings settings{"http://127.0.0.1:" + QString::number(server->Port(Local::Ports::PlayFab)), "LOCAL"};
    Client ali{settings};
    Client sara{settings};
    const LoginResult alis = LogIn(ali, "ali");
    const LoginResult saras = LogIn(sara, "sara");
};

TEST_F(PlayFabWire, TheLocalServerAnswersLikeTheRealOne)
{
    const auto ticket = alis.SessionTicket.toUtf8();
    // The cases run in order on one player, and a refused write must leave nothing behind. The
    // update with 6 values and 5 removals, 11 changes in all, is followed by a read that expects
    // no data and version 0. In the same way, the statistics are still empty after the update that
    // names A twice.
    const struct {
        QString Operation;
        QByteArray Body, Ticket;
        int Status;
        QByteArray Holds;
    } cases[] = {
        {"/Client/LoginWithAndroidDeviceID", R"({"TitleId":"ABCD","AndroidDeviceId":"ali"})", "", 400, R"("errorCode":1004)"},
        {"/Client/LoginWithAndroidDeviceID", R"({"TitleId":"LOCAL-RIDAD","AndroidDeviceId":"ali"})", "", 400, R"("errorCode":1001)"},
        {"/Client/GetTime", "{}", "", 401, R"("errorCode":1074)"},
        {"/Client/GetTime", "{}", alis.EntityToken.EntityToken.toUtf8(), 401, R"("errorCode":1100)"},
        {"/Client/GetTime", "{", ticket, 400, R"("errorCode":1000)"},
        {"/Client/GetTime?sdk=any", R"({"Unknown":1})", ticket, 200, R"({"code":200,"status":"OK","data":{"Time":"2)"},
        {"/Client/UpdateUserData", R"({"Data":{"a":"","b":"","c":"","d":"","e":"","f":""},"KeysToRemove":["g","h","i","j","k"]})", ticket,
            400, R"("errorCode":1000)"},
        {"/Client/GetUserData", "{}", ticket, 200, R"("data":{"Data":{},"DataVersion":0})"},
        {"/Client/GetUserData", R"({"PlayFabId":"0123"})", ticket, 400, R"("errorCode":1001)"},
        {"/Client/UpdatePlayerStatistics", R"({"Statistics":[{"StatisticName":"A","Value":1},{"StatisticName":"A","Value":2}]})", ticket,
            400, R"("errorCode":1253)"},
        {"/Client/GetPlayerStatistics", "{}", ticket, 200, R"("data":{"Statistics":[]})"},
        {"/Client/GetPlayerProfile", R"({"ProfileConstraints":{"ShowStatistics":true}})", ticket, 400, R"("errorCode":1303)"},
        {"/Client/UpdateUserTitleDisplayName", R"({"DisplayName":"Al"})", ticket, 400, R"("errorCode":1000)"},
        {"/Client/ExecuteCloudScript", R"({"FunctionName":"none"})", ticket, 200, R"("Error":{"Error":"CloudScriptNotFound")"},
        {"/Server/ExecuteCloudScript", R"({"FunctionName":"none"})", ticket, 401, R"("errorCode":1074)"},
        {"/Group/ListMembership", "{}", ticket, 401, R"("errorCode":1334)"},
    };
    // The last two operations get the ticket that works for /Client/ and must still refuse it.
    for (const auto& [operation, body, given, status, holds] : cases) {
        const auto answer
            = Send(Local::Ports::PlayFab, "POST", operation, body, {{"Content-Type", "application/json"}, {"X-Authorization", given}});
        EXPECT_EQ(answer.Status, status) << qPrintable(operation + ' ' + body);
        // Only a part of the body is compared. For GetTime it ends within the year, after its
        // first digit, so the case doesn't depend on the date.
        EXPECT_TRUE(answer.Body.contains(holds)) << qPrintable(operation + ' ' + answer.Body);
    }
}

TEST_F(PlayFabWire, LargeWritesAreSplitAndSentOneAtATime)
{
    // The 21 values and one removal make 22 changes. The server refuses 11 in one request, so the
    // client has to split them.
    UpdateUserDataRequest many{.KeysToRemove = {"secret"}, .Permission = UserDataPermission::Public};
    for (int i = 0; i < 21; ++i)
        many.Data.insert(QString::number(i), "\"علی\"\n");
    // Holds back just the first request for a second. Half a second later the other writes must
    // still be waiting behind it.
    server->Fail("UpdateUserData", Failure::Delay(1), 1);
    ali.UpdateUserData({{{"secret", "1"}, {"private", "2"}}}, {}, {});
    ali.UpdateUserData(many, {}, {});
    RunFor(0.5f);
    EXPECT_EQ(server->Requests("UpdateUserData"), 1);
    // This call is made last, so once it is answered the earlier writes must be out: one request
    // for the first and three for the 22 changes.
    CALL(UpdateUserTitleDisplayNameResult, ali, UpdateUserTitleDisplayName, {"Ali"});
    EXPECT_EQ(server->Requests("UpdateUserData"), 4);

    // A new client shows what the server really stored: the 21 numbered keys and "private".
    // "secret" is gone only because its removal was sent after the write that created it.
    Client wiped(settings);
    const auto again = LogIn(wiped, "ali");
    EXPECT_TRUE(alis.NewlyCreated && !again.NewlyCreated);
    EXPECT_EQ(again.InfoResultPayload.UserData.size(), 22);
    EXPECT_EQ(again.InfoResultPayload.UserData["20"].Value, "\"علی\"\n");
    EXPECT_EQ(again.InfoResultPayload.PlayerProfile.DisplayName, "Ali");
    // "private" was written without the Public permission, so sara doesn't get it.
    EXPECT_EQ(CALL(GetUserDataResult, sara, GetUserData, {alis.PlayFabId})->Data.size(), 21);
    EXPECT_EQ(ERROR_OF(UpdateUserTitleDisplayNameResult, sara, UpdateUserTitleDisplayName, {"Ali"}), ErrorCode::NameNotAvailable);
}

TEST_F(PlayFabWire, RatingsAddUpAndANewcomerHasNoScore)
{
    // The two statistics are combined differently: the weekly rating is summed, 30 - 10 = 20,
    // while Gem keeps the last value, -10.
    for (const auto change : {30, -10})
        CALL(EmptyResponse, ali, UpdatePlayerStatistics, {{{"WeeklyMMR_V3", change}, {"Gem", change}}});
    EXPECT_EQ(server->PlayFab().Statistics(alis.PlayFabId), (QHash<QString, int>{{"WeeklyMMR_V3", 20}, {"Gem", -10}}));
    const auto own
        = [&] { return CALL(GetLeaderboardResult, sara, GetLeaderboardAroundPlayer, {"WeeklyMMR_V3", {}, 1})->Leaderboard.value(0); };
    // A player without a rating still gets an entry for herself, so callers must ask HasNoScore
    // before they show it.
    EXPECT_TRUE(own().HasNoScore());
    CALL(EmptyResponse, sara, UpdatePlayerStatistics, {{{"WeeklyMMR_V3", 5}}});
    // Positions count from 0, so 5 points behind ali's 20 give position 1.
    EXPECT_EQ(own().Position, 1);
    CALL(EmptyResponse, ali, UpdateAvatarUrl, {"1|2|3"});
    const auto top = *CALL(GetLeaderboardResult, sara, GetLeaderboard, {"WeeklyMMR_V3"});
    EXPECT_EQ(top.Leaderboard.value(0).Profile.AvatarUrl, "1|2|3");

    // The arrow throws without a result, so the client must first get past the old ticket; an
    // error can't pass for an empty board.
    server->SetClock(top.NextReset.addDays(1));
    EXPECT_TRUE(CALL(GetLeaderboardResult, sara, GetLeaderboard, {"WeeklyMMR_V3"})->Leaderboard.isEmpty()) << "Her ticket has run out too";
}

TEST_F(PlayFabWire, FriendshipsAreOneSidedAndGroupsNeedAnInvitation)
{
    // Only ali's list changes. Sara has no friend to remove, although she is on his list.
    EXPECT_TRUE(CALL(AddFriendResult, ali, AddFriend, {saras.PlayFabId})->Created);
    EXPECT_EQ(ERROR_OF(AddFriendResult, ali, AddFriend, {saras.PlayFabId}), ErrorCode::UsersAlreadyFriends);
    EXPECT_EQ(CALL(GetFriendsListResult, ali, GetFriendsList, {})->Friends.value(0).FriendPlayFabId, saras.PlayFabId);
    EXPECT_EQ(ERROR_OF(EmptyResponse, sara, RemoveFriend, {alis.PlayFabId}), ErrorCode::UserNotFriend);

    // Groups know players by their entities and not by their PlayFabIds, so hers has to be looked
    // up first.
    const auto him = alis.EntityToken.Entity;
    const auto her = CALL(GetAccountInfoResult, ali, GetAccountInfo, {saras.PlayFabId})->AccountInfo.TitleInfo.TitlePlayerAccount;
    const auto group = CALL(CreateGroupResponse, ali, CreateGroup, "Aces", him)->Group;
    EXPECT_EQ(ERROR_OF(CreateGroupResponse, sara, CreateGroup, "Aces", her), ErrorCode::GroupNameNotAvailable);
    EXPECT_EQ(ERROR_OF(EmptyResponse, sara, AcceptGroupInvitation, group, her), ErrorCode::GroupInvitationNotFound);
    CALL(GroupInvitation, ali, InviteToGroup, group, her);
    // The one who invites can't accept for the invited player; that needs her own login.
    EXPECT_EQ(ERROR_OF(EmptyResponse, ali, AcceptGroupInvitation, group, her), ErrorCode::NotAuthorized);
    const auto invitation = CALL(ListMembershipOpportunitiesResponse, sara, ListMembershipOpportunities, her)->Invitations.value(0);
    EXPECT_EQ(invitation.InvitedByEntity.PlayFabId(), alis.PlayFabId);
    CALL(EmptyResponse, sara, AcceptGroupInvitation, invitation.Group, her);
    EXPECT_EQ(CALL(ListMembershipResponse, sara, ListMembership, her)->Groups.value(0).Roles.value(0).RoleId, "members");
    // Members are listed by role, and the invited player is in the second role's list.
    EXPECT_EQ(CALL(ListGroupMembersResponse, ali, ListGroupMembers, group)->Members.value(1).Members.value(0).PlayFabId(), saras.PlayFabId);
    // A plain member can't remove the founder, but may remove herself, which is how she leaves.
    EXPECT_EQ(ERROR_OF(EmptyResponse, sara, RemoveMembers, group, {him}), ErrorCode::NotAuthorized);
    CALL(EmptyResponse, sara, RemoveMembers, group, {her});
    EXPECT_FALSE(CALL(IsMemberResponse, ali, IsMember, group, her)->IsMember);
}

TEST_F(PlayFabWire, ItemsAreUsedUpAndOnlyAdministratorsRunScripts)
{
    server->TitleSetup.Catalog = {Json{{"ItemId", "7"}, {"VirtualCurrencyPrices", {{"GD", 40}}}}};
    EXPECT_EQ(CALL(GetCatalogItemsResult, ali, GetCatalogItems, {})->Catalog.value(0).VirtualCurrencyPrices.value("GD"), 40u);
    // Nothing was granted before, and the server lets a balance fall below zero: 0 - 40 = -40.
    EXPECT_EQ(CALL(ModifyUserVirtualCurrencyResult, ali, SubtractUserVirtualCurrency, {"GD", 40})->Balance, -40);
    // The item has two uses. Asking for three fails without taking any, so the two can still be
    // consumed together; after that the item no longer exists.
    server->PlayFab().GrantItem(alis.PlayFabId, "7", 2);
    const auto item = CALL(GetUserInventoryResult, ali, GetUserInventory, {})->Inventory.value(0).ItemInstanceId;
    EXPECT_EQ(ERROR_OF(ConsumeItemResult, ali, ConsumeItem, {item, 3}), ErrorCode::NoRemainingUses);
    EXPECT_EQ(CALL(ConsumeItemResult, ali, ConsumeItem, {item, 2})->RemainingUses, 0);
    EXPECT_EQ(ERROR_OF(ConsumeItemResult, ali, ConsumeItem, {item}), ErrorCode::ItemNotFound);

    const ExecuteCloudScriptRequest script{"updatePlayerDataAndStats", R"({"statistics":{"Gem":9}})"};
    // The same script fails with a player's login and works with the secret key, which can also
    // name another player.
    EXPECT_EQ(ERROR_OF(ExecuteCloudScriptResult, ali, ExecuteCloudScript, script), ErrorCode::CloudScriptFailed);
    server->PlayFab().SecretKey = "key";
    CALL(ExecuteCloudScriptResult, ali, ExecuteCloudScriptAsServer, "key", saras.PlayFabId, script);
    EXPECT_EQ(server->PlayFab().Statistics(saras.PlayFabId).value("Gem"), 9);
    // The key must not travel over unencrypted HTTP to another host. NotAuthorized shows that the
    // client refused by itself; an attempt to reach this host would end in a ConnectionError.
    Client inClear({"http://example.invalid", "LOCAL"});
    EXPECT_EQ(ERROR_OF(ExecuteCloudScriptResult, inClear, ExecuteCloudScriptAsServer, "key", "1", script), ErrorCode::NotAuthorized);
}

TEST_F(PlayFabWire, EachFailureReportsOneErrorAndBlocksNoLaterWrite)
{
    // A refused connection and a silent server look the same to callers. A successful answer
    // without "data" is an error too, not an empty result.
    const std::pair<Failure, ErrorCode> cases[] = {{Failure::Refusal(), ErrorCode::ConnectionError},
        {Failure::Silence(), ErrorCode::ConnectionError}, {Failure::Error(), ErrorCode::ServiceUnavailable},
        {Failure::Change([](Json& answer) { answer.Remove("data"); }), ErrorCode::JsonParseError}};
    for (const auto& [failure, code] : cases) {
        server->Fail("/Client/", failure);
        EXPECT_EQ(ERROR_OF(EmptyResponse, ali, UpdateAvatarUrl, {"1"}), code);
    }
    // Writes wait for the one before them, so a failed write that was never taken off the queue
    // would leave this one unanswered.
    server->StopFailing();
    EXPECT_EQ(CALL(EmptyResponse, ali, UpdateAvatarUrl, {"1"}).Results.size(), 1);
    Client stranger(settings);
    EXPECT_EQ(ERROR_OF(EmptyResponse, stranger, UpdateAvatarUrl, {"1"}), ErrorCode::NotLoggedIn);
}

TEST_F(PlayFabWire, ARatingIsNotAddedTwiceWhenTheConnectionBreaks)
{
    // When a connection breaks, the client can't know whether the points were added. Sending them
    // again might count 10 twice, so the error is reported after a single request.
    server->Fail("UpdatePlayerStatistics", Failure::Refusal());
    EXPECT_EQ(ERROR_OF(EmptyResponse, ali, UpdatePlayerStatistics, {{{"MMRS5", 10}}}), ErrorCode::ConnectionError);
    EXPECT_EQ(server->Requests("UpdatePlayerStatistics"), 1);
    server->StopFailing();
    // An expired ticket is different: the server refuses before it adds anything, so the client
    // can log in and repeat the write. The total of 10 shows it counted once.
    server->PlayFab().ExpireTickets();
    CALL(EmptyResponse, ali, UpdatePlayerStatistics, {{{"MMRS5", 10}}});
    EXPECT_EQ(server->PlayFab().Statistics(alis.PlayFabId).value("MMRS5"), 10);
}

TEST(ServerProgram, ConfirmedWritesSurviveAKill)
{
    const QTemporaryDir folder;
    QProcess program;
    program.start(QCoreApplication::applicationDirPath() + "/server", ServerArguments(folder.path()));
    ASSERT_TRUE(program.waitForReadyRead());
    // The program chooses its port and names it in its first line of output.
    Client client({"http://127.0.0.1:" + QRegularExpression("playfab-port (\\d+)").match(program.readLine()).captured(1), "LOCAL"});

    QEventLoop waiting;
    const auto fail = [&](const PlayFabError&) { waiting.exit(1); };
    // The kill comes from within the confirmation and leaves the program no chance to save on
    // exit, so the data must be on disk before the answer is sent.
    const auto kill = [&](const UpdateUserDataResult&) {
        program.kill();
        waiting.quit();
    };
    client.LoginWithAndroidDeviceID(
        {"ali", "PC", true}, [&](const LoginResult&) { client.UpdateUserData({{{"Credit", "5"}}}, kill, fail); }, fail);
    ASSERT_EQ(waiting.exec(), 0);
    // The old process must be gone before another server opens the same folder.
    program.waitForFinished();

    const TestServer next(folder.path());
    // The login has to survive as well: if ali were unknown, a new player without Credit would be
    // created here.
    EXPECT_EQ(next.PlayFab().UserData(next.PlayFab().FindOrCreatePlayer("ali")).value("Credit"), "5");
}

#undef ERROR_OF
#undef CALL

} // namespace
