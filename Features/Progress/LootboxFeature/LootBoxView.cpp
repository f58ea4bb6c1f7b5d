/*
 * Plays the opening and closing of a loot box and provides its prize to QML. `GiveLoot` starts
 * `OpenBox`, which creates `LootAnimationDone` after 1.5 s to have the prize drawn. The prize
 * comes back as `LootType`, possibly followed by `DuplicateLootCreditReward`, and the listeners
 * fill in the fields that `CelebratePrize` then relies on. `ResetLootBox` closes the box again.
 */
#include "Features/Progress/LootboxFeature/LootBoxView.h"

#include "Engine/Preferences.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Economy/BalanceViews/BalanceView.h"
#include "Features/Economy/BalanceViews/CoinsParent.h"
#include "Features/Economy/Catalogues/CatalogueView.h"
#include "Features/Economy/ShopFeature/MarketsService.h"
#include "Features/Progress/LootboxFeature/LootBoxService.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"

void LootBoxView::Start()
{
    const auto showCount = [this] {
        Count = LootBoxService::OwnedBoxes();
        emit changed();
    };
    // The listener below only reports later changes, so the current count is shown once by hand.
    showCount();
    Listen<Added<NumberOfOwnedLootBoxes>>(core, showCount);
    Listen<Added<GiveLoot>>(core, [this] { _animation = OpenBox(); });
    Listen<Added<LootType>>(core, [this](CoreEntity loot) { ShowPrize(loot.Get<LootType>()); });
    Listen<Added<DuplicateLootCreditReward>>(
        core, [this](CoreEntity loot) { ShowCoinsForDuplicate(loot.Get<DuplicateLootCreditReward>().Value); });
    // Closes the opened box, so that the player can open the next one. `ResetLootBox` is also created when the player gets a free box for
    // watching a video.
    Listen<Added<ResetLootBox>>(core, [this] {
        // In the other phases there is no prize to put away. Without this check, a free box would
        // play the closing animation on a closed box.
        const auto isPrizeShown = Phase == Phases::Revealing || Phase == Phases::Opened;
        if (isPrizeShown)
            _animation = CloseBox();
    });
}

int LootBoxView::Price()
{
    return LootBoxService::GemPrice;
}

void LootBoxView::BuyMoreLootBox()
{
    // The box is only added in this callback, which is handed to the purchase.
    const auto deliver = [this] {
        LootBoxService::AddBoxes(1);
        ParticleService::Celebrate();
        emit sparkled();
    };
    MarketsService::instance().PurchaseItemFromPlayfabWithGem(deliver, Price());
}

void LootBoxView::OnVideoClicked()
{
    AdvertisementService::ShowLootBoxVideo();
}

static LootBoxView::Frames FrameOf(LootTypes type)
{
    using enum LootBoxView::Frames;
    return type == LootTypes::Avatar ? Legendary : type == LootTypes::CardBack ? Rare : Plain;
}

void LootBoxView::ShowPrize(LootType loot)
{
    constexpr auto thisBoxPaidWithVideoKey = "HasUsedVideoButtonForCurrentLootBox";
    // Must be read before the key is deleted below. The key only applies to one box, so the next
    // one can offer the video again.
    const auto isPaidWithVideo = Preferences::Has(thisBoxPaidWithVideoKey);
    OffersVideo = !isPaidWithVideo;
    Preferences::Delete(thisBoxPaidWithVideoKey);

    const auto [type, itemIdOrCoins] = loot;
    if (const auto* kind = LootBoxService::PrizeKindOf(type)) {
        Prize = CatalogueView::RowOf(kind->Catalogue, itemIdOrCoins);
        PrizeText = kind->Name;
    } else {
        Prize = {{"picture", QUrl("qrc:/Assets/Shop/pack-coins-1.svg")}};
        PrizeText = Words{"سکه: %1", "Credit: %1", "العملات: %1"}.Arg(itemIdOrCoins);
        _hasCoins = true;
    }
    Frame = FrameOf(type);
    emit changed();
}

void LootBoxView::ShowCoinsForDuplicate(int coins)
{
    DuplicateText = Words{"تکراری = +%1 سکه", "Duplicate = +%1 Credit", "مكررة = +%1 عملة"}.Arg(coins);
    _hasCoins = true;
    emit changed();
}

void LootBoxView::ClearPrize()
{
    Prize = {};
    PrizeText = {};
    DuplicateText = {};
    _hasCoins = false;
    emit changed();
}

Routine LootBoxView::OpenBox()
{
    // Must come first, because `ShowPrize` sets `_hasCoins` but never resets it. Otherwise, coins
    // from the previous box would make the coin animation play for an item.
    ClearPrize();
    EnterPhase(Phases::Swelling);
    AudioService::instance().PlaySound(AudioService::Clip::LootEnvelope);
    co_await Seconds(1.5f);

    const auto hidePrizeCoins = [](bool isHidden) { CreditView::instance().IsFrozen = isHidden; };
    // The coins are credited as soon as the prize is drawn. The coin display is frozen before
    // that, so that the balance doesn't give the prize away before the reveal.
    hidePrizeCoins(true);
    core.Create<LootAnimationDone>();
    constexpr float untilAdIsClosed = 0;
    co_await AdvertisementService::SecondsWithoutAd(untilAdIsClosed);
    hidePrizeCoins(false);
    CelebratePrize();
    co_await Seconds(2);
    EnterPhase(Phases::Opened);
}

void LootBoxView::CelebratePrize()
{
    AudioService::instance().PlaySound(AudioService::Clip::Cheer);
    EnterPhase(Phases::Revealing);
    emit sparkled();
    // `Frame` has been set by `ShowPrize` by now; only avatars are `Legendary`.
    if (Frame == Frames::Legendary)
        ParticleService::Celebrate();
    if (_hasCoins)
        CreditCoinsParent::instance().ShowCoins();
}

Routine LootBoxView::CloseBox()
{
    EnterPhase(Phases::Closing);
    // `IsClosed` stays false during these 0.75 s, until the closing is over.
    co_await Seconds(0.75f);
    EnterPhase(Phases::Closed);
}

// `phaseChanged` also notifies QML of `isClosed`, so a phase that is set without this method would
// leave both properties outdated.
void LootBoxView::EnterPhase(Phases phase)
{
    Phase = phase;
    emit phaseChanged();
}
