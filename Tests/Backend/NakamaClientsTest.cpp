/*
 * Tests the client's side of Nakama: stored data, leaderboards, inventory, catalogue, the copy of
 * a PlayFab account and the emergency switch of server or back end. Requests are asynchronous:
 * their callbacks add a word or an error to heard, and Answers lets time pass and returns what has
 * gathered, in order of arrival. The tests compare this with the objects and scores that the test
 * server really holds, so a request that reports success without effect is noticed too.
 */
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/Nakama/BackendEmergencyScript.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Tests/Backend/NakamaWorld.h"

namespace {

using Local::Failure;

class NakamaClients : public NakamaWorld { };

TEST_F(NakamaClients, SimultaneousWritesKeepEachOthersChanges)
{
    Store("UserData", {{"Old", "1"}, {"Order", "1"}});
    RunFor(1);
    // Every storage request takes a while, so the calls below overlap. If they all read before the
    // first one wrote, the last write would erase the others' keys.
    server.Fail("/v2/storage", Failure::Delay(0.3));
    // Leaves the first read without an answer. That call has to time out and let the waiting ones
    // go on.
    server.Fail("GET /v2/storage/UserData", Failure::Silence(), 1);
    Client().SetUserData({{"Lost", "1"}}, "UserData", Ok(), [this](const QString&) { heard += "timed out"; });
    Client().SetUserData({{"A", "1"}}, "UserData", Ok(), Failed());
    // Changes nothing and removes "Order", the key in the last argument. A removal has to wait its
    // turn like the other writes.
    Client().SetUserData({}, "UserData", Ok(), Failed(), {"Order"});
    Client().SetUserData({{"B", "2"}}, "UserData", Ok(), Failed());
    Client().SetUserData({{"C", "3"}}, "UserData", Ok(), Failed());
    EXPECT_EQ(Answers(15), "timed out, ok, ok, ok, ok");
    for (const auto* key : {"Old", "A", "B", "C"})
        EXPECT_TRUE(Stored("UserData").Has(key)) << key;
    EXPECT_FALSE(Stored("UserData").Has("Order"));
}

TEST_F(NakamaClients, DataInAnUnknownFormatCausesAnErrorAndStays)
{
    // The value is an object where a text is expected. A write reads the stored data first, so it
    // fails with the error of the read and leaves the object untouched.
    const Json nested{{"Deep", Json{{"a", "b"}}}};
    Store("Notes", nested);
    RunFor(1);
    Client().SetUserData({{"A", "1"}}, "Notes", Ok(), Failed());
    EXPECT_TRUE(Answers().startsWith("Error Get User Data: "));
    Client().GetUserData(Ok(), Failed(), {}, "Notes");
    EXPECT_TRUE(Answers().startsWith("Error Get User Data: "));
    EXPECT_EQ(Stored("Notes"), nested);
}

TEST_F(NakamaClients, ForcedScoresAreSetOnceAndFailedOnesStay)
{
    // Name and value are split at the last underscore: "MMRS5_V3_1200" sets MMRS5_V3 to 1200.
    // Entries without a usable number are dropped, and of the two for Lucky the later one, 500,
    // remains. Unknown has no leaderboard, so its entry stays stored for another try.
    Store("UserData", {{"ForceStat", "broken|GiftsGiven_x|Lucky_1|Lucky_500|Unknown_3|Other_9|MMRS5_V3_1200"}});
    server.Nakama().SetScore("Charbarg_MMRS5_V3", me, 20);
    server.TitleSetup.Statistics.insert({{"Lucky", "set"}, {"Other", "set"}});
    RunFor(3);
    EXPECT_EQ((std::vector{Score("Lucky"), Score("Other"), Score("MMRS5_V3")}), (std::vector<std::optional<qint64>>{500, 9, 1200}));
    EXPECT_EQ(Stored("UserData")["ForceStat"].Text(), "Unknown_3");

    // 7 is below the 500 reached before, so this shows that the score is set and not just raised.
    // With no entry left over, the whole key disappears.
    Store("UserData", {{"ForceStat", "Lucky_7"}});
    Restart();
    RunFor(3);
    EXPECT_EQ(Score("Lucky"), 7);
    EXPECT_FALSE(Stored("UserData").Has("ForceStat"));
}

TEST_F(NakamaClients, ALossIsSubtractedEvenIfAnotherLeaderboardFails)
{
    server.Nakama().SetScore("Charbarg_MMRS5_V3", me, 20);
    server.Nakama().SetScore("Charbarg_Gem", me, 20);
    RunFor(1);
    // The failing board stands between the two others, which still have to be sent. The call as a
    // whole reports the error and no success.
    Client().SendLeaderboard({{"MMRS5_V3", -8}, {"Unknown", 1}, {"Gem", -3}}, Ok(), Failed());
    EXPECT_EQ(Answers(), "❌ Failed to send Unknown: Leaderboard not found.");

    Client().GetLeaderboard(
        {"MMRS5_V3", "Gem", "WeeklyMMR_V3"},
        [this](const Nakama_V2Service::Statistics& scores) {
            for (const auto& [name, value] : scores)
                heard += name + ' ' + QString::number(value);
        },
        Failed());
    // The loss on MMRS5_V3 is subtracted: 20 - 8 = 12. Gem reads 0 after -3, not 17, and a board
    // without a score of the player also reads 0.
    EXPECT_EQ(Answers(), "MMRS5_V3 12, Gem 0, WeeklyMMR_V3 0");
}

TEST_F(NakamaClients, ALeaderboardShowsCurrentNamesAndAvatars)
{
    server.TitleSetup.Statistics.insert("Lucky", "set");
    server.Nakama().SetScore("Charbarg_Lucky", Stranger("Sara", "1003|1001|2"), 9);
    RunFor(1);
    core.Replace<MyName>("Ali");
    core.Replace<MyAvatar>(1004);
    Client().SendLeaderboard({{"Lucky", 5}});
    // With empty arguments the profile is filled from MyName and MyAvatar, as the row "Ali
    // 1004|1000|0" shows.
    Client().UpdateUserProfile({}, {}, {}, {});
    RunFor(1);
    Nakama::ApiLeaderboardRecordList records;
    Client().GetLeaderboard("Lucky", 10, Into(records), Failed());
    RunFor(1);

    // This owner has no account and the record no rank. The translation fills in a substitute
    // name, the avatar 1000|1000|0 and place 1000 instead of dropping the row.
    records.Records.append({.OwnerId = "11111111-1111-4111-8111-111111111111"});
    Client().TranslateIApiLeaderboardRecordListInToGetLeaderboardResult(records, [this](const PlayFab::GetLeaderboardResult& board) {
        for (const auto& entry : board.Leaderboard)
            heard += QString("%1 %2 %3").arg(entry.Position).arg(entry.DisplayName, entry.Profile.AvatarUrl);
    });
    EXPECT_EQ(Answers(), "1 Sara 1003|1001|2, 2 Ali 1004|1000|0, 1000 ناشناس 1000|1000|0");
}

TEST_F(NakamaClients, ItemsAreBoughtAndUsedUp)
{
    RunFor(2);
    Client().ConsumeItem("200", 1, Ok(), Failed());
    Client().PurchaseItem("200", 2, Ok(), Failed());
    Client().PurchaseItem("300", 1, Ok(), Failed());
    // Three are asked for and two are there. The request fails as a whole and takes nothing, so
    // the next one still finds 2 and leaves 1.
    Client().ConsumeItem("200", 3, Ok(), Failed());
    Client().ConsumeItem("200", 1, Ok(), Failed());
    Client().ConsumeItem("300", 1, Ok(), Failed());
    Client().ConsumeItem("300", 1, Ok(), Failed());
    EXPECT_EQ(Answers(), "no such item exist!, ok, ok, Error consuming item: not enough charges!, ok, ok, no such item exist!");
    // Amounts are stored as text. Item 300 is missing because an item used up is removed rather
    // than kept at 0.
    EXPECT_EQ(Stored("Inventory"), (Json{{"200", "1"}}));

    Store("Inventory", {{"200", "many"}});
    Client().GetUserInventory(Ok(), Failed());
    EXPECT_EQ(Answers(), "Invalid inventory value for item '200': 'many'");
}

TEST_F(NakamaClients, TheCatalogueSeparatesMoneyFromCurrenciesAndRejectsInvalidPrices)
{
    const auto offer = [this](const char* items) { server.Nakama().SetObject({}, "CatalogItems", "Charbarg", Json::Read(items)); };
    // The first id has spaces to be trimmed. One price is a number and the other a text, and both
    // forms are accepted.
    offer(
        R"({"items":[{"ItemId":" a ","price":100,"Currency":"RM"},{"ItemId":"b","price":"7","Currency":"GD","CustomData":"{\"x\": 1, \"y\": 2}"}]})");
    RunFor(1);
    QList<PlayFab::CatalogItem> catalog;
    Client().GetCatalogData(Into(catalog), Failed());
    RunFor(1);
    ASSERT_EQ(catalog.size(), 2);
    EXPECT_EQ(catalog[0].ItemId, "a");
    EXPECT_EQ(catalog[0].RealCurrencyPrices.value("RM"), 100u);
    EXPECT_TRUE(catalog[0].VirtualCurrencyPrices.isEmpty());
    EXPECT_EQ(catalog[1].VirtualCurrencyPrices.value("GD"), 7u);
    // The custom data has to keep its spaces, so it is passed on as text and not read and written
    // anew.
    EXPECT_EQ(catalog[1].CustomData, R"({"x": 1, "y": 2})");

    // One negative price makes the whole catalogue fail, so no offer with a wrong price gets
    // through.
    offer(R"({"items":[{"ItemId":"a","price":"-1","Currency":"GD"}]})");
    Client().GetCatalogData(Ok(), Failed());
    EXPECT_TRUE(Answers().contains("price"));
}

