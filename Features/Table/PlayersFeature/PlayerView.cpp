/*
 * Follows one seat and mirrors its components in properties for QML. `Link` chooses the seat and
 * sets up the listeners, which pass each change to one of the `Show` methods or to `OnWinner`. The
 * plain numbers are updated at once and announced by `changed`. The score lines take more work, so
 * a routine rebuilds them a little later and announces them by `linesChanged`.
 */
#include "Features/Table/PlayersFeature/PlayerView.h"

#include "Features/Common/GameModes/Components.h"
#include "Features/Common/MetaGameStatesFeature/Components.h"
#include "Features/Common/MyCustomScripts/MyCustomCameraShaker.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Economy/Catalogues/MyCardBackView.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/IngameScoringFeature/RoundScore.h"
#include "Features/Table/IngameScoringFeature/Tallies.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/OpponentMetaDataView.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/SendScoreView.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/TableServices/SharedViewService.h"
#include "Features/Table/TurnFeature/Components.h"

void PlayerView::Link(GameEntity seat)
{
    // Ends the listeners of the former seat first. Otherwise its changes would still reach this
    // view.
    StopListening();
    LinkedEntity = seat;
    HasWon = IsInTurn = false;
    // `ShowSweeps` compares with the old `SoorLumps`, so a leftover count from the former seat
    // would suppress the effects for the new seat's first sweeps.
    Round = SoorLumps = 0;
    _waitForSeat = ShowOnceSeated();

    ListenTo<Added<SoorsCollectedThisRound>>(seat, [this] { ShowSweeps(); });
    ListenTo<Added<CurrentScore>>(seat, [this] { ShowRound(LinkedEntity.Get<CurrentScore>().Score); });
    ListenTo<Added<TotalScore>>(seat, [this] { ShowScores(); });
    ListenTo<Added<Winner>>(seat, [this] { OnWinner(); });
    // Listens to the whole game instead of the seat, because the turn of this seat ends when the
    // other seat gets `Turn`.
    Listen<Added<Turn>>(game, [this](GameEntity inTurn) {
        IsInTurn = inTurn == LinkedEntity;
        emit changed();
    });
    // Reset `Lines` for the next match. Each card game gives points for different cards.
    Listen<Added<OnMainMenu>, Added<GameType>>(core, [this] { _linesUpdate = ShowLinesSoon(); });
}

/// Shows the scores as soon as the local player's seat is known. Until then, it isn't clear whether the scores belong at the top or the
/// bottom of the table.
Routine PlayerView::ShowOnceSeated()
{
    co_await Until([] { return Seats::LocalId() != 0; });
    ShowScores();
}

static QVariantList ScoreLinesForQml(GameEntity seat)
{
    QVariantList lines;
    for (const auto& line : RoundScore::LinesOf(seat))
        lines.append(QVariantMap{
            {"name", line.Name}, {"worth", line.Worth}, {"needed", line.Needed}, {"count", line.Count}, {"points", line.Points()}});
    return lines;
}

// Rebuilds the lines after two frames, to keep this work out of the frames that are busy with
// dealing or capturing. The tallies are read after the wait, so changes made meanwhile are
// included.
Routine PlayerView::ShowLinesSoon()
{
    constexpr int framesBusyWithDealOrCapture = 2;
    for (int frame = 0; frame < framesBusyWithDealOrCapture; ++frame)
        co_await NextFrame();
    const auto lines = ScoreLinesForQml(LinkedEntity);
    // Many updates leave the lines as they were. Without this check, QML would rebuild the items
    // that show them each time.
    if (Lines == lines)
        co_return;
    Lines = lines;
    emit linesChanged();
}

void PlayerView::ShowRound(int score)
{
    Round = score;
    ShowScores();
}

/// Shows the seat's scores. In the first round, there is no total yet, so the round's score is shown as the total.
void PlayerView::ShowScores()
{
    // Looks at both seats, because one of them can have a total of 0 after the first round. With
    // totals of 0 and 12 and 5 points in this round, the first seat must show 0 and not 5.
    const auto hasTotals = Tallies::TallyOf<TotalScore>(Seats::SeatOf(1)) != 0 || Tallies::TallyOf<TotalScore>(Seats::SeatOf(2)) != 0;
    Total = hasTotals ? Tallies::TallyOf<TotalScore>(LinkedEntity) : Round;
    emit changed();
    _linesUpdate = ShowLinesSoon();
}

void PlayerView::ShowSweeps()
{
    const auto oldSweeps = SoorLumps;
    SoorLumps = LinkedEntity.Get<SoorsCollectedThisRound>().Value;
    emit changed();
    // Only an increase is a sweep: going from 2 to 3 plays the effects, while the reset from 3 to
    // 0 just updates the pile.
    const auto hasNewSweep = SoorLumps > oldSweeps;
    if (!hasNewSweep)
        return;
    ParticleService::instance().Play("Hit", WonPile());
    MyCustomCameraShaker::instance().ShakeIt();
}

// `HasWon` stays set until the next `Link`. Both outcomes are passed on to `SendScoreView`, but
// only a win of the local player is celebrated.
void PlayerView::OnWinner()
{
    HasWon = true;
    emit changed();
    SendScoreView::instance().OnWinner(LinkedEntity);
    if (IsLocal())
        ParticleService::Celebrate();
}

bool PlayerView::IsLocal() const
{
    // A view without a seat has no `Player` and isn't local. An unknown `LocalId` of 0 matches
    // neither seat, as these are numbered 1 and 2.
    const auto* player = LinkedEntity.Find<Player>();
    return player && player->PlayerId == Seats::LocalId();
}

const QQuickItem* PlayerView::WonPile() const
{
    const auto& places = SharedViewService::instance();
    // Whatever isn't local belongs at the top, including a view that has no seat yet.
    return IsLocal() ? places.BotCollectTransform : places.TopCollectTransform;
}

QUrl PlayerView::CardBack() const
{
    return IsLocal() ? MyCardBackView::CurrentCardBackSprite() : OpponentMetaDataView::instance().OpponentCardBackSprite;
}
