/*
 * Plays through the shop by tapping named items on a stage of 540 by 960, so that layout, windows
 * and purchases are tested together. Most tests start a test server before the stage and go to the
 * menu first. The stage must run on after a tap for windows and animations to follow, and the
 * results are read from the views, the core and the preferences.
 */
#include "Engine/Configuration.h"
#include "Engine/ItemTree.h"
#include "Engine/Preferences.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/Festivals.h"
#include "Features/Economy/BalanceViews/BalanceView.h"
#include "Features/Economy/BalanceViews/CoinsParent.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"
#include "Features/Economy/VideoOfferingFeature/Components.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestServer.h"

#include <QScopeGuard>

TEST(Shop, CanBeUsedByTouch)
{
    Preferences::Open({});
    TestServer server;
    Stage stage({540, 960});
    ASSERT_TRUE(stage.GoToMenu());
    const auto tap = [&](std::initializer_list<const char*> names) {
        for (const auto* name : names) {
            EXPECT_TRUE(stage.Tap(name)) << name;
            stage.RunFor(1);
        }
    };

    FakeAds fakeAds(stage);
    core.Replace<CurrentFestival>(FestivalMode::Yalda);
    ASSERT_TRUE(stage.RunUntil([&] { return stage.Find("Video offer"); }, 5));
    // In scene coordinates y grows downwards, so a greater value means that the offer lies below
    // the Yalda button and doesn't push it aside.
    const auto heightOf = [&](const char* name) { return stage.Find(name)->mapToScene({}).y(); };
    EXPECT_GT(heightOf("Video offer"), heightOf("Yalda")) << "a button moves under the finger when the offer comes and goes";
    tap({"Video offer"});
    ASSERT_TRUE(fakeAds.WatchVideo());
    EXPECT_TRUE(core.Is<AutoCollectMode>());

    // Product 101 is refused once and then accepted, so it must be paid for once.
    tap({"Shop", "Gems", "product-300", "Great", "Coins", "product-101", "No", "product-101", "Yes"});
    EXPECT_GT(CreditCoinsParent::instance().Flying, 0);
    tap({"Great", "Close", "Settings", "Auto card collector", "Get Plus", "product-200", "Great"});
    EXPECT_TRUE(core.Is<PlusAccount>());
    stage.RunFor(3);
    EXPECT_EQ(CreditView::instance().Shown, 30'000);
    const auto tile = [](int id) { return *ShopCatalogue::FindProduct(id); };
    // The price of product 101 is taken from the gems, although its field is named PriceTooman.
    // Products 300 and 200 both add gems.
    EXPECT_EQ(GemView::instance().Shown, 10 + tile(300).GemToGive - tile(101).PriceTooman + tile(200).GemToGive);
    EXPECT_EQ(CreditCoinsParent::instance().Flying, 0);
}

TEST(Shop, ADoubleTapBuysOnce)
{
    FreshDevice device;
    TestServer server;
    Stage stage({540, 960});
    ASSERT_TRUE(stage.GoToMenu());
    // The second tap of each pair may land on whatever the first has opened, so a purchase there
    // would show up in the list or in the gems.
    for (const auto* name : {"Shop", "Gems", "product-302", "Great", "Plus", "Gifts", "product-400", "Home", "Bonuses"})
        ASSERT_TRUE(stage.TapTwice(name)) << name;
    EXPECT_EQ(Preferences::Text("Purchases"), "302-400");
    EXPECT_EQ(core.Get<Gem>().Value, 10 + ShopCatalogue::FindProduct(302)->GemToGive) << "no bonus was bought by opening their window";
}

TEST(Shop, ABundlesItemCanBeMagnifiedAndTheRobotOffersPlus)
{
    FreshDevice device;
    TestServer server;
    Stage stage({540, 960});
    ASSERT_TRUE(stage.GoToMenu());
    for (const auto* name : {"Bundle", "thing-1", "magnified", "thing-0"}) {
        ASSERT_TRUE(stage.Tap(name)) << name;
        stage.RunFor(1);
    }
    // The back key must close the magnified item alone: the bundle's own Close button is still
    // needed right after.
    stage.PressBackKey();
    EXPECT_FALSE(stage.Find("magnified"));
    ASSERT_TRUE(stage.Tap("Close"));
    stage.RunFor(1);

    Players::StartGame(TypeOfGame::Charbarg);
    stage.RunFor(6);
    ASSERT_TRUE(stage.Tap("Resting robot"));
    stage.RunFor(1);
    EXPECT_TRUE(stage.Find("For Plus members"));
    EXPECT_FALSE(core.Is<AutoCollectMode>());
}

TEST(Shop, AStoresSafeModeHidesOnlinePlayAndBlocksTheGifts)
{
    FreshDevice device;
    TestServer server;
    server.TitleSetup.Set("BazarMode", "SafeMode");
    Configuration::Set("Build/CurrentMarket", "Bazaar");
    // A failed ASSERT returns from the test early. The guard reopens the configuration even then,
    // so the market set above doesn't carry over to later tests.
    const auto forget = qScopeGuard([] { Configuration::Open(); });
    Stage stage({540, 960});
    ASSERT_TRUE(stage.GoToMenu());
    for (const auto* name : {"Play online", "Tournament", "Friends", "Chat room"})
        EXPECT_FALSE(stage.Find(name)) << name;
    EXPECT_TRUE(stage.Find("Online play is coming soon"));
    // The taps themselves must succeed, but the one on the product must not lead to a purchase.
    for (const auto* name : {"Shop", "Gifts", "product-400"}) {
        ASSERT_TRUE(stage.Tap(name)) << name;
        stage.RunFor(1);
    }
    EXPECT_FALSE(Preferences::Has("Purchases"));
}

TEST(Shop, AnOpeningOfferTakesNoTapsFromTheButtonsAroundIt)
{
    FreshDevice device;
    Stage stage({540, 960});
    ASSERT_TRUE(stage.GoToMenu() && stage.Tap("Play"));
    stage.RunFor(3);
    core.Replace<CurrentVideoOffering>(VideoOfferingType::Gem);
    // Looks for the item by name and visibility alone, so the tap on Leave follows as soon as the
    // offer appears, while it is still opening.
    const auto isThere = [&] {
        return std::ranges::any_of(ItemsInside<QQuickItem>(stage.Window.contentItem()),
            [](const QQuickItem* item) { return item->objectName() == "Video offer" && item->isVisible(); });
    };
    ASSERT_TRUE(stage.RunUntil(isThere, 1));
    ASSERT_TRUE(stage.Tap("Leave"));
    stage.RunFor(1);
    EXPECT_TRUE(stage.Find("leave-game"));
}
