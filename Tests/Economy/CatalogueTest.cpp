/*
 * Checks how cosmetic items and card face pieces are priced, bought, worn and restored. The tests
 * of `Catalogues` call the code behind the screens directly, with a test server that holds the
 * account: a tap opens the purchase window, accepting starts the payment, and the item arrives
 * some simulated seconds later. Wiping the preferences and restarting shows what the server alone
 * can give back. The tests of `Collection` go through the real scene by touch and have no fixture,
 * so each one provides its own device state and cleaning up.
 */
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Engine/ItemTree.h"
#include "Engine/Preferences.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Economy/Catalogues/ItemPurchaseView.h"
#include "Features/Economy/CosmeticCardsFeature/CardFacesView.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Table/CardsFeature/CardView.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestServer.h"

#include <QFile>
#include <set>

namespace {

// The touch tests at the end reach the same avatar under the name "item-1006".
constexpr int commonAvatar = 1006;
constexpr int rareAvatarFromLevel5 = 1007;
constexpr int rareBorder = 2;

class Catalogues : public OnlineWorld {
protected:
    Catalogues()
    {
        // The grants wait until the world has run for a while, and get time to be uploaded,
        // because a payment asks the server for the balance.
        RunFor(8);
        core.Create<IncreaseCredit>(40'000);
        core.Create<IncreaseGem>(5'000);
        RunFor(6);
    }

    // The id has to exist, since the result of `Find` is used without a check for null.
    static Catalogue::Price PriceOf(ItemKind kind, int id) { return Catalogue::PriceOf(kind, *Catalogue::Find(kind, id)); }

    void Tap(ItemKind kind, int id)
    {
        Catalogue::OnItemTapped(kind, id);
        // What the tap asks for, such as the purchase window, is handled in the steps that follow.
        Step(2);
    }
};

TEST_F(Catalogues, IdsAndImagesAreUnique)
{
    std::set<QUrl> pictures;
    for (const auto kind : {ItemKind::Avatar, ItemKind::Title, ItemKind::Border, ItemKind::CardBack, ItemKind::Sticker})
        for (const auto& item : Catalogue::Items(kind)) {
            // If two rows of a kind shared an id, `Find` could return only one of them, and the
            // comparison of addresses would fail for the other.
            EXPECT_EQ(Catalogue::Find(kind, item.Id), &item) << item.Id;
            // The path of a resource URL needs a colon in front to be a file name for Qt: "/a.png"
            // becomes ":/a.png". Rows without an image are allowed.
            EXPECT_TRUE(item.MyImage.isEmpty() || QFile::exists(':' + item.MyImage.path())) << qPrintable(item.MyImage.path());
            EXPECT_TRUE(item.MyImage.isEmpty() || pictures.insert(item.MyImage).second)
                << qPrintable(item.MyImage.path()) << " is another row's: a new drawing needs a new name, or it changes what players own";
        }
}

TEST_F(Catalogues, ADoubleTapBuysOnceAndTheItemSurvivesAWipedDevice)
{
    const auto price = PriceOf(ItemKind::Border, rareBorder);
    const auto coins = core.Get<Credit>().Value, gems = core.Get<Gem>().Value;
    Tap(ItemKind::Border, rareBorder);
    ItemPurchaseView::Accept();
    // The second tap comes before the payment can finish, and must neither charge again nor list
    // the border twice.
    ItemPurchaseView::Accept();
    RunFor(10);
    EXPECT_EQ(core.Get<Credit>().Value, coins - price.Coins);
    EXPECT_EQ(core.Get<Gem>().Value, gems - price.Gems);
    EXPECT_EQ(Preferences::Text("OwnedBorderss").split('-').count("2"), 1);
    // Buying does not put the border on. It takes another tap on the owned item to wear it.
    EXPECT_EQ(Catalogue::WornId(ItemKind::Border), 0);
    Tap(ItemKind::Border, rareBorder);
    EXPECT_EQ(Preferences::Int("MyBorders"), rareBorder);

    // Approves the same purchase again, as a late or repeated answer would.
    core.Create<PurchaseApproved>(ItemKind::Border, rareBorder);
    RunFor(10);
    EXPECT_EQ(core.Get<Credit>().Value, coins - price.Coins) << "owned already";

    // With the device empty, the ownership can only come back from the server.
    Preferences::DeleteAll();
    Restart();
    RunFor(8);
    EXPECT_TRUE(Catalogue::IsOwned(ItemKind::Border, rareBorder));
}

TEST_F(Catalogues, AFailedPaymentTakesAndGivesNothing)
{
    const auto coins = core.Get<Credit>().Value;
    // Without an answer about the balance the payment cannot go on. It has to give up within the
    // 60 s below and also remove the loading screen.
    server.Fail("/Client/GetPlayerStatistics", Local::Failure::Silence());
    Tap(ItemKind::Avatar, commonAvatar);
    ItemPurchaseView::Accept();
    RunFor(60);
    EXPECT_EQ(core.Get<Credit>().Value, coins);
    EXPECT_FALSE(Catalogue::IsOwned(ItemKind::Avatar, commonAvatar));
    EXPECT_FALSE(core.Is<GlobalLoading>());
}

TEST_F(Catalogues, ItemsNeedTheirLevelAndMembersPayTenPercentLess)
{
    const auto usual = PriceOf(ItemKind::Avatar, rareAvatarFromLevel5);
    QString told;
    const auto ear = core.Listen<Added<ShowGlobalPopUp>>([&](CoreEntity popUp) { told = popUp.Get<ShowGlobalPopUp>().EnglishMessage; });
    Tap(ItemKind::Avatar, rareAvatarFromLevel5);
    EXPECT_TRUE(told.startsWith("You need level 5 to unlock this item!")) << qPrintable(told);
    EXPECT_FALSE(core.Has<OpenPurchaseWindow>());

    core.Create<BoughtPlusMemberShip>(3);
    RunFor(2);
    const auto price = PriceOf(ItemKind::Avatar, rareAvatarFromLevel5);
    // The discount is computed in integers with the multiplication first, so a price of 25 would
    // become 225 / 10 = 22.
    EXPECT_EQ(std::pair(price.Coins, price.Gems), std::pair(usual.Coins * 9 / 10, usual.Gems * 9 / 10));
}

TEST_F(Catalogues, KindAndQualityDetermineThePrice)
{
    using Prices = MarketsService;
    // The index is the place of the quality in the price lists, from 0 for `Common` to 4 for
    // `Part2Legendary`. Stickers cost no gems.
    const std::tuple<ItemKind, ProductQuality, int, int> prices[] = {
        {ItemKind::Avatar, ProductQuality::Rare, Prices::AvatarPrice[1], Prices::GemPrice[1]},
        {ItemKind::Title, ProductQuality::Epic, Prices::TitlePrice[2], Prices::GemPrice[2]},
        {ItemKind::Border, ProductQuality::Part2Epic, Prices::BordersPrice[3], Prices::GemPrice[3]},
        {ItemKind::CardBack, ProductQuality::Common, Prices::CardBackPrice[0], Prices::GemPrice[0]},
        {ItemKind::Sticker, ProductQuality::Part2Legendary, Prices::StickerPrice[4], 0},
    };
    for (const auto& [kind, quality, coins, gems] : prices) {
        // The row has nothing but a quality, which shows that no other field is needed for the
        // price.
        const auto price = Catalogue::PriceOf(kind, {.Quality = quality});
        EXPECT_EQ(std::pair(price.Coins, price.Gems), std::pair(coins, gems)) << static_cast<int>(kind);
    }
}

TEST_F(Catalogues, ACardFacePieceIsUsedOnlyOnceItIsPaid)
{
    constexpr auto suits = CosmeticCardType::SuitSet;
    const auto gems = core.Get<Gem>().Value;
    // Moves to piece 1, which is still locked, so piece 0 stays the chosen one.
    CardFacesView::MoveCarousel(static_cast<int>(suits), 1);
    Step(2);
    EXPECT_EQ(CosmeticCardsService::ChosenId(suits), 0);
    CardFacesView::OnLockClicked(static_cast<int>(suits));
    CardFacesView::OnPurchaseYesClicked();
    // A "no" right after the "yes" must not stop the payment that has begun.
    CardFacesView::OnPurchaseNoClicked();
    RunFor(6);
    EXPECT_EQ(core.Get<Gem>().Value, gems - CosmeticCardsService::FindOrDefault(suits, 1).GemPrice);
    EXPECT_TRUE(server.PlayFab().UserData(server.MyPlayFabId())["UnlockedCosmeticCardPieces"].contains("SuitSet:1"));

    Preferences::DeleteAll();
    Restart();
    RunFor(8);
    // Not only the ownership but also the choice comes back.
    EXPECT_TRUE(CosmeticCardsService::EntityOf(suits, 1).Is<CenteredElement>()) << "on a new device";

    Players::StartGame(TypeOfGame::Charbarg);
    RunFor(6);
    // The loop below would pass without any cards, so make sure that some have been dealt.
    ASSERT_GT(game.Count<InHandCard>(), 4u);
    // The player's own cards show suit set 1, and those of the others keep set 0.
    for (const auto card : game.All<InHandCard>())
        EXPECT_EQ(card.Get<CosmeticCardTheme>().SuitSet, card.Get<InHandCard>().PlayerId == game.Get<Self>().SelfId ? 1 : 0);
}

TEST_F(Catalogues, ASelectedCardFacePieceIsUsedAsSoonAsItIsUnlocked)
{
    constexpr auto suits = CosmeticCardType::SuitSet;
    CardFacesView::MoveCarousel(static_cast<int>(suits), 1);
    Step(2);
    // The carousel stands at piece 1. Unlocking piece 3 must leave the choice at 0, and unlocking
    // piece 1 must change it to 1, which is what `id == 1` yields as a number.
    for (const auto id : {3, 1}) {
        CosmeticCardsService::EntityOf(suits, id).Set<Unlocked>();
        Step(2);
        EXPECT_EQ(CosmeticCardsService::ChosenId(suits), id == 1);
    }
}

TEST(Collection, EachQuickTapBesideTheCentreMovesByOneImage)
{
    Preferences::Open({});
    {
        // The scope ends the stage before `core` and `game` are cleared below.
        Stage stage({540, 960});
        stage.GoToMenu();
        stage.Tap("Collection");
        // The two spots lie 190 to the right and to the left of the centre, 270, because Farsi
        // mirrors the row and moves forward on the left. The second round goes on from the first:
        // three taps lead from 1003 to 1006.
        for (const auto& [language, x, next] :
            {std::tuple(GameLanguage::English, 460, "item-1003"), {GameLanguage::Farsi, 80, "item-1006"}}) {
            core.Replace<CurrentLanguage>(language);
            stage.RunFor(1);
            QQuickItem spot(stage.Window.contentItem());
            spot.setPosition(QPointF(x, 310));
            for (int tap = 0; tap < 3; ++tap) {
                stage.Tap(&spot);
                stage.RunFor(0.2f);
            }
            EXPECT_TRUE(stage.Find(next)->property("isLookedAt").toBool()) << next;
        }
    }
    core.Clear();
    game.Clear();
}

TEST(Collection, CardsHaveTheChosenFacesBeforeTheDeal)
{
    constexpr auto suits = CosmeticCardType::SuitSet;
    // Declared before the stage, so that it outlives it.
    const FreshDevice device;
    Stage stage;
    stage.GoToMenu();
    game.Replace<CosmeticCardApplyMode>(CosmeticCardApplyType::ShowOnlyMyCosmeticCard);
    CosmeticCardsService::EntityOf(suits, 1).Set<Unlocked>();
    CardFacesView::MoveCarousel(static_cast<int>(suits), 1);
    stage.RunFor(0.1f);

    // The counting starts after the piece is chosen and before the game begins. A card that was
    // dealt with the old face and then corrected would raise the number.
    int drawnAnew = 0;
    for (auto* card : ItemsInside<CardView>(stage.Window.contentItem()))
        QObject::connect(card, &CardView::faceChanged, card, [&] { ++drawnAnew; });
    stage.Tap("Play the computer");
    stage.RunFor(5);
    EXPECT_GT(game.Count<InHandCard>(), 4u);
    EXPECT_EQ(drawnAnew, 0);
}

TEST(Collection, ThePurchaseWindowNamesTheChosenCardFacePiece)
{
    const FreshDevice device;
    Stage stage({540, 960});
    stage.GoToMenu();
    // Carousel 0 is moved as well, so the window has to name the piece of the carousel whose lock
    // was tapped, number 3, and not simply the first or the last one moved.
    for (const auto* name : {"Collection", "Faces", "next-0", "next-3", "unlock-3"}) {
        ASSERT_TRUE(stage.Tap(name)) << name;
        stage.RunFor(1);
    }
    EXPECT_TRUE(stage.Find("Suits: Four colours"));
}

TEST(Collection, AnAvatarIsBoughtAndWornByTouch)
{
    Preferences::Open({});
    {
        TestServer server;
        Stage stage;
        stage.GoToMenu();
        core.Create<IncreaseGem>(1'000);
        stage.RunFor(6);
        // The same button first opens the purchase window and, once the avatar is owned, puts it
        // on. The time after each tap has to be enough for the purchase to finish.
        for (const auto* name : {"Collection", "item-1006", "collection-action", "Buy", "collection-action"}) {
            ASSERT_TRUE(stage.Tap(name)) << name;
            stage.RunFor(1.5f);
        }
        EXPECT_EQ(Catalogue::WornId(ItemKind::Avatar), commonAvatar);
    }
    core.Clear();
    game.Clear();
}

} // namespace
