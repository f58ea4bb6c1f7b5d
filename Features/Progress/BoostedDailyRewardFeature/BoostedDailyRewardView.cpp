/*
 * Drives the reward envelope's window: it offers the envelope, reveals one item per tap and then
 * discards the envelope. The items are granted elsewhere, so the class only shows them.
 * `_revealedItems` is both the count of items shown and the index of the next one, and the tap
 * after the last item finishes the envelope. `TakesTaps` is off from a tap until its item has been
 * shown for a while, so that reveals don't overlap.
 */
#include "Features/Progress/BoostedDailyRewardFeature/BoostedDailyRewardView.h"

#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/BalanceViews/BalanceView.h"
#include "Features/Economy/BalanceViews/CoinsParent.h"
#include "Features/Economy/Catalogues/CatalogueView.h"

static constexpr auto windowName = "reward-envelope";

void BoostedDailyRewardView::Start()
{
    Listen<Added<BoostedDailyRewardContainment>>(core, [this] { OfferEnvelope(); });
    // `FinishEnvelope` closes the window through this listener, by removing the component.
    Listen<Removed<BoostedDailyRewardAvailable>>(core, [] { Windows::Close(windowName); });
}

static int GemsIn(const BoostedDailyRewardContainment& envelope)
{
    const auto gems
        = std::ranges::find(envelope.Containments, BoostedRewardContainments::Gem, &std::pair<BoostedRewardContainments, int>::first);
    return gems == envelope.Containments.end() ? 0 : gems->second;
}

/// Offers a new reward envelope. On the main menu, its window opens at once. Otherwise, the player can open it later with the menu's
/// "Envelope" button.
void BoostedDailyRewardView::OfferEnvelope()
{
    // The view can be offered several envelopes, so whatever the previous one left behind is
    // reset. The empty `Item` also tells `RevealItem` that the first item is still to come.
    IsOffered = true;
    TakesTaps = true;
    IsUnsealed = false;
    _revealedItems = 0;
    StepsText = {"پاکت را لمس کنید", "Tap the envelope", "المس الظرف"};
    Item = {};
    emit changed();
    if (!core.Is<OnMainMenu>())
        return;
    // The player gets the gems now, but the envelope is still closed. Leave the gems out of the displayed balance for now.
    const auto& envelope = core.Holder<BoostedDailyRewardAvailable>().Get<BoostedDailyRewardContainment>();
    GemView::instance().HideNextGain(GemsIn(envelope));
    Windows::Open(windowName);
}

void BoostedDailyRewardView::OnEnvelopeClicked()
{
    if (!TakesTaps)
        return;
    // Only the end of `RevealItem` or a new offer turns this on again. After the finishing tap it
    // therefore stays off.
    TakesTaps = false;
    const auto isFirstTap = _revealedItems == 0;
    if (isFirstTap)
        AudioService::instance().PlaySound(AudioService::Clip::Boosted_DailyReward1);
    const auto& items = core.Holder<BoostedDailyRewardAvailable>().Get<BoostedDailyRewardContainment>().Containments;
    // With three items, taps 1 to 3 find 0, 1 and 2 revealed and show an item. Tap 4 finds 3 and
    // finishes.
    const auto hasMoreItems = _revealedItems < std::ssize(items);
    if (hasMoreItems)
        RevealNextOf(items);
    else
        FinishEnvelope();
    emit changed();
}

void BoostedDailyRewardView::RevealNextOf(const std::vector<std::pair<BoostedRewardContainments, int>>& items)
{
    IsUnsealed = true;
    const auto& [content, idOrAmount] = items[_revealedItems];
    // Counted before the text is made, so that the first of three items reads 1/3.
    ++_revealedItems;
    StepsText = Words{"%1 از %2", "%1/%2", "%1 من %2"}.Arg(_revealedItems).Arg(std::ssize(items));
    _revealing = RevealItem(content, idOrAmount);
}

void BoostedDailyRewardView::FinishEnvelope()
{
    IsOffered = false;
    IsUnsealed = false;
    StepsText = {"تمام!", "Done!", "تم!"};
    Item = {};
    // The short delay leaves the closing words visible before the removal closes the window.
    GameController::DoActionWithDelay(0.2f, [] { core.Set<BoostedDailyRewardAvailable>(false); });
}

void BoostedDailyRewardView::OnClosed()
{
    // If the window is closed before the gems are revealed, the displayed balance would otherwise
    // keep leaving them out.
    GemView::instance().ShowHiddenGain();
}

// Plays one reveal and then allows the next tap. The parameters are values, so the coroutine's
// frame holds its own copies, which stay valid after `RevealNextOf` has returned.
Routine BoostedDailyRewardView::RevealItem(BoostedRewardContainments content, int idOrAmount)
{
    // `Item` keeps the previous item until it is replaced, so it is empty only before the first.
    // That reveal takes 0.3 + 0.3 + 2.5 = 3.1 seconds until the next tap, and later ones take 2.8.
    const auto isFirstItem = Item.isEmpty();
    if (isFirstItem)
        co_await Seconds(0.3f);
    IsSquashed = true;
    emit changed();
    co_await Seconds(0.3f);

    AudioService::instance().PlaySound(AudioService::Clip::Boosted_DailyReward2);
    IsSquashed = false;
    if (content == BoostedRewardContainments::Gem) {
        GemCoinsParent::instance().ShowCoins(GemsFlyFrom);
        // The displayed balance catches up only now, together with the flying coins.
        GemView::instance().ShowHiddenGain();
    }
    ShowItem(content, idOrAmount);
    emit changed();
    emit revealed();
    co_await Seconds(2.5f);
    TakesTaps = true;
    emit changed();
}

void BoostedDailyRewardView::ShowItem(BoostedRewardContainments content, int idOrAmount)
{
    const auto show = [this](const QVariantMap& item, const Words& text) {
        Item = item;
        ItemText = text;
    };
    const auto picture = [](const QString& name) { return QVariantMap{{"picture", QUrl("qrc:/Assets/" + name + ".svg")}}; };
    switch (content) {
        using enum BoostedRewardContainments;
    case Gem:
        return show(picture("Shop/pack-gems-3"), Words{"%1 الماس", "x %1", "%1 ماسة"}.Arg(idOrAmount));
    case Boost:
        return show(picture("Leagues/boost-7"), Words{"%1 روز تقویتی!", "%1 days!", "أيام التعزيز: %1"}.Arg(idOrAmount));
    case GiftBox:
        return show(picture("Shop/pack-gifts-0"), {"بسته‌ی هدیه!", "Gift Box!", "حزمة هدية!"});
    case Avatar:
        return show(CatalogueView::RowOf(ItemKind::Avatar, idOrAmount), {"آواتار!", "Avatar!", "صورة!"});
    case Border:
        return show(CatalogueView::RowOf(ItemKind::Border, idOrAmount), {"قاب!", "Border!", "إطار!"});
    case Cardback:
        return show(CatalogueView::RowOf(ItemKind::CardBack, idOrAmount), {"پشت کارت!", "Card Back!", "ظهر البطاقة!"});
    case Sticker:
        const auto sticker = CatalogueView::RowOf(ItemKind::Sticker, idOrAmount);
        const auto isAnimated = sticker["isMoving"].toBool();
        show(sticker, isAnimated ? Words{"استیکر متحرک", "Chat Gif", "ملصق متحرك"} : Words{"استیکر", "Chat Emoji", "ملصق"});
    }
}
