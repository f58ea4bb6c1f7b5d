/*
 * Tests that an account survives trouble with its two back ends, PlayFab and Nakama, and with the
 * device: outages, slow or late requests, wiped devices, restored backups and a full disk. The
 * application runs against a local server, which can be told to refuse, delay or change requests.
 * A typical test plays a first session, causes trouble, changes coins or boxes, and compares the
 * result with the exact sum, so that both a lost change and one counted twice show up. Tests with
 * their own preferences file close it at the end, before its temporary folder is deleted.
 */
#include "Engine/Clock.h"
#include "Engine/Configuration.h"
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Features/Account/AccountFeature/PlayerProfile.h"
#include "Features/Account/AdminTools/AdminTools.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabAlternativeFeature/PlayfabAlternativeService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabFeature/EconomyComponents.h"
#include "Features/Backend/PlayfabFeature/LoginComponents.h"
#include "Features/Chat/IngameChatFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Economy/BundlesFeature/BundlesService.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BattlePass_V2Feature/BP2View.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Shell/TestTools/TestOperations.h"
#include "Platform/Chance.h"
#include "Server/Alternative/AlternativePart.h"
#include "Tests/Harness/FullDisk.h"
#include "Tests/Harness/TestServer.h"

#include <QTemporaryDir>

namespace {

using Local::Failure;

// Parts of request paths, with which `server.Fail` selects the requests to one back end.
constexpr auto playFab = "/Client/";
constexpr auto nakama = "/v2/";

class Account : public OnlineWorld {
protected:
    // Use a fixed seed. Otherwise, two runs of the application could by chance give different changes the same revision.
    Account() { Chance::Seed(1); }
    ~Account() override { Chance::Seed({}); }

    /// Closes the application and replaces its preferences with the backup. Call `Open` to start the application again.
    void RestartFrom(const QString& backup, const QString& file)
    {
        Restart();
        // `QFile::copy` doesn't overwrite an existing file, so the old one has to go first.
        QFile::remove(file);
        QFile::copy(backup, file);
        Preferences::Open(file);
    }

    // Restarts the application and looks up `avatar` again for the new run. It is the last avatar
    // of the catalogue, which a new player doesn't own.
    void Open()
    {
        Restart();
        Step();
        avatar = Catalogue::EntityOf(ItemKind::Avatar, Catalogue::Items(ItemKind::Avatar).back().Id);
    }

    // Acts like a new installation on the same device: the preferences are gone, but the login
    // still leads to the same account.
    void WipeDevice()
    {
        Preferences::DeleteAll();
        Open();
    }

