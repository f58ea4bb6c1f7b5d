/*
 * Tests what the client makes of its account at login: statistics, version limits, grants, admin
 * commands, bans and mutes. A typical test puts texts or numbers on the test server, restarts the
 * client, lets the world run and then reads the components in core, the Preferences and what is
 * left on the server. The server and the Preferences outlive a restart, so several tests start
 * repeatedly to show that an order already carried out is not carried out again. Server data has
 * to be in place before the restart, because the login reads it.
 */
#include "Engine/Preferences.h"
#include "Features/Account/AccountFeature/Components.h"
#include "Features/Account/AccountFeature/PlayfabService.h"
#include "Features/Account/Notices/BanView.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Chat/ChatRoomFeature/Components.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Tests/Harness/TestServer.h"

namespace {

class Readers : public OnlineWorld {
protected:
    // User data given here is added to what the server holds, so a call without data restarts with
    // the earlier keys still there. AdminCommandsRunOnceTheyAreDeletedOnTheServer needs this to
    // meet its refused commands again.
    void Start(const QHash<QString, QString>& userData = {}, float seconds = 1)
    {
        server.PlayFab().SetUserData(server.MyPlayFabId(), userData);
        Restart();
        RunFor(seconds);
    }

    // Asks the server's copy, not the client's, so it tells whether a reader has deleted the key
    // after using it.
    bool IsKept(const QString& key) const { return server.PlayFab().UserData(server.MyPlayFabId()).contains(key); }
};

TEST_F(Readers, StatisticsRaiseOrOverwriteTheProfile)
{
    struct Case {
        QHash<QString, int> Given;
        int (*Read)();
        int Unforced;
        int Forced;
    };
    // Every case starts from 800 coins and 1540 XP. Unforced, the larger balance wins: 500 leaves
    // 800, 900 replaces it. Forced, the server's 500 wins. ShopPurchase differs, as forcing leaves
    // the total at 0. A level is worth 500 XP: level 7 with the local bar of 40 gives 7 * 500 + 40
    // = 3540, and XP 25 at the local level 3 gives 1525. Level 0 together with XP 0 changes
    // nothing.
    const Case cases[] = {
        {{{"Credit", 500}}, ValueOf<Credit>, 800, 500},
        {{{"Credit", 900}}, ValueOf<Credit>, 900, 900},
        {{{"WeeklyMMR_V3", -3}}, ValueOf<WeeklyMMR>, 0, -3},
        {{{"ShopPurchase", 70}}, ValueOf<TotalShopPurchasesInIRT>, 70, 0},
        {{{"CurrentLevel", 7}}, ValueOf<Xp>, 3540, 3540},
        {{{"XP", 25}}, ValueOf<Xp>, 1525, 1525},
        {{{"CurrentLevel", 7}, {"XP", 0}}, ValueOf<Xp>, 3500, 3500},
        {{{"CurrentLevel", 0}, {"XP", 0}}, ValueOf<Xp>, 1540, 1540},
    };
    Step();
    for (const auto& [given, read, unforced, forced] : cases)
        for (const auto isForced : {false, true}) {
            core.Replace<Credit>(800);
            core.Replace<TotalShopPurchasesInIRT>(0);
            // The three values have to agree: 3 * 500 + 40 = 1540.
            core.Replace<Xp>(1540).Replace<XpBar>(40).Replace<Level>(3);
            PlayfabService::ApplyStatisticsFromPlayfab(isForced, given);
            EXPECT_EQ(read(), isForced ? forced : unforced) << given.keys().join(' ').toStdString() << isForced;
        }
}

TEST_F(Readers, EachCommandToForceStatisticsAppliesOnce)
{
    RunFor(2);
    // Order 3 forces the balance down to 500. The same order after a restart is already done, so
    // the larger local 800 stays. Order 4 is new and forces 500 again.
    for (const auto& [order, credit] : {std::pair(3, 500), {3, 800}, {4, 500}}) {
        server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Credit", 500}, {"ForceStats", order}});
        Restart();
        Step();
        // Set after the first frame but before the statistics arrive, so that they meet a balance
        // larger than their own.
        core.Replace<Credit>(800);
        RunFor(1);
        EXPECT_EQ(ValueOf<Credit>(), credit);
    }
}

TEST_F(Readers, AnInvalidValueAffectsOnlyItsOwnKey)
{
    server.TitleSetup.Set("GoogleUpdate", "Optional-1.1");
    server.TitleSetup.Set("MinVersion", "soon");
    server.TitleSetup.Set("Granted", "Credit-many-1");
    server.TitleSetup.Set("AdminMessage", "3-No version");
    server.TitleSetup.Set("WeeklyMMRRewardMessage_V2", "table");
    // Valid and invalid texts are mixed on purpose. "Gift-3" lacks its last number, "Tomorrow" is
    // no date, and "tRUE" still counts as true whatever its case.
    Start(
        {{"Defaults", "1-x"}, {"Mute", "Tomorrow"}, {"Granted", "Gift-3"}, {"ChatLicense", "mod|tRUE|12"}, {"BanMessage", "Perm|cheating"}},
        3);
    EXPECT_EQ(core.Count<OptionalUpdate>(), 1);
    EXPECT_EQ(ValueOf<WeeklyMMRRewardMessage>(), "table");
    EXPECT_TRUE(core.Get<ChatLicense>().Accept);
    // "Perm" in place of a date gives a ban that ends in the next calendar year.
    EXPECT_EQ(core.Get<Ban>().ExpirationTime.Year, VlDateTime::Now().Year + 1);
    EXPECT_FALSE(
        core.Has<UnderMinumumVersion>() || core.Has<ForceMute>() || core.Count<GrantedRecieved>() || Preferences::Has("AdminMessage"));
}

TEST_F(Readers, OnlyAnOlderVersionIsLockedOut)
{
    // The application version belongs to the whole process, so it is put back at the end for the
    // tests that follow.
    const auto installed = QCoreApplication::applicationVersion();
    server.TitleSetup.Set("MinVersion", "2.9.1");
    // Versions are compared number by number, not as text: "2.10" is newer than "2.9.1" although
    // it sorts before it, and "2.9" is older than "2.9.1".
    for (const auto& [version, isOld] : std::map<QString, bool>{{"2.9", true}, {"2.9.1", false}, {"2.10", false}, {"3.0", false}}) {
        QCoreApplication::setApplicationVersion(version);
        Start();
        EXPECT_EQ(core.Has<UnderMinumumVersion>(), isOld) << version.toStdString();
    }
    QCoreApplication::setApplicationVersion(installed);
}

TEST_F(Readers, GrantsFromBothSourcesArePaidOnce)
{
    QList<int> paid;
    server.TitleSetup.Set("Granted", "Credit-500-7");
    // The first start pays the 500 for everybody and the player's own 40. The repeated "Gift-3-12"
    // pays nothing. "Credit-60-7" is paid although the grant for everybody also ends in 7, so the
    // numbers of the two sources are remembered separately.
    for (const QString own : {"Credit-40-1", "", "Gift-3-12", "Gift-3-12", "", "Credit-60-7"}) {
        Start(own.isEmpty() ? QHash<QString, QString>() : QHash<QString, QString>{{"Granted", own}}, 3);
        for (const auto grant : core.All<GrantedRecieved>())
            paid << grant.Get<GrantedRecieved>().Amount;
        // The player's own entry is removed from the server even when it was a repetition and paid
        // nothing.
        EXPECT_FALSE(IsKept("Granted"));
    }
    EXPECT_EQ(paid, QList({500, 40, 3, 60}));
    EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["GiftsStock"], 3);
}

