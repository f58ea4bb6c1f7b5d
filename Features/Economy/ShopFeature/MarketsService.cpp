#include "Features/Economy/ShopFeature/MarketsService.h"

#include "Engine/Configuration.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"

#include <QDesktopServices>

/// There is no back end yet, so nothing is ever spent.
void MarketsService::PurchaseItemFromPlayfabWithGem(const std::function<void()>& /*approvedAction*/, int /*price*/)
{
    if (!core.Is<InternetAvailable>())
        core.Set<NoInternet>();
    core.Set<GlobalLoading>(false);
}

void MarketsService::PurchaseItemFromPlayfabWithGem(const std::function<void()>& approvedAction, int price, const QString&, int)
{
    PurchaseItemFromPlayfabWithGem(approvedAction, price);
}

void MarketsService::OpenRatePage()
{
    static const char* const stores[] = {"Stores/Google", "Stores/Bazaar", "Stores/Myket"};
    const auto page = Configuration::Text(stores[static_cast<int>(GameController::instance().CurrentMarket)]);
    if (!page.isEmpty())
        QDesktopServices::openUrl(page + Configuration::Text("Stores/ApplicationId"));
}
