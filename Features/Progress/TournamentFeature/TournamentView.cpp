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
    const auto isFeeMissing = id == 0 && core.Get<Credit>().Value < ValueOf<TournamentFee>();
    if (isFeeMissing)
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
    return TournamentService::IsFinalWon() ? Won : Lost;
}

bool TournamentView::IsPlusChanceUsed()
{
    return CurrentPhase() == Running && TournamentService::LostStages() > 0;
}

static int OpponentAvatarOf(int stage)
{
    constexpr QChar separator(0x651);
    const auto storedFields = Preferences::Text(TournamentService::OpponentAvatarKey(stage), "1000").split(separator);
    return storedFields.first().toInt();
}

void TournamentView::ShowStages()
{
    using namespace TournamentService;
    auto results = Results();
    results.resize(TournamentService::Stages);
    QList<QVariantMap> rows;
    _winnings = 0;
    int formerPrizes = 0;
    for (int id = 0; id < TournamentService::Stages; ++id) {
        const auto& result = results[id];
        const auto isWon = result.IsPlayed() && !result.IsLost();
        const auto prize = PrizeOf(id);
        if (isWon)
            _winnings += prize;
        // The last stage stands on top.
        rows.prepend({
            {"id", id},
            {"prize", prize},
            {"formerPrizes", formerPrizes},
            {"isNext", CurrentPhase() == Running && id == NextStage()},
            {"isPlayed", result.IsPlayed()},
            {"isWon", isWon},
            {"myScore", result.Mine},
            {"opScore", result.Theirs},
            {"myAvatar", Looks::AvatarImage(Catalogue::WornId(ItemKind::Avatar))},
            {"opAvatar", Looks::AvatarImage(OpponentAvatarOf(id))},
        });
        formerPrizes += prize;
    }
    _stages.Show(rows);
    const auto isFeeDue = CurrentPhase() == Offered || (CurrentPhase() == Running && NextStage() == 0);
    _fee = isFeeDue ? ValueOf<TournamentFee>() : 0;
    emit changed();
}

Routine TournamentView::ShowFailure()
{
    Windows::Close("tournament");
    Windows::OpenUrgently("tournament-failed");
    co_await Seconds(3);
    Windows::Close("tournament-failed");
}
