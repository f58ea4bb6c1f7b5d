#include "Features/Economy/ShopFeature/MarketsService.h"

#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Economy/GemFeature/Components.h"
#include "Features/Economy/ShopFeature/Components.h"
#include "Features/Economy/ShopFeature/ServerBalance.h"
#include "Platform/Http.h"
#include "Platform/Json.h"

#include <QDesktopServices>

// A caller may have raised the overlay already. The holds here lower it on every way out.

void MarketsService::PurchaseItemFromPlayfabWithGem(const std::function<void()>& approvedAction, int price)
{
    const LoadingHold hold;
    if (!core.Is<InternetAvailable>()) {
        ServerBalance::SayInternetIsDown();
    } else if (BackendService::IsLoggedIn()) {
        ServerBalance::Spend(ServerBalance::Currency::Gem, price, approvedAction).Detach();
    } else if (BackendService::IsAlternativeUp()) {
        approvedAction();
        core.Create<IncreaseGem>(-price);
    }
}

void MarketsService::PurchaseItemFromPlayfabWithGem(
    const std::function<void()>& approvedAction, int price, const QString& alsoChangeThisStatistic, int toThisValue)
{
    const LoadingHold hold;
    if (ServerBalance::IsReachable())
        ServerBalance::Spend(ServerBalance::Currency::Gem, price, approvedAction, {{alsoChangeThisStatistic, toThisValue}}).Detach();
    else
        ServerBalance::SayInternetIsDown();
}

void MarketsService::GetJsonData()
{
    const auto address = Configuration::Text("Geolocation/Address");
    if (address.isEmpty())
        return;
    auto* http = new Http;
    http->setParent(this);
    http->Send({.Url = address + "/json"}, [http](const HttpResponse& response) {
        const auto place = Json::Read(response.Body);
        if (response.IsOk() && place["query"].IsText() && place["country"].IsText() && place["countryCode"].IsText())
            core.Replace<UserIp>(place["query"].Text(), place["country"].Text(), place["countryCode"].Text());
        http->deleteLater();
    });
}
