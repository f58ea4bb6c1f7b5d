/*
 * Keeps the player's items as entities, and stores which ones are owned and equipped in
 * preferences. At the start it creates an entity for each catalogue item and equips the stored
 * choices; after that, added components drive the work. Selecting an owned item equips it, and
 * selecting a locked one may open the purchase window. An approved purchase checks both balances,
 * collects gems where needed, then grants the item and takes the coins. An `UnlockItem` request
 * marks the item's entity as `Unlocked`, which in turn writes the id to preferences.
 */
#include "Engine/Preferences.h"
#include "Engine/Random.h"
#include "Features/AllFeature.h"
#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/CatalogueKinds.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Progress/AchievementFeature/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

namespace {

using Catalogue::AllKinds;
using Catalogue::KindTraits;
using Catalogue::TraitsOf;

void LogEvent(const KindTraits::Event& event, int id)
{
    if (event.Name)
        AnalyticsService::LogEvent(event.Name, {{event.Parameter, id}});
}

// The ids are joined with hyphens, so "3-17-262" gives 3, 17 and 262. An id must therefore not be
// negative. `SkipEmptyParts` turns an empty text into an empty list instead of a list with one
// empty id.
QStringList StoredIds(ItemKind kind)
{
    return Preferences::Text(TraitsOf(kind).OwnedKey).split('-', Qt::SkipEmptyParts);
}

void CreateItemsSystem()
{
    for (const auto kind : AllKinds) {
        const auto owned = StoredIds(kind);
        // Judged for each kind separately: a player counts as new to a kind until something is
        // stored under its key, even if other kinds already have stored items.
        const auto isNewPlayer = !Preferences::Has(TraitsOf(kind).OwnedKey);
        const auto receivesDefaults = isNewPlayer || kind != ItemKind::Title;
        for (const auto& item : Catalogue::Items(kind)) {
            const auto isOwned = owned.contains(QString::number(item.Id)) || (item.Default && receivesDefaults);
            core.Create<CatalogueEntry>(kind, item.Id).Set<Unlocked>(isOwned);
        }
    }
}

void SaveUnlockedSystem(CoreEntity item)
{
    const auto [kind, id] = item.Get<CatalogueEntry>();
    // Starts from the stored list rather than from the entities, so stored ids that the catalogue
    // doesn't contain survive. Saving an id that is already stored changes nothing.
    auto owned = StoredIds(kind);
    owned.append(QString::number(id));
    owned.removeDuplicates();
    Preferences::Set(TraitsOf(kind).OwnedKey, owned.join('-'));
}

void LoadWornSystem()
{
    constexpr int firstFreeCardBack = 0, lastFreeCardBack = 1;
    for (const auto kind : AllKinds) {
        const auto& traits = TraitsOf(kind);
        if (!traits.Wear)
            continue;
        // Without a stored id, a card back is drawn at random, and other kinds keep the id that
        // their component reports before anything is loaded.
        const auto idForNewPlayer = kind == ItemKind::CardBack ? Random::Int(firstFreeCardBack, lastFreeCardBack) : traits.GetWornId();
        traits.Wear(Preferences::Int(traits.WornKey, idForNewPlayer));
    }
}

void SaveWornSystem()
{
    // Serves four components with one reaction, so a change to one of them rewrites the stored ids
    // of all four. Stickers have no `GetWornId` and are skipped.
    for (const auto kind : AllKinds)
        if (const auto& traits = TraitsOf(kind); traits.GetWornId)
            Preferences::Set(traits.WornKey, traits.GetWornId());
}

void OfferIfForSale(ItemKind kind, int id)
{
    // The result of `Find` is used without a null check, so the id must be in the catalogue. It is
    // here, because the entities are created from `Items`.
    const auto method = Catalogue::Find(kind, id)->UnlockMthd;
    if (method == UnlockMethod::Credit || method == UnlockMethod::Plus)
        core.Replace<OpenPurchaseWindow>(kind, id);
}

void WearOrOfferSystem(CoreEntity item)
{
    const auto [kind, id] = item.Get<CatalogueEntry>();
    if (!item.Is<Unlocked>())
        return OfferIfForSale(kind, id);
    const auto& traits = TraitsOf(kind);
    if (!traits.Wear)
        return;
    traits.Wear(id);
    LogEvent(traits.WearEvent, id);
    if (kind == ItemKind::Avatar)
        DebugService::Log("SetUserData");
}

void KeepPlusPricesSystem()
{
    core.Set<PlusPrices>();
}

void LogPurchase(ItemKind kind, const CatalogueItem& item)
{
    // A sticker that isn't animated counts as one for coins; its price isn't looked at. Titles
    // aren't logged either, because their `PurchaseEvent` has no name.
    const auto isStickerForCoins = kind == ItemKind::Sticker && !item.Gif;
    if (!core.Has<Moderator>() && !isStickerForCoins)
        LogEvent(TraitsOf(kind).PurchaseEvent, item.Id);
}

void RefundGems(int gems)
{
    // The marker is on the entity before `IncreaseGem` is added, so a reaction to `IncreaseGem`
    // can already see it.
    core.Create<DoNotShowAnimation>().Add<IncreaseGem>(gems);
}

void FinishPurchaseAfterGemPayment(ItemKind kind, const CatalogueItem& item, Catalogue::Price price)
{
    // During the gem payment, the coin balance can also be updated from the back end. The player may then have too few coins, so check the
    // balance again.
    const auto haveCoinsRunOut = core.Get<Credit>().Value < price.Coins;
    // For example, at a price of 500 coins and 20 gems, a balance that has dropped to 400 coins
    // gives the 20 gems back and grants nothing.
    if (haveCoinsRunOut) {
        RefundGems(price.Gems);
        core.Create<NotEnoughCredit>();
        return;
    }
    Catalogue::Grant(kind, item.Id);
    if (price.Coins > 0)
        core.Create<IncreaseCredit>(-price.Coins);
    ParticleService::Celebrate();
    LogPurchase(kind, item);
    constexpr int cardBackAchievement = 16;
    if (kind == ItemKind::CardBack)
        core.Create<RequestAchievment>(cardBackAchievement);
}

void BuySystem(CoreEntity approval)
{
    const auto [kind, id] = approval.Get<PurchaseApproved>();
    const auto* item = Catalogue::Find(kind, id);
    // An approval for an item that is already owned ends here, before anything is charged.
    if (!item || Catalogue::IsOwned(kind, id))
        return;
    const auto price = Catalogue::PriceOf(kind, *item);
    // Captures the price by value, so the amounts that were checked are the ones charged, even if
    // a discount changes during the gem payment. The item is captured as a pointer, so the
    // catalogue must stay in place until the callback has run.
    const auto chargeCoinsAndDeliver = [=] { FinishPurchaseAfterGemPayment(kind, *item, price); };
    const auto costsOnlyCoins = kind == ItemKind::Sticker && price.Coins > 0;
    // Coins are checked first, so a player who is short of both is told about the coins. Kinds
    // other than stickers go through the gem payment even if their gem price is 0.
    if (core.Get<Credit>().Value < price.Coins)
        core.Create<NotEnoughCredit>();
    else if (core.Get<Gem>().Value < price.Gems)
        core.Create<NotEnoughGem>();
    else if (costsOnlyCoins)
        chargeCoinsAndDeliver();
    else
        MarketsService::instance().PurchaseItemFromPlayfabWithGem(chargeCoinsAndDeliver, price.Gems);
}

void UnlockSystem(CoreEntity request)
{
    // Copies the values out of the component, so they stay valid after the request is destroyed. A
    // request with an unknown id is destroyed too.
    const auto [kind, id] = request.Get<UnlockItem>();
    request.Destroy();
    const auto item = Catalogue::EntityOf(kind, id);
    const auto isLoggedKind = kind == ItemKind::Avatar || kind == ItemKind::Border;
    if (!item)
        return;
    if (isLoggedKind)
        DebugService::Log("Unlocking " + QString(TraitsOf(kind).AnalyticsName).toLower() + ": " + QString::number(id));
    item.Set<Unlocked>();
}

/// Grants six stickers when the player receives card back 98. All seven items are the reward for the "Secret Santa" achievement.
void UnlockAch80System(CoreEntity request)
{
    constexpr int carnivalCardBack = 98;
    constexpr int firstKingSticker = 294;
    constexpr int lastKingSticker = 299;
    const auto [kind, id] = request.Get<UnlockItem>();
    if (kind != ItemKind::CardBack || id != carnivalCardBack)
        return;
    // Both ends are included. The new grants are for stickers, so they don't pass the check above
    // and can't start another round.
    for (int sticker = firstKingSticker; sticker <= lastKingSticker; ++sticker)
        Catalogue::Grant(ItemKind::Sticker, sticker);
}

/// Stores which items the player owns and has equipped, and handles purchases of items.
struct CatalogueFeature : Feature {
    CatalogueFeature() : Feature("CatalogueFeature")
    {
        AtStart<CreateItemsSystem>();
        AtStart<LoadWornSystem>();
        React<Added<Selected>, WearOrOfferSystem>(Holding<Selected, CatalogueEntry>);
        React<Added<MyAvatar, MyTitle, MyBorders, MyCardBack>, SaveWornSystem>();
        React<Added<PlusAccount>, KeepPlusPricesSystem>();
        React<Added<PurchaseApproved>, BuySystem>();
        // Must be registered before `UnlockSystem`, which destroys the request that this system
        // still has to read.
        React<Added<UnlockItem>, UnlockAch80System>();
        React<Added<UnlockItem>, UnlockSystem>();
        React<Added<Unlocked>, SaveUnlockedSystem>(Holding<Unlocked, CatalogueEntry>);
    }
};

const AllFeature::Registration<CatalogueFeature> registration;

} // namespace
