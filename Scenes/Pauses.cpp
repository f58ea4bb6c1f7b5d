#include "Engine/AudioDevice.h"
#include "Engine/Clock.h"
#include "Engine/Preferences.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchmakingView.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Scenes/GameWindow.h"

#include <QGuiApplication>

/// Returns whether the player is in an online match or searching for one. A pause would end the match or the search.
static bool IsSomebodyWaitingOnline()
{
    const auto* search = PhotonMatchmakingView::Exists() ? PhotonMatchmakingView::instance().SearchPanel : nullptr;
    return GameModes::IsInOnlineMatch() || core.Has<OpponentWanted>() || VelloranMirror::InRoom() || (search && search->IsUp());
}

/// Pauses the game while the player is away. Desktops don't suspend applications, so minimising the window also pauses the game. The
/// exception is an online match or a search for an opponent, because the pause would end it.
void GameWindow::PauseWhileAway()
{
    const auto state = QGuiApplication::applicationState();
    const auto isSuspended = state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden;
    const auto isGameMinimized = _hasGameStarted && windowStates().testFlag(Qt::WindowMinimized);
    const auto isTooLateToAvoidPause = _isPaused;
    const auto wouldPauseEndMatchOrSearch = isGameMinimized && !isTooLateToAvoidPause && IsSomebodyWaitingOnline();
    const auto isAway = isSuspended || (isGameMinimized && !wouldPauseEndMatchOrSearch);
    if (isAway != _isPaused)
        SetPaused(isAway);
}

void GameWindow::SetPaused(bool isPaused)
{
    _isPaused = isPaused;
    AudioDevice::Pause(isPaused);
    SceneObject::PauseAll(isPaused);
    Preferences::SaveNow();
}

/// Pauses the game and resumes it at once, after a long stall such as a suspension of the process. The pause makes the player leave an
/// online match before messages from the time of the stall are processed. During a search for an opponent, the game isn't paused, so the
/// search continues.
void GameWindow::HandleSleep(float seconds)
{
    Clock::AddSleep(seconds);
    if (_hasGameStarted && !_isPaused && !core.Is<OpponentWanted>()) {
        SetPaused(true);
        SetPaused(false);
    }
}
