#include "Features/ShopFeature/MarketsService.h"

#include "Features/GlobalPopUpsFeature/Components.h"
#include "Features/LifeCycleFeature/Components.h"

/// There is no back end yet, so nothing is ever spent.
void MarketsService::PurchaseItemFromPlayfabWithGem(const std::function<void()>& /*approvedAction*/, int /*price*/)
{
    if (!core.Is<InternetAvailable>())
        core.Set<NoInternet>();
    core.Set<GlobalLoading>(false);
}
