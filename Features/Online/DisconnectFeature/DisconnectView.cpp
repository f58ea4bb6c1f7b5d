/*
 * Decides which notice explains a broken match: a player who left, or a turn that timed out.
 * Disconnects are first checked against the state of the match and then wait a frame, while
 * timeouts go straight to Show. Show keeps the first reason in Shown and signals QML, and the
 * search for a new opponent resets it.
 */
#include "Features/Online/DisconnectFeature/DisconnectView.h"

#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/ScoreScreenView.h"
#include "Features/Table/StartGameFeature/Components.h"
#include "Features/Table/TurnTimerFeature/Components.h"

void DisconnectView::Start()
{
    Listen<Added<PlayerDisconnected>>(core, [this](CoreEntity disconnect) { OnPlayerDisconnected(disconnect); });
    Listen<Added<WonByOpponentTimeout>>(core, [this] { Show(OpponentTimeout); });
    Listen<Added<TurnTimeOver>>(game, [this] {
        // Removing the component lets the next timeout be added as a new one.
        game.Destroy<TurnTimeOver>();
        Show(Timeout);
    });
    Listen<Added<OpponentWanted>>(core, [this] {
        Shown = None;
        _hasLeftToo = false;
    });
}

void DisconnectView::OnPlayerDisconnected(CoreEntity disconnect)
{
    if (core.Is<OnMainMenu>())
        return;
    // With a winner already known, the disconnect has nothing to explain, so it is removed instead
    // of shown.
    const auto isMatchAlreadyDecided = core.Is<SafeToLeave>();
    if (isMatchAlreadyDecided)
        return disconnect.Destroy();
    const auto isMatchRunning = game.Count<StartGame>() > 0 || core.Count<StartGameFromOnlineMatchmakingSection>() > 0;
    // A timeout that is still waiting for its listener takes precedence, because it is the cause
    // the player should read.
    const auto isTimeoutAboutToShow = game.Is<TurnTimeOver>();
    if (!isMatchRunning || isTimeoutAboutToShow)
        return;
    const auto isSelf = disconnect.Get<PlayerDisconnected>().Type == DisconnectingPlayerType::Self;
    // The routine is kept in a member, since it outlives this call by a frame.
    _showing = ShowWhoLeft(isSelf ? SelfLeft : OpponentLeft);
}

/// Shows who has left, unless the match has ended normally. `GameFinish` may be set one frame after the room closes, so this function
/// waits for one frame.
Routine DisconnectView::ShowWhoLeft(Reason reason)
{
    co_await NextFrame();
    if (!game.Is<GameFinish>())
        Show(reason);
}

static void LogNotShown(DisconnectView::Reason reason)
{
    using enum DisconnectView::Reason;
    // Both kinds of timeout are logged as TimeoutPanel.
    const auto* panel = reason == SelfLeft ? "SelfPanel" : reason == OpponentLeft ? "OpponentPanel" : "TimeoutPanel";
    DebugService::LogError(QString("is on scorescreen, not showing dc panel: ") + panel);
}

void DisconnectView::Show(Reason reason)
{
    if (ScoreScreenView::IsOnScoreScreenPanel())
        return LogNotShown(reason);
    // The first reason wins, with one exception. If Shown is Timeout and SelfLeft follows, Shown
    // stays Timeout and _hasLeftToo becomes true, so the notice can tell both. If OpponentLeft
    // comes first, a later SelfLeft is ignored.
    const auto hasLeftAfterTimeout = Shown == Timeout && reason == SelfLeft;
    const auto isAlreadyExplained = Shown != None && !hasLeftAfterTimeout;
    if (isAlreadyExplained)
        return;
    if (hasLeftAfterTimeout)
        _hasLeftToo = true;
    else
        Shown = reason;
    emit changed();
    emit noticeWanted();
}
