#include "Features/Progress/TournamentFeature/TournamentFeature.h"

#include "Engine/Configuration.h"
#include "Engine/Preferences.h"
#include "Features/AllFeature.h"
#include "Features/Backend/BackendFeature/Components.h"
#include "Features/Backend/PlayfabFeature/Components.h"
#include "Features/Bots/OpponentMetaDataFeature/Components.h"
#include "Features/Common/GameModes/GameModes.h"
#include "Features/Common/GlobalPopUpsFeature/PopUps.h"
#include "Features/Common/LifeCycleFeature/Components.h"
#include "Features/Common/SharedServices/Fields.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Economy/PlusMembershipFeature/Components.h"
#include "Features/Online/OnlineBakhiehFeature/OnlineBakhiehFeature.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Progress/MMRFeature/RatedMatch.h"
#include "Features/Progress/TournamentFeature/TournamentRecord.h"
#include "Features/Progress/TournamentFeature/TournamentService.h"
#include "Features/Promotion/AnalyticsFeature/AnalyticsService.h"
#include "Features/Realtime/VelloranMirror/Opponent.h"
#include "Features/Table/GameModesFeature/TablesSevice.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/StartGameFeature/Components.h"

static const AllFeature::Place<TournamentFeature> place;

using TournamentService::StageOf;
using TournamentService::Stages;

static CoreEntity MakeStage(int id)
{
    const auto stage = StageOf(id);
    return stage ? stage : core.Create<TournamentGameUi>(id);
}

// Loading

static void LoadTournamentDataFromPlayfabWithOnTournamentMainMenuClickedSystem()
{
    if (Configuration::IsOn("Build/TournamentUnderConstruction"))
        return Say({"تورنمنت در حال توسعه است و به زودی با تغییراتی باز خواهد گشت.",
                       "Tournament section is under development and will come back with some new changes",
                       "قسم البطولة قيد التطوير وسيعود ببعض التغييرات الجديدة"},
            6);
    if (!core.Holder<Backend>().Has<BackendId>())
        return core.Set<NoInternet>();
    core.Set<NoTournamentRunning>(false);
    TournamentRecord::LoadTerms().Detach();
}

/// "fee-prize+prize+…". The prizes that were loaded first stay.
static void CreateTournamentFeeAndPrizeSystem(CoreEntity loaded)
{
    Fields terms(loaded.Get<TournamentTitleDataLoadSuccessful>().Data);
    const auto fee = terms.Number(0);
    if (!terms.AreSound()) {
        core.Create<TournamentTitleDataLoadFailed>("NoData");
        return;
    }
    core.Replace<TournamentFee>(fee);
    Fields prizes(terms.Text(1), '+');
    for (int id = 0; id < Stages; ++id)
        if (const auto prize = prizes.Number(id); prizes.AreSound() && !StageOf(id).Has<TournamentGamePrize>())
            MakeStage(id).Replace<TournamentGamePrize>(id, prize);
}

static void ResumePreviousTournamentWithCheckPlayfabForTournamentDataSystem()
{
    TournamentRecord::Load().Detach();
}

static void ClearTournamentLadderSystem()
{
    for (const auto stage : core.All<TournamentGameUi>())
        stage.Remove<TournamentGameUiPlayed>().Remove<TournamentGameUiPlayable>();
}

static void CreateTournamentUiElementsWithTournamentUserDataLoadSuccessfulSystem(CoreEntity loaded)
{
    core.Set<NoTournamentRunning>(false);
    ClearTournamentLadderSystem();
    const auto entries = loaded.Get<TournamentUserDataLoadSuccessful>().Data.split('-');
    for (int id = 0; id < Stages; ++id) {
        Fields scores(entries.value(id), '.');
        const TournamentGameUiPlayed played{scores.Number(0), scores.Number(1)};
        if (!scores.AreSound())
            return;
        if (played.MyScore != 0 || played.OpScore != 0)
            MakeStage(id).Replace<TournamentGameUiPlayed>(played);
        else if (core.Count<TournamentGameUiPlayable>() == 0)
            MakeStage(id).Set<TournamentGameUiPlayable>();
    }
}

// The run

static void StartNewTournamentWithOnNewTournamentStartClickedSystem()
{
    if (!core.Has<TournamentFee>() || !core.Is<NoTournamentRunning>())
        return;
    if (core.Get<Credit>().Value < core.Get<TournamentFee>().Fee)
        core.Create<NotEnoughCredit>();
    else
        TournamentRecord::Begin().Detach();
}

/// A run ends with its last stage or its first loss; a Plus member's with the second.
static void CreateOrRemoveTournamentFinishedSystem()
{
    QList<int> lost;
    for (int id = 0; id < Stages; ++id)
        if (const auto* played = StageOf(id).Find<TournamentGameUiPlayed>(); played && !played->IsWon())
            lost << id;
    const auto isThrough = StageOf(Stages - 1).Has<TournamentGameUiPlayed>();
    const auto isOver = isThrough || lost.size() > (core.Is<PlusAccount>() ? 1 : 0);
    core.Set<TournamentFinished>(isOver);
    core.Set<TournamentPlusChanceUsed>(!isOver && !lost.isEmpty());
    if (!lost.isEmpty() && (!isThrough || lost.last() == Stages - 1))
        AnalyticsService::SendCustomEvent(QString("Tournament_Lost_Stage: %1").arg(lost.last()));
}

static void RemoveCurrentTournamentDataWithOnTournamentFinishClickedSystem()
{
    if (core.Is<TournamentFinished>())
        TournamentRecord::Clear().Detach();
}

// The game of a stage

