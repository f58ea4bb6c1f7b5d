/*
 * Runs payments in gems, coins, real money and watched videos against a test server, and checks
 * that the device and the server agree afterwards. The fixture logs a player in. The tests then
 * make requests fail, arrive late or arrive twice, or restart the game, with or without its stored
 * preferences. A restart with the preferences kept shows what the device remembers, and one after
 * wiping them shows what had reached the server. RunFor between the steps gives requests time to
 * finish, so shortening it can change what a test proves.
 */
#include "Engine/Device.h"
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Economy/BundlesFeature/BundlesService.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Economy/ShopFeature/ServerBalance.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"
#include "Features/Economy/ShopFeature/ZarinpalShop.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/TestServer.h"

namespace {

using Local::Failure;

/// A player for whom two bundles are on sale all year. The bundles are offered one after the other.
struct Payments : OnlineWorld {
    // The bundles must be in the title data before the login that reads them.
    Payments()
    {
        server.TitleSetup.Set("Bundles", "1-1-1-366_2-1-1-366");
        LogIn();
    }

    void LogIn()
    {
        core.Set<InternetAvailable>();
        RunFor(6);
    }

    void StartAgain()
    {
        Restart();
        LogIn();
    }

    // The callback only counts approvals. The count lives in the fixture and is not reset by
    // StartAgain.
    void Spend(int price)
    {
        MarketsService::instance().PurchaseItemFromPlayfabWithGem([this] { ++approved; }, price);
    }

    // Returns -1 for a statistic the server doesn't have, which keeps it apart from a stored 0.
    int OnServer(const QString& name) const { return server.PlayFab().Statistics(server.MyPlayFabId()).value(name, -1); }

    // Confirms twice, like an impatient player. The second Yes must not pay again.
    void BuyBundle(BundleUnlockType way)
    {
        BundlesService::AskWhetherToPay(way);
        BundlesService::OnAreYouSureYesClicked();
        BundlesService::OnAreYouSureYesClicked();
        RunFor(1);
    }

