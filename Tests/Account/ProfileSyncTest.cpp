/*
 * Checks that a player's profile comes through restarts, wiped preferences, lost or slow answers
 * and a change of back end without losing or doubling anything. The tests steer the test server's
 * PlayFab and Nakama, make gains through the game's own components, and then restart the
 * application against servers that may hold older data. Many of them take a snapshot of the
 * profile as text, restart, and expect an empty list of differences. A snapshot is only a fair
 * reference once the gains have had time to settle, so the order of playing, waiting, restarting
 * and comparing matters.
 */
#include "Engine/Preferences.h"
#include "Features/Account/AccountFeature/PlayerProfile.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/ServerBalance.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Profile/GivingGiftsToNewPlayerForInvitingToChatroomFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Rewards.h"
#include "Features/Progress/BattlePass_V2Feature/BP2Service.h"
#include "Features/Progress/BoosterFeature/BoostPurchase.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/BounsFeature/Components.h"
#include "Features/Progress/DailyChallengesFeature/DailyChallenges.h"
#include "Features/Progress/DailyReward_ConsecutiveFeature/Components.h"
#include "Features/Progress/ExperienceFeature/Components.h"
#include "Features/Progress/LootboxFeature/Components.h"
#include "Features/Progress/MMRFeature/Components.h"
#include "Features/Progress/StatisticFeature/Counters.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Tests/Harness/ScopedAchievements.h"
#include "Tests/Harness/TestServer.h"

namespace {

using Local::Failure;

class ProfileSync : public OnlineWorld {
protected:
    using Profile = std::map<std::string, std::string>;

    /// Restarts the application and runs it for long enough to copy a new account to Nakama. Requests to `unreachable` fail.
    void Open(const char* unreachable = "nowhere")
    {
        // Failures stay in force until they are cleared, so those of an earlier start must go
        // first. The default text is used as a path that no request has, which leaves both back
        // ends reachable.
        server.StopFailing();
        server.Fail(unreachable, Failure::Refusal());
        Restart();
        RunFor(11);
    }

    // The preferences go before the restart, so the new run can take the old profile only from a
    // back end that answers.
    void OpenWiped(const char* unreachable = "nowhere")
    {
        Preferences::DeleteAll();
        Open(unreachable);
    }

    // Returns whether the goods were delivered within one second. False therefore means "not
    // delivered yet", which covers a refusal as well as a slow answer.
    bool SpendGems(int price)
    {
        auto isPaid = false;
        ServerBalance::Spend(ServerBalance::Currency::Gem, price, [&] { isPaid = true; });
        RunFor(1);
        return isPaid;
    }

    /// Gives the player coins, ratings, items and more. Each call unlocks different items.
    void Play()
    {
        // Counted up first, because the steps below derive their ids from it. The first call
        // requests achievement 23, unlocks card piece 1, claims the pass reward at index 0 and
        // sets the name "Shirin 1"; the second uses 24, 2, 1 and "Shirin 2".
        ++_sessions;
        core.Create<IncreaseCredit>(5000);
        core.Create<IncreaseGem>(100);
        core.Create<ExperienceUpdater>(1234);
        core.Create<MMRUpdater>(40);
        core.Create<WeeklyMMRUpdater>(25);
        Counters::Add<OnlineGamePlayed>(2);
        Counters::Add<MiscStatisticAcesWon>(3);
        core.Create<RequestAchievment>(22 + _sessions);
        // Takes the first item of each kind that the player doesn't own yet. The search result is
        // dereferenced directly, so each kind must still have such an item.
        for (const auto kind : {ItemKind::Avatar, ItemKind::Title, ItemKind::Border, ItemKind::CardBack, ItemKind::Sticker})
            Catalogue::Grant(kind,
                std::ranges::find_if_not(Catalogue::Items(kind), [=](const auto& item) { return Catalogue::IsOwned(kind, item.Id); })->Id);
        core.Create<UnlockCosmeticCardPiece>(_sessions, CosmeticCardType::Background);
        CosmeticCardsService::Choose(CosmeticCardType::Background, _sessions);
        core.Replace<NumberOfOwnedLootBoxes>(ValueOf<NumberOfOwnedLootBoxes>() + 2);
        core.Create<BoughtPlusMemberShip>(10);
        BP2Service::AddExperience(60);
        // Gives the application time to handle the new pass experience before a pass reward is
        // claimed.
        RunFor(1);
        BP2Rewards::RewardsOn(BP2UnlockType::Free)[_sessions - 1].Set<BP2OnClaimRewardClicked>();
        core.Replace<MyName>("Shirin " + QString::number(_sessions));
        RunFor(6);
    }

