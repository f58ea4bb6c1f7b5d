/*
 * Registers the player's e-mail address as the contact address of the PlayFab account, and logs
 * whether that worked. Nothing is sent during a loading frame, without an address, or while
 * PlayFab isn't up.
 */
#include "Features/Backend/BackendFeature/BackendService.h"
#include "Features/Backend/PlayfabFeature/PlayfabFeature.h"
#include "Features/Backend/PlayfabSdk/PlayFabClientAPI.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Profile/NameFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

void SendPlayerEmailToPlayfabSystem()
{
    const auto address = ValueOf<MyEmail>();
    if (core.Is<LoadingFrame>() || address.isEmpty() || !BackendService::IsPlayFabUp())
        return;
    PlayFabClientAPI::Client().AddOrUpdateContactEmail(
        {address}, [](const auto&) { DebugService::Log("MailSentSuccessful"); },
        [](const PlayFabError& error) { DebugService::Log("MailSentFailed " + error.ErrorMessage); });
}
