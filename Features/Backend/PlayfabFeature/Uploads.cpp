#include "Engine/Preferences.h"
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/BackendFeature/BackendStatisticService.h"
#include "Features/Backend/BackendFeature/BackendUserDataService.h"
#include "Features/Backend/BackendFeature/Backlog.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabFeature/KnownBalances.h"
#include "Features/Backend/PlayfabFeature/PlayerProfile.h"
#include "Features/Backend/PlayfabFeature/PlayfabFeature.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Common/SharedServices/PrefsKeys.h"
#include "Features/Profile/GiftsFeature/Components.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

// Every upload holds the whole state, so it makes up for all that were missed.

/// Says whether an upload is due. Requests wait until the device has what the current back end kept: else a new
/// installation would write its defaults over the account.
template <class Request, class Taken>
static bool TakeRequests()
{
    const auto requests = core.All<Request>();
    if (requests.empty() || !BackendService::CurrentLogin().Is<Taken>())
        return false;
    for (const auto request : requests)
        request.Destroy();
    return true;
}

static void TellFinished()
{
    core.Create<UploadingDataToServerFinished>();
}

static void TellFailed(const QString&)
{
    core.Create<UploadingDataToServerFailed>();
}

void SendCollectionToPlayfabSystem()
{
    GameController::DoActionWithDelay(3, [] { core.Create<SendPlayfabUserData>(); });
}

void CreateSendStatisticsToPlayfabSystem()
{
    GameController::DoActionWithDelay(4, [] { core.Create<SendPlayfabStatistics>(); });
}

void CreateSendPlayerDataWithUnlockSystem()
{
    core.Create<SendPlayfabUserData>();
}

void SendStatisticsToPlayfabSystem()
{
    if (!TakeRequests<SendPlayfabStatistics, StatisticsTaken>())
        return;
    core.Create<UploadingDataToServerStarted>();
    const auto statistics = PlayerProfile::Statistics();
    const auto taken = [statistics] {
        PlayerProfile::NoteUploaded(statistics);
        KnownBalances::NoteConfirmed(statistics);
        TellFinished();
    };
    KnownBalances::Note(statistics);
    BackendStatisticService::SendStatistic(statistics, taken, TellFailed);
}

void SendPlayerDataToPlayfabSystem()
{
    if (!TakeRequests<SendPlayfabUserData, UserDataTaken>())
        return;
    BackendUserDataService::UpdateUserData(PlayerProfile::Collection());
    BackendUserDataService::UpdateUserData(PlayerProfile::Standing());
}

static void SendNameUnlessKept(const PlayFab::GetPlayerProfileResult& kept)
{
    DebugService::LogError("Sending name data: 2");
    const auto name = ValueOf<MyName>();
    if (name == kept.PlayerProfile.DisplayName)
        return;
    const auto succeed = [](const auto&) {
        DebugService::LogError("Sending name data: 3");
        TellFinished();
    };
    const auto fail = [](const PlayFabError& error) {
        DebugService::LogError("Sending name data: 4");
        TellFailed(error.ErrorMessage);
    };
    BackendService::UpdateUserTitleDisplayName({name}, succeed, fail);
}

void SendPlayerNameToPlayfabSystem()
{
    const auto playfab = core.Holder<Playfab>();
    if (!playfab.Is<PlayfabAuthenticate>() || !playfab.Is<PlayfabNameLoaded>() || !core.Has<MyName>())
        return;
    DebugService::LogError("Sending name data: 1");
    BackendService::GetPlayerProfile({BackendService::LocalId()}, SendNameUnlessKept, [](const PlayFabError& error) {
        DebugService::LogError("Sending name data: 5");
        DebugService::Log(error.ErrorMessage);
    });
}

void SendPlayerEmailToPlayfabSystem()
{
    const auto address = ValueOf<MyEmail>();
    if (core.Is<LoadingFrame>() || address.isEmpty() || !BackendService::IsPlayFabUp())
        return;
    PlayFabClientAPI::AddOrUpdateContactEmail(
        {address}, [](const auto&) { DebugService::Log("MailSentSuccessful"); },
        [](const PlayFabError& error) { DebugService::Log("MailSentFailed " + error.ErrorMessage); });
}

/// A new account has no name, and gets the device's.
void LoadMyNameWithPlayfabAuthenticateSystem()
{
    const auto playfab = core.Holder<Playfab>().Set<PlayfabNameLoaded>(false);
    if (Backlog::SendName())
        return;
    const auto take = [playfab](const PlayFab::GetPlayerProfileResult& kept) {
        if (!kept.PlayerProfile.DisplayName.isEmpty())
            core.Replace<MyName>(kept.PlayerProfile.DisplayName);
        playfab.Set<PlayfabNameLoaded>();
    };
    BackendService::GetPlayerProfile(
        {playfab.Get<PlayfabId>().value}, take, [](const PlayFabError& error) { DebugService::Log(error.ErrorMessage); });
}

void SaveGiftsGivenSystem()
{
    Preferences::Set(PrefsKeys::GetGiftsGivenKey, core.Get<MyNumberOfGiftsToOtherPlayers>().Number);
    if (const auto* stock = core.Find<MyCurrentGiftsStock>())
        Preferences::Set(PrefsKeys::GetGiftsStockKey, stock->Number);
    if (const auto* received = core.Find<MyReceivedGifts>())
        Preferences::Set(PrefsKeys::GetGiftsReceivedKey, received->Number);
}
