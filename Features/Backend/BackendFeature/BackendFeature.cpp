#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/AccountSync.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/SyncHooks.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabTimeFeature/PlayfabTimeService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"

static void InitialBackendSystem()
{
    core.Set<Backend>();
}

static void IntialNakamaPrioritySystem()
{
    if (Preferences::Has(PrefsKeys::NakamaPriorityKey))
        core.Set<NakamaPriority>();
}

static void CreateBackendAuthenticateSystem()
{
    core.Holder<Backend>().Replace<BackendAuthenticate>(BackendService::IsPlayFabUp(), BackendService::IsNakamaUp());
}

static bool IsPlayFabOrNakama(CoreEntity entity)
{
    return !entity.Is<Backend>();
}

static void CreateBackendTitledataSystem(CoreEntity login)
{
    const auto isOnlyLogin = login.Is<VlBackendAuthenticated>() && !BackendService::CurrentLogin();
    if (login == BackendService::CurrentLogin() || isOnlyLogin)
        core.Holder<Backend>().Replace<TitleData>(login.Get<TitleData>());
}

/// Gives Nakama priority over PlayFab if the title data on the `Playfab` or `NakamaEntity` entity contains "NakamaPriority". Otherwise,
/// removes the priority. The title data contains the back end's settings for all players.
static void CreateNakamaPriorityWhenTitleDataSystem()
{
    const auto demandsNakama
        = [](CoreEntity login) { return login.Has<TitleData>() && login.Get<TitleData>().value.contains("NakamaPriority"); };
    BackendService::SetNakamaPriority(demandsNakama(core.Holder<Playfab>()) || demandsNakama(core.Holder<NakamaEntity>()));
}

static void CreateBackendIdSystem()
{
    const auto* playFabId = core.Holder<Playfab>().Find<PlayfabId>();
    const auto* nakamaId = core.Holder<NakamaEntity>().Find<NakamaId>();
    const auto isNakamaCurrent = BackendService::CurrentBackend() == MyCurrentBackend::Nakama;
    if (nakamaId && (!playFabId || isNakamaCurrent))
        core.Holder<Backend>().Replace<BackendId>(nakamaId->id);
    else if (playFabId)
        core.Holder<Backend>().Replace<BackendId>(playFabId->value);
}

/// Stores the player's PlayFab id and Nakama id in the user data, so that others can find the player on either back end. Also runs when
/// user data is received: if an administrator has copied the data from another account, it contains that account's ids, which must be
/// replaced.
static void SendIdsOfBothBackendsSystem()
{
    const auto* nakamaId = core.Holder<NakamaEntity>().Find<NakamaId>();
    // Without a PlayFab login, `PlayfabId` may be an id from the alternative back end (see `PlayfabAlternativeService`). Such an id must
    // not be stored.
    if (BackendService::IsPlayFabUp() && nakamaId)
        BackendUserDataService::UpdateUserData({{"BackendsId", core.Holder<Playfab>().Get<PlayfabId>().value + "||" + nakamaId->id}});
}

static bool ReadProfileBeforeSaving()
{
    if (core.Has<ProfileChangePending>() || syncHooks.HasUnsettledChanges())
        return false;
    if (core.Is<SyncHasStarted>())
        SyncState::ReadProfileChanges();
    return true;
}

/// Starts the synchronisation in the first frame, after the `AtStart` systems have loaded most of the profile from the preferences.
static void StartSyncInFirstFrameSystem()
{
    if (core.Is<SyncHasStarted>())
        return;
    SyncState::StartRun();
    core.Set<SyncHasStarted>();
    Preferences::PrepareToSave = ReadProfileBeforeSaving;
}

static void CountDownProfileChangeSystem()
{
    const auto* pending = core.Find<ProfileChangePending>();
    if (pending && pending->FramesLeft > 1)
        core.Replace<ProfileChangePending>(pending->FramesLeft - 1);
    else
        core.Destroy<ProfileChangePending>();
}

static void SendTimeOnlineSystem()
{
    PlayfabTimeService::WhenClockIsSet(
        [] { BackendUserDataService::UpdateUserData({{SyncState::TimeOnlineKey, VlDateTime::Now().ToNewString()}}); });
}

/// Stores the player's id and the title data (the back end's settings for all players) on the `Backend` entity, so that other features
/// needn't know the current back end. Also starts synchronising the player's data.
struct BackendFeature : Feature {
    BackendFeature() : Feature("BackendFeature")
    {
        AtStart<InitialBackendSystem>();
        AtStart<IntialNakamaPrioritySystem>();
        AtStart<AccountSync::StartUploads>();
        React<Added<PlayfabAuthenticate, NakamaAuthenticate>, CreateBackendAuthenticateSystem>();
        // Runs before the next system, because the priority decides which back end's title data is used.
        React<Added<TitleData>, CreateNakamaPriorityWhenTitleDataSystem>(IsPlayFabOrNakama);
        React<Added<TitleData>, CreateBackendTitledataSystem>();
        React<AnyOf<Added<PlayfabId, NakamaId>, Changed<NakamaPriority>>, CreateBackendIdSystem>();
        React<Added<PlayfabId, NakamaId, UserData>, SendIdsOfBothBackendsSystem>();
        EveryFrame<StartSyncInFirstFrameSystem>();
        EveryFrame<CountDownProfileChangeSystem>();
        EveryFrame<AccountSync::MergeReceivedSystem>();
        React<Added<BackendAuthenticate>, SendTimeOnlineSystem>();
    }
};

static const AllFeature::Registration<BackendFeature> registration;
