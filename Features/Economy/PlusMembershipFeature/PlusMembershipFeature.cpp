#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/MyCustomScripts/Components.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"

namespace {

constexpr auto dateKey = PrefsKeys::GetPlusMemberShipExpirationDate;

bool IsToCome(const VlDateTime& date)
{
    return date.BiggerThan(VlDateTime::Now());
}

bool IsRunning()
{
    const auto* end = core.Find<PlusMembershipExpirationTime>();
    return end && IsToCome(end->ExpirationDate);
}

void ResumeUntil(const QString& end)
{
    if (const auto date = PlayfabTimeService::Parse(end); IsToCome(date))
        core.Replace<PlusMembershipExpirationTime>(date);
}

void ResumeStoredSystem()
{
    ResumeUntil(Preferences::Text(dateKey));
}

void ResumeRememberedSystem()
{
    ResumeUntil(BackendUserDataService::Stored("PlusDate"));
}

/// Looks anew whether the player is a member, as the device's clock may have been wrong. Only by the server's time a membership
/// ends for good.
void JudgeAgain()
{
    if (IsRunning())
        return;
    if (core.Has<PlusMembershipExpirationTime>())
        core.Set<PlusAccount>(false);
    core.Destroy<PlusMembershipExpirationTime>();
    ResumeRememberedSystem();
    if (core.Has<PlayfabTime>() && !IsRunning())
        Preferences::Delete(dateKey);
}

void JudgeWithClockSystem()
{
    PlayfabTimeService::WhenClockIsSet(JudgeAgain);
}

void ExtendSystem(CoreEntity purchase)
{
    const auto start = IsRunning() ? core.Get<PlusMembershipExpirationTime>().ExpirationDate : VlDateTime::Now();
    core.Replace<PlusMembershipExpirationTime>(start.AddDays(purchase.Get<BoughtPlusMemberShip>().DaysToAdd));
    purchase.Destroy();
    if (!BackendService::IsLoggedIn())
        game.Create<RequestPlayfabDeviceAuthenticate>();
}

/// A membership that runs out lasts until the application ends.
void BeginSystem()
{
    Preferences::Set(dateKey, core.Get<PlusMembershipExpirationTime>().ExpirationDate.ToNewString());
    if (IsRunning())
        core.Set<PlusAccount>();
}

/// The date until which the player is a Plus member.
struct PlusMembershipFeature : Feature {
    PlusMembershipFeature() : Feature("PlusMembershipFeature")
    {
        React<Added<UserData>, ResumeRememberedSystem>(Holding<UserData, Backend>);
        AtStart<ResumeStoredSystem>();
        AtStart<JudgeWithClockSystem>();
        React<Added<BoughtPlusMemberShip>, ExtendSystem>();
        React<Added<PlusMembershipExpirationTime>, BeginSystem>();
    }
};

const AllFeature::Registration<PlusMembershipFeature> registration;

} // namespace
