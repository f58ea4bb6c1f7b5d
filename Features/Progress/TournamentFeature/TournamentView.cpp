/*
 * Presents the tournament run as rows for its window, and turns clicks on stages into
 * `StartNewTournamentGame` requests. The phase isn't stored but derived from `TournamentRun` and
 * `TournamentLoading` at each call. The rows are rebuilt whenever a request starts or ends, and a
 * failed request replaces the window with a short notice.
 */
#include "Features/Progress/TournamentFeature/TournamentView.h"

#include "Engine/Preferences.h"
#include "Features/Common/MyCustomScripts/Windows.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Economy/Catalogues/Catalogue.h"
#include "Features/Economy/Catalogues/Looks.h"
#include "Features/Economy/CreditFeature/Components.h"
#include "Features/Progress/TournamentFeature/TournamentService.h"

void TournamentView::Start()
{
    Listen<Added<OnTournamentMenuButtonClicked>>(core, [] {
        // Relies on the reaction in `TournamentFeature` having run before this listener, because
        // that is where an accepted click leads to `TournamentLoading`.
        const auto wasClickAccepted = core.Is<TournamentLoading>();
        if (wasClickAccepted)
            Windows::Open("tournament");
    });
    Listen<Added<TournamentLoading>, Removed<TournamentLoading>>(core, [this] { ShowStages(); });
    Listen<Removed<TournamentLoading>>(core, [] {
        if (CurrentPhase() == Won)
            ParticleService::instance().Play("Happy");
    });
    Listen<Added<TournamentLoadFailed>>(core, [this] { _failure = ShowFailure(); });
    Listen<Added<StartNewTournamentGame>>(core, [] { Windows::Close("tournament"); });
    ShowStages();
}

void TournamentView::ClickStage(int id)
{
    // Checks the credit again at the first stage, because it may have dropped since the run began.
    const auto isFeeMissing = id == 0 && core.Get<Credit>().Value < ValueOf<TournamentFee>();
    if (isFeeMissing)
        core.Create<NotEnoughCredit>();
    else if (id <= TournamentService::NextStage())
        core.Create<StartNewTournamentGame>(id);
}

TournamentView::Phase TournamentView::CurrentPhase()
{
    const auto* run = core.Find<TournamentRun>();
    // Comes first because an old run can still exist during a request. After a failed load there
    // is no run, so the phase stays `Loading`.
    if (core.Is<TournamentLoading>() || !run)
        return Loading;
    if (run->Stages.empty())
        return Offered;
    if (!TournamentService::IsOver())
        return Running;
    return TournamentService::IsFinalWon() ? Won : Lost;
}

bool TournamentView::IsPlusChanceUsed()
{
    // A run with a loss only continues for Plus members, so a loss in this phase means that the
    // forgiven one is used up.
    return CurrentPhase() == Running && TournamentService::LostStages() > 0;
}

static int OpponentAvatarOf(int stage)
{
    constexpr QChar separator(0x651);
    // Only the first field is the avatar. Text without a separator is a single field, and text
    // that isn't a number gives 0.
    const auto storedFields = Preferences::Text(TournamentService::OpponentAvatarKey(stage), "1000").split(separator);
    return storedFields.first().toInt();
}

static QVariantMap StageRow(int id, const TournamentResult& result)
{
    return {
        {"id", id},
        {"prize", TournamentService::PrizeOf(id)},
        {"isPlayed", result.IsPlayed()},
        {"isWon", result.IsPlayed() && !result.IsLost()},
        {"myScore", result.Mine},
        {"opScore", result.Theirs},
        {"myAvatar", Looks::AvatarImage(Catalogue::WornId(ItemKind::Avatar))},
        {"opAvatar", Looks::AvatarImage(OpponentAvatarOf(id))},
    };
}

void TournamentView::ShowStages()
{
    using namespace TournamentService;
    auto results = Results();
    // Fills up with results of 0:0, which count as not played, so the loop can read all stages
    // even without a run.
    results.resize(TournamentService::Stages);
    QList<QVariantMap> rowsFromFinalDown;
    _winnings = 0;
    int prizesOfFormerStages = 0;
    for (int id = 0; id < TournamentService::Stages; ++id) {
        auto row = StageRow(id, results[id]);
        row["isNext"] = CurrentPhase() == Running && id == NextStage();
        // The stage's own prize is added only afterwards. With prizes of 10, 20 and 30, the third
        // stage gets 30 here. If the second stage was lost and the others won, `_winnings` is 40.
        row["formerPrizes"] = prizesOfFormerStages;
        rowsFromFinalDown.prepend(row);
        prizesOfFormerStages += PrizeOf(id);
        if (row["isWon"].toBool())
            _winnings += PrizeOf(id);
    }
    _stages.Show(rowsFromFinalDown);
    const auto isFirstStageNext = CurrentPhase() == Running && NextStage() == 0;
    // The fee stays visible after the run has begun until the first stage has a result, which
    // matches the check in `ClickStage`.
    const auto mustStillPayFee = CurrentPhase() == Offered || isFirstStageNext;
    _fee = mustStillPayFee ? ValueOf<TournamentFee>() : 0;
    emit changed();
}

Routine TournamentView::ShowFailure()
{
    // After a failed `LoadRun` there is no run, so the window would otherwise remain in the
    // `Loading` phase.
    Windows::Close("tournament");
    Windows::OpenUrgently("tournament-failed");
    co_await Seconds(3);
    Windows::Close("tournament-failed");
}
