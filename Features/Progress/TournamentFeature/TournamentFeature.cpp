/*
 * Runs the tournament by reacting to clicks, match events and new user data. A click in the menu
 * loads the run, and a further click begins one if the loaded run is empty and the credit covers
 * the fee. Choosing a stage stores its id in `TournamentGameInProgress` and starts the search for
 * an opponent. While that component exists, the start of the game, the opponent's avatar and the
 * result are recorded for that stage through `TournamentRecord` and the preferences.
 */
#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Online/OnlineBakhiehFeature/OnlineBakhiehFeature.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Progress/MMRFeature/RatedMatch.h"
#include "Features/Progress/TournamentFeature/TournamentRecord.h"
#include "Features/Progress/TournamentFeature/TournamentService.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Table/GameModesFeature/Components.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static void LoadTournamentDataFromPlayfabWithOnTournamentMainMenuClickedSystem()
{
    if (Configuration::IsOn("Build/TournamentUnderConstruction"))
        return Say({"تورنمنت در حال توسعه است و به زودی با تغییراتی باز خواهد گشت.",
                       "Tournament section is under development and will come back with some new changes",
                       "قسم البطولة قيد التطوير وسيعود ببعض التغييرات الجديدة"},
            {.Seconds = 6});
    if (!core.Holder<Backend>().Has<BackendId>())
        return core.Set<NoInternet>();
    // A click during a running request starts no second load, but `TournamentView` still opens its
    // window, because it only checks for `TournamentLoading`. The refusals above don't set that
    // component.
    if (!core.Is<TournamentLoading>())
        TournamentRecord::LoadRun().Detach();
}

static void StartNewTournamentWithOnNewTournamentStartClickedSystem()
{
    const auto* run = core.Find<TournamentRun>();
    const auto mayBegin = run && run->Stages.empty();
    if (!mayBegin)
        return;
    // Credit equal to the fee is enough. This check doesn't deduct anything.
    if (core.Get<Credit>().Value < ValueOf<TournamentFee>())
        core.Create<NotEnoughCredit>();
    else
        TournamentRecord::BeginRun().Detach();
}

static void RemoveCurrentTournamentDataWithOnTournamentFinishClickedSystem()
{
    // Ignores the click while stages can still be played, so that a running tournament isn't
    // deleted. An empty run isn't over either, so nothing is removed then.
    if (TournamentService::IsOver())
        TournamentRecord::ClearRun().Detach();
}

// `OnOnlineMatchStartClicked` wouldn't work here, because the reaction to it removes
// `TournamentGameInProgress`.
static void SearchOpponentForCurrentTable()
{
    core.Create<OnChoseGameModePanelAcceptClicked>();
}

static void DoRequiredActionsWithStartNewTournamentGameSystem(CoreEntity request)
{
    const auto isClosedByServer = core.Get<NotAllowedGameModes>().Modes.split('-').contains("Tournament");
    if (isClosedByServer)
        return Say({"در حال حاضر بازی تورنمنت موقتا از سمت سرور بسته شده است",
            "Currently, the tournament game is temporarily closed from the server side.",
            "حاليًا ، لعبة البطولة مغلقة مؤقتًا من جانب الخادم."});
    if (GameModes::CurrentGame() != TypeOfGame::Charbarg)
        return Say({"تورنمنت با چهاربرگ بازی می‌شود. چهاربرگ را در منو انتخاب کنید.",
            "The tournament is for Charbarg only. Choose Charbarg in the menu.", "البطولة في لعبة تشاربرغ. اختر تشاربرغ من القائمة."});
    core.Replace<TournamentGameInProgress>(request.Get<StartNewTournamentGame>().id);
    // Replacing the table triggers the check in `IsNotTournamentTable`. The current mode must be
    // `OnlineQuickMatch` by then, or the stage id that was just set is removed again.
    core.Replace<CurrentTable>(TablesSevice::instance().DefaultTable());
    SearchOpponentForCurrentTable();
    Preferences::Set("TournamentGameStarted", Preferences::Int("TournamentGameStarted") + 1);
}

static void RemoveTournamentGameInProgressSystem()
{
    core.Destroy<TournamentGameInProgress>();
}