TEST_F(NakamaClients, ANewAccountIsCopiedFromPlayFabWithoutAdminCommands)
{
    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"Keepsake", "1"}, {"ResetPrefs", "1"}});
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"MMRS5_V3", 30}});
    server.TitleSetup.Set("NakamaHost", "127.0.0.1");
    // In this time the account is copied to Nakama and ResetPrefs is carried out. The command is
    // deleted on PlayFab and left out of the copy, since it would otherwise wipe the preferences
    // once more.
    RunFor(11);
    EXPECT_FALSE(Preferences::Has("NakamaHost")) << "The order has wiped the preferences";
    EXPECT_TRUE(Stored("UserData").Has("Keepsake"));
    EXPECT_FALSE(Stored("UserData").Has("ResetPrefs"));
    EXPECT_FALSE(server.PlayFab().UserData(server.MyPlayFabId()).contains("ResetPrefs"));
    EXPECT_EQ(Stored("Statistic")["MMRS5_V3"].Text(), "30");

    // The second start finds no command. The host from the title data is stored and stays, and the
    // copied statistic now also counts as a score on the leaderboard.
    Restart();
    RunFor(11);
    EXPECT_EQ(Score("MMRS5_V3"), 30);
    EXPECT_EQ(Preferences::Text("NakamaHost"), "127.0.0.1");
}

