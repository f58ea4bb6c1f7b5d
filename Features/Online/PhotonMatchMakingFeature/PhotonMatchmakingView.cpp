/*
 * Translates the search in `core` into what the search screen shows. `OpponentWanted` starts and
 * ends the display, and `SearchStep` moves it along in between. `_counting` holds one of two
 * routines: the waiting time, or the countdown once an opponent is found. The view doesn't control
 * the search, except that `Exit` creates the event that ends it. It also notes when the player
 * leaves the app during a search.
 */
#include "Features/Online/PhotonMatchMakingFeature/PhotonMatchmakingView.h"

#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/GameController/GameController.h"
#include "Features/Common/GameModes/GameModeVeiw.h"
#include "Features/Common/LifeCycleFeature/AppLifeCycleService.h"
#include "Features/Common/MetaGameStatesFeature/MenuClass.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Progress/TournamentFeature/TournamentService.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"
#include "Features/Table/StartGameFeature/Components.h"

// Works with empty data too: a missing title or avatar is looked up as -1.
static QVariantMap AppearanceOf(const QString& metaData)
{
    const auto identity = Opponent::Identity::Read(metaData);
    return {
        {"name", identity.Name},
        {"level", identity.Level.toInt()},
        {"title", Looks::TitleName(identity.Title.value_or(-1)).ToVariant()},
        {"avatar", Looks::AvatarImage(identity.Avatar.value_or(-1))},
        {"border", Looks::BorderImage(identity.Border, identity.League)},
    };
}

void PhotonMatchmakingView::Start()
{
    // A click during a search is ignored, so the table window doesn't open over it.
    Listen<Added<OnOnlineMatchStartClicked>>(core, [] {
        if (!core.Is<OpponentWanted>())
            Windows::Open("tables");
    });
    Listen<Added<OpponentWanted>>(core, [this] { OnSearchBegan(); });
    Listen<Removed<OpponentWanted>>(core, [this] { OnSearchEnded(); });
    Listen<Added<SearchStep>>(core, [this](CoreEntity search) { OnSearchStep(search); });
    const auto showGettingReady = [this] {
        // The step may have changed during the delay, and a later or restarted step mustn't be
        // overwritten.
        if (_step == Checking)
            ShowStep(GettingReady);
    };
    Listen<Added<MatchMakingFirstCountdownTimer>>(core, [=] { GameController::DoActionWithDelay(2, showGettingReady); });
    Listen<Added<OnChoseGameModePanelsExitClicked>>(core, [] { Windows::Close("tables"); });
    Listen<Added<FailedToReceiveMatchMakingData>>(core, [] { Windows::Open("matchmaking-failed"); });
    Listen<Added<DodgedMatchMaking>>(core, [this](CoreEntity dodge) {
        _dodgeFee = dodge.Get<DodgedMatchMaking>().quickMatchFee;
        emit changed();
        Windows::Open("dodge-penalty");
    });
}

void PhotonMatchmakingView::OnSearchBegan()
{
    const auto* tournament = core.Find<TournamentGameInProgress>();
    // In a tournament, its own prize replaces the table's reward.
    if (const auto* table = core.Get<CurrentTable>().table)
        _table = {{"mode", table->Mode()}, {"picture", table->MyTableImage()},
            {"prize", tournament ? TournamentService::PrizeOf(tournament->id) : table->WinReward}};
    _me = AppearanceOf(VelloranMirror::GetMetaData());
    // Must be reset here. If the last search ended at `Found`, `OnSearchStep` would otherwise hide
    // the connecting steps of this one.
    _step = Connecting;
    // Reset only at the start of a search, so the waiting time runs on when an opponent is lost
    // and the search continues.
    _secondsWaited = 0;
    _counting = ShowWaitingTime();
    emit searchBegan();
    if (SearchPanel)
        SearchPanel->OpenPanel();
}

// Relies on the order of the `SearchStep` values. `IsAlone` is checked first because it overrides
// that order. After `Joining`, what isn't `IdentifyingOpponent` counts as `Found`, including the
// wait for the cards.
static PhotonMatchmakingView::Step ShownStepOf(const SearchStep& search)
{
    using View = PhotonMatchmakingView;
    if (search.IsAlone())
        return View::Searching;
    if (search.At <= SearchStep::PretendingToConnect)
        return View::Connecting;
    if (search.At <= SearchStep::Joining)
        return View::Joining;
    return search.At == SearchStep::IdentifyingOpponent ? View::Checking : View::Found;
}

