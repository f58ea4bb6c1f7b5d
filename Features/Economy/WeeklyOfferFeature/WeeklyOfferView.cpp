#include "Features/Economy/WeeklyOfferFeature/WeeklyOfferView.h"

#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/CatalogueView.h"
#include "Features/Economy/WeeklyOfferFeature/WeeklyOfferFeature.h"
#include "Features/Profile/AvatarFeature/Components.h"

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
    const auto item = OfferedItem(type, id);
    if (type != offerType::avatar || position > slotCount || !item)
        return;
    _slots[position] = id;
    ListenTo<Added<Unlocked>>(item, [this] { ShowOffers(); });
    ShowOffers();
}

void WeeklyOfferView::ShowOffers()
{
    QList<QVariantMap> rows;
    IsOnMenu = false;
    for (const auto id : std::as_const(_slots)) {
        IsOnMenu |= !Catalogue::IsOwned(ItemKind::Avatar, id);
        rows.append(CatalogueView::RowOf(ItemKind::Avatar, id));
    }
    _offers.Show(rows);
    emit changed();
}

void WeeklyOfferView::OnAvatarClicked(int id)
{
    core.Replace<OpenAvatarPurchaseWindow>(id);
}
