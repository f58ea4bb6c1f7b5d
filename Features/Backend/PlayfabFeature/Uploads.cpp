#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Backend/PlayfabFeature/PlayerProfile.h"
#include "Features/Backend/PlayfabFeature/PlayfabFeature.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static void TellFinished()
{
    core.Create<UploadingDataToServerFinished>();
}

static void TellFailed(const QString&)
{
    core.Create<UploadingDataToServerFailed>();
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
    if (BackendService::SendMissedName())
        return;
    const auto take = [playfab](const PlayFab::GetPlayerProfileResult& kept) {
        if (!kept.PlayerProfile.DisplayName.isEmpty())
            core.Replace<MyName>(kept.PlayerProfile.DisplayName);
        playfab.Set<PlayfabNameLoaded>();
    };
    BackendService::GetPlayerProfile(
        {playfab.Get<PlayfabId>().value}, take, [](const PlayFabError& error) { DebugService::Log(error.ErrorMessage); });
}
