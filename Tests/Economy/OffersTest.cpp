/*
 * Checks how prices, bundles, weekly offers, video offers and store restrictions follow from the
 * title data, the clock and the player's balance. A test publishes text records or places
 * components on the global core, lets the world run, and reads the components, preferences or
 * views that result. Requests created on the core are carried out as frames pass, so their effects
 * are checked after Step or RunFor. Cases that could disturb each other restart the world or
 * measure from the balance before them.
 */
#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Economy/BazarFeature/BazarView.h"
#include "Features/Economy/BundlesFeature/Components.h"
#include "Features/Economy/BundlesFeature/CurrentActiveBundleView.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/PlusAccountView.h"
#include "Features/Economy/ShopFeature/ShopCatalogue.h"
#include "Features/Economy/ShopFeature/ZarinpalShop.h"
#include "Features/Economy/VideoOfferingFeature/VideoOffering.h"
#include "Features/Economy/VideoOfferingFeature/VideoOfferingView.h"
#include "Features/Economy/WeeklyOfferFeature/Components.h"
#include "Features/Economy/WeeklyOfferFeature/WeeklyOfferView.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Progress/BattlePass_V2Feature/Components.h"
#include "Features/Progress/BoosterFeature/Components.h"
#include "Features/Progress/WeeklyMMR_V2Feature/Components.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Table/AutoCollectFeature/Components.h"
#include "Tests/Harness/World.h"

namespace {

struct Offers : World {
    Offers() { Step(4); }

    // Replaces the whole title data, so a key left out of the next call is gone from it.
    void Publish(const QHash<QString, QString>& titleData)
    {
        core.Set<Backend>();
        core.Holder<Backend>().Replace<TitleData>(titleData);
        Step(2);
    }