    // Flattens the profile into one map of texts, so that two moments can be compared key by key.
    // It joins the stored data and statistics with values read from live components, which also
    // shows whether a restored value has reached the game.
    static Profile Seen()
    {
        const auto texts = PlayerProfile::Data();
        auto numbers = PlayerProfile::Statistics();
        numbers.insert({{"season", ValueOf<MMRS5>()}, {"week", ValueOf<WeeklyMMR>()}, {"plus", core.Is<PlusAccount>()},
            {"card face", CosmeticCardsService::ChosenId(CosmeticCardType::Background)}, {"pass level", ValueOf<BP2Level>()},
            {"pass progress", ValueOf<BP2Progress>()}, {"pass claims", int(core.All<BP2Reward, BP2RewardClaimed>().size())}});
        Profile profile{{"name", ValueOf<MyName>().toStdString()}};
        for (const auto& [key, text] : texts.asKeyValueRange()) {
            // The order of the card pieces doesn't count, so "2-1" and "1-2" become the same text.
            // Other lists keep their order, and splitting and joining leaves their text as it was.
            auto ids = text.split('-');
            if (key == "UnlockedCosmeticCardPieces")
                ids.sort();
            profile[key.toStdString()] = ids.join('-').toStdString();
        }
        for (const auto& [name, number] : numbers.asKeyValueRange())
            profile[name.toStdString()] = std::to_string(number);
        return profile;
    }

    // Returns one line for each value that differs, such as "Gem: 100 -> 95", and an empty text if
    // none does. Expecting "" therefore prints the exact differences on failure. The keys come
    // from the current profile, and at() throws if the earlier one lacks a key.
    static std::string ChangesSince(const Profile& before)
    {
        std::string changes;
        for (const auto& [key, value] : Seen())
            if (value != before.at(key))
                changes += key + ": " + before.at(key) + " -> " + value + '\n';
        return changes;
    }