    int approved = 0;
};

TEST_F(Payments, AFailedPaymentChangesNothing)
{
    // In turn: a price above the 10 gems owned, a balance that can't be read, a balance that can't
    // be written to either backend, and no connection. The last must stay last, because
    // StopFailing doesn't bring the connection back.
    const std::pair<int, std::function<void()>> cases[] = {
        {11, [] {}},
        {1, [&] { server.Fail("GetPlayerStatistics", Failure::Error()); }},
        {1, [&] { server.Fail("UpdatePlayerStatistics", Failure::Error()), server.Fail("/v2/", Failure::Error()); }},
        {1, [] { core.Set<InternetAvailable>(false); }},
    };
    for (const auto& [price, breakSomething] : cases) {
        breakSomething();
        // The loading screen is put up beforehand, so the check below proves that a failed payment
        // takes it down.
        core.Set<GlobalLoading>();
        Spend(price);
        RunFor(1);
        server.StopFailing();
        EXPECT_EQ(approved, 0);
        EXPECT_FALSE(core.Is<GlobalLoading>());
        EXPECT_EQ(core.Get<Gem>().Value, 10);
        EXPECT_EQ(OnServer("Gem"), 10);
    }
}

TEST_F(Payments, OfTwoSimultaneousPaymentsOnlyOneIsCharged)
{
    Spend(4);
    Spend(4);
    EXPECT_TRUE(core.Is<GlobalLoading>());
    RunFor(1);
    // If both payments of 4 had been charged, 2 gems would be left and this one refused. With one
    // charged, 10 - 4 - 6 leaves exactly 0. The rename count is passed along with the price and
    // must reach the server too.
    ServerBalance::Spend(ServerBalance::Currency::Gem, 6, [&] { ++approved; }, {{"RenameTimes", 3}});
    RunFor(1);
    EXPECT_EQ(approved, 2);
    EXPECT_EQ(core.Get<Gem>().Value, 0);
    EXPECT_EQ(OnServer("Gem"), 0);
    EXPECT_EQ(OnServer("RenameTimes"), 3);
}

TEST_F(Payments, APaymentThatTimesOutIsNotMadeLater)
{
    server.Fail("/Client/Update", Failure::Error());
    server.Fail("/v2/storage", Failure::Delay(8));
    // Eight writes are under way before the payment. At 8 seconds each they take 64 seconds one
    // after the other, longer than the 31 within which the payment must give up.
    for (int write = 0; write < 8; ++write)
        BackendStatisticService::SendStatistic({{"RenameTimes", write}});
    Spend(4);
    EXPECT_TRUE(RunUntil([] { return !core.Is<GlobalLoading>(); }, 31));
    server.StopFailing();
    // Gives a payment left in the queue the chance to go through now that the server answers
    // again. It must not, since the player has already been let go without approval.
    RunFor(10);
    EXPECT_EQ(std::tuple(approved, core.Get<Gem>().Value, OnServer("Gem")), std::tuple(0, 10, 10));

    Spend(4);
    RunFor(1);
    EXPECT_EQ(std::tuple(approved, core.Get<Gem>().Value, OnServer("Gem")), std::tuple(1, 6, 6));
}

TEST_F(Payments, PlusDaysSurviveAFailedUploadAndAWipedDevice)
{
    const auto tellServer = [&](int days) {
        server.PlayFab().SetUserData(
            server.MyPlayFabId(), {{"PlusDate", PlayfabTimeService::GetCurrentTime().AddDays(days).ToNewString()}});
    };
    tellServer(5);
    StartAgain();
    const auto before = core.Get<PlusMembershipExpirationTime>().ExpirationDate;

    // The purchase can't reach the server, so after the restart the server's older date must not
    // replace the later one on the device.
    server.Fail("/Client/", Failure::Error());
    server.Fail("/v2/", Failure::Error());
    core.Create<BoughtPlusMemberShip>(15);
    RunFor(1);
    server.StopFailing();
    StartAgain();
    EXPECT_EQ(core.Get<PlusMembershipExpirationTime>().ExpirationDate, before.AddDays(15));

    // With the preferences wiped, the extended date can only come from the server, so the earlier
    // restart must have uploaded it.
    Preferences::DeleteAll();
    StartAgain();
    EXPECT_EQ(core.Get<PlusMembershipExpirationTime>().ExpirationDate, before.AddDays(15));

    // By now, the server has stored the date from the device. A later change on the server therefore applies to the device.
    tellServer(5);
    StartAgain();
    // The new date is five days from now, slightly later than the first because time has passed.
    // One day of margin covers that and still rules out the 15 bought days.
    EXPECT_TRUE(before.AddDays(1).BiggerThan(core.Get<PlusMembershipExpirationTime>().ExpirationDate));
}

TEST_F(Payments, AFastDeviceClockEndsNeitherPlusNorBundleProgress)
{
    core.Create<BoughtPlusMemberShip>(60);
    Preferences::Set("BundleVideoProgress", 4);
    RunFor(1);
    for (const auto* path : {"/Client/GetTime", "get_time"})
        server.Fail(path, Failure::Error(), 5);
    server.TitleSetup.Set("Bundles", "1-12-1-20");
    // While the server's time can't be had, the device claims to be 100 days ahead, past the end
    // of the 60 days bought. Neither the membership nor the video progress may be dropped on that
    // evidence.
    Device::TestClock = [this] { return server.Now().addDays(100); };
    StartAgain();
    RunFor(20);
    EXPECT_TRUE(core.Is<PlusAccount>());
    EXPECT_EQ(Preferences::Int("BundleVideoProgress"), 4);
}

TEST_F(Payments, CoinsAboveTheLimitAreNotSold)
{
    constexpr int mostExpensivePack = 105;
    for (const auto& [coins, isSold] : {std::pair{990'000'000, true}, {999'999'999, false}}) {
        core.Replace<Credit>(coins);
        ZarinpalShop::OnProductClicked(mostExpensivePack);
        BundlesService::AskWhetherToPay(BundleUnlockType::Gem);
        EXPECT_EQ(core.Has<BuyCoinsAreYouSure>(), isSold);
        EXPECT_EQ(core.Has<RequestBundleUnlocked>(), isSold);
        // The first pass leaves both requests behind. Without removing them, the second would find
        // them and seem to sell.
        core.Destroy<BuyCoinsAreYouSure>();
        core.Destroy<RequestBundleUnlocked>();
    }
}

TEST_F(Payments, PlusIsSoldForCoinsWhileItHasAPrice)
{
    // Confirms twice, so the balance afterwards shows whether one purchase was charged once.
    const auto buy = [this] {
        ZarinpalShop::OnProductClicked(ShopCatalogue::PlusForCoinsProduct);
        ZarinpalShop::OnPaymentConfirmed();
        ZarinpalShop::OnPaymentConfirmed();
        RunFor(2);
    };
    buy();
    EXPECT_FALSE(core.Is<PlusAccount>());
    const auto price = ShopCatalogue::FindProduct(ShopCatalogue::PlusForCoinsProduct)->PriceInCoins;
    // Twice the price makes a second charge affordable. Charged once, 5,000 + price remain;
    // charged twice, only 5,000 would.
    core.Create<IncreaseCredit>(2 * price);
    RunFor(6);
    buy();
    EXPECT_TRUE(core.Is<PlusAccount>());
    EXPECT_EQ(core.Get<Credit>().Value, 5'000 + price);

    server.TitleSetup.Remove("PlusWithCreditPrice");
    StartAgain();
    EXPECT_FALSE(ShopCatalogue::FindProduct(ShopCatalogue::PlusForCoinsProduct));
}

TEST_F(Payments, ABundleIsPaidAndGrantedOnce)
{
    const auto bundle = core.Get<CurrentActiveBundle>().Id;
    BuyBundle(BundleUnlockType::Coin);
    EXPECT_FALSE(BundlesService::IsCurrentBundleUnlocked());

    core.Create<IncreaseCredit>(195'000);
    RunFor(5);
    BuyBundle(BundleUnlockType::Coin);
    // The bundle was just bought with coins, so paying for it again with real money must change
    // neither the balance nor the membership.
    BuyBundle(BundleUnlockType::RealMoney);
    EXPECT_EQ(core.Get<Credit>().Value, 50'000);
    EXPECT_FALSE(core.Is<PlusAccount>());

    RunFor(5);
    // Only the server can now tell that the first bundle is owned. The other one must therefore be
    // on offer, and buying it raises the saved 50,000 coins to 100,000.
    Preferences::DeleteAll();
    StartAgain();
    EXPECT_NE(core.Get<CurrentActiveBundle>().Id, bundle);
    BuyBundle(BundleUnlockType::RealMoney);
    EXPECT_EQ(core.Get<Credit>().Value, 100'000);
    EXPECT_TRUE(core.Is<PlusAccount>());
}

TEST_F(Payments, ABundlesOwnerAlsoGetsItemsAddedLater)
{
    const auto things = BundlesService::CurrentBundle()->Items;
    // Marks the bundle as owned without granting its things, as for an owner whose bundle has
    // grown since. The next start has to fill the gap.
    Preferences::Set("UnlockedBundles", "0_" + QString::number(BundlesService::CurrentBundle()->Id));
    StartAgain();
    for (const auto& [kind, id] : things)
        EXPECT_TRUE(Catalogue::IsOwned(kind, id)) << id;
}

TEST_F(Payments, BundleVideosWaitFourHoursAndCountForOneBundle)
{
    const auto watch = [] {
        FakeAds fakeAds;
        BundlesService::OnWatchVideoClicked();
        return fakeAds.WatchVideo();
    };
    Preferences::Set("BundleVideoProgress", 4);
    // A last video dated one day ahead must not stretch the wait to 28 hours. It is held to the
    // full four hours, 14,400 seconds, less the few that the login takes.
    Preferences::Set("BundleVideoWatchDateTime", PlayfabTimeService::GetCurrentTime().AddDays(1).ToNewString());
    Step();
    StartAgain();
    EXPECT_NEAR(BundlesService::SecondsToNextVideo(), 14'400, 6);
    core.Replace<PlayfabTime>(PlayfabTimeService::UtcNow().addSecs(14'400));
    ASSERT_TRUE(watch());
    EXPECT_TRUE(BundlesService::IsCurrentBundleUnlocked());

    // The next bundle starts at 1 and not at 5, and its first video needn't wait for the one just
    // watched.
    StartAgain();
    ASSERT_TRUE(watch());
    EXPECT_EQ(Preferences::Int("BundleVideoProgress"), 1);
    EXPECT_FALSE(BundlesService::IsCurrentBundleUnlocked());
}

TEST_F(Payments, AKillAtABundlesLastVideoLosesNothing)
{
    const auto earn = []() -> Routine {
        co_await NextFrame();
        core.All<ShowAd>().back().Get<ShowAd>().OnRewardReceived();
    };
    // The reward arrives one frame after the click, so the two passes kill the game around that
    // moment. Either the bundle is kept, with its item, or the last video can be watched again at
    // once. Progress lost without the bundle would fail both.
    for (const auto frames : {1, 2}) {
        Preferences::Set("BundleVideoProgress", 4);
        Step();
        StartAgain();
        const auto bundle = *BundlesService::CurrentBundle();
        const auto [kind, id] = bundle.Items.front();
        BundlesService::OnWatchVideoClicked();
        earn().Detach();
        Step(frames);
        StartAgain();
        const auto isKept = core.Get<CurrentActiveBundle>().Id != bundle.Id && Catalogue::IsOwned(kind, id);
        const auto isToWatchAgain = Preferences::Int("BundleVideoProgress") == 4 && BundlesService::SecondsToNextVideo() == 0;
        EXPECT_TRUE(isKept || isToWatchAgain) << frames;
    }
}

TEST_F(Payments, OnlyACompleteAnswerSetsTheCountry)
{
    // The first answer lacks just the country code, yet its address and country must not be stored
    // either. The second is complete and replaces all three parts.
    server.Fail("GET /json", Failure::Change([](Json& answer) { answer.Remove("countryCode"); }), 1);
    for (const auto* stored : {"UNK{UNK{UNK", "192.0.2.1{Iran{IR"}) {
        MarketsService::instance().GetJsonData();
        Step(3);
        EXPECT_EQ(Preferences::Text("UserIp"), stored);
    }
}

} // namespace
