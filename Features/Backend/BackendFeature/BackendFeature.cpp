#include "Features/Backend/BackendFeature/BackendFeature.h"

#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Backlog.h"
#include "Features/Backend/NakamaFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabFeature/PlayfabService.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/PrefsKeys.h"

static const AllFeature::Place<BackendFeature> place;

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

static bool IsCurrentLogin(CoreEntity login)
{
    return login && login == BackendService::CurrentLogin();
}

static void CreateBackendTitledataSystem(CoreEntity login)
{
    const auto isAllThereIs = login.Is<VlBackendAuthenticated>() && !BackendService::CurrentLogin();
    if (IsCurrentLogin(login) || isAllThereIs)
        core.Holder<Backend>().Replace<TitleData>(login.Get<TitleData>());
}

static void CreateNakamaPriorityWhenTitleDataSystem(CoreEntity backend)
{
    BackendService::SetNakamaPriority(backend.Get<TitleData>().value.contains("NakamaPriority"));
}

static void CreateBackendIdSystem()
{
    const auto* ofPlayFab = core.Holder<Playfab>().Find<PlayfabId>();
    const auto* ofNakama = core.Holder<NakamaEntity>().Find<NakamaId>();
    if (ofNakama && (!ofPlayFab || BackendService::CurrentBackend() == MyCurrentBackend::Nakama))
        core.Holder<Backend>().Replace<BackendId>(ofNakama->id);
    else if (ofPlayFab)
        core.Holder<Backend>().Replace<BackendId>(ofPlayFab->value);
}

/// The features need a frame to take it into the profile.
template <class Data, class Taken>
static void CopyToBackendEntity(CoreEntity login)
{
    core.Holder<Backend>().Replace<Data>(Backlog::Completed(BackendService::BackendOf(login), login.Get<Data>().value));
    GameController::DoActionWithDelay(0, [login] { login.Set<Taken>(); });
}

static void CreateBackendUserDataSystem(CoreEntity login)
{
    CopyToBackendEntity<UserData, UserDataTaken>(login);
}

static void CreateBackendPlayerStatisticsSystem(CoreEntity login)
{
    CopyToBackendEntity<PlayerStatistics, StatisticsTaken>(login);
    core.Holder<Backend>().Set<RecieveStatistics>();
}

template <void (*send)(MyCurrentBackend)>
static void SendBacklogSystem(CoreEntity login)
{
    if (!login.Is<Backend>())
        send(BackendService::BackendOf(login));
}

/// Each new value of "ForceStats" lets the server overwrite the profile once on every device.
static void RecieveStatisticsFromBackendSystem(CoreEntity backend)
{
    backend.Set<RecieveStatistics>(false);
    if (!backend.Has<BackendAuthenticate>() || !backend.Has<PlayerStatistics>())
        return;
    const auto& values = backend.Get<PlayerStatistics>().value;
    const auto isForced = values.contains("ForceStats") && PlayfabService::TakeSerial("ForceStatsNumber", values["ForceStats"]);
    PlayfabService::ApplyStatisticsFromPlayfab(isForced, values);
}

static void SendBackendIdToServerSystem()
{
    const auto* ofPlayFab = core.Holder<Playfab>().Find<PlayfabId>();
    const auto* ofNakama = core.Holder<NakamaEntity>().Find<NakamaId>();
    if (ofPlayFab && ofNakama)
        BackendUserDataService::UpdateUserData({{"BackendsId", ofPlayFab->value + "||" + ofNakama->id}});
}

BackendFeature::BackendFeature() : Feature("BackendFeature")
{
    AtStart<InitialBackendSystem>();
    AtStart<IntialNakamaPrioritySystem>();
    React<Added<PlayfabAuthenticate, NakamaAuthenticate>, CreateBackendAuthenticateSystem>();
    React<Added<TitleData>, CreateBackendTitledataSystem>();
    React<Added<TitleData>, CreateNakamaPriorityWhenTitleDataSystem>(Holding<TitleData, Backend>);
    React<Added<PlayfabId, NakamaId>, CreateBackendIdSystem>();
    React<Added<UserData>, CreateBackendUserDataSystem>(IsCurrentLogin);
    React<Added<PlayerStatistics>, CreateBackendPlayerStatisticsSystem>(IsCurrentLogin);
    React<Added<UserData>, SendBacklogSystem<Backlog::SendUserData>>();
    React<Added<PlayerStatistics>, SendBacklogSystem<Backlog::SendStatistics>>();
    React<Added<RecieveStatistics>, RecieveStatisticsFromBackendSystem>();
    React<Added<PlayfabId, NakamaId>, SendBackendIdToServerSystem>();
}