    // Reads what the server has stored, not what the application believes it has sent.
    Json OnNakama(const QString& collection) const { return server.Nakama().Object(server.MyNakamaId(), collection, "Charbarg"); }

private:
    ScopedAchievements _achieving;
    // Number of calls to Play() in this test. GoogleTest builds a new fixture for each test, so it
    // starts at 0 again.
    int _sessions = 0;
};

// Parts of request paths that cut off one back end while the other keeps answering.
constexpr auto playFabCalls = "/Client/";
constexpr auto nakamaCalls = "/v2/";

TEST_F(ProfileSync, RestoresAWipedDeviceFromEitherBackEnd)
{
    Open();
    const auto fresh = Seen();
    Play();
    // Restart, because a login grants the achievements for the player's place on the leaderboard.
    Open();
    const auto played = Seen();
    // Proves that playing has changed each of these values. Without this, a value that was never
    // restored could equal its default and go unnoticed below.
    for (const auto* key : {"Credit", "Gem", "CurrentLevel", "season", "week", "Online_GamePlayed", "MiscStatistics", "Achievements",
             "Avatars", "Titles", "Borders", "CardBacks", "Stickers", "UnlockedCosmeticCardPieces", "OwnedLootBoxes", "pass level",
             "pass claims", "plus", "name"})
        ASSERT_NE(played.at(key), fresh.at(key)) << key;

    // PlayFab is cut off first, then Nakama, and in the last round both answer. Each back end must
    // thus be able to restore the whole profile alone.
    for (const auto* unreachable : {playFabCalls, nakamaCalls, "nowhere"}) {
        OpenWiped(unreachable);
        EXPECT_EQ(ChangesSince(played), "") << unreachable;
    }
    server.TitleSetup.Set("NakamaPriority", "1");
    OpenWiped();
    EXPECT_EQ(ChangesSince(played), "");
    // Adds gains while Nakama has priority, so that the last wipe can't be passed with the data
    // from before the switch.
    Play();
    Open();
    const auto playedOn = Seen();
    OpenWiped();
    EXPECT_EQ(BackendService::CurrentBackend(), MyCurrentBackend::Nakama);
    EXPECT_EQ(ChangesSince(playedOn), "");
}

TEST_F(ProfileSync, RestoresAvatarAndPassWithoutASecondGift)
{
    Open();
    const auto own = std::ranges::find_if_not(Catalogue::Items(ItemKind::Avatar), [](const auto& item) {
        return Catalogue::IsOwned(ItemKind::Avatar, item.Id);
    })->Id;
    Catalogue::Grant(ItemKind::Avatar, own);
    core.Holder<BP2>().Replace<BP2Type>(BP2UnlockType::Premium);
    BP2Rewards::RewardsOn(BP2UnlockType::Premium)[0].Set<BP2OnClaimRewardClicked>();
    Counters::Add<OnlineGameWon>(5);
    RunFor(6);
    // The avatar is chosen two frames after the start, when nobody is logged in yet. The choice
    // must wait for the login and then reach PlayFab as the avatar's address.
    Restart();
    Step(2);
    ASSERT_FALSE(BackendService::IsLoggedIn());
    core.Replace<MyAvatar>(own);
    RunFor(11);
    EXPECT_EQ(server.PlayFab().Player(server.MyPlayFabId())["AvatarUrl"].Text(), PlayerProfile::AvatarUrl());

    for (const auto* unreachable : {playFabCalls, nakamaCalls, "nowhere"}) {
        OpenWiped(unreachable);
        EXPECT_EQ(ValueOf<MyAvatar>(), own) << unreachable;
        EXPECT_EQ(ValueOf<BP2Boost>(), 10) << unreachable;
        // An account that returns to a wiped device is not a new player, so the welcome gift must
        // not be offered again.
        EXPECT_FALSE(core.Has<GivingGiftsToNewPlayer>()) << unreachable;
    }
    // The restores above must not have replaced the address on PlayFab with that of a default
    // avatar.
    EXPECT_EQ(server.PlayFab().Player(server.MyPlayFabId())["AvatarUrl"].Text(), PlayerProfile::AvatarUrl());
}

TEST_F(ProfileSync, ReinstallingRepeatsNoDailyReward)
{
    // Imitates reaching the main menu with an advertisement ready, then waits for whatever the
    // menu grants or offers.
    const auto arrive = [this] {
        core.Set<OnMainMenu>();
        core.Set<VideoAdReadyToShow>();
        RunFor(8);
    };
    server.TitleSetup.Set("Granted", "Credit-500-7");
    Open();
    arrive();
    core.Create<BoughtPlusMemberShip>(10);
    core.Replace<DoubleMMRBounsToken>(3);
    core.Set<ShieldMMRBouns>();
    RunFor(1);
    Open();
    arrive();
    // The reward must be claimable once. Otherwise, the later checks that it isn't claimable would
    // prove nothing.
    ASSERT_TRUE(core.Is<DailyRewardClaimable>());
    core.Create<ClickOnDailyRewardReceived>();
    core.Create<RequestChallenge>(core.Get<CurrentDailyChallengeMode>().CurrentMode);
    const auto today = VlDateTime::Now().DateOnly();
    // These values are written straight to the preferences. The six seconds below give them time
    // to reach the back ends before the wipe.
    Preferences::Set("FirstWinDate", today);
    Preferences::Set("BundleVideoProgress", 3);
    Preferences::Set("VideoWatched", 40);
    RunFor(6);
    Open();
    const auto coins = ValueOf<Credit>(), gems = ValueOf<Gem>(), boxes = ValueOf<NumberOfOwnedLootBoxes>();

    for (const auto* unreachable : {playFabCalls, nakamaCalls, "nowhere"}) {
        SCOPED_TRACE(unreachable);
        Preferences::DeleteAll();
        // The first start after the wipe restores the data, and the second finds the preferences
        // that the first has left. Neither may grant anything, so the balances are compared after
        // both.
        for (int start = 0; start < 2; ++start) {
            Open(unreachable);
            arrive();
            EXPECT_FALSE(core.Is<DailyRewardClaimable>());
            EXPECT_EQ(Preferences::Text("FirstWinDate"), today);
            EXPECT_EQ(Preferences::Int("BundleVideoProgress"), 3);
            EXPECT_EQ(Preferences::Int("VideoWatched"), 40);
            EXPECT_EQ(ValueOf<DoubleMMRBounsToken>(), 3);
            EXPECT_TRUE(core.Is<ShieldMMRBouns>());
            // A Plus member has three daily challenges, and one of them is done.
            EXPECT_EQ(ValueOf<CurrentDailyChallengeStep>(), 1);
            EXPECT_TRUE(DailyChallenges::HasOpenChallenge());
        }
        EXPECT_EQ(std::tuple(ValueOf<Credit>(), ValueOf<Gem>(), ValueOf<NumberOfOwnedLootBoxes>()), std::tuple(coins, gems, boxes));
    }

    // Now the user data arrives only after the menu has opened.
    Preferences::DeleteAll();
    server.StopFailing();
    server.Fail(playFabCalls, Failure::Refusal());
    // Only Nakama's user data is refused here, so its other requests can still succeed while the
    // facts about today's reward are missing.
    server.Fail("/v2/storage/UserData", Failure::Refusal());
    Restart();
    RunFor(2);
    arrive();
    // Taking the advertisement away and arriving again repeats the moment at which it becomes
    // ready. The reward must stay closed on this second occasion too.
    core.Set<VideoAdReadyToShow>(false);
    arrive();
    EXPECT_FALSE(core.Is<DailyRewardClaimable>());
    server.StopFailing();
    // Leaves time to repeat the failed requests. The late data must not open the reward either.
    RunFor(40);
    EXPECT_FALSE(core.Is<DailyRewardClaimable>());
}

TEST_F(ProfileSync, AReconnectedBackEndDoesNotChangeTheProfile)
{
    Open();
    // Each back end takes a turn at missing a session that the other one has recorded.
    for (const auto& [missing, other] : {std::pair(playFabCalls, nakamaCalls), std::pair(nakamaCalls, playFabCalls)}) {
        Open(missing);
        Play();
        Open(missing);
        const auto gems = ValueOf<Gem>();
        // Spends all gems but 11, so a further price of 12 must be refused. The back end that is
        // cut off doesn't learn of either the gains or the payment.
        ASSERT_TRUE(SpendGems(gems - 11));
        EXPECT_FALSE(SpendGems(12));
        RunFor(5);
        const auto played = Seen();
        ASSERT_EQ(played.at("Gem"), "11");

        // Now only the back end with the outdated data answers. It must not overwrite the device,
        // and it has to receive what it missed, because the wiped start after this restores from
        // it alone.
        Open(other);
        EXPECT_EQ(ChangesSince(played), "") << missing;
        OpenWiped(other);
        EXPECT_EQ(ChangesSince(played), "") << missing;
        // Both back ends answer again, so they can become even before the roles are swapped.
        Open();
    }
}

TEST_F(ProfileSync, TheProfileSurvivesACommandToResetThePreferences)
{
    Open();
    Play();
    // Nakama is unreachable, so it misses the gains of the next session.
    Open(nakamaCalls);
    Play();
    Open(nakamaCalls);
    auto played = Seen();
    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"ResetPrefs", "1"}});
    // The first start has only PlayFab to restore from. In the second, Nakama returns with its
    // older data, which must not replace the newer profile.
    for (const auto* unreachable : {nakamaCalls, "nowhere"}) {
        Open(unreachable);
        EXPECT_EQ(ChangesSince(played), "") << unreachable;
    }
    // Playing on shows that gains are still kept after the command has been carried out.
    Play();
    played = Seen();
    Open();
    EXPECT_EQ(ChangesSince(played), "");
}