TEST_F(Readers, AGrantSurvivesAKillWhileItArrives)
{
    Start({}, 3);
    const auto boxes = ValueOf<NumberOfOwnedLootBoxes>();
    server.TitleSetup.Set("Granted", "LootBox-2-7");
    for (int frames = 0; frames < 3; ++frames) {
        Restart();
        // Once the mark is in the Preferences, the next restart cuts the client off 0, 1 or 2
        // frames later. Neither a lost nor a second payment may result, so the total stays at 2
        // boxes.
        ASSERT_TRUE(RunUntil([] { return Preferences::Has("GrantedToAllLootBox"); }));
        Step(frames);
    }
    Start();
    EXPECT_EQ(ValueOf<NumberOfOwnedLootBoxes>(), boxes + 2);
}

TEST_F(Readers, CoinsWonWhileTheProfileChangesSurviveAnExit)
{
    Start({}, 3);
    for (int frames = 0; frames < 4; ++frames) {
        const auto coins = ValueOf<Credit>();
        // The number differs from round to round, so that each start finds a changed profile and
        // ProfileChangePending appears.
        server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"ShopPurchase", 10 + frames}});
        Restart();
        ASSERT_TRUE(RunUntil([] { return core.Has<ProfileChangePending>(); }));
        core.Create<IncreaseCredit>(100);
        Step(frames);
        // Qt declares aboutToQuit as a private signal, so it is raised by name instead of being
        // emitted.
        QMetaObject::invokeMethod(qApp, "aboutToQuit");
        SceneObject::PauseAll(false);
        Restart();
        Step();
        EXPECT_EQ(ValueOf<Credit>(), coins + 100) << frames;
    }
}

