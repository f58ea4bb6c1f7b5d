/*
 * Ends the search and leaves the room when the application is paused, and again when it resumes.
 * Only the pause is reported to analytics and signalled to a match against the computer.
 */
#include "Features/Online/PhotonAuthenticateFeature/PhotonAuthenticateService.h"

#include "Features/Common/GameModes/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Online/PhotonMatchMakingFeature/Search.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

void PhotonAuthenticateService::OnApplicationPause(bool isPaused)
{
    Search::End();
    VelloranMirror::Disconnect("pause");
    if (!isPaused)
        return;
    AnalyticsService::SendCustomEvent("Disconnected_Cause:_App Paused");
    if (core.Is<OnlineMatchVsBot>())
        core.Set<GamePausedOnVsBotMatch>();
}