TEST_F(ProfileSync, KeepsABonusGrantedWhileTheAccountArrives)
{
    Open();
    // Sets the bonus after 1 to 15 frames, so that it falls into different stages of the login. An
    // answer that arrives afterwards must not clear it.
    for (int frames = 1; frames < 16; ++frames) {
        Restart();
        Step(frames);
        core.Set<ShieldMMRBouns>();
        RunFor(1);
        EXPECT_TRUE(core.Is<ShieldMMRBouns>()) << frames;
        // Takes the bonus back and leaves time to send this. A bonus remembered from one round
        // could otherwise hide a loss in the next.
        core.Set<ShieldMMRBouns>(false);
        RunFor(3);
    }
}

TEST_F(ProfileSync, WorksIfEachAnswerTakesSeconds)
{
    Open();
    Play();
    // The final balance is fixed in advance: the coins before the wipe plus the 77 earned after
    // it.
    const auto coins = ValueOf<Credit>() + 77;
    server.Fail(playFabCalls, Failure::Delay(4));
    server.Fail(nakamaCalls, Failure::Delay(4));
    Preferences::DeleteAll();
    Restart();
    // The restored name shows that the account has arrived despite the delays. Only then are the
    // new coins earned.
    EXPECT_TRUE(RunUntil([] { return ValueOf<MyName>() == "Shirin 1"; }, 15));
    core.Create<IncreaseCredit>(77);
    const auto areEven = [&] {
        return server.PlayFab().Statistics(server.MyPlayFabId())["Credit"] == coins && OnNakama("Statistic")["Credit"].Int() == coins;
    };
    EXPECT_TRUE(RunUntil(areEven, 40));
}