    // Leaves the menu for a frame first, so that the arrival counts even if the player was there
    // already. The 2.2 seconds at the end use up part of an offer's lifetime.
    void ComeToMenu()
    {
        core.Set<OnMainMenu>(false);
        Step();
        core.Set<OnMainMenu>();
        RunFor(2.2f);
    }
};

TEST_F(Offers, AnInvalidRecordAffectsOnlyItsOwnProduct)
{
    // 203 has no record below. Product 200 is published at 99,950, and 203 must cost a tenth less:
    // 99,950 - 9,995 = 89,955.
    std::map<int, int> expected{{100, 7}, {103, 150}, {203, 89'955}, {8000, 41'000}};
    // These products must keep their present price, so it is read before Publish changes the
    // catalogue.
    for (const auto id : {101, 102, 300, 8001})
        expected[id] = ShopCatalogue::FindProduct(id)->PriceTooman;
    // The price is the third field in the coin list. 101 has a word there, 102 ends before it, and
    // 300 is complete but must not be repriced from this list. 8001 has a readable price of 1
    // beside an unreadable dollar price, and must not take the 1 either.
    Publish({{"CreditShopProducts", "100_25000_7_TRUE_10-101_25000_free_False_0-102_100000-300_1_1_False_0-103_1000000_150_False_0"},
        {"PlusShopProducts", "200_20_99950_False_0_31"}, {"Bp2ShopProducts", "8000-41000-2.49_8001-1-cheap"}});
    for (const auto& [id, price] : expected)
        EXPECT_EQ(ShopCatalogue::FindProduct(id)->PriceTooman, price) << id;
    EXPECT_TRUE(ShopCatalogue::FindProduct(100)->DiscountSign);

    const auto pass = *ShopCatalogue::FindProduct(8000);
    EXPECT_EQ(ShopCatalogue::PriceText(pass.PriceTooman, pass.PriceUSD).English, "2.49 $");
    EXPECT_EQ(ShopCatalogue::DollarsText(ShopCatalogue::FindProduct(203)->PriceUSD), "1.79") << "A tenth less than 1.99.";
    core.Replace<UserIp>("192.0.2.1", "Iran", "IR");
    EXPECT_EQ(ShopCatalogue::PriceText(pass.PriceTooman, pass.PriceUSD).English, "41000 Toman");
}

TEST_F(Offers, ProductsGrantTheirContents)
{
    const auto tile = [](int id) { return *ShopCatalogue::FindProduct(id); };
    // The last two ids are not numbers and must leave no trace in the list of purchases.
    for (const auto* id : {"201", "300", "401", "100", "77", "1001", "7011", "7005", "8001", "12000", "2x", ""})
        ZarinpalShop::OnGeneralPurchaseSucceed(id, "AUTH");
    Step();
    EXPECT_EQ(Preferences::Text("Purchases"), "201-300-401-100-77-1001-7011-7005-8001-12000");
    // Only the first four products count towards the total. The other six are listed as purchases
    // but add nothing to it.
    EXPECT_EQ(
        Preferences::Int("TotalPurchases"), tile(201).PriceTooman + tile(300).PriceTooman + tile(401).PriceTooman + tile(100).PriceTooman);
    EXPECT_EQ(core.Get<Credit>().Value, 15'000);
    EXPECT_EQ(core.Get<Gem>().Value, 10 + tile(201).GemToGive + tile(300).GemToGive);
    EXPECT_EQ(core.Get<MyCurrentGiftsStock>().Number, 10);
    EXPECT_EQ(core.Get<WeeklyMMRPlacement>().value, 5);
    EXPECT_TRUE(core.Is<PlusAccount>());
}

TEST_F(Offers, TheBoostDoublesAllCoinsExceptBoughtOnes)
{
    core.Replace<BoostedAccount>(1);
    // Each pass has a purchase and an ordinary gain of 500 in the same frame. The boost turns the
    // 500 into 1,000 but leaves the 10,000 coins of product 100 alone, so that pass gains 11,000.
    for (const auto& [product, gain] : {std::pair{"300", 1000}, {"100", 10'000 + 1000}}) {
        const auto before = core.Get<Credit>().Value;
        ZarinpalShop::OnGeneralPurchaseSucceed(product, "AUTH");
        core.Create<IncreaseCredit>(500);
        Step();
        EXPECT_EQ(core.Get<Credit>().Value - before, gain) << product;
    }
}

TEST_F(Offers, PlusDaysExtendARunningMembership)
{
    // After ten days, 20 of the first 30 remain, and 30 more make 50. In the last pass those 50
    // have run out, so the new days count from the present and not from the old end.
    for (const auto& [daysLater, left] : {std::pair{0, 30}, {10, 50}, {70, 30}}) {
        core.Replace<PlayfabTime>(PlayfabTimeService::UtcNow().addDays(daysLater));
        EXPECT_GE(PlusAccountView::DaysLeft(), 0);
        core.Create<BoughtPlusMemberShip>(30);
        Step(2);
        EXPECT_EQ(core.Get<PlusMembershipExpirationTime>().ExpirationDate.DaysBetween(VlDateTime::Now()), left);
    }
}

TEST_F(Offers, ABundleIsOnSaleFromItsFirstMidnightAndThroughNewYear)
{
    // The record below reads bundle 1, month 12, day 20, for 20 days. Twelve of them fall in
    // December and eight in January, so the sale ends at the midnight that begins January 9, in
    // the +03:30 zone.
    const std::pair<const char*, bool> days[] = {{"2025-12-19T23:00", false}, {"2025-12-20T00:01", true}, {"2025-12-31T12:00", true},
        {"2026-01-08T23:00", true}, {"2026-01-09T01:00", false}};
    for (const auto& [day, isOnSale] : days) {
        Restart();
        Step();
        core.Replace<PlayfabTime>(QDateTime::fromString(QString(day) + ":00+03:30", Qt::ISODate));
        Publish({{"Bundles", "1-12-20-20"}});
        core.Holder<Backend>().Replace<UserData>();
        core.Create<PlayfabAuthenticate>();
        RunFor(1.2f);
        EXPECT_EQ(core.Has<CurrentActiveBundle>(), isOnSale) << day;
    }
}

TEST_F(Offers, ABundleShowsTheDaysUntilTheNextOne)
{
    const auto setDate = [](const QString& day) { core.Replace<PlayfabTime>(QDateTime::fromString(day + "T12:00:00+03:30", Qt::ISODate)); };
    CurrentActiveBundleView view;
    setDate("2027-02-20");
    // Bundle 4 runs 29 days from February 1, and so until March 2 begins, a day after bundle 5 has
    // started.
    Publish({{"Bundles", "4-2-1-29_5-3-1-31"}});
    core.Holder<Backend>().Replace<UserData>();
    core.Create<PlayfabAuthenticate>();
    RunFor(1.2f);
    // At noon on February 28, bundle 5 is half a day away, shown as 1 day. Once 5 is owned it no
    // longer cuts the offer short, and bundle 4 lasts to its own end, a day and a half away, shown
    // as 2.
    for (const auto& [owned, left] : {std::pair{"0", 1}, {"0_5", 2}}) {
        Preferences::Set("UnlockedBundles", owned);
        setDate("2027-02-28");
        view.ShowBundle();
        EXPECT_EQ(view.ExpirationText.English, QString("Available for a limited time: %1 days left!").arg(left));
    }
}

TEST_F(Offers, WeeklyOffersKeepTheirPositionsAndCountDown)
{
    const auto border = Catalogue::EntityOf(ItemKind::Border, 8);
    const auto week = PlayfabTimeService::GetCurrentTime().DayOfYear() / 7;
    const auto* view = new WeeklyOfferView;
    // A record holds week, kind and id. The border's valid record stands fourth but gets position
    // 2, so not every record before it takes up a position.
    Publish({{"WeeklyOfferMessage", QString("99-1-8|%1-0-901|nonsense|%1-1-8|%1-4-1").arg(week)}});
    // Title data without offers must not take away the offer already given out.
    Publish({});
    EXPECT_EQ(border.Get<WeeklyOffer>().PostionId, 2);
    EXPECT_EQ(core.Count<WeeklyOffer>(), 1u);
    EXPECT_TRUE(view->IsOnMenu) << "a border alone is an offer too";

    // The offers of the year's last week end at New Year.
    core.Replace<PlayfabTime>(QDateTime::fromString("2026-12-30T12:00:30+03:30", Qt::ISODate));
    border.Replace<WeeklyOffer>(2);
    Step(2);
    // From 12:00:30, 1 day, 11 hours, 59 minutes and 30 seconds remain until New Year. Another 31
    // seconds bring the minutes down to 58.
    EXPECT_EQ(view->TimeLeft, QList({1, 11, 59}));
    RunFor(31);
    EXPECT_EQ(view->TimeLeft, QList({1, 11, 58}));
    core.Replace<PlayfabTime>(QDateTime::fromString("2027-01-02T12:00:00+03:30", Qt::ISODate));
    RunFor(61);
    EXPECT_EQ(view->TimeLeft, QList({0, 0, 0})) << "the game slept over the end";

    core.Replace<BazarMode>(BazarModes::SafeMode);
    Publish({{"WeeklyOfferMessage", "99-1-8|52-3-10"}});
    Step();
    EXPECT_FALSE(view->IsOnMenu) << "nothing but a sticker is on offer this week, and there are none in this mode";
}

TEST_F(Offers, OnlyItemsForCoinsOrGemsCanBeWeeklyOffers)
{
    // Only the first item is sold for coins or gems. The others come from a bundle, a battle pass, the Plus membership and an achievement.
    const QString offers = "%1-0-1067|%1-0-1057|%1-0-1051|%1-1-9|%1-2-90";
    // Every record carries the present week, so a rejected one is rejected for its item alone.
    Publish({{"WeeklyOfferMessage", offers.arg(PlayfabTimeService::GetCurrentTime().DayOfYear() / 7)}});
    EXPECT_EQ(core.Count<WeeklyOffer>(), 1u);
    EXPECT_TRUE(Catalogue::EntityOf(ItemKind::Avatar, 1067).Has<WeeklyOffer>());
}

TEST_F(Offers, VideoOffersStartWithTheRobotThenExtraCoins)
{
    Publish({{"StopGemOffering", ""}, {"VideoOfferingChances", "1-x-3-4"}});
    for (const auto type : {VideoOfferingType::Collector, VideoOfferingType::ExtraCreditsOnNextWin, VideoOfferingType::Credit}) {
        core.Replace<Credit>(5000);
        ComeToMenu();
        EXPECT_FALSE(core.Is<AutoCollectMode>());
        ASSERT_EQ(core.Get<CurrentVideoOffering>().Type, type);
        // The coins are spent between offer and reward. The reward must still follow from the
        // 5,000 held when the offer appeared: 10 + 1,000 = 1,010.
        core.Replace<Credit>(10);
        VideoOfferingView::OnOfferingClicked();
        core.All<ShowAd>().back().Get<ShowAd>().OnRewardReceived();
        Step(2);
        EXPECT_FALSE(core.Has<CurrentVideoOffering>());
        EXPECT_EQ(core.Is<AutoCollectMode>(), type == VideoOfferingType::Collector);
    }
    EXPECT_TRUE(core.Is<GiveExteraReward>());
    EXPECT_EQ(core.Get<Credit>().Value, 1010) << "as promised, though most coins were spent since";
    core.Replace<Credit>(199);
    ComeToMenu();
    EXPECT_EQ(core.Get<CurrentVideoOffering>().Type, VideoOfferingType::Collector) << "no coins to offer";

    // The robot is won by video first and then comes with the membership, so returning to the menu
    // must not end it as it did in the loop.
    core.Create<VideoOfferingPrize>(VideoOfferingType::Collector);
    Step(2);
    core.Create<BoughtPlusMemberShip>(30);
    Step(3);
    ComeToMenu();
    EXPECT_TRUE(core.Is<AutoCollectMode>()) << "a member's own";
    core.Set<PlusAccount>(false);

    // With the 2.2 seconds in ComeToMenu, the offer is still there 16.2 seconds after the arrival
    // and gone at 17.2.
    ComeToMenu();
    RunFor(14);
    EXPECT_TRUE(core.Has<CurrentVideoOffering>());
    RunFor(1);
    EXPECT_FALSE(core.Has<CurrentVideoOffering>());
}

TEST_F(Offers, AMatchsVideoOfferIsNotShownAtTheNextMatch)
{
    const VideoOfferingView view;
    core.Set<OnMainMenu>(false);
    Step(2);
    core.Replace<CurrentVideoOffering>(VideoOfferingType::Gem);
    Step(2);
    EXPECT_TRUE(view.IsForTable);
    core.Set<OnMainMenu>();
    Step(2);
    EXPECT_TRUE(view.IsOffered);
    EXPECT_FALSE(view.IsForTable);
}

TEST_F(Offers, VideoOffersFollowTheChancesAndTheBalance)
{
    core.Set<PlusAccount>();
    Publish({{"VideoOfferingChances", "10-20-30-15"}});
    QMap<int, int> drawn;
    // The chances add up to 75, so 25 draws in a hundred give no offer. Those are counted under 4,
    // apart from the types 0 to 3.
    for (int roll = 0; roll < 5000; ++roll)
        ++drawn[static_cast<int>(VideoOffering::DrawPrize().value_or(VideoOfferingType{4}))];
    // Dividing by 50 turns a count out of 5,000 into a percentage. The margin is about four
    // standard deviations for a share of 25 percent, so chance alone rarely fails the test.
    for (int type = 0; const auto percent : {10, 20, 20, 25, 25})
        EXPECT_NEAR(drawn[type++] / 50., percent, 2.5);

    // Amounts are rounded down: one percent of 1,999,999 is 19,999, and 19,000 is offered.
    for (const auto& [balance, amount] :
        {std::pair{-300, 0}, {150, 0}, {499, 200}, {500, 200}, {4'999, 1'000}, {1'000'000, 10'000}, {1'999'999, 19'000}})
        EXPECT_EQ(VideoOffering::CoinsForVideo(balance), amount) << balance;
}

TEST_F(Offers, OnlyBazaarAndMyketRestrictTheInterface)
{
    using enum GameController::Markets;
    // Each expected string has an "x" for each restricted part: online play, avatars, the chat room and gifts.
    const std::tuple<GameController::Markets, QString, QString> cases[] = {{Bazaar, "OfflineMode", "xxxx"}, {Bazaar, "SafeMode", "xxxx"},
        {Bazaar, "OnlineMode", "-x--"}, {Bazaar, "3", "xx-x"}, {Bazaar, "ShowAllMode", "----"}, {Bazaar, "nonsense", "xxxx"},
        {Myket, "SafeMode", "---x"}, {Myket, "ShowAllMode", "----"}, {Google, "SafeMode", "----"}};
    for (const auto& [market, mode, expected] : cases) {
        Restart();
        Step();
        GameController::instance().CurrentMarket = market;
        BazarView views[3];
        for (int value = 0; auto& view : views)
            view.Value = BazarView::BazarValue{value++};
        BazarNotAvailableMono cover;
        Publish({{"BazarMode", mode}});
        QString restricted;
        for (const auto& view : views)
            restricted += view.IsRestricted ? 'x' : '-';
        // The three views supply the first three letters in the order of their values, and the
        // cover supplies the fourth. In Bazaar an unknown mode must restrict as much as SafeMode.
        EXPECT_EQ(restricted + (cover.Covers ? 'x' : '-'), expected) << mode.toStdString();
    }
}

} // namespace
