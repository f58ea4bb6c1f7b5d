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

bool IsInFuture(const VlDateTime& date)
{
    return date.BiggerThan(VlDateTime::Now());
}

bool IsMembershipRunning()
{
    const auto* end = core.Find<PlusMembershipExpirationTime>();
    return end && IsInFuture(end->ExpirationDate);
}

void ResumeIfInFuture(const QString& end)
{
    const auto date = PlayfabTimeService::Parse(end);
    if (IsInFuture(date))
        core.Replace<PlusMembershipExpirationTime>(date);
}

void ResumeFromPreferencesSystem()
{
    ResumeIfInFuture(Preferences::Text(dateKey));
}

void ResumeFromUserDataSystem()
{
    ResumeIfInFuture(BackendUserDataService::Stored("PlusDate"));
}

/// Ends the membership if it has expired. If the user data contains an expiry date in the future, the membership resumes. Otherwise, the
/// expiry date is deleted from the preferences, but only if the server's time is known. Until then, the date is kept, because the device's
/// clock may be wrong.
void EndExpiredMembership()
{
    if (IsMembershipRunning())
        return;
    const auto wasMember = core.Has<PlusMembershipExpirationTime>();
    if (wasMember)
        core.Set<PlusAccount>(false);
    core.Destroy<PlusMembershipExpirationTime>();

    ResumeFromUserDataSystem();
    const auto wasExtendedOnOtherDevice = IsMembershipRunning();
    const auto isClockReliable = core.Has<PlayfabTime>();
    if (!wasExtendedOnOtherDevice && isClockReliable)
        Preferences::Delete(dateKey);
}

void RecheckWhenClockIsSetSystem()
{
    PlayfabTimeService::WhenClockIsSet(EndExpiredMembership);
}

void ExtendMembershipSystem(CoreEntity purchase)
{
    const auto start = IsMembershipRunning() ? core.Get<PlusMembershipExpirationTime>().ExpirationDate : VlDateTime::Now();
    core.Replace<PlusMembershipExpirationTime>(start.AddDays(purchase.Get<BoughtPlusMemberShip>().DaysToAdd));
    purchase.Destroy();
    if (!BackendService::IsLoggedIn())
        game.Create<RequestPlayfabDeviceAuthenticate>();
}

/// Stores the membership's expiry date, and makes the player a member if the date is in the future. A membership that expires while the
/// application is running can last until the application exits.
void StoreMembershipSystem()
{
    Preferences::Set(dateKey, core.Get<PlusMembershipExpirationTime>().ExpirationDate.ToNewString());
    if (IsMembershipRunning())
        core.Set<PlusAccount>();
}

struct PlusMembershipFeature : Feature {
    PlusMembershipFeature() : Feature("PlusMembershipFeature")
    {
        React<Added<UserData>, ResumeFromUserDataSystem>(Holding<UserData, Backend>);
        AtStart<ResumeFromPreferencesSystem>();
        AtStart<RecheckWhenClockIsSetSystem>();
        React<Added<BoughtPlusMemberShip>, ExtendMembershipSystem>();
        React<Added<PlusMembershipExpirationTime>, StoreMembershipSystem>();
    }
};

const AllFeature::Registration<PlusMembershipFeature> registration;

} // namespace