TEST_F(NakamaClients, ANewDeviceThatPrefersAnEmptyNakamaKeepsThePlayFabProfile)
{
    server.TitleSetup.Set("NakamaPriority", "1");
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Online_GameWon", 70}});
    // Nakama answers first and is preferred, but it is empty. Its empty profile must not overwrite
    // the 70 wins on PlayFab, which arrive a second later.
    server.Fail("LoginWithAndroidDeviceID", Failure::Delay(1));
    RunFor(20);
    EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId()).value("Online_GameWon"), 70);
    EXPECT_EQ(Stored("Statistic")["Online_GameWon"].Text(), "70");
    // Without this check the test would also pass if nothing had been uploaded yet.
    EXPECT_TRUE(Stored("Statistic").Has("Credit")) << "Uploads have begun";
}

TEST_F(NakamaClients, AnEmergencyMessageSetsServerAndBackEndForTheNextStart)
{
    // A double infinity sign separates commands, an omega the name from the value, and underscores
    // the scheme, host, port and key. These examples lack a part or have a port that is no number,
    // a scheme other than http or a host with a slash.
    for (const QString useless : {"", "NakamaData", "OtherΩ1", "BackendNewΩElse", "NakamaDataΩhttp_host_port_key",
             "NakamaDataΩhttp_host_7350", "NakamaDataΩfile_host_7350_key", "NakamaDataΩhttp_a/b_7350_key"}) {
        BackendEmergencyScript::ReadMirrorEmergencyBackendMessage(useless);
        EXPECT_FALSE(Preferences::Has("NakamaData") || Preferences::Has("BackendNew")) << useless.toStdString();
    }
    // The surplus parts after the back end's name and after the key are ignored.
    const auto message = QString("BackendNewΩNakamaΩmore∞∞NakamaDataΩhttp_127.0.0.1_%1_newkey_more").arg(server.Port(Local::Ports::Nakama));
    EXPECT_FALSE(BackendEmergencyScript::WithoutSecrets(message).contains("newkey"));
    BackendEmergencyScript::ReadMirrorEmergencyBackendMessage(message);
    // From here on the server expects the new key, so the "ok" below shows that the restarted
    // client has taken it from the message.
    server.Nakama().ServerKey = "newkey";
    Restart();
    RunFor(1);
    Client().GetTime(Ok(), Failed());
    EXPECT_EQ(Answers(), "ok");
    EXPECT_GT(server.Requests("get_time"), 0);
}

TEST_F(NakamaClients, OnlyTheEmergencyIdLetsTheRoomServerSwitchTheBackEnd)
{
    RunFor(3);
    const auto connection = server.Rooms().ConnectionOf(server.MyPlayFabId());
    ASSERT_NE(connection, 0);
    // The refusal has to be tried first, because the preference would remain once it was set.
    for (const auto isHeeded : {false, true}) {
        if (isHeeded)
            VelloranMirror::instance().MyUniqueId = "Emergency";
        server.Rooms().Links.Send(connection, {"BackendNewΩNakama", "", "", "", VlmKeyCodes::Emergency});
        RunFor(1);
        EXPECT_EQ(Preferences::Has("BackendNew"), isHeeded);
    }
    // The mirror is a shared instance, so the id is put back after the test has changed it.
    VelloranMirror::instance().MyUniqueId = server.MyPlayFabId();
}

} // namespace