/// PlayFab adds up all ratings that it receives, so a slow upload must not be repeated. The admin command only runs after it has been
/// deleted on PlayFab, and this deletion is queued behind other writes.
TEST_F(ProfileSync, SlowWritesNeitherRepeatARatingNorBlockACommand)
{
    Open();
    // Each path contains a slash, so the whole session is played without any back end and its
    // gains are still unsent at the restart.
    Open("/");
    Play();
    server.StopFailing();
    server.Fail(playFabCalls, Failure::Delay(7));
    server.Fail(nakamaCalls, Failure::Refusal());
    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"EditPrefs", "String▲Order▲obeyed"}});
    Restart();
    RunFor(90);
    // One session gains a rating of 40. If the slow upload were sent a second time, PlayFab would
    // add it up to 80.
    EXPECT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["MMRS5"], 40);
    EXPECT_EQ(Preferences::Text("Order"), "obeyed");
}

/// A new account is uploaded in several requests. Here, each of them takes 2.5 seconds.
TEST_F(ProfileSync, AnInterruptedFirstUploadCountsNothingTwice)
{
    server.Fail("/", Failure::Delay(2.5));
    RunFor(4);
    core.Create<RequestAchievment>(23);
    core.Replace<NumberOfOwnedLootBoxes>(3);
    RunFor(4);
    const auto played = Seen();
    // Restarts after 8 seconds, which is time for three answers of 2.5 seconds in a row at most.
    // Gains that were already sent must not be added again, or the 3 boxes could become 6.
    Open();
    EXPECT_EQ(ChangesSince(played), "");
}

TEST_F(ProfileSync, AStartWithoutChangesSendsNoStatistics)
{
    Open();
    Play();
    // This start absorbs what a login itself may grant after playing. Requests are counted only
    // from here, so the next start has nothing new to report.
    Open();
    const auto sent = server.Requests("/Client/UpdatePlayerStatistics");
    Open();
    EXPECT_EQ(server.Requests("/Client/UpdatePlayerStatistics"), sent);
}

TEST_F(ProfileSync, LostCoinsReturnInAdditionToEarlyEarnings)
{
    Open();
    Play();
    const auto coins = ValueOf<Credit>();
    Preferences::Delete("Credit");
    Restart();
    Step(2);
    // Earn as many coins as were lost, so that the balance doesn't reveal the loss.
    const auto earned = coins - ValueOf<Credit>();
    core.Create<IncreaseCredit>(earned);
    RunFor(11);
    // If the balance falls from 6000 to 1000, the player earns 5000 and has 6000 again. The lost
    // 5000 must still come back, which makes 11000.
    EXPECT_EQ(ValueOf<Credit>(), coins + earned);
}

