/*
 * Connects the purchase window to the `OpenPurchaseWindow` component: adding it loads the item's
 * row and opens the window, and removing it closes the window. A confirmed purchase continues as a
 * `PurchaseApproved` entity, so nothing is charged or unlocked here.
 */
#include "Features/Economy/Catalogues/ItemPurchaseView.h"

#include "Features/Economy/Catalogues/CatalogueKinds.h"
#include "Features/Economy/Catalogues/CatalogueView.h"
#include "Features/Economy/Catalogues/Components.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"

void ItemPurchaseView::Start()
{
    Listen<Added<OpenPurchaseWindow>>(core, [this](CoreEntity window) {
        const auto [kind, id] = window.Get<OpenPurchaseWindow>();
        _item = CatalogueView::RowOf(kind, id);
        emit opened();
    });
    Listen<Removed<OpenPurchaseWindow>>(core, [this] { emit closed(); });
}

/// Approves the purchase and closes the purchase window. A second tap has no effect, because the first one removes `OpenPurchaseWindow`.
void ItemPurchaseView::Accept()
{
    if (!core.Has<OpenPurchaseWindow>())
        return;
    // Copies the kind and the id before `Destroy`, because the component that holds them is gone
    // afterwards.
    const auto [kind, id] = core.Get<OpenPurchaseWindow>();
    core.Destroy<OpenPurchaseWindow>();
    AnalyticsService::SendCustomEvent(QString("Purchase_Collection_%1_+ %2").arg(Catalogue::TraitsOf(kind).AnalyticsName).arg(id));
    core.Create<PurchaseApproved>(kind, id);
}

void ItemPurchaseView::Decline()
{
    core.Destroy<OpenPurchaseWindow>();
}
