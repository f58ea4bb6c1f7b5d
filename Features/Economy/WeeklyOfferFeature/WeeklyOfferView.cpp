#include "Features/Economy/WeeklyOfferFeature/WeeklyOfferView.h"

#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/CatalogueView.h"
#include "Features/Economy/WeeklyOfferFeature/WeeklyOfferFeature.h"

void WeeklyOfferView::Start()
{
    Listen<Added<AnyWeeklyOffer>>(core, [this](CoreEntity announcement) { OnAnyWeeklyOffer(announcement); });
    Listen<Added<PlusPrices>>(core, [this] { ShowOffers(); });
    Listen<Added<WeeklyOfferTimer>>(core, [this] {
        const auto [days, hours, minutes] = core.Get<WeeklyOfferTimer>();
        TimeLeft = {days, hours, minutes};
        emit changed();
    });
}

void WeeklyOfferView::OnAnyWeeklyOffer(CoreEntity announcement)
{
    constexpr int slotCount = 3;
    const auto [type, id, position] = announcement.Get<AnyWeeklyOffer>();
    const auto kind = CatalogueOf(type);
    if (!kind || position > slotCount || !Catalogue::Find(*kind, id))
        return;
    _slots[position] = {*kind, id};
    ListenTo<Added<Unlocked>>(Catalogue::EntityOf(*kind, id), [this] { ShowOffers(); });
    ShowOffers();
}

void WeeklyOfferView::ShowOffers()
{
    QList<QVariantMap> rows;
    IsOnMenu = false;
    for (const auto& [position, item] : _slots.asKeyValueRange()) {
        IsOnMenu |= !Catalogue::IsOwned(item.first, item.second);
        rows.append({{"id", position}, {"item", CatalogueView::RowOf(item.first, item.second)}});
    }
    _offers.Show(rows);
    emit changed();
}

void WeeklyOfferView::OnOfferClicked(int kind, int id)
{
    core.Replace<OpenPurchaseWindow>(static_cast<ItemKind>(kind), id);
}
