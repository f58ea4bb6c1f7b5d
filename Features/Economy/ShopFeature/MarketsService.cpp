/*
 * Takes gem payments and looks up the player's country. A payment needs the internet: it goes
 * through `ServerBalance` for a logged-in player, and comes from the local gems when only the
 * alternative back end is up. The country lookup is asynchronous and ends in `UserIp`.
 */
#include "Features/Economy/ShopFeature/MarketsService.h"

#include "Engine/Configuration.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LanguageFeature/Components.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Economy/GemFeature/Gems.h"
#include "Features/Economy/ShopFeature/ServerBalance.h"
#include "Platform/Http.h"
#include "Platform/Json.h"

void MarketsService::PurchaseItemFromPlayfabWithGem(const std::function<void()>& approvedAction, int price)
{
    const LoadingHold hold;
    const auto canSyncPaymentLater = BackendService::IsAlternativeUp();
    if (!core.Is<InternetAvailable>()) {
        ServerBalance::SayInternetIsDown();
    } else if (BackendService::IsLoggedIn()) {
        ServerBalance::SpendOrSayWhy(ServerBalance::Currency::Gem, price, approvedAction).Detach();
    } else if (!canSyncPaymentLater) {
        SayNotLoggedIn();
    } else if (Gems::PayOrSayWhy(price)) {
        // Reached only when the gems were taken locally. On the server path, `ServerBalance` calls
        // the action itself once the payment is accepted.
        approvedAction();
    }
}

void MarketsService::GetJsonData()
{
    const auto geolocationService = Configuration::Text("Geolocation/Address");
    if (geolocationService.isEmpty())
        return;
    auto* http = new Http;
    http->setParent(this);
    const auto storePlayersCountry = [http](const HttpResponse& response) {
        const auto location = Json::Read(response.Body);
        const auto ip = location["query"];
        const auto country = location["country"];
        const auto countryCode = location["countryCode"];
        // A failed or incomplete response leaves an earlier `UserIp` unchanged.
        if (response.IsOk() && ip.IsText() && country.IsText() && countryCode.IsText())
            core.Replace<UserIp>(ip.Text(), country.Text(), countryCode.Text());
        // Runs for failed responses too, so finished requests don't pile up on this object. The
        // deletion is deferred because `http` may still be running this callback.
        http->deleteLater();
    };
    http->Send({.Url = geolocationService + "/json"}, storePlayersCountry);
}
