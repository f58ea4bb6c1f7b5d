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
        if (core.Is<TournamentLoading>())
            Windows::Open("tournament");
    });
    Listen<Added<TournamentLoading>, Removed<TournamentLoading>>(core, [this] { Show(); });
    Listen<Removed<TournamentLoading>>(core, [] {
        if (CurrentPhase() == Won)
            ParticleService::instance().Play("Happy");
    });
    Listen<Added<TournamentLoadFailed>>(core, [this] { _failure = ShowFailure(); });
    Listen<Added<StartNewTournamentGame>>(core, [] { Windows::Close("tournament"); });
    Show();
}

void TournamentView::ClickStage(int id)
{
    if (id == 0 && core.Get<Credit>().Value < ValueOf<TournamentFee>())
        core.Create<NotEnoughCredit>();
    else if (id <= TournamentService::NextStage())
        core.Create<StartNewTournamentGame>(id);
}

TournamentView::Phase TournamentView::CurrentPhase()
{
    const auto* run = core.Find<TournamentRun>();
    if (core.Is<TournamentLoading>() || !run)
        return Loading;
    if (run->Stages.empty())
        return Offered;
    if (!TournamentService::IsOver())
        return Running;
    return TournamentService::NextStage() == TournamentService::Stages && !run->Stages.back().IsLost() ? Won : Lost;
}

bool TournamentView::IsPlusChanceUsed()
{
    return CurrentPhase() == Running && TournamentService::LostStages() > 0;
}

void TournamentView::Show()
{
    using namespace TournamentService;
    auto results = Results();
    results.resize(TournamentService::Stages);
    QList<QVariantMap> rows;
    _winnings = 0;
    for (int id = 0, formerPrizes = 0; id < TournamentService::Stages; formerPrizes += PrizeOf(id++)) {
        const auto& result = results[id];
        const auto isWon = result.IsPlayed() && !result.IsLost();
        _winnings += isWon ? PrizeOf(id) : 0;
        // The last stage stands on top.
        rows.prepend({
            {"id", id},
            {"prize", PrizeOf(id)},
            {"formerPrizes", formerPrizes},
            {"isNext", CurrentPhase() == Running && id == NextStage()},
            {"isPlayed", result.IsPlayed()},
            {"isWon", isWon},
            {"myScore", result.Mine},
            {"opScore", result.Theirs},
            {"myAvatar", Looks::AvatarOf(Catalogue::WornId(ItemKind::Avatar))},
            {"opAvatar", Looks::AvatarOf(Preferences::Text(OpponentAvatarKey(id), "1000").section(QChar(0x651), 0, 0).toInt())},
        });
    }
    _stages.Show(rows);
    const auto isAhead = CurrentPhase() == Offered || (CurrentPhase() == Running && NextStage() == 0);
    _fee = isAhead ? ValueOf<TournamentFee>() : 0;
    emit changed();
}

Routine TournamentView::ShowFailure()
{
    Windows::Close("tournament");
    Windows::OpenUrgently("tournament-failed");
    co_await Seconds(3);
    Windows::Close("tournament-failed");
}
