/*
 * Supplies the data for the sticker picker, the collection page and the stickers shown during a
 * match. The two lists share one scheme: events only mark the list as stale, and the next `Update`
 * rebuilds the rows through the subclass's `CurrentRows`. The match view turns `SendEmoji` and
 * `RecievedEmoji` into two ids that are reset after a while.
 */
#include "Features/Chat/StickerFeature/StickerViews.h"

#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Chat/StickerFeature/Stickers.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/SharedServices/Settings.h"
#include "Features/Economy/BazarFeature/Components.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/CatalogueView.h"
#include "Features/Economy/WeeklyOfferFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

void StickerListView::componentComplete()
{
    SceneObject::componentComplete();
    // `_isStale` starts as true, so this call fills the list. The base constructor couldn't do it,
    // because the subclass that implements `CurrentRows` doesn't exist yet at that point.
    Update();
}

void StickerListView::Start()
{
    // Several events between two updates cost a single rebuild. If `CurrentRows` comes to depend
    // on something else, its event must be added here, or the list won't follow it.
    Listen<Added<Unlocked>, Added<PlusPrices>, Added<WeeklyOffer>, Added<BazarMode>, Added<FavoriteItem>, Removed<FavoriteItem>,
        Added<SettingBadWords>, Removed<SettingBadWords>>(core, [this] { _isStale = true; });
}

void StickerListView::Update()
{
    if (!_isStale)
        return;
    _isStale = false;
    _stickers.Show(CurrentRows());
}

QList<QVariantMap> StickerPickerView::CurrentRows() const
{
    QList<QVariantMap> favorites, others;
    for (const auto sticker : core.All<CatalogueEntry, Unlocked>()) {
        const auto id = sticker.Get<CatalogueEntry>().Id;
        const auto isFavorite = sticker.Is<FavoriteItem>();
        auto& rows = isFavorite ? favorites : others;
        // Unlocked items can be of other kinds, and an id means a sticker only together with its
        // kind, so the kind is tested first.
        if (IsItem<ItemKind::Sticker>(sticker) && Stickers::IsOffered(id))
            rows.append({{"id", id}, {"isFavorite", isFavorite}});
    }
    return favorites + others;
}

void StickerPickerView::ClickMe(int id)
{
    if (!_place.isEmpty())
        AnalyticsService::LogEvent("s_Stkr", {{_place, id}});
    emit chosen(id);
}

QList<QVariantMap> StickerCollectionView::CurrentRows() const
{
    QList<QVariantMap> still, moving;
    for (const auto& item : Catalogue::Items(ItemKind::Sticker)) {
        const auto sticker = Catalogue::EntityOf(ItemKind::Sticker, item.Id);
        // A sticker meant for weekly offers is on sale only while its entity has a `WeeklyOffer`.
        // A player who owns it still sees it afterwards.
        const auto isOnSale = !item.WeeklyOffer || sticker.Has<WeeklyOffer>();
        const auto isListed = isOnSale || sticker.Is<Unlocked>();
        if (item.Default || !isListed || !Stickers::IsOffered(item.Id))
            continue;
        auto row = CatalogueView::RowOf(ItemKind::Sticker, item.Id);
        row["isFavorite"] = sticker.Is<FavoriteItem>();
        row["isForVideo"] = item.UnlockMthd == UnlockMethod::Video;
        auto& rows = item.Gif ? moving : still;
        rows.append(row);
    }
    return still + moving;
}

void StickerCollectionView::ClickMe(int id)
{
    Catalogue::OnItemTapped(ItemKind::Sticker, id);
}

void StickerCollectionView::OnToggleClicked(int id, bool isOn)
{
    // The change also makes `StickerFeature` save the favourites and marks the sticker lists as
    // stale.
    Catalogue::EntityOf(ItemKind::Sticker, id).Set<FavoriteItem>(isOn);
}

void SentAndReceivedEmojiViews::Start()
{
    // Only sent stickers need a sound here, because `SoundFeature` plays the sound for received ones.
    Listen<Added<SendEmoji>>(core, [this](CoreEntity sticker) {
        AudioService::instance().PlaySound(AudioService::Clip::Chat);
        _sentShowing = ShowSticker(_sent, sticker.Get<SendEmoji>().Id);
    });
    Listen<Added<RecievedEmoji>>(
        core, [this](CoreEntity sticker) { _receivedShowing = ShowSticker(_received, sticker.Get<RecievedEmoji>().EmojiId); });
}

void SentAndReceivedEmojiViews::Send(int id)
{
    // The coin is flipped before the event exists, so whatever handles `SendEmoji` sees the same
    // side.
    core.Create<SendEmoji>(Stickers::FlipIfCoin(id));
}

static constexpr int noSticker = -1;

// The caller stores the routine over the previous one, which ends that one, so an old timer can't
// clear a new sticker. With no window open, stickers sent at 0 and 2 seconds leave the second one
// visible until 5.5 seconds. A window that opens during the last wait doesn't prolong it.
Routine SentAndReceivedEmojiViews::ShowSticker(int& shownId, int id)
{
    shownId = id;
    emit changed();
    co_await Until([this] { return !_isCovered; });
    co_await Seconds(3.5f);
    shownId = noSticker;
    emit changed();
}
