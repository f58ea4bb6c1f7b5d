/*
 * Handles the back key, quitting the application and leaving a game. `QuitGame` and
 * `QuitGameFromFinish` both go through `Begin` to `LeaveGame`, a timed sequence that shows a
 * loading panel, swaps the panels behind it and resets the game. `isLoading` keeps a second
 * sequence from starting meanwhile. The stored number of application starts decides whether
 * advertisements are shown.
 */
#include "Features/ResetTableFeature/BackButtonManager.h"

#include "Engine/Preferences.h"
#include "Features/AdFeature/Components.h"
#include "Features/GameController/GameController.h"
#include "Features/GameModesFeature/GameModes.h"
#include "Features/GlobalPopUpsFeature/Components.h"
#include "Features/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Features/MetaGameStatesFeature/Components.h"
#include "Features/OnlineFeatures/Components.h"
#include "Features/OnlineFeatures/VelloranMirror.h"
#include "Features/ResetTableFeature/Components.h"
#include "Features/RoundAndHandFeature/Components.h"
#include "Features/SharedServices/DebugService.h"
#include "Features/TurnTimerFeature/Components.h"

#include <QGuiApplication>

static constexpr auto startsKey = "AppOpened_AdPurposes";

static void Open(MyCustomPanel* panel)
{
    if (panel)
        panel->OpenPanel();
}

static void ShowCachedInterstitial(std::function<void()> afterwards = {})
{
    core.Create<ShowAd>(AdTypes::Interstitial, std::move(afterwards)).Add<ShowOnlyCached>();
}

void BackButtonManager::Start()
{
    const auto starts = Preferences::Int(startsKey) + 1;
    Preferences::Set(startsKey, starts);
    // The first start ever counts as 1 and shows no advertisement; the second and later ones do.
    if (starts > 1)
        GameController::DoActionWithDelay(1.5f, [] { ShowCachedInterstitial(); });
}

void BackButtonManager::OnBackKey()
{
    // Outside the main menu, the key does nothing while `OnScoringSectionState` is set.
    if (core.Is<OnMainMenu>())
        Open(ExitAppPanel);
    else if (!core.Is<OnScoringSectionState>())
        Open(ExitGamePanel);
}

void BackButtonManager::QuitApp()
{
    // With 4 starts the application quits at once; from the fifth on, it tries to show an
    // advertisement first.
    if (Preferences::Int(startsKey) < 5) {
        QGuiApplication::quit();
        return;
    }
    // Started before the advertisement is requested, so that the callback has a routine to stop.
    // If the callback hasn't come after five seconds, the routine quits instead.
    QuitCr = QuitSoon();
    ShowCachedInterstitial([this] {
        QuitCr.Stop();
        QGuiApplication::quit();
    });
}

Routine BackButtonManager::QuitSoon()
{
    core.Set<GlobalLoading>();
    co_await Seconds(5);
    core.Set<GlobalLoading>(false);
    QGuiApplication::quit();
}

void BackButtonManager::QuitGame()
{
    Begin(Exit::Leaving);
}

void BackButtonManager::QuitGameFromFinish()
{
    Begin(Exit::Finished);
}

void BackButtonManager::Begin(Exit exit)
{
    // A repeated tap would otherwise count another leave and reset the game twice.
    if (isLoading)
        return;
    _exit = LeaveGame(exit);
    game.Remove<Player2TurnTimer>();
    game.Remove<Player1TurnTimer>();
}

Routine BackButtonManager::LeaveGame(Exit exit)
{
    // Only leaving an unfinished game can count as a leave, and this is recorded before the first
    // wait.
    if (exit == Exit::Leaving && LeaveGamePenalty::Counts())
        LeaveGamePenalty::AddLeave();
    isLoading = true;
    Open(LoadingBeforeExitGamePanel);
    co_await Seconds(exit == Exit::Leaving ? 1 : 2);

    if (exit == Exit::Leaving && VelloranMirror::InRoom())
        VelloranMirror::Disconnect("quit");
    if (core.Is<OnlineMatchVsBot>())
        core.Set<GamePausedOnVsBotMatch>();
    const auto* round = game.Find<CurrentRound>();
    // The first round gets 8 s; later rounds, or no round at all, get 4 s. Leaving in round 1 thus
    // takes 1 + 8 + 1 + 2 = 12 s in total, and finishing in a later round 2 + 4 + 1 + 2 = 9 s.
    co_await Seconds(round && round->Value == 1 ? 8 : 4);

    // Closing comes before opening, so a panel that is in both lists ends up open.
    for (auto* panel : PanelsToCloseAfterQuittingGame)
        if (panel->IsOpen)
            panel->ClosePanel();
    for (auto* panel : PanelsToOpenAfterQuittingGame)
        panel->OpenPanel();
    co_await Seconds(1);

    // The loading panel still covers the table here, and stays for 2 s more while the reset takes
    // effect.
    game.Create<ResetGame>();
    DebugService::LogError(exit == Exit::Leaving ? "RESET 1" : "RESET 2");
    co_await Seconds(2);

    isLoading = false;
    if (LoadingBeforeExitGamePanel)
        LoadingBeforeExitGamePanel->ClosePanel();
    if (Menu)
        Menu->setVisible(true);
}