TEST_F(Readers, AdminCommandsRunOnceTheyAreDeletedOnTheServer)
{
    Preferences::Set("Old", 1);
    // While the server refuses to delete the commands, the edits wait, since they would otherwise
    // run again at the next login. The deletion of "Old" does not wait.
    server.Fail("/Client/UpdateUserData", Local::Failure::Error());
    Start({{"EditPrefs", "Int▲a/b▲5§Float▲B▲ 1.5e0§String▲C▲x y§Int▲D▲x§Int▲E"}, {"DeletePrefsKeys", "Old-None"}});
    EXPECT_FALSE(Preferences::Has("a/b") || Preferences::Has("Old"));

    server.StopFailing();
    Start();
    EXPECT_EQ(Preferences::Int("a/b"), 5);
    EXPECT_EQ(Preferences::Float("B"), 1.5f);
    EXPECT_EQ(Preferences::Text("C"), "x y");
    // "D" has a value that is no number and "E" has none. Both are skipped without stopping the
    // other edits, and the commands are gone from the server.
    EXPECT_FALSE(Preferences::Has("D") || Preferences::Has("E") || IsKept("EditPrefs") || IsKept("DeletePrefsKeys"));

    Start({{"ResetPrefs", "1"}}, 6);
    EXPECT_FALSE(Preferences::Has("C"));
    // If ResetPrefs were still on the server, the next start would wipe this value too.
    Preferences::Set("C", 1);
    Start();
    EXPECT_TRUE(Preferences::Has("C"));
}

TEST_F(Readers, AnAdminCommandSetsBalancesAndRatings)
{
    Start({}, 3);
    // Delay PlayFab, so that Nakama answers first.
    server.Fail("/Client/", Local::Failure::Delay(0.5));
    Start({{"EditPrefs", "Int▲Credit▲70§Int▲Gem▲8§Int▲NumberOfLootBoxes▲9§Int▲GiftsStock▲4§Int▲MMRS5▲600§Int▲XpBar▲25§Int▲Level▲7"}}, 3);
    // The second round checks the same balances after another start, when the older values of
    // either back end could have come back.
    for (int start = 0; start < 2; ++start) {
        EXPECT_EQ(ValueOf<Credit>(), 70);
        EXPECT_EQ(ValueOf<Gem>(), 8);
        EXPECT_EQ(ValueOf<NumberOfOwnedLootBoxes>(), 9);
        EXPECT_EQ(ValueOf<MyCurrentGiftsStock>(), 4);
        EXPECT_EQ(ValueOf<MMRS5>(), 600);
        // Level 7 and a bar of 25 make 7 * 500 + 25.
        EXPECT_EQ(ValueOf<Xp>(), 3525);
        Start({}, 3);
    }
}

TEST_F(Readers, ANewInstallationContinuesTheCountOfBans)
{
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"BanTimes", 3}});
    // The server's count of 3 becomes 4. The second installation meets the same ban and leaves it
    // at 4, and the ban with a later end makes it 5.
    const std::tuple<int, QString, int> installations[] = {{0, "2026-12-05", 4}, {0, "2026-12-05", 4}, {7, "2026-12-20", 5}};
    for (const auto& [daysLater, end, times] : installations) {
        server.SetClock(server.Now().addDays(daysLater));
        server.PlayFab().SetUserData(server.MyPlayFabId(), {{"BanMessage", end + "|cheating"}});
        new BanView;
        RunFor(6);
        EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["BanTimes"], times);
        // Has to precede the restart, so that the next round starts without any local record of
        // the ban.
        Preferences::DeleteAll();
        Restart();
    }
}

TEST_F(Readers, AShortMuteSurvivesARestartAndTamperingExtendsIt)
{
    // The text carries the end twice: as game time, and after the reason in seconds since 1970.
    // The two offsets let a test make them disagree.
    const auto mute = [this](int endIn, int freedomIn) {
        const auto end = PlayfabTimeService::GameTimeOf(server.Now().addSecs(endIn));
        Start({{"Mute", end.ToNewString() + "|rude|" + QString::number(server.Now().toSecsSinceEpoch() + freedomIn)}});
        return end;
    };
    const auto end = mute(300, 300);
    EXPECT_EQ(core.Get<ForceMute>().ExpirationTime, end);
    mute(-300, -300);
    EXPECT_FALSE(core.Has<ForceMute>());
    // The date says the mute is over, but the seconds say it has 300 to go. This contradiction
    // prolongs the mute into the next year instead of ending it.
    mute(-300, 300);
    EXPECT_EQ(core.Get<ForceMute>().ExpirationTime.Year, VlDateTime::Now().Year + 1);

    // The device's clock is now a day ahead of the server's, and the server's time arrives late.
    server.SetClock(server.Now().addDays(-1));
    for (const auto* path : {"/Client/GetTime", "get_time"})
        server.Fail(path, Local::Failure::Error());
    mute(300, 300);
    RunFor(16);
    // Supplied by hand, because the requests for the time fail on both back ends. The mute then
    // carries the server's standard reason instead of "rude".
    core.Replace<PlayfabTime>(server.Now());
    Step();
    EXPECT_EQ(core.Get<ForceMute>().Reason, "مسدود از طرف سرور");
}

} // namespace
