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

/// Looks anew whether the player is a member, as the device's clock may have been wrong. Only by the server's time a membership
/// ends for good.
void RecheckMembership()
{
    if (IsMembershipRunning())
        return;
    const auto hasExpired = core.Has<PlusMembershipExpirationTime>();
    if (hasExpired)
        core.Set<PlusAccount>(false);
    core.Destroy<PlusMembershipExpirationTime>();
    ResumeFromUserDataSystem();
    const auto isServerTimeKnown = core.Has<PlayfabTime>();
    if (isServerTimeKnown && !IsMembershipRunning())
        Preferences::Delete(dateKey);
}

void RecheckWhenClockIsSetSystem()
{
    PlayfabTimeService::WhenClockIsSet(RecheckMembership);
}

void ExtendMembershipSystem(CoreEntity purchase)
{
    const auto start = IsMembershipRunning() ? core.Get<PlusMembershipExpirationTime>().ExpirationDate : VlDateTime::Now();
    core.Replace<PlusMembershipExpirationTime>(start.AddDays(purchase.Get<BoughtPlusMemberShip>().DaysToAdd));
    purchase.Destroy();
    if (!BackendService::IsLoggedIn())
        game.Create<RequestPlayfabDeviceAuthenticate>();
}

/// A membership that runs out lasts until the application ends.
void StoreMembershipSystem()
{
    Preferences::Set(dateKey, core.Get<PlusMembershipExpirationTime>().ExpirationDate.ToNewString());
    if (IsMembershipRunning())
        core.Set<PlusAccount>();
}

/// The date until which the player is a Plus member.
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
