#include "Features/Table/ResetTableFeature/BackButtonManager.h"

#include "Engine/Preferences.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/AppLifeCycleService.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/MenuClass.h"
#include "Features/Common/SharedServices/DebugService.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Promotion/AdFeature/AdvertisementService.h"
#include "Features/Promotion/AdFeature/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/LeaveGamePenaltyFeature/LeaveGamePenalty.h"
#include "Features/Table/ResetTableFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/TurnTimerFeature/Components.h"

#include <algorithm>

static constexpr auto startsKey = "AppOpened_AdPurposes";

static void Open(MyCustomPanel* panel)
{
    if (panel)
        panel->OpenPanel();
}

static void Close(MyCustomPanel* panel)
{
    if (panel && panel->IsUp())
        panel->ClosePanel();
}

static void ShowCachedInterstitial(std::function<void()> afterwards = {})
{
    core.Create<ShowAd>(AdTypes::Interstitial, std::move(afterwards)).Add<ShowOnlyCached>();
}

void BackButtonManager::Start()
{
    // The match may end or begin while the question is open, and there is nothing left to leave.
    Listen<Added<OnGameFinishScoreScreen>>(game, [this] { Close(ExitGamePanel); });
    Listen<Removed<OnMainMenu>>(core, [this] { Close(ExitAppPanel); });

    const auto starts = Preferences::Int(startsKey) + 1;
    Preferences::Set(startsKey, starts);
    if (starts > 1)
        _adAtStart = ShowAdAtStart();
}

Routine BackButtonManager::ShowAdAtStart()
{
    co_await Until(MenuClass::HasCome);
    co_await Seconds(1.5f);
    ShowCachedInterstitial();
}

void BackButtonManager::OnBackKey()
{
    if (isLoading)
        return;
    if (core.Is<OnMainMenu>())
        Open(ExitAppPanel);
    else if (!core.Is<OnScoringSectionState>())
        Open(ExitGamePanel);
}

void BackButtonManager::QuitApp()
{
    // A Plus member gets no ad, and so no word that it is over.
    if (Preferences::Int(startsKey) < 5 || core.Has<PlusMembershipExpirationTime>()) {
        AppLifeCycleService::ApplicationQuit();
        return;
    }
    QuitCr = QuitSoon();
    ShowCachedInterstitial([this] {
        QuitCr.Stop();
        AppLifeCycleService::ApplicationQuit();
    });
}

Routine BackButtonManager::QuitSoon()
{
    const LoadingHold loading;
    co_await Seconds(5);
    AppLifeCycleService::ApplicationQuit();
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
    if (isLoading)
        return;
    _way = exit;
    _exit = LeaveGame(exit);
    game.Remove<Player2TurnTimer>();
    game.Remove<Player1TurnTimer>();
}

Routine BackButtonManager::LeaveGame(Exit exit)
{
    if (exit == Exit::Leaving && LeaveGamePenalty::Counts())
        LeaveGamePenalty::AddLeave();
    isLoading = true;
    SetTableGone(false);
    Open(LoadingBeforeExitGamePanel);
    if (exit == Exit::Leaving)
        ClearTable();
    co_await AdvertisementService::SecondsInSight(exit == Exit::Leaving ? 1 : 2);

    if (exit == Exit::Leaving && VelloranMirror::InRoom())
        VelloranMirror::Disconnect("quit");
    if (core.Is<OnlineMatchVsBot>())
        core.Set<GamePausedOnVsBotMatch>();
    const auto* round = game.Find<CurrentRound>();
    co_await AdvertisementService::SecondsInSight(round && round->Value == 1 ? 8 : 4);
    _return = ReturnToMenu();
}

void BackButtonManager::ReturnToMenuNow()
{
    if (!_exit.IsRunning())
        return;
    _exit.Stop();
    _return = ReturnToMenu();
}

void BackButtonManager::ClearTable()
{
    std::ranges::for_each(PanelsToCloseAfterQuittingGame, Close);
    SetTableGone(true);
}

void BackButtonManager::SetTableGone(bool isGone)
{
    _isTableGone = isGone;
    emit isTableGoneChanged();
}

Routine BackButtonManager::ReturnToMenu()
{
    ClearTable();
    for (auto* panel : PanelsToOpenAfterQuittingGame)
        panel->OpenPanel();
    co_await Seconds(1);

    game.Create<ResetGame>();
    DebugService::LogError(_way == Exit::Leaving ? "RESET 1" : "RESET 2");
    co_await Seconds(2);

    isLoading = false;
    Close(LoadingBeforeExitGamePanel);
    if (Menu)
        Menu->setVisible(true);
}
