#include "Features/Economy/PlusMembershipFeature/PlusMembershipFeature.h"

#include "Engine/Answer.h"
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Economy/CreditFeature/Balances.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"

static const AllFeature::Place<PlusMembershipFeature> place;

static constexpr auto dateKey = PrefsKeys::GetPlusMemberShipExpirationDate;
static constexpr auto serverDateKey = "PlusDate";
/// There from an extension until a back end has the new date. Meanwhile an earlier date of the server can't take the days away.
static constexpr auto notUploadedKey = "PlusDateNotUploaded";
/// The days of a membership that began before the user data was read. The account may have one already, which they extend.
static constexpr auto earlyDaysKey = "PlusDaysBeforeUserData";

static VlDateTime Expiration()
{
    return core.Get<PlusMembershipExpirationTime>().ExpirationDate;
}

static bool IsToCome(const VlDateTime& date)
{
    return date.BiggerThan(VlDateTime::Now());
}

static Routine UploadDate(int attempts)
{
    for (; attempts > 0 && !Preferences::Has(earlyDaysKey); --attempts) {
        const auto date = Expiration();
        const BackendUserDataService::Data data{{serverDateKey, date.ToNewString()}};
        if (!co_await Ask<Done, QString>([&](auto succeed, auto fail) { BackendUserDataService::UpdateUserData(data, succeed, fail); }))
            continue;
        if (date == Expiration())
            Preferences::Delete(notUploadedKey);
        co_return;
    }
}

static void UpdatePlayfab()
{
    if (BackendService::IsLoggedIn())
        UploadDate(6).Detach();
    else
        game.Create<RequestPlayfabDeviceAuthenticate>();
}

static void LoadPlusFromPlayfabSystem(CoreEntity backend)
{
    const auto text = backend.Get<UserData>().value.value(serverDateKey);
    const auto date = text.isEmpty() ? VlDateTime{} : PlayfabTimeService::Parse(text);
    if (Preferences::Has(earlyDaysKey) && IsToCome(date))
        core.Replace<PlusMembershipExpirationTime>(date.AddDays(Preferences::Int(earlyDaysKey)));
    Preferences::Delete(earlyDaysKey);
    if (Preferences::Has(notUploadedKey) && core.Has<PlusMembershipExpirationTime>() && Expiration().BiggerThan(date))
        UploadDate(1).Detach();
    else if (IsToCome(date))
        core.Replace<PlusMembershipExpirationTime>(date);
}

static void CreatePlusMembershipExpirationDateInitializeSystem()
{
    if (const auto date = PlayfabTimeService::Parse(Preferences::Text(dateKey)); Preferences::Has(dateKey) && IsToCome(date))
        core.Replace<PlusMembershipExpirationTime>(date);
}

/// The device's clock may have hidden a membership, or kept one that is over. Only the server's time ends one for good.
static void JudgeMembershipAgainSystem()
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
        for (const auto* key : {dateKey, earlyDaysKey})
            Preferences::Delete(key);
}

static void CreatePlusMembershipExpirationDateWithBoughtPlusMemberShipSystem(const std::vector<CoreEntity>& purchases)
{
    for (const auto purchase : purchases) {
        const auto days = purchase.Get<BoughtPlusMemberShip>().DaysToAdd;
        const auto isFirst = !core.Has<PlusMembershipExpirationTime>();
        if (Preferences::Has(earlyDaysKey) || (isFirst && !core.Holder<Backend>().Has<UserData>()))
            Balances::AddToTotal(earlyDaysKey, days);
        core.Replace<PlusMembershipExpirationTime>((isFirst ? VlDateTime::Now() : Expiration()).AddDays(days));
        purchase.Destroy();
    }
    Preferences::Set(notUploadedKey, 1);
    UpdatePlayfab();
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

static void SendPlusDataToPlayfabSystem()
{
    if (core.Has<PlusMembershipExpirationTime>())
        UploadDate(1).Detach();
}

PlusMembershipFeature::PlusMembershipFeature() : Feature("PlusMembershipFeature")
{
    React<Added<UserData>, LoadPlusFromPlayfabSystem>(Holding<UserData, Backend>);
    AtStart<CreatePlusMembershipExpirationDateInitializeSystem>();
    React<Added<ClockIsSet>, JudgeMembershipAgainSystem>();
    React<Added<BoughtPlusMemberShip>, CreatePlusMembershipExpirationDateWithBoughtPlusMemberShipSystem>();
    React<Added<PlusMembershipExpirationTime>, CreatePlusAccountWithPlusMembershipExpirationDateSystem>();
    React<Added<PlusMembershipExpirationTime>, SavePlusMembershipExpirationDateSystem>();
    React<Added<PlayfabAuthenticate>, SendPlusDataToPlayfabSystem>();
}
