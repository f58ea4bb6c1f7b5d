#include "Features/Economy/WeeklyOfferFeature/WeeklyOfferView.h"

#include "Features/Chat/StickerFeature/Components.h"
#include "Features/Economy/CardBackFeature/Components.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/CatalogueView.h"
#include "Features/Economy/WeeklyOfferFeature/WeeklyOfferFeature.h"
#include "Features/Profile/AvatarFeature/Components.h"
#include "Features/Profile/BordersFeature/Components.h"
#include "Features/Profile/TitleFeature/Components.h"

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

template <class Window>
static void Open(int id)
{
    core.Replace<Window>(id);
}

void WeeklyOfferView::OnOfferClicked(int kind, int id)
{
    static constexpr void (*windows[])(int) = {Open<OpenAvatarPurchaseWindow>, Open<OpenTitlePurchaseWindow>,
        Open<OpenBordersPurchaseWindow>, Open<OpenCardBackPurchaseWindow>, Open<OpenEmojiPurchaseWindow>};
    windows[kind](id);
}