static void StartGameWithOnTournamentGameUiClickedSystem(CoreEntity click)
{
    const auto id = click.Get<OnTournamentGameUiClicked>().id;
    for (int earlier = 0; earlier < id; ++earlier)
        if (!StageOf(earlier).Has<TournamentGameUiPlayed>())
            return;
    core.Create<StartNewTournamentGame>(id);
}

static void DoRequiredActionsWithStartNewTournamentGameSystem(CoreEntity request)
{
    if (core.Get<NotAllowedGameModes>().Modes.split('-').contains("Tournament"))
        return Say({"در حال حاضر بازی تورنمنت موقتا از سمت سرور بسته شده است",
            "Currently, the tournament game is temporarily closed from the server side.",
            "حاليًا ، لعبة البطولة مغلقة مؤقتًا من جانب الخادم."});
    if (GameModes::CurrentGame() != TypeOfGame::Charbarg)
        return Say({"تورنمنت با چهاربرگ بازی می‌شود. آن را در منو انتخاب کنید.", "The tournament is played at Charbarg. Choose it in the menu.",
            "مباريات البطولة في تشاربرغ. اخترها من القائمة."});
    core.Replace<TournamentGameInProgress>(request.Get<StartNewTournamentGame>().id);
    core.Replace<CurrentTable>(TablesSevice::instance().DefaultTable());
    core.Create<OnChoseGameModePanelAcceptClicked>();
    Preferences::Set("TournamentGameStarted", Preferences::Int("TournamentGameStarted") + 1);
}

static void RemoveTournamentGameInProgressSystem()
{
    core.Remove<TournamentGameInProgress>();
}

static bool IsNoTableOfTournament(CoreEntity)
{
    return GameModes::CurrentMode() != GameMode::OnlineQuickMatch;
}

template <class Component>
static constexpr auto InStageGame = [](auto entity) { return entity.template Has<Component>() && core.Has<TournamentGameInProgress>(); };

static void SetTournamentGameInProgressOnPlayfabWithGameStartSystem()
{
    TournamentRecord::MarkAsBegun(core.Get<TournamentGameInProgress>().id);
}

static void SaveOpponentAvatarIdForTournamentGameUisSystem(CoreEntity opponent)
{
    const auto avatar = Opponent::Identity::Read(opponent.Get<OpponentMetaData>().Data).Avatar;
    Preferences::Set(TournamentService::OpponentAvatarKey(core.Get<TournamentGameInProgress>().id), QString::number(avatar.value_or(1000)));
}

/// A result that the totals don't show, as when somebody has left, is written as 20 to 0.
static void CreateUpdateMyTournamentProgressOnPlayfabWithWinnerSystem()
{
    auto score = RatedMatch::TotalScores().value_or(RatedMatch::Scores{});
    const auto isWon = Seats::Of(Seats::Local()).Is<Winner>();
    if (isWon && score.Mine <= score.Theirs)
        score = {20, 0};
    if (!isWon && score.Mine >= score.Theirs)
        score = {0, 20};
    core.Create<UpdateMyTournamentDataOnPlayfab>(core.Get<TournamentGameInProgress>().id, score.Mine, score.Theirs);
}

static void CreateUpdateMyTournamentProgressOnPlayfabWithPlayfabAuthenticateSystem()
{
    TournamentRecord::LoseInterruptedStage().Detach();
}

static void UpdateMyTournamentDataOnPlayfabSystem(CoreEntity request)
{
    TournamentRecord::Write(request.Get<UpdateMyTournamentDataOnPlayfab>());
}

TournamentFeature::TournamentFeature() : Feature("TournamentFeature")
{
    React<Added<OnTournamentMenuButtonClicked>, LoadTournamentDataFromPlayfabWithOnTournamentMainMenuClickedSystem>();
    React<Added<NoTournamentRunning>, ClearTournamentLadderSystem>();
    React<Added<TournamentUserDataLoadSuccessful>, CreateTournamentUiElementsWithTournamentUserDataLoadSuccessfulSystem>();
    React<Added<TournamentTitleDataLoadSuccessful>, CreateTournamentFeeAndPrizeSystem>();
    React<Added<OnNewTournamentStartClicked>, StartNewTournamentWithOnNewTournamentStartClickedSystem>();
    React<Added<CheckPlayfabForTournamentData>, ResumePreviousTournamentWithCheckPlayfabForTournamentDataSystem>();
    React<Added<OnTournamentGameUiClicked>, StartGameWithOnTournamentGameUiClickedSystem>();
    React<Added<StartNewTournamentGame>, RemovePossibleComponentsThatAreBuggedWithStartNewTournamentGameSystem>();
    React<Added<StartNewTournamentGame>, DoRequiredActionsWithStartNewTournamentGameSystem>();
    React<Added<OnOnlineMatchStartClicked>, RemoveTournamentGameInProgressSystem>();
    React<Added<CurrentTable>, RemoveTournamentGameInProgressSystem>(IsNoTableOfTournament);
    React<Added<StartGame>, SetTournamentGameInProgressOnPlayfabWithGameStartSystem>(InStageGame<StartGame>);
    React<Added<OpponentMetaData>, SaveOpponentAvatarIdForTournamentGameUisSystem>(InStageGame<OpponentMetaData>);
    React<Changed<TournamentGameUiPlayed>, CreateOrRemoveTournamentFinishedSystem>();
    React<Added<OnTournamentFinishedClicked>, RemoveCurrentTournamentDataWithOnTournamentFinishClickedSystem>();
    React<Added<Winner>, CreateUpdateMyTournamentProgressOnPlayfabWithWinnerSystem>(InStageGame<Winner>);
    React<Added<PlayfabAuthenticate>, CreateUpdateMyTournamentProgressOnPlayfabWithPlayfabAuthenticateSystem>();
    React<Added<UpdateMyTournamentDataOnPlayfab>, UpdateMyTournamentDataOnPlayfabSystem>();
}
