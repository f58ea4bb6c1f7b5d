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
using Catalogue::KindRow;
using Catalogue::RowOf;

void LogEvent(const KindRow::Event& event, int id)
{
    if (event.Name)
        AnalyticsService::LogEvent(event.Name, {{event.Parameter, id}});
}

QStringList StoredIds(ItemKind kind)
{
    return Preferences::Text(RowOf(kind).OwnedKey).split('-', Qt::SkipEmptyParts);
}

void CreateItemsSystem()
{
    for (const auto kind : AllKinds) {
        const auto owned = StoredIds(kind);
        // A title that everybody gets at the first start is not handed to older players.
        const auto unlocksDefaults = kind != ItemKind::Title || !Preferences::Has(RowOf(kind).OwnedKey);
        for (const auto& item : Catalogue::Items(kind))
            core.Create<CatalogueEntry>(kind, item.Id)
                .Set<Unlocked>((item.Default && unlocksDefaults) || owned.contains(QString::number(item.Id)));
    }
}

void SaveUnlockedSystem(CoreEntity item)
{
    const auto [kind, id] = item.Get<CatalogueEntry>();
    auto owned = StoredIds(kind);
    owned.append(QString::number(id));
    owned.removeDuplicates();
    Preferences::Set(RowOf(kind).OwnedKey, owned.join('-'));
}

/// A new player gets one of the first two card backs by chance.
void LoadWornSystem()
{
    for (const auto kind : AllKinds)
        if (const auto& row = RowOf(kind); row.Wear)
            row.Wear(Preferences::Int(row.WornKey, kind == ItemKind::CardBack ? Random::Int(0, 1) : row.Worn()));
}

void SaveWornSystem()
{
    for (const auto kind : AllKinds)
        if (const auto& row = RowOf(kind); row.Worn)
            Preferences::Set(row.WornKey, row.Worn());
}

void WearOrOfferSystem(CoreEntity item)
{
    const auto [kind, id] = item.Get<CatalogueEntry>();
    const auto& row = RowOf(kind);
    const auto method = Catalogue::Find(kind, id)->UnlockMthd;
    if (!item.Is<Unlocked>()) {
        if (method == UnlockMethod::Credit || method == UnlockMethod::Plus)
            core.Replace<OpenPurchaseWindow>(kind, id);
    } else if (row.Wear) {
        row.Wear(id);
        LogEvent(row.Chosen, id);
        if (kind == ItemKind::Avatar)
            DebugService::Log("SetUserData");
    }
}

void KeepPlusPricesSystem()
{
    core.Set<PlusPrices>();
}

/// Tells analytics, but not of what a moderator gets for nothing, nor of stickers for coins, which are bought all the time.
void TellOfPurchase(ItemKind kind, const CatalogueItem& item)
{
    if (!core.Has<Moderator>() && (kind != ItemKind::Sticker || item.Gif))
        LogEvent(RowOf(kind).Bought, item.Id);
}

void Deliver(ItemKind kind, const CatalogueItem& item, Catalogue::Price price)
{
    // While the gems were being paid, the back end may have lowered the coins. Then the gems are given back.
    if (core.Get<Credit>().Value < price.Coins) {
        core.Create<DoNotShowAnimation>().Add<IncreaseGem>(price.Gems);
        return void(core.Create<NotEnoughCredit>());
    }
    Catalogue::Grant(kind, item.Id);
    if (price.Coins > 0)
        core.Create<IncreaseCredit>(-price.Coins);
    ParticleService::Celebrate();
    TellOfPurchase(kind, item);
    if (kind == ItemKind::CardBack)
        core.Create<RequestAchievment>(16);
}

/// Only the stickers that cost coins are sold without asking the back end.
void BuySystem(CoreEntity approval)
{
    const auto [kind, id] = approval.Get<PurchaseApproved>();
    const auto* item = Catalogue::Find(kind, id);
    if (!item || Catalogue::IsOwned(kind, id))
        return;
    const auto price = Catalogue::PriceOf(kind, *item);
    if (core.Get<Credit>().Value < price.Coins)
        core.Create<NotEnoughCredit>();
    else if (core.Get<Gem>().Value < price.Gems)
        core.Create<NotEnoughGem>();
    else if (kind == ItemKind::Sticker && price.Coins > 0)
        Deliver(kind, *item, price);
    else
        MarketsService::instance().PurchaseItemFromPlayfabWithGem([=] { Deliver(kind, *item, price); }, price.Gems);
}

void UnlockSystem(CoreEntity request)
{
    const auto [kind, id] = request.Get<UnlockItem>();
    request.Destroy();
    const auto item = Catalogue::EntityOf(kind, id);
    if (item && (kind == ItemKind::Avatar || kind == ItemKind::Border))
        DebugService::Log("Unlocking " + QString(RowOf(kind).Spoken).toLower() + ": " + QString::number(id));
    item.Set<Unlocked>();
}

/// The card back of the Christmas achievement brings six stickers with it.
void UnlockAch80System(CoreEntity request)
{
    if (const auto [kind, id] = request.Get<UnlockItem>(); kind == ItemKind::CardBack && id == 98)
        for (int sticker = 294; sticker <= 299; ++sticker)
            Catalogue::Grant(ItemKind::Sticker, sticker);
}

/// The one way to own, buy, store and wear the items of all catalogues.
struct CatalogueFeature : Feature {
    CatalogueFeature() : Feature("CatalogueFeature")
    {
        AtStart<CreateItemsSystem>();
        AtStart<LoadWornSystem>();
        React<Added<Selected>, WearOrOfferSystem>(Holding<Selected, CatalogueEntry>);
        React<Added<MyAvatar, MyTitle, MyBorders, MyCardBack>, SaveWornSystem>();
        React<Added<PlusAccount>, KeepPlusPricesSystem>();
        React<Added<PurchaseApproved>, BuySystem>();
        React<Added<UnlockItem>, UnlockAch80System>();
        React<Added<UnlockItem>, UnlockSystem>();
        React<Added<Unlocked>, SaveUnlockedSystem>(Holding<Unlocked, CatalogueEntry>);
    }
};

const AllFeature::Registration<CatalogueFeature> registration;

} // namespace
