#include "Features/Economy/Catalogues/Catalogue.h"
#include "Engine/Preferences.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Economy/Catalogues/ItemPurchaseView.h"
#include "Features/Economy/CosmeticCardsFeature/CardFacesView.h"
#include "Features/Economy/CosmeticCardsFeature/CosmeticCardsService.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Table/CardsFeature/Components.h"
#include "Features/Table/SelfFeature/Components.h"
#include "Tests/Harness/Stage.h"
#include "Tests/Harness/TestServer.h"

#include <QFile>

namespace {

constexpr int commonAvatar = 1006;
constexpr int rareAvatarFromLevel5 = 1007;
constexpr int rareBorder = 2;

class Catalogues : public OnlineWorld {
protected:
    Catalogues() { Pass(8); }

    void Give(int coins)
    {
        core.Create<IncreaseCredit>(coins);
        Pass(6);
    }

    void Tap(ItemKind kind, int id)
    {
        Catalogue::Tap(kind, id);
        Step(2);
    }
};

TEST_F(Catalogues, IdsAreUniqueAndPicturesAreThere)
{
    for (const auto kind : {ItemKind::Avatar, ItemKind::Title, ItemKind::Border, ItemKind::CardBack, ItemKind::Sticker})
        for (const auto& item : Catalogue::Items(kind)) {
            EXPECT_EQ(Catalogue::Find(kind, item.Id), &item) << item.Id;
            EXPECT_TRUE(item.MyImage.isEmpty() || QFile::exists(':' + item.MyImage.path())) << qPrintable(item.MyImage.path());
        }
}

TEST_F(Catalogues, TwoTapsOnBuyChargeOnceAndTheItemOutlivesAWipedDevice)
{
    Give(40000);
    const auto coins = core.Get<Credit>().Value, gems = core.Get<Gem>().Value;
    Tap(ItemKind::Border, rareBorder);
    ItemPurchaseView::Accept();
    ItemPurchaseView::Accept();
    Pass(10);
    EXPECT_EQ(core.Get<Credit>().Value, coins - 15000);
    EXPECT_EQ(core.Get<Gem>().Value, gems - 5);
    EXPECT_EQ(Preferences::Text("OwnedBorderss").split('-').count("2"), 1);
    EXPECT_EQ(Catalogue::WornId(ItemKind::Border), 0);
    Tap(ItemKind::Border, rareBorder);
    EXPECT_EQ(Preferences::Int("MyBorders"), rareBorder);

    core.Create<PurchaseApproved>(ItemKind::Border, rareBorder);
    Pass(10);
    EXPECT_EQ(core.Get<Credit>().Value, coins - 15000) << "owned already";

    Preferences::DeleteAll();
    Restart();
    Pass(8);
    EXPECT_TRUE(Catalogue::IsOwned(ItemKind::Border, rareBorder));
}

TEST_F(Catalogues, AFailedSpendTakesNoCoinsAndGivesNothing)
{
    const auto coins = core.Get<Credit>().Value;
    server.Fail("/Client/GetPlayerStatistics", Local::Failure::Silence());
    Tap(ItemKind::Avatar, commonAvatar);
    ItemPurchaseView::Accept();
    Pass(60);
    EXPECT_EQ(core.Get<Credit>().Value, coins);
    EXPECT_FALSE(Catalogue::IsOwned(ItemKind::Avatar, commonAvatar));
    EXPECT_FALSE(core.Is<GlobalLoading>());
}

TEST_F(Catalogues, ALevelThatIsTooLowIsToldAndMembersPayNineTenths)
{
    QString told;
    const auto ear = core.Listen<Added<ShowGlobalPopUp>>([&](CoreEntity popUp) { told = popUp.Get<ShowGlobalPopUp>().EnglishMessage; });
    Tap(ItemKind::Avatar, rareAvatarFromLevel5);
    EXPECT_TRUE(told.startsWith("You need level  5  to unlock this item!")) << qPrintable(told);
    EXPECT_FALSE(core.Has<OpenPurchaseWindow>());

    core.Create<BoughtPlusMemberShip>(3);
    Pass(2);
    const auto price = Catalogue::PriceOf(ItemKind::Avatar, *Catalogue::Find(ItemKind::Avatar, rareAvatarFromLevel5));
    EXPECT_EQ(std::pair(price.Coins, price.Gems), std::pair(9000, 4));
}

TEST_F(Catalogues, QualityAndKindMakeThePrice)
{
    const std::tuple<ItemKind, ProductQuality, int, int> prices[] = {
        {ItemKind::Avatar, ProductQuality::Rare, 10'000, 5},
        {ItemKind::Title, ProductQuality::Epic, 15'000, 15},
        {ItemKind::Border, ProductQuality::Part2Epic, 100'000, 30},
        {ItemKind::CardBack, ProductQuality::Common, 5'000, 0},
        {ItemKind::Sticker, ProductQuality::Part2Legendary, 50'000, 0},
    };
    for (const auto& [kind, quality, coins, gems] : prices) {
        const auto price = Catalogue::PriceOf(kind, {.Quality = quality});
        EXPECT_EQ(std::pair(price.Coins, price.Gems), std::pair(coins, gems)) << static_cast<int>(kind);
    }
}

TEST_F(Catalogues, APieceOfTheFacesIsChosenOnlyOnceItIsPaidEvenIfTheQuestionIsGone)
{
    constexpr auto suits = CosmeticCardType::SuitSet;
    core.Create<IncreaseGem>(20);
    Pass(6);
    CardFacesView::Turn(static_cast<int>(suits), 1);
    Step(2);
    EXPECT_EQ(CosmeticCardsService::ChosenId(suits), 0);
    CardFacesView::OnLockClicked(static_cast<int>(suits));
    CardFacesView::OnPurchaseYesClicked();
    CardFacesView::OnPurchaseNoClicked();
    Pass(6);
    EXPECT_EQ(core.Get<Gem>().Value, 15);
    EXPECT_TRUE(server.PlayFab().UserData(server.MyPlayFabId())["UnlockedCosmeticCardPieces"].contains("SuitSet:1"));

    Preferences::DeleteAll();
    Restart();
    Pass(8);
    EXPECT_TRUE(CosmeticCardsService::EntityOf(suits, 1).Is<CenteredElement>()) << "on a new device";

    Players::StartGame(TypeOfGame::Charbarg);
    Pass(6);
    ASSERT_GT(game.Count<InHandCard>(), 4u);
    for (const auto card : game.All<InHandCard>())
        EXPECT_EQ(card.Get<CosmeticCardTheme>().SuitSet, card.Get<InHandCard>().PlayerId == game.Get<Self>().SelfId ? 1 : 0);
}

TEST_F(Catalogues, APieceOfTheFacesWonWhileItStandsInTheMiddleIsWorn)
{
    constexpr auto suits = CosmeticCardType::SuitSet;
    CardFacesView::Turn(static_cast<int>(suits), 1);
    Step(2);
    for (const auto id : {3, 1}) {
        CosmeticCardsService::EntityOf(suits, id).Set<Unlocked>();
        Step(2);
        EXPECT_EQ(CosmeticCardsService::ChosenId(suits), id == 1);
    }
}

TEST(Collection, QuickTapsBesideTheMiddlePictureGoOnByOneEach)
{
    Preferences::Open({});
    {
        Stage stage({540, 960});
        stage.GoToMenu();
        stage.Tap("Collection");
        for (const auto& [language, x, next] :
            {std::tuple(GameLanguage::English, 460, "item-1003"), {GameLanguage::Farsi, 80, "item-1006"}}) {
            core.Replace<CurrentLanguage>(language);
            stage.Pass(1);
            QQuickItem spot(stage.Window.contentItem());
            spot.setPosition(QPointF(x, 310));
            for (int tap = 0; tap < 3; ++tap) {
                stage.Tap(&spot);
                stage.Pass(0.2f);
            }
            EXPECT_TRUE(stage.Find(next)->property("isLookedAt").toBool()) << next;
        }
    }
    core.Clear();
    game.Clear();
}

TEST(Collection, AnAvatarIsBoughtAndWornByTouch)
{
    Preferences::Open({});
    {
        TestServer server;
        Stage stage;
        stage.GoToMenu();
        for (const auto* name : {"Collection", "item-1006", "collection-action", "Buy", "collection-action"}) {
            ASSERT_TRUE(stage.Tap(name)) << name;
            stage.Pass(1.5f);
        }
        EXPECT_EQ(Catalogue::WornId(ItemKind::Avatar), commonAvatar);
    }
    core.Clear();
    game.Clear();
}

} // namespace
