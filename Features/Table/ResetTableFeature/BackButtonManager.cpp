/*
 * Leads the player out of a match, back to the menu, or out of the application. Giving up and
 * finishing a match both pass through `StartReturning`, which stores the reason and starts
 * `LeaveTable`; after its waits, that routine continues with `ReturnToMenu`. `ReturnToMenu`
 * creates `ResetGame`, on which other systems remove the match state, and then shows the menu. The
 * stored reason is the shared lock: until it is cleared at the very end, the back key and further
 * requests to return are ignored.
 */
#include "Features/Table/ResetTableFeature/BackButtonManager.h"

#include "Engine/Preferences.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/AppLifeCycleService.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MetaGameStatesFeature/MenuClass.h"
#include "Features/Common/MyCustomScripts/Windows.h"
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
    // Close the confirmation windows when they no longer apply, because the match has ended or the menu has closed.
    Listen<Added<OnGameFinishScoreScreen>>(game, [this] { Close(ExitGamePanel); });
    Listen<Removed<OnMainMenu>>(core, [this] { Close(ExitAppPanel); });

    const auto starts = Preferences::Int(startsKey) + 1;
    Preferences::Set(startsKey, starts);
    // The count already includes the current start, so it is 1 during the first one.
    const auto isFirstStart = starts <= 1;
    if (!isFirstStart)
        _adAtStart = ShowAdAtStart();
}

Routine BackButtonManager::ShowAdAtStart()
{
    co_await Seconds(1.5f);
    // Show the ad as soon as loading is over. Soon after that, windows can open in the menu, and a later ad would cover them.
    co_await Until(MenuClass::IsLoadingSceneOver);
    ShowCachedInterstitial();
}

void BackButtonManager::OnBackKey()
{
    const auto isOnMenu = core.Is<OnMainMenu>();
    const auto isOnScoreScreen = !isOnMenu && core.Is<OnScoringSectionState>();
    if (IsReturningToMenu() || isOnScoreScreen)
        return;
    auto* question = isOnMenu ? ExitAppPanel : ExitGamePanel;
    if (question->IsUp())
        question->ClosePanel();
    else
        question->OpenPanel();
}

void BackButtonManager::QuitApp()
{
    constexpr int firstStartWithAdOnQuit = 5;
    // `Start` has already counted this start. In the fourth one the value is 4, and 4 < 5 quits
    // without an ad; from the fifth on, an ad is requested.
    const auto isNewPlayer = Preferences::Int(startsKey) < firstStartWithAdOnQuit;
    const auto isPlusMember = core.Has<PlusMembershipExpirationTime>();
    const auto getsNoAd = isNewPlayer || isPlusMember;
    if (getsNoAd)
        return AppLifeCycleService::ApplicationQuit();
    const auto quitAfterAd = [this] {
        QuitCr.Stop();
        AppLifeCycleService::ApplicationQuit();
    };
    // Start the timer before requesting the ad, so that the callback stops this routine even if it
    // is called immediately. Whichever comes first, the callback or the five seconds, closes the
    // application.
    QuitCr = QuitIfNoAdEnds();
    ShowCachedInterstitial(quitAfterAd);
}

Routine BackButtonManager::QuitIfNoAdEnds()
{
    const LoadingHold loading;
    co_await Seconds(5);
    AppLifeCycleService::ApplicationQuit();
}

bool BackButtonManager::IsLeavingCostly()
{
    return LeaveGamePenalty::Applies();
}

void BackButtonManager::QuitGame()
{
    if (LeaveGamePenalty::Applies())
        LeaveGamePenalty::AddLeave();
    StartReturning(ReturnReason::GivenUp);
}

void BackButtonManager::QuitGameFromFinish()
{
    StartReturning(ReturnReason::MatchOver);
}

void BackButtonManager::StartReturning(ReturnReason reason)
{
    // The first reason wins. If the player gives up and a `Winner` is set afterwards, the call
    // from `QuitGameFromFinish` ends here and the match still counts as given up.
    if (IsReturningToMenu())
        return;
    // Must be set before `LeaveTable` starts, because that routine chooses its path with
    // `HasGivenUp`.
    _returnReason = reason;
    _isTableHidden = false;
    emit changed();
    _exit = LeaveTable();
    // `DestroyMatchState` doesn't remove the turn timers, so they are ended here.
    game.Destroy<Player2TurnTimer>();
    game.Destroy<Player1TurnTimer>();
}

// After a match that ends in round 3, the result stays for 2 + 4 ad-free seconds; if it ends in
// round 1, for 2 + 8. `ReturnToMenu` then needs about 3 more seconds.
Routine BackButtonManager::LeaveTable()
{
    if (LoadingBeforeExitGamePanel)
        LoadingBeforeExitGamePanel->OpenPanel();
    const auto isResultShownOnTable = !HasGivenUp();
    if (isResultShownOnTable) {
        co_await AdvertisementService::SecondsWithoutAd(2);
    } else {
        HideTable();
        co_await AdvertisementService::SecondsWithoutAd(1);
        VelloranMirror::Disconnect("quit");
    }

    if (core.Is<OnlineMatchVsBot>())
        core.Set<GamePausedOnVsBotMatch>();
    // Read the round before the next wait, since the pointer may not outlive a suspension. Without
    // a round, the shorter wait applies.
    const auto* round = game.Find<CurrentRound>();
    const auto isFirstRound = round && round->Value == 1;
    const auto secondsBeforeMenu = isFirstRound ? 8.f : 4.f;
    co_await AdvertisementService::SecondsWithoutAd(secondsBeforeMenu);
    co_await ReturnToMenu();
}

void BackButtonManager::ReturnToMenuNow()
{
    // Only cuts short the time in which the result is shown. Once the table is hidden, a
    // `ReturnToMenu` that is under way must not be started again.
    if (IsReturningToMenu() && !_isTableHidden)
        _exit = ReturnToMenu();
}

void BackButtonManager::HideTable()
{
    // Raise the loading panel, because the score screen may have opened above it.
    if (LoadingBeforeExitGamePanel)
        PanelsManager::instance().Raise(LoadingBeforeExitGamePanel);
    Windows::CloseAll();
    std::ranges::for_each(PanelsToCloseAfterQuittingGame, Close);
    // Stays true after the menu has appeared, until the next `StartReturning` resets it.
    _isTableHidden = true;
    emit changed();
}

Routine BackButtonManager::ReturnToMenu()
{
    constexpr float secondsToHideTable = 1, secondsToResetTable = 2;
    // After giving up, this is the second call. It also closes windows that have opened since the
    // first.
    HideTable();
    co_await Seconds(secondsToHideTable);
    game.Create<ResetGame>();
    DebugService::LogError(HasGivenUp() ? "RESET 1" : "RESET 2");
    co_await Seconds(secondsToResetTable);

    if (Menu)
        Menu->setVisible(true);
    // Keep the loading panel open for another frame, in which `AdFeature` can request an ad for the menu. If the panel closed earlier,
    // windows that wait for `Windows::IsMenuFree` could open before the ad.
    co_await NextFrame();

    // Cleared only now, so that `IsReturningToMenu` holds during the whole reset.
    _returnReason = ReturnReason::None;
    Close(LoadingBeforeExitGamePanel);
}
