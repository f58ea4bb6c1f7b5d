#include "Engine/AudioDevice.h"
#include "Engine/Preferences.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchmakingView.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Scenes/GameWindow.h"

#include <QGuiApplication>

/// Whether somebody waits for the player online. A pause would give up the match or the search.
static bool IsAwaitedOnline()
{
    const auto* search = PhotonMatchmakingView::Exists() ? PhotonMatchmakingView::instance().SearchPanel : nullptr;
    return GameModes::IsInOnlineMatch() || core.Has<OpponentWanted>() || VelloranMirror::InRoom() || (search && search->IsUp());
}

/// Pauses the game while the player is away. A desktop never suspends a program, so there a minimised window counts, unless
/// somebody waits for the player online.
void GameWindow::PauseWhileAway()
{
    const auto state = QGuiApplication::applicationState();
    const auto isSuspended = state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden;
    const auto isMinimized = windowStates().testFlag(Qt::WindowMinimized);
    const auto isPutAway = isMinimized && _hasGameStarted && (_isPaused || !IsAwaitedOnline());
    const auto isAway = isSuspended || isPutAway;
    if (isAway == _isPaused)
        return;
    _isPaused = isAway;
    ApplyPause(isAway);
}

void GameWindow::ApplyPause(bool isPaused)
{
    AudioDevice::Pause(isPaused);
    SceneObject::PauseAll(isPaused);
    Preferences::SaveNow();
}
