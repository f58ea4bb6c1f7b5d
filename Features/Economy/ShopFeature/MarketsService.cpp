#include "Features/Economy/ShopFeature/MarketsService.h"

#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"

/// There is no back end yet, so nothing is ever spent.
void MarketsService::PurchaseItemFromPlayfabWithGem(const std::function<void()>& /*approvedAction*/, int /*price*/)
{
    if (!core.Is<InternetAvailable>())
        core.Set<NoInternet>();
    core.Set<GlobalLoading>(false);
}