void PhotonMatchmakingView::OnSearchStep(CoreEntity search)
{
    const auto step = ShownStepOf(search.Get<SearchStep>());
    const auto mustHideReconnecting = _step >= Searching;
    // Read before `ShowStep` overwrites `_step`.
    const auto wasFound = _step == Found;
    // Once the screen has reached `Searching`, it doesn't go back further. If an opponent is lost
    // and the search is joining again, `Joining` (1) is raised to `Searching` (2), and the player
    // still sees one person in the room.
    ShowStep(mustHideReconnecting ? std::max(step, Searching) : step);
    // Compares with the earlier step, so the countdown doesn't restart when the search goes from
    // the found opponent to waiting for the cards.
    if (step == Found && !wasFound)
        _counting = ShowCountdownToMatch();
    else if (step != Found && wasFound)
        _counting = ShowWaitingTime();
}

void PhotonMatchmakingView::ShowStep(Step step)
{
    _step = step;
    emit changed();
}

Routine PhotonMatchmakingView::ShowWaitingTime()
{
    _opponent.clear();
    _countdown = 0;
    emit opponentChanged();
    // A countdown that was broken off may already have hidden the menu.
    ShowMenu();
    // Shows the current number before adding to it: a new search starts at 0, and one that lost
    // its opponent after 12 seconds goes on from 12.
    for (;; ++_secondsWaited) {
        emit changed();
        co_await Seconds(1);
    }
}

// Takes 3.7 seconds: 0.7 to show the opponent, then one second for each number. This fits into the
// 4 seconds that the search waits at this step.
Routine PhotonMatchmakingView::ShowCountdownToMatch()
{
    const auto* opponent = core.Find<OpponentMetaData>();
    _opponent = AppearanceOf(opponent ? opponent->Data : QString());
    _countdown = 0;
    emit opponentChanged();
    co_await Seconds(0.7f);
    for (_countdown = 3; _countdown > 0; --_countdown) {
        emit changed();
        co_await Seconds(0.5f);
        // The menu disappears in the middle of the 2, 2.2 seconds after the start.
        const auto isHalfway = _countdown == 2;
        if (isHalfway)
            HideMenu();
        co_await Seconds(0.5f);
    }
    // The loop ends without announcing the 0 that hides the countdown.
    emit changed();
}

void PhotonMatchmakingView::HideMenu()
{
    _hasHiddenMenu = true;
    MenuClass::instance().setVisible(false);
}

// Shows the menu only if this view hid it, so a menu hidden by other code stays hidden.
void PhotonMatchmakingView::ShowMenu()
{
    if (_hasHiddenMenu)
        MenuClass::instance().setVisible(true);
    _hasHiddenMenu = false;
}

void PhotonMatchmakingView::OnSearchEnded()
{
    // The waiting routine loops without end and has to be stopped from here.
    _counting.Stop();
    if (SearchPanel && SearchPanel->IsUp())
        SearchPanel->ClosePanel();
    // `BeginMatch` creates this entity when it removes `OpponentWanted`. Without it, the search
    // ended with no match, and the menu is needed again.
    const auto isMatchStarting = core.Count<StartGameFromOnlineMatchmakingSection>() > 0;
    isMatchStarting ? HideMenu() : ShowMenu();
}

void PhotonMatchmakingView::Exit()
{
    // `Search::End` reacts to this event and leaves the room.
    core.Create<OnChoseGameModePanelsExitClicked>();
    Windows::Close("tables");
    if (core.Is<OnMainMenu>())
        core.Replace<WhatIsPlayerDoing>(GamePagesToBrows::MainMenu);
}

// The first pause is forgiven, even if no search is running then. A later pause with the search
// panel up marks the search as abandoned, and the app quits shortly after the player returns.
void PhotonMatchmakingView::OnApplicationPause(bool isPaused)
{
    const auto isBackAfterAbandoningSearch = !isPaused && _hasAbandonedSearch;
    if (isBackAfterAbandoningSearch)
        GameController::DoActionWithDelay(0.5f, AppLifeCycleService::ApplicationQuit);
    if (!isPaused)
        return;
    const auto isSearching = SearchPanel && SearchPanel->IsUp();
    if (isSearching && !_isNextPauseForgiven)
        _hasAbandonedSearch = true;
    _isNextPauseForgiven = false;
}
