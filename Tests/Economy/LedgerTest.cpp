/*
 * Checks that coins, gems and purchases stay correct when requests fail, answers are lost, or the
 * application restarts at a bad moment. `Ledger` starts with known balances on both back ends,
 * offers one function for each kind of purchase, and lets `server` fail chosen calls. A test
 * usually buys something, compares `OnDevice` with the expected purse, and then calls `Wipe`,
 * after which only the servers' data remains to restore the account. `StartAgain` keeps the
 * preferences instead, so it shows what the device remembers itself.
 */
#include "Engine/Preferences.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Economy/BundlesFeature/BundlesService.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/ItemPurchaseView.h"
#include "Features/Economy/CosmeticCardsFeature/CardFacesView.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/MarketsView.h"
#include "Features/Economy/ShopFeature/ServerBalance.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"
#include "Features/Progress/BoosterFeature/BoostPurchase.h"
#include "Tests/Harness/TestServer.h"

#include <random>

namespace {

using Local::Failure;

constexpr int rareBack = 10;

/// A player whose 305,000 coins and 5,000 gems are stored on both back ends.
struct Ledger : OnlineWorld {
    using Purse = std::pair<int, int>;

    Ledger()
    {
        // The player begins with 5,000 coins and 10 gems, which the grants raise to 305,000 and
        // 5,000. The second wait is for the upload.
        RunFor(6);
        core.Create<IncreaseCredit>(300'000);
        core.Create<IncreaseGem>(4'990);
        RunFor(6);
    }

    static Catalogue::Price PriceOfBack() { return Catalogue::PriceOf(ItemKind::CardBack, *Catalogue::Find(ItemKind::CardBack, rareBack)); }

    static Purse OnDevice() { return {core.Get<Credit>().Value, core.Get<Gem>().Value}; }

    void StartAgain()
    {
        Restart();
        // Gives the login and the download of the account time to finish, so callers can compare
        // balances at once.
        RunFor(8);
    }

    void Wipe()
    {
        Preferences::DeleteAll();
        StartAgain();
    }

    void FailWrites(const Failure& failure, int times)
    {
        // A balance is written to both back ends, so both writes have to fail.
        server.Fail("/Client/UpdatePlayerStatistics", failure, times);
        server.Fail("PUT /v2/storage", failure, times);
    }

    /// Applies `failure` to the requests for user data on both back ends. Also removes this data from PlayFab's login response, so that
    /// the application has to request it.
    void FailUserData(const Failure& failure)
    {
        server.Fail("/Client/LoginWith",
            Failure::Change([](Json& answer) { answer.GetOrAdd("data").GetOrAdd("InfoResultPayload").Remove("UserData"); }));
        server.Fail("/Client/GetUserData", failure);
        server.Fail("GET /v2/storage/UserData", failure);
    }

    // Most of these functions repeat the last tap, as an impatient player does.

    void BuyBack()
    {
        Catalogue::OnItemTapped(ItemKind::CardBack, rareBack);
        Step(2);
        ItemPurchaseView::Accept();
        ItemPurchaseView::Accept();
    }

    // Static like the other purchases below, so that the tests can put them into a list of plain
    // function pointers.
    static void BuyCoins()
    {
        MarketsView::OnProductClicked(101);
        MarketsView::OnPaymentConfirmed();
        MarketsView::OnPaymentConfirmed();
    }

    static void BuyPlus()
    {
        // This product is bought by the tap itself, without a confirmation, so the repeated tap is
        // the one that could charge twice.
        MarketsView::OnProductClicked(200);
        MarketsView::OnProductClicked(200);
    }

    static void BuyBundle()
    {
        BundlesService::AskWhetherToPay(BundleUnlockType::Coin);
        BundlesService::OnAreYouSureYesClicked();
        BundlesService::OnAreYouSureYesClicked();
    }

    static void BuyBoost() { BoostPurchase::Buy(1); }

    static void BuySuits()
    {
        constexpr auto suits = static_cast<int>(CosmeticCardType::SuitSet);
        CardFacesView::MoveCarousel(suits, 1);
        CardFacesView::OnLockClicked(suits);
        CardFacesView::OnPurchaseYesClicked();
        CardFacesView::OnPurchaseYesClicked();
    }
};

TEST_F(Ledger, SpentGemsCannotBeSpentAgainBeforeTheirUpload)
{
    bool isBought = false;
    // Leaves 2 gems on the device while the server may still know of 5,000. Neither the 5 gems
    // here nor the 10 of the boost may be taken from that older balance.
    core.Create<IncreaseGem>(-4'998);
    Step(2);
    ServerBalance::Spend(ServerBalance::Currency::Gem, 5, [&] { isBought = true; });
    RunFor(1);
    BuyBoost();
    RunFor(6);
    EXPECT_FALSE(isBought);
    EXPECT_EQ(OnDevice(), Purse(305'000, 2));
}

TEST_F(Ledger, APurchaseWithTooFewCoinsTakesNoGemsEither)
{
    // The device still shows 305,000 coins, so the shortage comes to light only when the payment
    // asks the server. The device must then take over the 100 coins and keep all of its gems.
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Credit", 100}});
    BuyBack();
    RunFor(6);
    EXPECT_FALSE(Catalogue::IsOwned(ItemKind::CardBack, rareBack));
    EXPECT_EQ(OnDevice(), Purse(100, 5'000));
    Wipe();
    EXPECT_EQ(OnDevice(), Purse(100, 5'000));
}

TEST_F(Ledger, PurchasesAreChargedOnceAndRestoredOnAWipedDevice)
{
    // Prices and offers are copied before anything is bought: membership lowers the prices, and
    // the bundle on offer changes once it is bought.
    const auto back = PriceOfBack();
    const auto pack = *ShopCatalogue::FindProduct(101), plus = *ShopCatalogue::FindProduct(200);
    const auto bundle = *BundlesService::CurrentBundle();
    const auto suits = CosmeticCardsService::FindOrDefault(CosmeticCardType::SuitSet, 1);
    // The last entry taps the card back again. As it is owned by then, this puts it on.
    const std::function<void()> purchases[]
        = {[this] { BuyBack(); }, BuyCoins, BuyBundle, BuySuits, BuyPlus, [] { Catalogue::OnItemTapped(ItemKind::CardBack, rareBack); }};
    for (const auto& purchase : purchases) {
        purchase();
        RunFor(6);
    }
    // For the coin pack, `PriceTooman` is paid in gems. The suits cost gems only, and the
    // membership gives some.
    const Purse left{305'000 - back.Coins + pack.CreditToGive - bundle.CoinPrice + bundle.Coins,
        5'000 - back.Gems - pack.PriceTooman + bundle.Gems - suits.GemPrice + plus.GemToGive};
    EXPECT_EQ(OnDevice(), left);

    Wipe();
    EXPECT_EQ(OnDevice(), left);
    EXPECT_TRUE(core.Is<PlusAccount>());
    EXPECT_EQ(Catalogue::WornId(ItemKind::CardBack), rareBack);
    EXPECT_TRUE(Catalogue::IsOwned(ItemKind::CardBack, rareBack));
    for (const auto& [kind, id] : bundle.Items)
        EXPECT_TRUE(Catalogue::IsOwned(kind, id)) << id;
    EXPECT_TRUE(CosmeticCardsService::EntityOf(CosmeticCardType::SuitSet, 1).Is<Unlocked>());
    EXPECT_NE(ValueOf<CurrentActiveBundle>(), bundle.Id);
}

TEST_F(Ledger, APaymentWithALostAnswerIsRefunded)
{
    // The answer to one write on each back end gets lost, so the application cannot know whether
    // it was charged. The balance has to be whole again on the device, and after the wipe on the
    // servers too, which also gives the next purchase the same start.
    for (const auto buy : {BuyCoins, BuyBundle, BuyBoost}) {
        FailWrites(Failure::LostAnswer(), 1);
        buy();
        RunFor(40);
        EXPECT_EQ(OnDevice(), Purse(305'000, 5'000));
        Wipe();
        EXPECT_EQ(OnDevice(), Purse(305'000, 5'000));
    }
}

TEST_F(Ledger, SpendingCountsEvenIfItsUploadIsLost)
{
    BuyBack();
    RunFor(1);
    core.Create<IncreaseGem>(-3);
    FailWrites(Failure::Error(), 1);
    // The upload of the 3 gems fails within this time. The later 100 coins and 2 gems get a single
    // step before the restart, too little for an upload, so the device has to remember all three:
    // 305,000 - 100 coins and 5,000 - 3 - 2 gems, less the price of the card back.
    RunFor(6);
    server.StopFailing();
    core.Create<IncreaseCredit>(-100);
    core.Create<IncreaseGem>(-2);
    Step();
    StartAgain();
    EXPECT_EQ(OnDevice(), Purse(304'900 - PriceOfBack().Coins, 4'995 - PriceOfBack().Gems));

    // Later changes on the server still apply to the device.
    server.PlayFab().SetStatistics(server.MyPlayFabId(), {{"Credit", 305'000}, {"Gem", 5'000}});
    StartAgain();
    EXPECT_EQ(OnDevice(), Purse(305'000, 5'000));
}

TEST_F(Ledger, AFeePaidJustAfterABoostStaysSpent)
{
    BuyBoost();
    RunFor(1);
    core.Create<IncreaseGem>(-2);
    Step();
    StartAgain();
    // The boost costs 10 gems and the fee 2. The restart follows the fee after one step, so the
    // balance from the boost's payment must not replace the newer one.
    EXPECT_EQ(OnDevice(), Purse(305'000, 4'988));
}

TEST_F(Ledger, ASlowWipedDeviceIsNotOfferedAnOwnedBundle)
{
    const auto bundle = core.Get<CurrentActiveBundle>().Id;
    BuyBundle();
    RunFor(6);
    // The wiped device learns only after 4 s what it owns, and must not offer the bundle again on
    // the strength of its empty preferences.
    FailUserData(Failure::Delay(4));
    Wipe();
    EXPECT_NE(ValueOf<CurrentActiveBundle>(), bundle);
}

TEST_F(Ledger, PlusDaysBoughtBeforeTheAccountIsReadAreAdded)
{
    MarketsView::OnProductClicked(202);
    RunFor(6);
    const auto before = core.Get<PlusMembershipExpirationTime>().ExpirationDate;
    FailUserData(Failure::Error());
    Wipe();
    // Makes sure that the device does not know of the earlier membership. Otherwise the purchase
    // below would merely extend a known date.
    ASSERT_FALSE(core.Is<PlusAccount>());
    MarketsView::OnProductClicked(200);
    RunFor(6);
    EXPECT_TRUE(core.Is<PlusAccount>());
    server.StopFailing();
    StartAgain();
    Wipe();
    // The 30 days of product 200 are added to the earlier end, rather than replacing it with a
    // date counted from today.
    EXPECT_EQ(core.Get<PlusMembershipExpirationTime>().ExpirationDate, before.AddDays(30));
}

TEST_F(Ledger, APurchaseWithOneBackEndDownIsChargedOnce)
{
    // The text matches all of PlayFab's client calls, so only the storage of the other back end
    // still answers.
    server.Fail("/Client/", Failure::Error());
    StartAgain();
    RunFor(30);
    EXPECT_TRUE(core.Has<CurrentActiveBundle>()) << "the other back end knows what is on sale";
    BuyCoins();
    RunFor(6);
    const Purse left(330'000, 5'000 - ShopCatalogue::FindProduct(101)->PriceTooman);
    EXPECT_EQ(OnDevice(), left);
    server.StopFailing();
    // The device first meets both back ends again with its newer balance. After the wipe, the old
    // balance of the one that was down must not win.
    StartAgain();
    Wipe();
    EXPECT_EQ(OnDevice(), left);
}

TEST_F(Ledger, BalancesAddUpThroughFailuresAndRestarts)
{
    const Failure failures[] = {Failure::Error(), Failure::LostAnswer(), Failure::Silence(), Failure::Delay(2)};
    const char* calls[] = {"/Client/GetPlayerStatistics", "/Client/UpdatePlayerStatistics", "PUT /v2/storage", "/Client/LoginWith"};
    // The fixed seed repeats the same numbers in each run, so a failing round can be studied
    // again.
    std::mt19937 dice(39);
    int fees = 0;
    for (int round = 0; round < 40; ++round) {
        server.StopFailing();
        // Each call fails with a chance of one half, once or twice, in one of the four ways.
        for (const auto* call : calls)
            if (dice() % 2)
                server.Fail(call, failures[dice() % 4], static_cast<int>(1 + dice() % 2));
        if (dice() % 2) {
            BuyCoins();
        } else {
            ++fees;
            core.Create<IncreaseCredit>(-100);
            core.Create<IncreaseGem>(-1);
        }
        // Waits for 1 to 1,024 steps, in powers of two, so that a restart can hit any stage of a
        // payment.
        Step(1 << dice() % 11);
        if (dice() % 3 == 0)
            StartAgain();
    }
    server.StopFailing();
    RunFor(30);
    StartAgain();
    // A purchase may fail, so the number of packs follows from the coins. With 20 fees and 678,000
    // coins, it is (678,000 - 305,000 + 2,000) / 25,000 = 15. The division drops a remainder, so
    // stray coins make the comparison below fail, and the gems have to match the same number of
    // packs.
    const auto packs = (OnDevice().first - 305'000 + 100 * fees) / 25'000;
    const Purse left{305'000 + 25'000 * packs - 100 * fees, 5'000 - ShopCatalogue::FindProduct(101)->PriceTooman * packs - fees};
    // Without a single successful purchase, the sums would prove little.
    EXPECT_GT(packs, 0);
    EXPECT_EQ(OnDevice(), left);
    Wipe();
    EXPECT_EQ(OnDevice(), left);
}

} // namespace