TEST_F(ProfileSync, TheProfileSurvivesAnUpdateFromAVersionWithoutSyncState)
{
    // Deletes the remembered copies but keeps the rest of the preferences, then starts. The
    // application has to work out anew which side holds what, without counting gains twice.
    const auto update = [this] {
        for (const auto* memory : {"RememberedUserData", "RememberedStatistics", "RememberedLooks"})
            Preferences::Delete(memory);
        Open();
    };
    Open();
    update();
    EXPECT_EQ(OnNakama("UserData")["PlusDate"].Text(), "-") << "He was never a member.";
    Play();
    Open();
    const auto played = Seen();
    update();
    EXPECT_EQ(ChangesSince(played), "");
}

TEST_F(ProfileSync, TheProfileSurvivesAStartOnNakamaAndTheReturnToPlayFab)
{
    Open();
    Play();
    // Grant the achievement for the week's top three now. Otherwise, one of the logins below would grant it.
    core.Create<RequestAchievment>(78);
    RunFor(1);
    Open();
    // Starts on each back end in turn, plays there and returns to PlayFab. With the session before
    // the loop, Play() runs three times, so the season's rating should end near 3 * 40 = 120.
    for (const auto* start : {"Nakama", "Playfab"}) {
        Preferences::Set("BackendNew", QString(start));
        Open();
        Play();
        Open();
        const auto played = Seen();
        Preferences::Set("BackendNew", QString("Playfab"));
        Open();
        EXPECT_EQ(ChangesSince(played), "") << start;
    }
    // `Xp` may be higher, because the Plus membership increases it.
    EXPECT_NEAR(ValueOf<MMRS5>(), 3 * 40, 20);
    EXPECT_GE(ValueOf<Xp>(), 3 * 1234);
}

TEST_F(ProfileSync, ANewInstallationWithoutPlayFabDoesNotReplaceTheProfile)
{
    // The profile is known to PlayFab only, because Nakama is cut off while the player plays.
    Open(nakamaCalls);
    Play();
    const auto played = Seen();
    OpenWiped(playFabCalls);
    RunFor(5);
    // Confirms that the wiped device has stored a profile on Nakama. This is the fresh one that
    // could now compete with the real one on PlayFab.
    ASSERT_TRUE(OnNakama("Statistic").Has("Credit"));
    Open(nakamaCalls);
    for (const auto* key : {"Credit", "CurrentLevel", "season", "Avatars", "MiscStatistics", "pass level", "name"})
        EXPECT_EQ(Seen().at(key), played.at(key)) << key;
}

TEST_F(ProfileSync, TheLastChoiceWinsIfEachBackEndMissedOne)
{
    const auto& backs = Catalogue::Items(ItemKind::CardBack);
    Open();
    // Nakama alone learns of the title and of card back 1. After the wipe, PlayFab alone learns of
    // card back 2. The last start must combine them: the later card back wins, and the title
    // survives although the wiped device never saw it.
    Open(playFabCalls);
    core.Replace<MyTitle>(Catalogue::Items(ItemKind::Title)[1].Id);
    core.Replace<MyCardBack>(backs[1].Id);
    RunFor(5);
    OpenWiped(nakamaCalls);
    core.Replace<MyCardBack>(backs[2].Id);
    RunFor(5);
    Open();
    EXPECT_EQ(ValueOf<MyCardBack>(), backs[2].Id);
    EXPECT_EQ(ValueOf<MyTitle>(), Catalogue::Items(ItemKind::Title)[1].Id);
}

