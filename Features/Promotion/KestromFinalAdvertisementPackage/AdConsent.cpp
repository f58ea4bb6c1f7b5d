/*
 * Runs the consent steps and the start of AdMob as one chain of coroutines, each waiting for the
 * network's answer. AdmobInitlize updates the consent information, loads the form, shows it if
 * required and then initializes AdMob. A failed step is logged and cuts the consent part short,
 * but initialization still follows.
 */
#include "Features/Promotion/KestromFinalAdvertisementPackage/AdConsent.h"

#include "Engine/Answer.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Platform/Ads/AdNetworks.h"

/// Log codes for the steps of requesting consent and starting AdMob.
enum ConsentStep {
    // The log shows these numbers, so a step inserted in the middle shifts the later codes. If a
    // form is loaded but not required, the log reads 1, 2, 3, 4, 13, 14, 6, 8, 9.
    Begin = 1,
    UpdateInformation,
    InformationAnswered,
    InformationUpdated,
    FormRequired,
    FormNotRequired,
    UpdateFailed,
    InitializeAds,
    InitializationOver,
    ShowForm,
    FormDismissed,
    ShowFormFailed,
    LoadForm,
    FormLoaded,
    LoadFormFailed,
};

static void LogConsentStep(ConsentStep step)
{
    DebugService::Log("RequestConsent " + QString::number(step));
}

static Routine LoadConsentForm(AdMobNetwork& network)
{
    LogConsentStep(LoadForm);
    // Ask suspends the routine until one of the two callbacks is called. The result tests false
    // after a failure and then carries the error text.
    const auto form = co_await Ask<Done, QString>([&](auto succeed, auto fail) { network.LoadConsentForm(succeed, fail); });
    LogConsentStep(form ? FormLoaded : LoadFormFailed);
    if (!form)
        DebugService::Log("Failed to load consent form: " + form.Error);
}

static Routine ShowConsentForm(AdMobNetwork& network)
{
    LogConsentStep(ShowForm);
    const auto dismissed = co_await Ask<Done, QString>([&](auto succeed, auto fail) { network.ShowConsentForm(succeed, fail); });
    LogConsentStep(dismissed ? FormDismissed : ShowFormFailed);
    // A form can only be shown once, so the next one is loaded in the background.
    if (dismissed)
        LoadConsentForm(network).Detach();
}

static Routine UpdateConsentInformationAndLoadForm(AdMobNetwork& network)
{
    LogConsentStep(UpdateInformation);
    const auto updated = co_await Ask<Done, QString>([&](auto succeed, auto fail) { network.UpdateConsent(succeed, fail); });
    LogConsentStep(InformationAnswered);
    if (!updated) {
        DebugService::Log("Failed to update consent info: " + updated.Error);
        co_return LogConsentStep(UpdateFailed);
    }
    LogConsentStep(InformationUpdated);
    co_await LoadConsentForm(network);
    // Loading may have failed, which LoadConsentForm only logs, so the network is asked whether
    // there is a form.
    if (!network.HasConsentForm())
        co_return;
    if (!network.IsConsentRequired())
        co_return LogConsentStep(FormNotRequired);
    LogConsentStep(FormRequired);
    co_await ShowConsentForm(network);
}

Routine AdmobInitlize(AdMobNetwork& network)
{
    LogConsentStep(Begin);
    constexpr bool isForChildren = false;
    constexpr auto maxContentRating = "MA";
    network.SetRequestConfiguration(isForChildren, maxContentRating);
    // Awaited so that the player has answered the form before AdMob is initialized.
    co_await UpdateConsentInformationAndLoadForm(network);
    LogConsentStep(InitializeAds);
    // The outcome isn't looked at, so InitializationOver is logged after a failure too.
    co_await Ask<Done, QString>([&](auto succeed, auto fail) { network.Initialize({}, succeed, fail); });
    LogConsentStep(InitializationOver);
}