static bool IsNotTournamentTable(CoreEntity)
{
    return GameModes::CurrentMode() != GameMode::OnlineQuickMatch;
}

// Limits a reaction to tournament stages. This keeps other matches out of the run, and lets the
// systems read `TournamentGameInProgress` without checking that it exists.
template <class Component>
static constexpr auto DuringStage = [](auto entity) { return entity.template Has<Component>() && core.Has<TournamentGameInProgress>(); };

static void SaveOpponentAvatarIdForTournamentGameUisSystem(CoreEntity opponent)
{
    // Equals the default that `TournamentView` uses when no avatar is stored.
    constexpr int unknownAvatar = 1000;
    const auto stage = core.Get<TournamentGameInProgress>().id;
    const auto avatar = Opponent::Identity::Read(opponent.Get<OpponentMetaData>().Data).Avatar.value_or(unknownAvatar);
    Preferences::Set(TournamentService::OpponentAvatarKey(stage), QString::number(avatar));
}

static void CreateUpdateMyTournamentProgressOnPlayfabWithWinnerSystem()
{
    // A missing score counts as 0:0, which the run would treat as a stage that hasn't been played.
    // Unless the match is a draw, the forfeit rules below turn it into 20:0 or 0:20.
    auto score = RatedMatch::TotalScores().value_or(RatedMatch::Scores{});
    const auto isWon = Seats::SeatOf(Seats::LocalId()).Is<Winner>();
    // If the score contradicts the outcome, someone must have left. A player who wins at 3:7 gets
    // 20:0, and one who doesn't win at 7:3 gets 0:20. A win at 12:8 is stored unchanged.
    const auto hasOpponentLeft = isWon && score.Mine <= score.Theirs && !RatedMatch::IsDraw();
    const auto hasPlayerLeft = !isWon && score.Mine >= score.Theirs;
    if (hasOpponentLeft)
        score = {TournamentService::ForfeitScore, 0};
    if (hasPlayerLeft)
        score = {0, TournamentService::ForfeitScore};
    TournamentRecord::WriteResult(core.Get<TournamentGameInProgress>().id, {score.Mine, score.Theirs});
}

/// A tournament of five online games with an entry fee. The back end stores the results, so that the player can continue the tournament
/// later.
struct TournamentFeature : Feature {
    TournamentFeature() : Feature("TournamentFeature")
    {
        React<Added<OnTournamentMenuButtonClicked>, LoadTournamentDataFromPlayfabWithOnTournamentMainMenuClickedSystem>();
        React<Added<OnNewTournamentStartClicked>, StartNewTournamentWithOnNewTournamentStartClickedSystem>();
        React<Added<StartNewTournamentGame>, RemovePossibleComponentsThatAreBuggedWithStartNewTournamentGameSystem>();
        React<Added<StartNewTournamentGame>, DoRequiredActionsWithStartNewTournamentGameSystem>();
        // Once the player turns to a match outside the tournament, the stage id must go, or that
        // match's result would be written to the run.
        React<Added<OnOnlineMatchStartClicked>, RemoveTournamentGameInProgressSystem>();
        React<Added<CurrentTable>, RemoveTournamentGameInProgressSystem>(IsNotTournamentTable);
        // The stage is marked when the game starts and not when it is chosen, so closing the
        // application during the search doesn't cost the player the stage.
        React<Added<StartGame>, TournamentRecord::MarkStageAsBegun>(DuringStage<StartGame>);
        React<Added<OpponentMetaData>, SaveOpponentAvatarIdForTournamentGameUisSystem>(DuringStage<OpponentMetaData>);
        React<Added<OnTournamentFinishedClicked>, RemoveCurrentTournamentDataWithOnTournamentFinishClickedSystem>();
        React<Added<Winner>, CreateUpdateMyTournamentProgressOnPlayfabWithWinnerSystem>(DuringStage<Winner>);
        // Waits for the user data, because the method reads the mark and the run from the stored
        // copy.
        React<Added<UserData>, TournamentRecord::LoseInterruptedStage>(Holding<UserData, Backend>);
    }
};

static const AllFeature::Registration<TournamentFeature> registration;
