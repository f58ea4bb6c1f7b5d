#include "Features/Promotion/KestromFinalAdvertisementPackage/AdConsent.h"

#include "Engine/Answer.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Platform/Ads/AdNetworks.h"

static void LogConsentStep(int step)
{
    DebugService::Log("RequestConsent " + QString::number(step));
}

static Routine LoadConsentForm(AdMobNetwork& network)
{
    LogConsentStep(13);
    const auto form = co_await Ask<Done, QString>([&](auto succeed, auto fail) { network.LoadConsentForm(succeed, fail); });
    LogConsentStep(form ? 14 : 15);
    if (!form)
        DebugService::Log("Failed to load consent form: " + form.Error);
}

static Routine ShowConsentForm(AdMobNetwork& network)
{
    LogConsentStep(10);
    const auto dismissed = co_await Ask<Done, QString>([&](auto succeed, auto fail) { network.ShowConsentForm(succeed, fail); });
    LogConsentStep(dismissed ? 11 : 12);
    // A form can be shown once, so a fresh one is fetched behind it.
    if (dismissed)
        LoadConsentForm(network).Detach();
}

static Routine UpdateConsentInformationAndLoadForm(AdMobNetwork& network)
{
    LogConsentStep(2);
    const auto updated = co_await Ask<Done, QString>([&](auto succeed, auto fail) { network.UpdateConsent(succeed, fail); });
    LogConsentStep(3);
    if (!updated) {
        DebugService::Log("Failed to update consent info: " + updated.Error);
        co_return LogConsentStep(7);
    }
    LogConsentStep(4);
    co_await LoadConsentForm(network);
    if (!network.HasConsentForm())
        co_return;
    if (!network.IsConsentRequired())
        co_return LogConsentStep(6);
    LogConsentStep(5);
    co_await ShowConsentForm(network);
}

Routine AdmobInitlize(AdMobNetwork& network)
{
    LogConsentStep(1);
    network.SetRequestConfiguration(false, "MA");
    co_await UpdateConsentInformationAndLoadForm(network);
    LogConsentStep(8);
    co_await Ask<Done, QString>([&](auto succeed, auto fail) { network.Initialize({}, succeed, fail); });
    LogConsentStep(9);
}
