/*
 * Tests stickers from the catalogue to the picker. Stickers are granted, bought or unlocked
 * through the same entry points as the views use, and the result is then read back as the list of
 * ids that a new picker offers. Owned stickers and favourites live in Preferences, which is why a
 * restart must not lose them.
 */
#include "Engine/Preferences.h"
#include "Features/Chat/StickerFeature/Stickers.h"
#include "Features/Chat/StickerFeature/StickerViews.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/ItemPurchaseView.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Shell/Input/InputService.h"
#include "Tests/Harness/FakeAds.h"
#include "Tests/Harness/World.h"

#include <QFile>

namespace {

class Sticker : public World {
protected:
    Sticker() { Step(2); }

    // Builds a new picker for each call, so the list reflects the current state and not that of an
    // earlier view. The ids keep the order of the rows.
    std::string Offered()
    {
        StickerPickerView picker;
        Step(2);
        QStringList ids;
        for (const auto& row : picker.List()->All())
            ids << row["id"].toString();
        return ids.join(' ').toStdString();
    }
};

} // namespace

TEST_F(Sticker, EachHasItsImagesAndAPrice)
{
    for (const auto& sticker : Catalogue::Items(ItemKind::Sticker)) {
        // The plain image must exist for every sticker. The body and part layers must exist for a
        // Gif and be absent otherwise, so a.svg has a-body.svg only if it is animated.
        for (const auto* layer : {".svg", "-body.svg", "-part.svg"})
            EXPECT_EQ(QFile::exists(':' + sticker.MyImage.path().replace(".svg", layer)), sticker.Gif || layer[0] == '.') << sticker.Id;
        const auto price = Catalogue::PriceOf(ItemKind::Sticker, sticker);
        const auto isForGems = sticker.Gif || sticker.Quality == ProductQuality::NewLegendary;
        if (sticker.UnlockMthd == UnlockMethod::Credit) {
            // Together the two comparisons demand exactly one currency: gems without coins, or
            // coins without gems.
            EXPECT_TRUE((price.Gems > 0) == isForGems && (price.Coins > 0) != isForGems) << sticker.Id;
        }
        // This compares addresses, so the loop must keep its reference; a copy of the item would
        // fail.
        EXPECT_EQ(Catalogue::Find(ItemKind::Sticker, sticker.Id), &sticker);
    }
}

TEST_F(Sticker, ThePickerShowsOwnedStickersFavouritesFirst)
{
    EXPECT_EQ(Preferences::Text("OwnedEmojis"), "1-2-3-4-5-6-7-8");
    // Sticker 60 stays hidden until the bad words setting is switched below, and Tails is never
    // listed although it is granted.
    for (const auto id : {294, 60, 20, Catalogue::Tails})
        Catalogue::Grant(ItemKind::Sticker, id);
    StickerCollectionView::OnToggleClicked(294, true);
    EXPECT_EQ(Offered(), "294 1 2 3 4 5 6 7 8 20");

    Restart();
    Step(2);
    InputService::OnSettingBadWordsClickedAction();
    EXPECT_EQ(Offered(), "294 1 2 3 4 5 6 7 8 20 60");
    StickerCollectionView::OnToggleClicked(294, false);
    Step();
    // The default "absent" tells a stored empty list from a missing entry.
    EXPECT_EQ(Preferences::Text("FavoriteEmojis", "absent"), "");
}

TEST_F(Sticker, CanBeUnlockedByCoinsAVideoOrPlus)
{
    FakeAds fakeAds;
    core.Replace<Credit>(5000);
    StickerCollectionView::ClickMe(10);
    Step();
    ItemPurchaseView::Accept();
    // A second acceptance must not charge again: 5000 - 1000 leaves 4000.
    ItemPurchaseView::Accept();
    RunFor(1);
    EXPECT_EQ(core.Get<Credit>().Value, 4000);

    // A skipped video unlocks nothing, so 100 is missing from the final list, while 30 is there
    // after a watched one. Clicking 294 does not grant it either, and 108 arrives with Plus
    // without a click.
    StickerCollectionView::ClickMe(100);
    ASSERT_TRUE(fakeAds.SkipVideo());
    RunFor(30);
    StickerCollectionView::ClickMe(30);
    ASSERT_TRUE(fakeAds.WatchVideo());
    StickerCollectionView::ClickMe(294);
    core.Set<PlusAccount>();
    EXPECT_EQ(Offered(), "1 2 3 4 5 6 7 8 10 30 108");
}

TEST_F(Sticker, OnlyTheCoinStickerIsRandom)
{
    QHash<int, int> sent;
    for (int i = 0; i < 1000; ++i) {
        ++sent[Stickers::FlipIfCoin(Catalogue::Heads)];
        ++sent[Stickers::FlipIfCoin(5)];
    }
    EXPECT_EQ(sent[5], 1000);
    EXPECT_EQ(sent[261] + sent[262], 1000);
    // For a fair coin the standard deviation is about 16, so 60 allows nearly four of them.
    EXPECT_NEAR(sent[262], 500, 60);
}