    // Sets the values that `ExpectProfile` looks for: 7 * 500 + 25 = 3525 experience points, which
    // are level 7 with 25 points in the bar. The assertion ensures that the avatar is locked
    // before, so finding it unlocked later proves that it was restored.
    void Play()
    {
        ASSERT_FALSE(avatar.Is<Unlocked>());
        core.Replace<Credit>(987'654);
        core.Replace<Xp>(7 * 500 + 25).Replace<XpBar>(25).Replace<Level>(7);
        core.Replace<NumberOfOwnedLootBoxes>(41);
        core.Replace<MyName>("Shirin");
        avatar.Set<Unlocked>();
    }

    /// Restarts the application, and plays for long enough to copy a new account to Nakama.
    void PlayFirstSession()
    {
        Open();
        RunFor(1);
        Play();
        RunFor(11);
    }

    /// Makes the preferences look like those of an older version, which didn't store the values at the start of each run.
    static void ForgetStarts()
    {
        for (const auto* name : {"RememberedUserData", "RememberedStatistics", "RememberedLooks"}) {
            auto stored = Json::Read(Preferences::Text(name).toUtf8());
            stored.Remove("Starts");
            Preferences::Set(name, stored.WriteText());
        }
    }

    // Checks the values in the running application, not those on the server. `GlobalLoading` must
    // be gone as well, so a profile that is right but still loading doesn't pass.
    void ExpectProfile() const
    {
        EXPECT_EQ(ValueOf<Credit>(), 987'654);
        EXPECT_EQ(ValueOf<Xp>(), 3525);
        EXPECT_EQ(ValueOf<NumberOfOwnedLootBoxes>(), 41);
        EXPECT_TRUE(avatar.Is<Unlocked>());
        EXPECT_FALSE(core.Is<GlobalLoading>());
    }

    // Reads directly from the server's storage. The collection ("UserData" or "Statistic") selects
    // the object, while the key is the same for both.
    Json OnNakama(const QString& collection) const { return server.Nakama().Object(server.MyNakamaId(), collection, "Charbarg"); }

    CoreEntity avatar;
};

TEST_F(Account, IsOnBothBackEndsAfterTheFirstSession)
{
    PlayFirstSession();
    EXPECT_TRUE(core.Holder<Playfab>().Get<PlayfabNewPlayer>().value);
    EXPECT_EQ(BackendService::LocalId(), server.MyPlayFabId());

    auto data = PlayerProfile::Data();
    // Guards the loop below, which would pass without comparing anything if the profile were
    // empty.
    ASSERT_GE(data.size(), 17);
    // The expected value is built from the server's own ids, in the form PlayFab id, "||", Nakama
    // id.
    data["BackendsId"] = server.MyPlayFabId() + "||" + server.MyNakamaId();
    for (const auto& kept : {server.PlayFab().UserData(server.MyPlayFabId()), OnNakama("UserData").TextMap()}) {
        for (const auto& key : data.keys())
            EXPECT_TRUE(kept.contains(key) && kept[key] == data[key]) << key.toStdString();
        EXPECT_TRUE(kept["Avatars"].endsWith(QString::number(avatar.Get<CatalogueEntry>().Id)));
    }
    EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["Credit"], 987'654);
    EXPECT_EQ(OnNakama("Statistic")["CurrentLevel"].Int(), 7);
    EXPECT_EQ(server.Requests("leaderboard/Charbarg_Revision"), 0) << "No Nakama has such a board.";

    Open();
    RunFor(6);
    ExpectProfile();
    EXPECT_FALSE(core.Holder<Playfab>().Get<PlayfabNewPlayer>().value);
}

// The wiped device takes a guest name before the account has been read. The stored name must
// replace it, and the guest name must not reach PlayFab.
TEST_F(Account, KeepsItsNameOnANewDevice)
{
    PlayFirstSession();
    WipeDevice();
    core.Replace<MyName>("Guest 123");
    RunFor(2);
    EXPECT_EQ(ValueOf<MyName>(), "Shirin");
    EXPECT_EQ(server.PlayFab().Player(server.MyPlayFabId())["DisplayName"].Text(), "Shirin");
}

// A kind of failure, the requests it affects, and the back end that must be current after a start
// on a wiped device. `Name` becomes part of the test's name.
struct Trouble {
    const char* Name;
    const char* Where;
    Failure How;
    MyCurrentBackend Current;
};

class TroubledAccount : public Account, public testing::WithParamInterface<Trouble> { };

TEST_P(TroubledAccount, IsRestoredOnAWipedDeviceAndCanBeChanged)
{
    PlayFirstSession();
    server.Fail(GetParam().Where, GetParam().How);
    WipeDevice();
    // Long enough to give up on a back end that never answers, as in "PlayFabSilent", and to load
    // the profile from the other one.
    RunFor(12);
    EXPECT_EQ(BackendService::CurrentBackend(), GetParam().Current);
    ExpectProfile();
    EXPECT_EQ(OnNakama("UserData")["BackendsId"].Text(), server.MyPlayFabId() + "||" + server.MyNakamaId());

    int successes = 0, failures = 0;
    const auto succeed = [&] { ++successes; };
    const auto fail = [&](const QString&) { ++failures; };
    BackendUserDataService::UpdateUserData({{"Note", "1"}}, succeed, fail);
    BackendStatisticService::SendStatistic({{"BugReport", 1}}, succeed, fail);
    RunFor(35);
    // Both writes must report success exactly once, even while a back end is down.
    EXPECT_EQ(successes, 2);
    EXPECT_EQ(failures, 0);

    server.StopFailing();
    WipeDevice();
    RunFor(2);
    ExpectProfile();
}

// Nakama takes over if PlayFab refuses or stays silent. A PlayFab that is merely two seconds late
// stays current, and so it does when Nakama has the trouble. In the last case, the login succeeds
// but its answer lacks the player's data, which must then be loaded in another way.
INSTANTIATE_TEST_SUITE_P(, TroubledAccount,
    testing::Values(Trouble{"None", "nowhere", Failure::Error(), MyCurrentBackend::Playfab},
        Trouble{"PlayFabDown", playFab, Failure::Refusal(), MyCurrentBackend::Nakama},
        Trouble{"PlayFabSlow", playFab, Failure::Delay(2), MyCurrentBackend::Playfab},
        Trouble{"PlayFabSilent", playFab, Failure::Silence(), MyCurrentBackend::Nakama},
        Trouble{"NakamaDown", nakama, Failure::Refusal(), MyCurrentBackend::Playfab},
        Trouble{"NakamaSlow", nakama, Failure::Delay(2), MyCurrentBackend::Playfab},
        Trouble{"NakamaSilent", nakama, Failure::Silence(), MyCurrentBackend::Playfab},
        Trouble{"LoginWithoutData", "/Client/Login",
            Failure::Change([](Json& answer) { answer.GetOrAdd("data").Remove("InfoResultPayload"); }), MyCurrentBackend::Playfab}),
    [](const auto& info) { return info.param.Name; });

TEST_F(Account, IsNotOverwrittenByADeviceThatCouldNotReadIt)
{
    PlayFirstSession();
    server.Fail(playFab, Failure::Refusal());
    // Only reading fails here. The device can still log in to Nakama and write to it, so it could
    // replace the account with its own nearly empty one.
    server.Fail("GET /v2/storage", Failure::Error());
    WipeDevice();
    RunFor(1);
    core.Replace<Credit>(ValueOf<Credit>() - 1000);
    // A new player owns one box, so this spends one. The coins go from 0 to -1000. Once the
    // account is readable, the results must be 987'654 - 1000 = 986'654 and 41 - 1 = 40.
    core.Replace<NumberOfOwnedLootBoxes>(0);
    RunFor(6);
    EXPECT_EQ(OnNakama("Statistic")["Credit"].Int(), 987'654);
    EXPECT_EQ(OnNakama("UserData")["OwnedLootBoxes"].Int(), 41);
    // Now the device can read the account. Only the coins and the box that were spent on this device are subtracted.
    server.StopFailing();
    RunFor(40);
    EXPECT_EQ(OnNakama("Statistic")["Credit"].Int(), 986'654);
    EXPECT_EQ(OnNakama("UserData")["OwnedLootBoxes"].Int(), 40);
}

/// The account is from an older version, which stored no revisions.
TEST_F(Account, AnUpdateKeepsChangesThatPlayFabHasMissed)
{
    // PlayFab is behind, with 1000 coins and a weekly rating of 25. Nakama has 1500 and 50, and
    // the device also knows the 1500. PlayFab is down during the first start, and when it returns,
    // its lower values must not replace the others.
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Credit", 1000}, {"WeeklyMMR_V3", 25}});
    server.Nakama().SetObject(server.MyNakamaId(), "Statistic", "Charbarg", {{"Credit", "1500"}});
    server.Nakama().SetScore("Charbarg_WeeklyMMR_V3", server.MyNakamaId(), 50);
    Preferences::Set("Credit", 1500);
    server.Fail(playFab, Failure::Refusal());
    RunFor(11);
    server.StopFailing();
    RunFor(40);
    EXPECT_EQ(ValueOf<Credit>(), 1500);
    EXPECT_EQ(ValueOf<WeeklyMMR>(), 50);
    EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["Credit"], 1500);
}

TEST_F(Account, AnUpdateKeepsUnsentChanges)
{
    PlayFirstSession();
    server.Fail(" /", Failure::Refusal());
    WipeDevice();
    RunFor(1);
    // The wiped device couldn't read the account, so it counts from 0 to 500. After the update,
    // these 500 must be added to the stored 987'654 and not be taken for the whole balance.
    core.Replace<Credit>(ValueOf<Credit>() + 500);
    RunFor(1);
    ForgetStarts();
    server.StopFailing();
    Open();
    RunFor(6);
    EXPECT_EQ(ValueOf<Credit>(), 987'654 + 500);
}

TEST_F(Account, RestoringABackupOfAnOlderVersionCountsNothingTwice)
{
    const QTemporaryDir folder;
    const auto file = folder.filePath("preferences.json"), backup = folder.filePath("backup.json");
    Preferences::Open(file);
    PlayFirstSession();
    server.Fail(" /", Failure::Refusal());
    Open();
    core.Replace<Credit>(ValueOf<Credit>() + 500);
    RunFor(1);
    Restart();
    ForgetStarts();
    // The backup is copied from the file, so the changed preferences must be on disk first.
    Preferences::Save();
    // The backup lists the 500 coins as unsent. The next run sends them, so the restored file
    // offers them a second time. The correct balance is 987'654 + 500 - 7 = 988'147, whereas
    // 988'647 would mean that they counted twice.
    QFile::copy(file, backup);
    server.StopFailing();
    Open();
    RunFor(35);
    core.Replace<Credit>(ValueOf<Credit>() - 7);
    RunFor(1);

    RestartFrom(backup, file);
    Open();
    RunFor(6);
    EXPECT_EQ(ValueOf<Credit>(), 987'654 + 500 - 7);
    Preferences::Open({});
}

/// The backup contains changes that haven't reached every back end yet. They arrive there before the backup is restored.
TEST_F(Account, RestoringABackupCountsNothingTwice)
{
    const QTemporaryDir folder;
    const auto file = folder.filePath("preferences.json"), backup = folder.filePath("backup.json");
    Preferences::Open(file);
    PlayFirstSession();
    // Each back end stores the maximum number of runs, and doesn't know those of the other one. This can happen if each was down for
    // months.
    const auto runsFrom = [](int first) {
        // Returns a hundred consecutive run numbers, such as "1000-1001-…-1099". PlayFab's start
        // at 1000 and Nakama's at 2000, so the two lists have nothing in common.
        QStringList runs;
        for (int run = first; run < first + 100; ++run)
            runs << QString::number(run);
        return runs.join('-');
    };
    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"Runs", runsFrom(1000)}});
    server.Nakama().SetObject(server.MyNakamaId(), "UserData", "Charbarg", OnNakama("UserData").Set("Runs", runsFrom(2000)));
    // Three rounds: both back ends are down and the coins are sent after a restart, both are down
    // and the coins are sent by the same run, and only PlayFab is down. Each round starts with the
    // balance that the previous one left.
    for (const auto& [away, isSentInSameRun] : {std::pair(" /", false), {" /", true}, {playFab, true}}) {
        const auto coins = ValueOf<Credit>();
        server.Fail(away, Failure::Refusal());
        Open();
        core.Replace<Credit>(coins + 500);
        RunFor(35);
        QFile::remove(backup);
        QFile::copy(file, backup);
        server.StopFailing();
        if (!isSentInSameRun)
            Open();
        RunFor(35);
        core.Replace<Credit>(ValueOf<Credit>() - 7);
        RunFor(1);

        RestartFrom(backup, file);
        Open();
        // The restored run makes a change of its own on top of the old ones. A round must add 500
        // - 7 + 20 = 513 coins. A gain of 1013 would mean that the 500 from the backup counted
        // twice.
        core.Replace<Credit>(ValueOf<Credit>() + 20);
        RunFor(6);
        EXPECT_EQ(ValueOf<Credit>(), coins + 500 - 7 + 20) << away << isSentInSameRun;
    }
    Preferences::Open({});
}

/// The player starts the application offline more often than `SyncState` can record separately.
TEST_F(Account, ManyOfflineRunsOnABackupAllCount)
{
    const QTemporaryDir folder;
    const auto file = folder.filePath("preferences.json"), backup = folder.filePath("backup.json");
    Preferences::Open(file);
    server.Fail(playFab, Failure::Refusal());
    PlayFirstSession();
    QFile::copy(file, backup);
    for (int match = 0; match < 30; ++match) {
        core.Replace<Credit>(ValueOf<Credit>() + 100);
        RunFor(1);
    }

    RestartFrom(backup, file);
    // PlayFab is still down, so now the device is offline. The backup lacks the 30 * 100 coins
    // that have reached only Nakama, and the twelve runs add 12 * 10. Together with the 987'654
    // coins of the first session, that must give 990'774.
    server.Fail(nakama, Failure::Refusal());
    for (int run = 0; run < 12; ++run) {
        Open();
        core.Replace<Credit>(ValueOf<Credit>() + 10);
        RunFor(1);
    }
    server.StopFailing();
    Open();
    RunFor(6);
    EXPECT_EQ(ValueOf<Credit>(), 987'654 + 30 * 100 + 12 * 10);
    Preferences::Open({});
}

TEST_F(Account, ChangesToRestoredPreferencesReachABackEndThatWasDown)
{
    const QTemporaryDir folder;
    const auto file = folder.filePath("preferences.json"), backup = folder.filePath("backup.json");
    Preferences::Open(file);
    PlayFirstSession();
    QFile::copy(file, backup);
    server.Fail(nakama, Failure::Refusal());
    core.Replace<Credit>(ValueOf<Credit>() + 500);
    RunFor(6);

    RestartFrom(backup, file);
    server.StopFailing();
    // The back ends swap roles: PlayFab alone has the 500 coins, and Nakama alone will get the
    // loss of 7. The backup is older than both changes. When both back ends are up again, the two
    // changes must be combined to 987'654 + 500 - 7 = 988'147.
    server.Fail(playFab, Failure::Refusal());
    Open();
    RunFor(12);
    core.Replace<Credit>(ValueOf<Credit>() - 7);
    RunFor(6);
    server.StopFailing();
    Restart();
    Preferences::Open(file);
    Open();
    RunFor(12);
    EXPECT_EQ(ValueOf<Credit>(), 987'654 + 500 - 7);
    Preferences::Open({});
}

TEST_F(Account, AFullDiskCountsNothingTwice)
{
    const QTemporaryDir folder;
    const auto file = folder.filePath("preferences.json");
    Preferences::Open(file);
    PlayFirstSession();
    // The coins are earned offline. They are sent only after the disk has become full.
    server.Fail(" /", Failure::Refusal());
    Open();
    core.Replace<Credit>(ValueOf<Credit>() + 500);
    RunFor(1);
    server.StopFailing();
    const FullDisk disk;
    // Since nothing can be saved any more, each round starts from the same old file, in which the
    // 500 coins are still unsent. They must count just once, although the first round already
    // delivers them. The rounds must therefore start with 988'154, 989'154 and 990'154 coins.
    for (int start = 0; start < 3; ++start) {
        Restart();
        Preferences::Open(file);
        Open();
        RunFor(6);
        EXPECT_EQ(ValueOf<Credit>(), 987'654 + 500 + 1000 * start);
        core.Replace<Credit>(ValueOf<Credit>() + 1000);
        RunFor(6);
    }
    Preferences::Open({});
}

/// A revision increases by about a thousand with every change, so it can exceed 32 bits.
TEST_F(Account, AcceptsRevisionsBeyond32Bits)
{
    PlayFirstSession();
    // The next change raises the revision above 2,147,483,647. If it wrapped around to a negative
    // number, the 42 boxes would seem older than the 41, and the wiped device would get 41 back.
    const auto last = QString::number(INT_MAX);
    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"Revision", last}});
    server.Nakama().SetObject(server.MyNakamaId(), "UserData", "Charbarg", OnNakama("UserData").Set("Revision", last));
    WipeDevice();
    RunFor(11);
    core.Replace<NumberOfOwnedLootBoxes>(42);
    RunFor(6);
    WipeDevice();
    RunFor(11);
    EXPECT_EQ(ValueOf<NumberOfOwnedLootBoxes>(), 42);
}

TEST_F(Account, TheFullerBackEndWinsIfNoInstallationHasReadBoth)
{
    server.Fail(nakama, Failure::Refusal());
    PlayFirstSession();
    for (int match = 0; match < 9; ++match) {
        core.Replace<Credit>(ValueOf<Credit>() + 10);
        core.Replace<NumberOfOwnedLootBoxes>(ValueOf<NumberOfOwnedLootBoxes>() + 1);
        RunFor(1);
    }
    server.StopFailing();
    server.Fail(playFab, Failure::Refusal());
    // This installation sees only Nakama, which knows nothing of the first session, so it leaves a
    // second, nearly empty account there with 50 coins.
    WipeDevice();
    core.Replace<Credit>(50);
    RunFor(11);
    server.StopFailing();
    // The next installation finds two accounts without a common history. They must not be added
    // up: PlayFab's wins, with 987'654 + 9 * 10 = 987'744 coins and 41 + 9 = 50 boxes. Nakama's 50
    // coins are dropped.
    WipeDevice();
    RunFor(11);
    EXPECT_EQ(ValueOf<Credit>(), 987'654 + 90);
    EXPECT_EQ(ValueOf<NumberOfOwnedLootBoxes>(), 50);
}

TEST_F(Account, ALateWriteCountsNothingTwice)
{
    PlayFirstSession();
    // In the first case, the application restarts after 3 seconds. In the second, it keeps running
    // for 15, which gives it time to send the delayed write again by itself.
    for (const bool isSentAgainBefore : {false, true}) {
        const auto coins = ValueOf<Credit>();
        // A single write of the statistics is held back for 20 seconds and then still takes
        // effect.
        server.Fail("/Client/UpdatePlayerStatistics", Failure::Late(20), 1);
        core.Replace<Credit>(coins + 100);
        RunFor(isSentAgainBefore ? 15 : 3);
        if (!isSentAgainBefore)
            Open();
        RunFor(3);
        core.Replace<Credit>(ValueOf<Credit>() + 1000);
        RunFor(20);
        // Confirms that the trouble has really happened: the late write has replaced the newer
        // coins + 1100 on PlayFab with coins + 100. The next start must repair that.
        ASSERT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["Credit"], coins + 100);
        Open();
        RunFor(6);
        EXPECT_EQ(ValueOf<Credit>(), coins + 1100) << isSentAgainBefore;
        EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["Credit"], coins + 1100) << isSentAgainBefore;
    }
}

/// Nakama answers first, but lacks some of the player's coins and boxes.
TEST_F(Account, ADebtIsSubtractedFromWhatTheSecondBackEndAdds)
{
    PlayFirstSession();
    core.Replace<Credit>(300);
    core.Replace<NumberOfOwnedLootBoxes>(0);
    RunFor(6);
    server.Fail(nakama, Failure::Refusal());
    core.Replace<Credit>(800);
    core.Replace<NumberOfOwnedLootBoxes>(5);
    RunFor(6);
    server.StopFailing();
    // Now PlayFab has 800 coins and 5 boxes, but Nakama only 300 and 0. The delay makes Nakama's
    // lower values arrive first.
    server.Fail(playFab, Failure::Delay(2.5));
    WipeDevice();
    // Spends 1000 coins and the new player's one box before anything is loaded. Nakama's 300 coins
    // leave a debt of 700, and PlayFab's further 500 must go towards it, so the balance is 0. If
    // the debt were forgotten after Nakama's answer, 500 coins would remain. Likewise, one box is
    // still owed when PlayFab adds 5, which leaves 4.
    core.Replace<Credit>(ValueOf<Credit>() - 1000);
    core.Replace<NumberOfOwnedLootBoxes>(0);
    RunFor(20);
    EXPECT_EQ(ValueOf<Credit>(), 0);
    EXPECT_EQ(ValueOf<NumberOfOwnedLootBoxes>(), 4);
}

/// The backup was made before the player earned the last 100 coins.
TEST_F(Account, ADebtIsNotSubtractedFromLaterEarnings)
{
    const QTemporaryDir folder;
    const auto file = folder.filePath("preferences.json"), backup = folder.filePath("backup.json");
    Preferences::Open(file);
    PlayFirstSession();
    core.Replace<Credit>(0);
    RunFor(6);
    WipeDevice();
    core.Replace<Credit>(0);
    RunFor(20);
    QFile::copy(file, backup);
    core.Replace<Credit>(100);
    RunFor(6);

    // The backup says 0 coins, while the back ends have the 100 that were earned since. No debt
    // from the restored preferences may reduce them.
    RestartFrom(backup, file);
    Open();
    RunFor(6);
    EXPECT_EQ(ValueOf<Credit>(), 100);
    Preferences::Open({});
}

/// The backup was made before Nakama received the 2000 coins that an administrator had given the player. When the backup is restored,
/// PlayFab is down.
TEST_F(Account, AGiftThatOneBackEndHadMissedCountsOnce)
{
    const QTemporaryDir folder;
    const auto file = folder.filePath("preferences.json"), backup = folder.filePath("backup.json");
    Preferences::Open(file);
    PlayFirstSession();
    // The gift raises PlayFab's balance from 987'654 to 989'654, while Nakama keeps the old one.
    // Because writes to Nakama's storage fail next, the backup is made while the 2000 coins are
    // still due there.
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Credit", 989'654}});
    server.Fail("PUT /v2/storage", Failure::Error());
    WipeDevice();
    RunFor(20);
    QFile::copy(file, backup);
    server.StopFailing();
    RunFor(40);
    core.Replace<Credit>(989'754);
    RunFor(6);

    // Nakama has received the gift by now, and 100 more coins. The restored preferences still
    // consider the gift unsent, and PlayFab isn't there to correct them. Sending it again would
    // give 991'754.
    server.Fail(playFab, Failure::Refusal());
    RestartFrom(backup, file);
    Open();
    RunFor(20);
    EXPECT_EQ(ValueOf<Credit>(), 989'754);
    Preferences::Open({});
}

TEST_F(Account, WritesThatAlwaysFailDoNotPileUp)
{
    PlayFirstSession();
    server.Fail("/Client/UpdateUserData", Failure::Error());
    core.Replace<NumberOfOwnedLootBoxes>(0);
    RunFor(60);
    // The first minute lets the stored record reach its final size. Another ten minutes of failing
    // writes must not make it any longer.
    const auto size = Preferences::Text("RememberedUserData").size();
    RunFor(600);
    EXPECT_EQ(Preferences::Text("RememberedUserData").size(), size);
}

TEST_F(Account, PlayFabCatchesUpAfterAnHour)
{
    PlayFirstSession();
    server.Fail(playFab, Failure::Refusal());
    WipeDevice();
    RunFor(12);
    core.Replace<Credit>(ValueOf<Credit>() + 100);
    // The server's clock and the application's skip the same hour, so they still agree afterwards.
    // No frames run in between, as if the device had been asleep.
    server.SetClock(server.Now().addSecs(3600));
    Clock::AddSleep(3600);
    server.StopFailing();
    RunFor(60);
    EXPECT_EQ(ValueOf<Credit>(), 987'754);
    EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["Credit"], 987'754);
    EXPECT_EQ(OnNakama("Statistic")["Credit"].Int(), 987'754);
}

/// Apart from the mute, both back ends have the same data.
TEST_F(Account, ANewInstallationAppliesAMuteFromOneBackEnd)
{
    PlayFirstSession();
    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"Mute", "Perm|rude"}});
    // Nakama is preferred and also answers first, but it doesn't know the mute. PlayFab's later
    // answer must still apply it, and Nakama's data must not erase it on PlayFab.
    server.TitleSetup.Set("NakamaPriority", "1");
    server.Fail(playFab, Failure::Delay(2));
    WipeDevice();
    RunFor(20);
    EXPECT_TRUE(core.Has<ForceMute>());
    EXPECT_EQ(server.PlayFab().UserData(server.MyPlayFabId())["Mute"], "Perm|rude");
}

TEST_F(Account, ComesFromPlayFabIfThePreferredNakamaFails)
{
    PlayFirstSession();
    server.TitleSetup.Set("NakamaPriority", "1");
    server.Fail("GET /v2/storage", Failure::Error());
    WipeDevice();
    RunFor(20);
    // The login to Nakama works, so it stays the current back end. Only its storage can't be read,
    // and the profile has to come from PlayFab.
    EXPECT_EQ(BackendService::CurrentBackend(), MyCurrentBackend::Nakama);
    ExpectProfile();
}

TEST_F(Account, CanStartOnNakamaAlone)
{
    server.Fail(playFab, Failure::Refusal());
    PlayFirstSession();
    // An account that began without PlayFab is marked as such in both the user data and the
    // statistics.
    EXPECT_EQ(OnNakama("UserData")["LoginWithOutPlayfab"].Text(), "1");
    EXPECT_EQ(OnNakama("Statistic")["LoginWithOutPlayfab"].Int(), 1);
    WipeDevice();
    RunFor(2);
    ExpectProfile();
    // Nakama now takes 4.5 seconds for each answer, and its web socket never opens. Neither may
    // keep the profile from loading.
    server.Fail(nakama, Failure::Delay(4.5));
    server.Fail("/ws", Failure::Silence());
    WipeDevice();
    RunFor(25);
    ExpectProfile();
}

TEST_F(Account, SurvivesAKillDuringAnUpload)
{
    PlayFirstSession();
    // Ends the application one to six frames after the start of an upload, to interrupt it at
    // different stages. The device is wiped as well, so the profile can only come from what the
    // back ends have stored.
    for (int frames = 1; frames <= 6; ++frames) {
        BackendUserDataService::UpdateUserData(PlayerProfile::Data(), {}, {});
        BackendStatisticService::SendStatistic(PlayerProfile::Statistics(), {}, {});
        Step(frames);
        WipeDevice();
        RunFor(1);
        ExpectProfile();
    }
}

TEST_F(Account, RecoversFromTheLossOfBothBackEnds)
{
    PlayFirstSession();
    server.Fail(playFab, Failure::Refusal());
    server.Fail(nakama, Failure::Refusal());
    server.Fail("alternative", Failure::Silence());
    WipeDevice();
    QStringList errors;
    const auto fail = [&](const QString& error) { errors << error; };
    BackendUserDataService::UpdateUserData({{"Note", "1"}}, {}, fail);
    BackendUserDataService::GetUserData({}, {}, fail);
    BackendStatisticService::SendStatistic({{"BugReport", 1}}, {}, fail);
    BackendService::GetTime({}, {}, [&](const PlayFabError& error) { fail(error.ErrorMessage); });
    // While the login is still being tried, requests must wait instead of failing at once. After
    // 31 seconds, each of the four must have failed exactly once, even though the login was
    // started again in between.
    EXPECT_TRUE(errors.isEmpty());
    GameController::instance().RefreshPlayfab();
    RunFor(31);
    EXPECT_EQ(errors.size(), 4);
    EXPECT_EQ(errors.filter("❌ Both backends failed. PlayFab: Must be logged in").size(), 1);
    EXPECT_FALSE(core.Is<GlobalLoading>() || core.Holder<Backend>().Has<BackendId>());

    server.StopFailing();
    // Another login is enough to restore the account, without a restart.
    GameController::instance().RefreshPlayfab();
    RunFor(1);
    ExpectProfile();
}

TEST_F(Account, AWriteFailsOnlyIfBothBackEndsFail)
{
    RunFor(1);
    server.Fail(nakama, Failure::Error());
    server.Fail(playFab, Failure::Delay(1));
    // Collects the answers in order, so a second callback would show up as well. Nakama's error
    // comes first and must not be reported, because PlayFab succeeds a second later.
    QString heard;
    BackendUserDataService::UpdateUserData({{"Note", "1"}}, [&] { heard += "done"; }, [&](const QString&) { heard += "failed"; });
    RunFor(3);
    EXPECT_EQ(heard, "done");
}

TEST_F(Account, AnInvalidOpponentIdDoesNotBlockNakamaWrites)
{
    RunFor(11);
    // The id contains a null character. Nakama must get it without that character, as "AB", and
    // the boxes changed at the same time must arrive too.
    BackendUserDataService::UpdateUserData({{"LastOpponentPlayfabId", "A" + QString(QChar::Null) + "B"}});
    core.Replace<NumberOfOwnedLootBoxes>(41);
    RunFor(11);
    EXPECT_EQ(OnNakama("UserData")["OwnedLootBoxes"], "41");
    EXPECT_EQ(OnNakama("UserData")["LastOpponentPlayfabId"], "AB");
}

TEST_F(Account, RatingsAddUpOnBothBackEnds)
{
    RunFor(11);
    // The back ends must add up the changes, 20 + 5 - 7 = 18. If they kept the latest one, they
    // would have -7.
    for (const auto change : {20, 5, -7}) {
        core.Create<MMRUpdater>(change);
        RunFor(0.5f);
    }
    EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["MMRS5"], 18);
    EXPECT_EQ(OnNakama("Statistic")["MMRS5"].Int(), 18);
}

TEST_F(Account, TitleDataDecidesWhichBackEndIsCurrent)
{
    using enum MyCurrentBackend;
    // Tries all six combinations of the late back end and the side that holds the key. The key
    // must make Nakama current even if just one side has it. After its removal, PlayFab must be
    // current again and the copy in the preferences gone.
    for (const auto* late : {playFab, nakama})
        for (const auto side : {Local::Side::PlayFab, Local::Side::Nakama, Local::Side::Both}) {
            server.StopFailing();
            server.Fail(late, Failure::Delay(0.5));
            server.TitleSetup.Set("NakamaPriority", "", side);
            Open();
            RunFor(4);
            EXPECT_EQ(std::pair(BackendService::CurrentBackend(), BackendService::LocalId()), std::pair(Nakama, server.MyNakamaId()));

            server.TitleSetup.Remove("NakamaPriority");
            Open();
            RunFor(4);
            EXPECT_EQ(std::pair(BackendService::CurrentBackend(), BackendService::LocalId()), std::pair(Playfab, server.MyPlayFabId()));
            EXPECT_FALSE(Preferences::Has("NakamaPriority"));
        }
}

TEST_F(Account, ReservedPlayFabRequestsWork)
{
    server.TitleSetup.Stores.insert("shop", "7");
    server.PlayFab().GrantItem(server.MyPlayFabId(), "7", 3);
    game.Create<AddGold>(1);
    RunFor(1);
    game.Create<AddGold>(30);
    game.Create<SubtractGold>(12);
    game.Create<PlayfabGetCatalogItemRequest>("v1");
    game.Create<PlayfabGetCatalogItemRequest>("v1");
    game.Create<PlayfabGetStoreItemsRequest>(PlayFab::GetStoreItemsRequest{"shop"});
    // The inventory is available only because the application has already run for a second. The
    // item was granted with 3 uses and one is consumed here, so 2 must remain.
    const auto item = core.Holder<Backend>().Get<BackendUserInventory>().value.value(0);
    game.Create<PlayfabConsumeItemRequest>(PlayFab::ConsumeItemRequest{item.ItemInstanceId});
    QString error;
    game.Create<PlayfabExecuteCloudScriptRequest>(PlayFab::ExecuteCloudScriptRequest{"missing"})
        .Add<PlayfabErrorCallback>([&](const PlayFabError& failure) { error = failure.ErrorMessage; });
    RunFor(1);
    // 30 - 12 = 18, so the `AddGold` that was created before the first second had run isn't
    // included. The two equal requests for the catalogue must likewise leave a single version.
    EXPECT_EQ(core.Holder<Playfab>().Get<PlayfabVirtualCurrency>().value["GD"], 18);
    EXPECT_EQ(core.Count<PlayfabCatalogVersion>(), 1);
    EXPECT_EQ(core.Count<PlayfabStoreItems>(), 1);
    EXPECT_EQ(game.All<PlayfabConsumeItemResult>().at(0).Get<PlayfabConsumeItemResult>().value.RemainingUses, 2);
    EXPECT_TRUE(error.contains("CloudScriptNotFound"));
}

TEST_F(Account, DebugSettingsChangeThePlayerOrSkipPlayFab)
{
    Configuration::Set("Device/PcBuild", "true");
    Configuration::Set("Device/PcBuildNewPlayer", "3");
    Open();
    RunFor(1);
    // The number in the settings is appended to the name of the player, which gives separate test
    // players on both back ends.
    EXPECT_EQ(BackendService::LocalId(), server.PlayFab().FindOrCreatePlayer("Pc Test Instance New3"));
    EXPECT_EQ(core.Holder<NakamaEntity>().Get<NakamaId>().id, server.Nakama().FindOrCreatePlayer(Device::Id() + "Test3"));

    Configuration::Set("Device/PcBuild", "false");
    Configuration::Set("Build/IsDebugMode", "true");
    Configuration::Set("Debug/OnlyUseAlternativeBackend", "true");
    const auto logins = server.Requests("/Client/Login");
    Open();
    // This flag is static and outlives the test, so the tests that set `Build/IsDebugMode` switch
    // it off again.
    DebugService::IsEnabled = false;
    RunFor(2);
    EXPECT_TRUE(core.Holder<Playfab>().Is<VlBackendAuthenticated>());
    EXPECT_EQ(server.Requests("/Client/Login"), logins);
}

TEST_F(Account, StartsOverAfterAReset)
{
    Configuration::Set("Build/IsDebugMode", "true");
    PlayFirstSession();
    ASSERT_TRUE(Preferences::Has("Credit"));
    const auto titles = [] { return PlayerProfile::Data()["Titles"].toStdString(); };
    const auto titlesOfNewPlayer = titles();
    BundlesService::UnlockCurrentBundle(BundleUnlockType::RealMoney);
    core.Replace<BP2Level>(BP2Service::MaxLevel);
    BP2View::OnRewardClicked(BP2Service::MaxLevel, false);
    BP2Service::AddExperience(1);
    RunFor(1);
    // Makes sure that the bundle and the pass have changed the titles. Otherwise, the comparison
    // after the reset would prove nothing.
    EXPECT_NE(titles(), titlesOfNewPlayer);
    TestOperations::ResetPlayfabTest();
    EXPECT_TRUE(RunUntil([] { return !Preferences::Has("Credit"); }, 10));
    // The second start shows that the old values don't come back from a back end or from what the
    // first start saved.
    for (int start = 0; start < 2; ++start) {
        Open();
        RunFor(11);
        EXPECT_EQ(ValueOf<Credit>(), 0);
        EXPECT_EQ(ValueOf<Xp>(), 0);
        EXPECT_EQ(ValueOf<NumberOfOwnedLootBoxes>(), 1) << "a new player's";
        EXPECT_FALSE(avatar.Is<Unlocked>());
        EXPECT_EQ(titles(), titlesOfNewPlayer) << "neither his bundle nor his pass brings its title back";
        EXPECT_EQ(ValueOf<BP2Level>(), 0);
        EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["Credit"], 0);
        EXPECT_EQ(OnNakama("Statistic")["Credit"].Text(), "0");
    }
    DebugService::IsEnabled = false;
}

TEST_F(Account, StoresWhenThePlayerWasLastOnline)
{
    for (int day = 0; day < 2; ++day) {
        Open();
        RunFor(3);
        EXPECT_TRUE(server.PlayFab().UserData(server.MyPlayFabId())["LastTimeOnline"].startsWith(VlDateTime::Now().DateOnly()));
        EXPECT_TRUE(OnNakama("UserData")["LastTimeOnline"].Text().startsWith(VlDateTime::Now().DateOnly()));
        // The second round must store a new date, so a date that is written just once doesn't
        // pass.
        server.SetClock(server.Now().addDays(1));
    }
}

TEST_F(Account, CanBeCopiedToAReinstalledDevice)
{
    PlayFirstSession();
    const auto old = server.MyPlayFabId();
    Configuration::Set("Device/Id", "new-phone");
    Configuration::Set("Build/IsDebugMode", "true");
    // The target account gets a history of its own from two installations with 10 coins each.
    // After the copy, `ExpectProfile` requires exactly 987'654 coins, so these 20 must not be
    // added, and the target's own data must not win.
    for (int installation = 0; installation < 2; ++installation) {
        WipeDevice();
        RunFor(3);
        core.Replace<Credit>(ValueOf<Credit>() + 10);
        RunFor(8);
    }
    server.PlayFab().SecretKey = "title-secret";
    AdminTools::AdminCopyPlayerData(old, server.MyPlayFabId(), "title-secret");
    RunFor(1);
    Open();
    RunFor(6);
    ExpectProfile();
    // The ids are the exception: they must remain those of the target account.
    EXPECT_EQ(server.PlayFab().UserData(server.MyPlayFabId())["BackendsId"], server.MyPlayFabId() + "||" + server.MyNakamaId());
    Configuration::Set("Device/Id", {});
    DebugService::IsEnabled = false;
}

TEST_F(Account, LeavesNoSecretInTheLog)
{
    // Static, because a message handler is a plain function pointer and its lambda can't capture
    // anything.
    static QString log;
    const auto before = qInstallMessageHandler([](QtMsgType, const QMessageLogContext&, const QString& line) { log += line + '\n'; });
    QStringList secrets{Device::Id(), "mossyriver", server.PlayFab().SecretKey = "title-secret"};
    server.Fail("/v2/account/authenticate",
        Failure::Change([&](Json& answer) { secrets << answer["token"].Text() << answer["refresh_token"].Text(); }));
    Configuration::Set("Build/IsDebugMode", "true");
    PlayFirstSession();
    const auto login = core.Get<LastPlayfabLogin>().value;
    secrets << login.SessionTicket << login.EntityToken.EntityToken;
    // The value contains quotes, a backslash, "=", a tab and a control character. It must arrive
    // unchanged, so only the first "=" may separate it from its key.
    AdminTools::AdminPlayFabUpdater(login.PlayFabId, "title-secret", "Note=a \"b\" \\ =\t\x01", "Gem=5");
    AdminTools::AdminCopyPlayerData("nobody", "nobody", "title-secret");
    RunFor(1);
    // Provokes the messages about failed requests, which must not quote any secret either.
    for (const auto& failure : {Failure::Refusal(), Failure::Error(), Failure::Silence()}) {
        server.Fail(" /", failure);
        Open();
        RunFor(11);
    }
    qInstallMessageHandler(before);
    DebugService::IsEnabled = false;

    EXPECT_EQ(server.PlayFab().UserData(login.PlayFabId)["Note"], "a \"b\" \\ =\t\x01");
    // Proves that the log was recorded and covers the connections and the administrator's tools.
    // An empty log would contain no secrets either.
    for (const auto* line : {"NakamaV2 Connected!", "NakamaV2 connection failed", "CloudScript server Execute success", "Copy failed"})
        EXPECT_TRUE(log.contains(line)) << line;
    // Three secrets from the start, two tokens from Nakama and two from PlayFab's login. A failure
    // below prints just the index, not the secret itself.
    ASSERT_EQ(secrets.size(), 7);
    for (const auto& secret : secrets)
        EXPECT_FALSE(log.contains(secret)) << secrets.indexOf(secret);
}

class AlternativeBackEnd : public Account {
protected:
    // With both real back ends down, the login has to fall back on the alternative one.
    AlternativeBackEnd()
    {
        server.Fail(playFab, Failure::Refusal());
        server.Fail(nakama, Failure::Refusal());
        server.TitleSetup.Set("Tips", "a tip");
        server.TitleSetup.Set("Granted", "Credit-500-7");
    }
};

TEST_F(AlternativeBackEnd, ProvidesTitleDataAndAPermanentId)
{
    // The reply's `sender` carries the ids of the player's items, separated by hyphens, so the
    // second item of the inventory must be "9".
    server.Get<Local::AlternativePart>().ChangeReply = [](VlmNetworkMessage& reply) { reply.sender = "7-9"; };
    for (int start = 0; start < 2; ++start) {
        Open();
        RunFor(2);
        const auto backend = core.Holder<Backend>();
        EXPECT_TRUE(core.Holder<Playfab>().Is<VlBackendAuthenticated>());
        EXPECT_EQ(BackendService::LocalId(), "VLBUID0000000001");
        EXPECT_EQ(backend.Get<TitleData>().value["Tips"], "a tip");
        EXPECT_EQ(backend.Get<BackendUserInventory>().value.value(1).ItemId, "9");
        EXPECT_FALSE(Preferences::Has("GrantedToAllCredit")) << "The account may have had it.";
    }
    const auto credit = ValueOf<Credit>();
    server.TitleSetup.Set("Granted", "Credit-600-8");
    server.StopFailing();
    RunFor(40);
    // The real back ends are back, and only the new present counts. A gain of 1100 would mean that
    // the earlier 500 coins had been given as well.
    EXPECT_EQ(ValueOf<Credit>(), credit + 600) << "The last resort knows only of the present before.";
}

TEST_F(AlternativeBackEnd, IsRejectedIfItsReplyIsInvalid)
{
    // Three faults, one for each start: a changed key code, an object where a text belongs, and
    // content that isn't JSON.
    const std::function<void(VlmNetworkMessage&)> faults[] = {[](auto& reply) { reply.keyCode = 999997; },
        [](auto& reply) { reply.content = R"({"a": {}})"; }, [](auto& reply) { reply.content2 = "nonsense"; }};
    for (const auto& fault : faults) {
        server.Get<Local::AlternativePart>().ChangeReply = fault;
        Open();
        RunFor(2);
        EXPECT_FALSE(core.Holder<Playfab>().Is<VlBackendAuthenticated>());
    }
    // One request for each start, so a rejected reply isn't requested again.
    EXPECT_EQ(server.Requests("alternative"), 3);
}

TEST_F(AlternativeBackEnd, IsIgnoredAfterARealLogin)
{
    server.Fail("alternative", Failure::Delay(3));
    RunFor(1);
    server.StopFailing();
    GameController::instance().RefreshPlayfab();
    RunFor(5);
    // Ensures that the late reply did arrive. Otherwise, the unchanged id would not show that it
    // was ignored.
    EXPECT_TRUE(PlayfabAlternativeService::instance().AlternativeLoaded);
    EXPECT_EQ(BackendService::LocalId(), server.MyPlayFabId());
}

} // namespace
