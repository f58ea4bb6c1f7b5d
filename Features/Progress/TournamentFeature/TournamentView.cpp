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
    Listen<Added<OnTournamentMenuButtonClicked>>(core, [this] {
        if (!core.Is<TournamentLoading>())
            return;
        _isRunRead = false;
        Show();
        Windows::Open("tournament");
    });
    Listen<Added<TournamentUserDataLoadSuccessful>>(core, [this] {
        _isRunRead = true;
        Show();
        if (CurrentPhase() == Won)
            ParticleService::instance().Play("Happy");
    });
    Listen<Added<TournamentLoading>, Removed<TournamentLoading>, Added<TournamentFee>>(core, [this] { Show(); });
    Listen<Added<TournamentTitleDataLoadFailed>, Added<TournamentUserDataLoadFailed>>(core, [this] { _failure = ShowFailure(); });
    Listen<Added<StartNewTournamentGame>>(core, [] { Windows::Close("tournament"); });
    Show();
}

void TournamentView::ClickStage(int id)
{
    const auto* fee = core.Find<TournamentFee>();
    if (id == 0 && fee && core.Get<Credit>().Value < fee->Fee)
        core.Create<NotEnoughCredit>();
    else
        core.Create<OnTournamentGameUiClicked>(id);
}

TournamentView::Phase TournamentView::CurrentPhase() const
{
    if (core.Is<TournamentLoading>())
        return Loading;
    if (core.Is<NoTournamentRunning>())
        return Offered;
    if (!_isRunRead)
        return Loading;
    if (!core.Is<TournamentFinished>())
        return Running;
    const auto* last = TournamentService::StageOf(TournamentService::Stages - 1).Find<TournamentGameUiPlayed>();
    return last && last->IsWon() ? Won : Lost;
}

bool TournamentView::IsPlusChanceUsed() const
{
    return core.Is<TournamentPlusChanceUsed>();
}

void TournamentView::Show()
{
    using namespace TournamentService;
    QList<QVariantMap> rows;
    _winnings = 0;
    for (int id = 0, formerPrizes = 0; id < TournamentService::Stages; formerPrizes += PrizeOf(id++)) {
        const auto* played = StageOf(id).Find<TournamentGameUiPlayed>();
        const auto result = played ? *played : TournamentGameUiPlayed{};
        const auto isWon = played && result.IsWon();
        _winnings += isWon ? PrizeOf(id) : 0;
        // The last stage stands on top.
        rows.prepend({
            {"id", id},
            {"prize", PrizeOf(id)},
            {"formerPrizes", formerPrizes},
            {"isNext", CurrentPhase() == Running && StageOf(id).Is<TournamentGameUiPlayable>()},
            {"isPlayed", played != nullptr},
            {"isWon", isWon},
            {"myScore", result.MyScore},
            {"opScore", result.OpScore},
            {"myAvatar", Looks::AvatarOf(Catalogue::WornId(ItemKind::Avatar))},
            {"opAvatar", Looks::AvatarOf(Preferences::Text(OpponentAvatarKey(id), "1000").section(QChar(0x651), 0, 0).toInt())},
        });
    }
    _stages.Show(rows);
    const auto isAhead = CurrentPhase() == Offered || (CurrentPhase() == Running && !StageOf(0).Has<TournamentGameUiPlayed>());
    _fee = isAhead ? ValueOf<TournamentFee>() : 0;
    emit changed();
}

Routine TournamentView::ShowFailure()
{
    Windows::Close("tournament");
    Windows::Interrupt("tournament-failed");
    co_await Seconds(3);
    Windows::Close("tournament-failed");
}
