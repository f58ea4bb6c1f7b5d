#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Shell/PanelsPasswordFeature/Components.h"
#include "Features/Shell/PanelsPasswordFeature/PanelPassword.h"

static void LoadPanelPasswordSettingsSystem()
{
    PanelPassword::Load();
}

/// Removes the passcode if an administrator has added the reset command to the user data. `ConsumeCommand` deletes the command first, so
/// that the next login doesn't run it again.
static void ResetAllPanelPasswordSettingsSystem(CoreEntity backend)
{
    constexpr auto command = "ResetPanelPasswords";
    if (!backend.Get<UserData>().value.contains(command))
        return;
    const auto forgetPasscode = [loading = LoadingHold()] {
        PanelPassword::Forget();
        Say({"تنظیمات کلمه عبور شما توسط یکی از ادمین های بازی ریسِت شد.", "Your password settings were reset by an admin.",
                "تمت إعادة تعيين إعدادات كلمة المرور الخاصة بك من قبل المسؤول."},
            {.Seconds = 5});
    };
    BackendUserDataService::ConsumeCommand(command, forgetPasscode);
}

static void CreateOrRemoveLockedPanelsWithCurrentPasswordSystem()
{
    core.Set<LockedPanels>(PanelPassword::Exists());
}

/// Loads the player's passcode, and removes it when an administrator resets it.
struct PanelsPasswordFeature : Feature {
    PanelsPasswordFeature() : Feature("PanelsPasswordFeature")
    {
        AtStart<LoadPanelPasswordSettingsSystem>();
        React<Added<UserData>, ResetAllPanelPasswordSettingsSystem>(Holding<UserData, Backend>);
        React<Changed<CurrentPanelPassword>, CreateOrRemoveLockedPanelsWithCurrentPasswordSystem>();
    }
};

static const AllFeature::Registration<PanelsPasswordFeature> registration;