/// Counts are added up, and lists of ids are merged.
TEST_F(ProfileSync, GainsBeforeTheFirstLoginAreMerged)
{
    Open();
    core.Create<RequestAchievment>(22);
    core.Replace<MyCurrentGiftsStock>(2);
    Preferences::Set("Purchases", "302");
    RunFor(6);
    Preferences::DeleteAll();
    server.Fail(playFabCalls, Failure::Refusal());
    server.Fail(nakamaCalls, Failure::Refusal());
    Restart();
    // Both back ends refuse, so the next gains are made on an empty device before it knows its
    // account. The stored account has 2 gifts and the device 3, which must give 5, while "302" and
    // "200" become "302-200" with the stored id first.
    RunFor(2);
    core.Create<RequestAchievment>(23);
    core.Replace<MyCurrentGiftsStock>(3);
    Preferences::Set("Purchases", "200");
    RunFor(2);
    server.StopFailing();
    RunFor(40);
    EXPECT_EQ(ValueOf<MyCurrentGiftsStock>(), 5);
    EXPECT_EQ(PlayerProfile::Data()["Achievements"], "22-23");
    EXPECT_EQ(PlayerProfile::Data()["Purchases"], "302-200");
}

TEST_F(ProfileSync, TheFirstCopyToNakamaKeepsNewerUploads)
{
    // The account exists on PlayFab before Nakama has a copy. The three keys stand for a value
    // that is replaced, one that is removed and one that is left alone during the copying.
    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"Changed", "old"}, {"Removed", "old"}, {"Kept", "old"}});
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Gem", 50}, {"MMRS5", 300}, {"MMRS5_V3", 300}});
    // Waits one second only, so that the changes below fall into the time of the first copy. The
    // copy must not bring back the old texts, and the rating must become 300 + 40 = 340.
    RunFor(1);
    BackendUserDataService::UpdateUserData({{"Changed", "new"}});
    BackendUserDataService::RemoveUserData({"Removed"});
    core.Create<MMRUpdater>(40);
    ASSERT_TRUE(SpendGems(30));
    RunFor(10);
    EXPECT_EQ(OnNakama("UserData")["Changed"].Text(), "new");
    EXPECT_FALSE(OnNakama("UserData").Has("Removed"));
    EXPECT_EQ(OnNakama("UserData")["Kept"].Text(), "old");
    EXPECT_EQ(OnNakama("Statistic")["Gem"].Int(), ValueOf<Gem>());
    EXPECT_EQ(OnNakama("Statistic")["MMRS5"].Int(), 340);
}

TEST_F(ProfileSync, AnInterruptedFirstCopyToNakamaIsRepeated)
{
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"MMRS5", 300}, {"MMRS5_V3", 300}});
    // Six seconds are fewer than Open() allows for the first copy. The check below makes sure that
    // statistics have already reached Nakama, so the restart comes after part of the work.
    RunFor(6);
    ASSERT_TRUE(OnNakama("Statistic").Has("Credit"));
    Open();
    Open();
    // Repeating the copy must not add the rating to itself, which would give 600.
    EXPECT_EQ(OnNakama("Statistic")["MMRS5"].Int(), 300);
}

TEST_F(ProfileSync, APaymentOnNakamaKeepsUnsentChanges)
{
    Open(playFabCalls);
    Play();
    core.Create<IncreaseCredit>(-700);
    core.Replace<Xp>(ValueOf<Xp>() + 1);
    // Runs a single frame, so the changes above are still fresh when the payment starts. The
    // server's answer to the payment must not put its older coins and experience over them.
    Step();
    const auto coins = ValueOf<Credit>(), points = ValueOf<Xp>();
    ASSERT_TRUE(SpendGems(5));
    EXPECT_EQ(ValueOf<Credit>(), coins);
    EXPECT_EQ(ValueOf<Xp>(), points);
}

TEST_F(ProfileSync, ASlowSecondBackEndChargesOnce)
{
    Open();
    const auto gems = ValueOf<Gem>();
    server.Fail(playFabCalls, Failure::Delay(2.5));
    // Puts five slow writes ahead of the payment on PlayFab. Sent one after another, they take 5 *
    // 2.5 = 12.5 seconds, which fits into the 20 seconds below.
    for (int write = 0; write < 5; ++write)
        PlayFabClientAPI::Client().UpdateUserData({.Data = {{"Before", "it"}}}, {}, {});
    // A counter instead of a flag, so that a second delivery would show.
    int deliveries = 0;
    ServerBalance::Spend(ServerBalance::Currency::Gem, 5, [&] { ++deliveries; });
    RunFor(20);
    EXPECT_EQ(deliveries, 1);
    EXPECT_EQ(ValueOf<Gem>(), gems - 5);
}

