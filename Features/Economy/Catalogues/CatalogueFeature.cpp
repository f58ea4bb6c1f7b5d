#include "Features/Economy/Catalogues/CatalogueFeature.h"

#include "Features/Chat/ModeratorFeature/Components.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/MarketsService.h"

namespace Catalogue {

static QStringList StoredIds(const QString& key)
{
    return Preferences::Text(key).split('-', Qt::SkipEmptyParts);
}

std::vector<CoreEntity> CreateEntities(ItemKind kind, const QString& ownedKey, bool unlocksDefaults)
{
    const auto owned = StoredIds(ownedKey);
    std::vector<CoreEntity> entities;
    for (const auto& item : Items(kind))
        entities.push_back(core.Create<CatalogueEntry>(kind, item.Id)
                               .Add<UnlockingMethod>(item.UnlockMthd, item.PriceOrAchievementId)
                               .Set<Default>(item.Default)
                               .Set<Unlocked>((item.Default && unlocksDefaults) || owned.contains(QString::number(item.Id))));
    return entities;
}

void StoreAsOwned(const std::vector<CoreEntity>& items, const QString& ownedKey)
{
    auto owned = StoredIds(ownedKey);
    for (const auto item : items)
        owned.append(QString::number(item.Get<CatalogueEntry>().Id));
    owned.removeDuplicates();
    Preferences::Set(ownedKey, owned.join('-'));
}

void Buy(ItemKind kind, int id, void (*onBought)(int))
{
    const auto* item = Find(kind, id);
    if (!item || IsOwned(kind, id))
        return;
    const auto price = PriceOf(kind, *item);
    if (core.Get<Credit>().Value < price.Coins)
        return void(core.Create<NotEnoughCredit>());
    if (core.Get<Gem>().Value < price.Gems)
        return void(core.Create<NotEnoughGem>());
    const auto deliver = [=] {
        Grant(kind, id);
        if (price.Coins > 0)
            core.Create<IncreaseCredit>(-price.Coins);
        ParticleService::Celebrate();
        onBought(id);
    };
    // Only the stickers that cost coins are sold without asking the back end.
    if (kind == ItemKind::Sticker && price.Coins > 0)
        deliver();
    else
        MarketsService::instance().PurchaseItemFromPlayfabWithGem(deliver, price.Gems);
}

bool CountsForAnalytics()
{
    return !core.Has<Moderator>();
}

} // namespace Catalogue
