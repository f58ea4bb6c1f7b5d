#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"

static constexpr auto dateKey = PrefsKeys::GetPlusMemberShipExpirationDate;

static VlDateTime Expiration()
{
    return core.Get<PlusMembershipExpirationTime>().ExpirationDate;
}

static bool IsToCome(const VlDateTime& date)
{
    return date.BiggerThan(VlDateTime::Now());
}

static void LoadPlusFromPlayfabSystem(CoreEntity backend)
{
    const auto text = backend.Get<UserData>().value.value("PlusDate");
    if (const auto date = PlayfabTimeService::Parse(text); !text.isEmpty() && IsToCome(date))
        core.Replace<PlusMembershipExpirationTime>(date);
}

static void CreatePlusMembershipExpirationDateInitializeSystem()
{
    if (const auto date = PlayfabTimeService::Parse(Preferences::Text(dateKey)); Preferences::Has(dateKey) && IsToCome(date))
        core.Replace<PlusMembershipExpirationTime>(date);
}

/// The device's clock may have hidden a membership, or kept one that is over. Only the server's time ends one for good.
static void JudgeMembershipAgain()
{
    if (core.Has<PlusMembershipExpirationTime>() && !IsToCome(Expiration())) {
        core.Remove<PlusMembershipExpirationTime>();
        core.Set<PlusAccount>(false);
    }
    if (core.Has<PlusMembershipExpirationTime>())
        return;
    CreatePlusMembershipExpirationDateInitializeSystem();
    if (const auto backend = core.Holder<Backend>(); backend.Has<UserData>())
        LoadPlusFromPlayfabSystem(backend);
    if (core.Has<PlayfabTime>() && !core.Has<PlusMembershipExpirationTime>())
        Preferences::Delete(dateKey);
}

static void JudgeMembershipWithClockSystem()
{
    PlayfabTimeService::WhenSet(JudgeMembershipAgain);
}

static void CreatePlusMembershipExpirationDateWithBoughtPlusMemberShipSystem(const std::vector<CoreEntity>& purchases)
{
    for (const auto purchase : purchases) {
        const auto start = core.Has<PlusMembershipExpirationTime>() && IsToCome(Expiration()) ? Expiration() : VlDateTime::Now();
        core.Replace<PlusMembershipExpirationTime>(start.AddDays(purchase.Get<BoughtPlusMemberShip>().DaysToAdd));
        purchase.Destroy();
    }
    if (!BackendService::IsLoggedIn())
        game.Create<RequestPlayfabDeviceAuthenticate>();
}

/// A membership that runs out lasts until the application ends.
static void CreatePlusAccountWithPlusMembershipExpirationDateSystem()
{
    if (!VlDateTime::Now().BiggerThan(Expiration()))
        core.Set<PlusAccount>();
}

static void SavePlusMembershipExpirationDateSystem()
{
    Preferences::Set(dateKey, Expiration().ToNewString());
}

/// The date until which the player is a Plus member.
struct PlusMembershipFeature : Feature {
    PlusMembershipFeature() : Feature("PlusMembershipFeature")
    {
        React<Added<UserData>, LoadPlusFromPlayfabSystem>(Holding<UserData, Backend>);
        AtStart<CreatePlusMembershipExpirationDateInitializeSystem>();
        AtStart<JudgeMembershipWithClockSystem>();
        React<Added<BoughtPlusMemberShip>, CreatePlusMembershipExpirationDateWithBoughtPlusMemberShipSystem>();
        React<Added<PlusMembershipExpirationTime>, CreatePlusAccountWithPlusMembershipExpirationDateSystem>();
        React<Added<PlusMembershipExpirationTime>, SavePlusMembershipExpirationDateSystem>();
    }
};

static const AllFeature::Place<PlusMembershipFeature> place;
