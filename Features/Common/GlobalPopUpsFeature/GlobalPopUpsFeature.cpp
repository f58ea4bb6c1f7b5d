/*
 * Turns event components into messages for the player. The constructor binds each component to a
 * system that reacts when the component is added, and the system calls `Say` with a fixed text in
 * three languages. The systems ignore the entity they receive, so only the arrival of the
 * component matters, not its contents.
 */
#include "Features/AllFeature.h"
#include "Features/Common/GlobalPopUpsFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"

static void CreateGeneralPopUpNotificationWithNoInternetSystem(CoreEntity)
{
    // Only the duration is overridden, from the default of 3 s to 2 s. The colour stays white.
    Say({"اتصال اینترنت برقرار نیست! دوباره تلاش کنید", "Internet connection is not established! Try again",
            "لم يتم تأسيس اتصال بالإنترنت! حاول مرة أخرى"},
        {.Seconds = 2});
}

static void CreateGeneralPopUpNotificationWithShowVidAlreadyBeingDownloadedWarningSystem(CoreEntity)
{
    Say({"تبلیغ در حال دانلود شدن است، لطفا کمی صبر کنید.", "The ad is downloading, please wait.", "يتم تنزيل الإعلان ، يرجى الانتظار."},
        {.Seconds = 2});
}

static void CreateGeneralPopUpNotificationWithNoVidAvailableSystem(CoreEntity)
{
    Say({"در حال حاضر تبلیغی برای نمایش وجود ندارد. لطفا پس از 30 ثانیه تلاش کنید",
            "There are currently no ads to show. Please try again after 30 seconds",
            "لا يوجد حاليا أي إعلانات للعرض. يرجى المحاولة مرة أخرى بعد 30 ثانية."},
        {.Seconds = 2});
}

/// Shows a message when a feature reports that there is no internet connection. The two components for messages about video ads are never
/// created, but their names are reserved (see `Docs/Names.md`).
struct GlobalPopUpsFeature : Feature {
    GlobalPopUpsFeature() : Feature("GlobalPopUpsFeature")
    {
        React<Added<NoInternet>, CreateGeneralPopUpNotificationWithNoInternetSystem>();
        React<Added<ShowVideoAdAlreadyBeingDownloadedWarning>,
            CreateGeneralPopUpNotificationWithShowVidAlreadyBeingDownloadedWarningSystem>();
        React<Added<NoVideoAvailable>, CreateGeneralPopUpNotificationWithNoVidAvailableSystem>();
    }
};

// No code here reads this variable. Its effect lies in its construction during static
// initialisation, so it must stay.
static const AllFeature::Registration<GlobalPopUpsFeature> registration;