TEST_F(ProfileSync, ARejectedPurchaseThatArrivesLateCostsNothing)
{
    Open();
    const auto gems = ValueOf<Gem>();
    // Holds back one write to each back end for 25 seconds. The purchase fails for the player, yet
    // its new balance of 0 gems is still on its way.
    for (const auto* write : {"/Client/UpdatePlayerStatistics", "PUT /v2/storage"})
        server.Fail(write, Failure::Late(25), 1);
    ASSERT_FALSE(SpendGems(gems));
    RunFor(11);
    Open();
    core.Create<IncreaseGem>(5);
    RunFor(5);
    // About 28 seconds have passed since the purchase: 1 + 11 + 11 + 5. The late write has now set
    // PlayFab to 0, and the next start has to correct this instead of accepting it.
    ASSERT_EQ(server.PlayFab().Statistics(server.MyPlayFabId())["Gem"], 0);
    Open();
    EXPECT_EQ(ValueOf<Gem>(), gems + 5);
}

TEST_F(ProfileSync, TheAlternativeBackEndSellsOnlyABoostAndKeepsExperience)
{
    Open();
    Play();
    server.Fail(playFabCalls, Failure::Refusal());
    server.Fail(nakamaCalls, Failure::Refusal());
    Restart();
    RunFor(2);
    // With PlayFab and Nakama refusing, the application must still have authenticated. The checks
    // below depend on this third way of logging in.
    ASSERT_TRUE(core.Holder<Playfab>().Is<VlBackendAuthenticated>());
    const auto gems = ValueOf<Gem>();
    EXPECT_FALSE(SpendGems(5));
    EXPECT_EQ(ValueOf<Gem>(), gems);
    // A refused purchase must not leave the loading screen open.
    EXPECT_FALSE(core.Is<GlobalLoading>());

    core.Set<InternetAvailable>();
    BoostPurchase::Buy(1);
    core.Replace<Xp>(ValueOf<Xp>() + 1);
    RunFor(1);
    EXPECT_TRUE(core.Has<BoostedAccount>());
    // The boost is the one thing sold here, and it costs 10 gems. The refused purchase above must
    // not have taken its 5 as well.
    EXPECT_EQ(ValueOf<Gem>(), gems - 10);

    const auto points = ValueOf<Xp>();
    Open();
    EXPECT_EQ(ValueOf<Xp>(), points);
}

TEST_F(ProfileSync, AnOfflineWinKeepsTheLevelsOfTheTables)
{
    // Restarts and adds the tiles of tables 1 and 2 by hand, before the run in which the stored
    // levels can arrive.
    const auto start = [this] {
        Restart();
        auto& tables = TablesSevice::instance();
        for (const auto id : {1, 2}) {
            auto* tile = new GameModeVeiw(&tables);
            tile->Id = id;
            tile->levelUpCaps = {9, 9, 9, 9, 9};
            tables.table << tile;
        }
        RunFor(3);
    };
    // The win must raise only the last number of table 1, from "1-4-0" to "1-4-1". Table 2 has to
    // stay "2-3-2", although the win happens while the servers refuse requests.
    server.PlayFab().SetUserData(server.MyPlayFabId(), {{"Tables", "1-4-0|2-3-2"}});
    start();
    server.Fail("", Failure::Refusal());
    start();
    core.Replace<CurrentTable>(TablesSevice::instance().table.front());
    // The player's own seat is 1, and player 1 is the winner, so the game counts as a win for this
    // account.
    game.Replace<Self>(1);
    game.Create<Player>(1).Set<Winner>();
    RunFor(1);
    server.StopFailing();
    start();
    EXPECT_EQ(server.PlayFab().UserData(server.MyPlayFabId())["Tables"], "1-4-1|2-3-2");
}

} // namespace
