#include "Features/Table/PlayersFeature/PlayerView.h"

#include "Features/Bots/OpponentMetaDataFeature/OpponentMetaDataView.h"
#include "Features/Common/Audio/AudioService.h"
#include "Features/Common/SharedServices/ParticleService.h"
#include "Features/Economy/CardBackFeature/MyCardBackView.h"
#include "Features/Table/CollectFeature/Components.h"
#include "Features/Table/GameModesFeature/GameModes.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/PlayersFeature/Seats.h"
#include "Features/Table/RoundAndGameFinishFeature/Components.h"
#include "Features/Table/RoundAndGameFinishFeature/SendScoreView.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/TableServices/SharedViewService.h"

#include <optional>

static QString OfGame(const std::array<const char*, 3>& byGame)
{
    return byGame[static_cast<std::size_t>(GameModes::CurrentGame())];
}

void PlayerView::Start()
{
    Listen<Added<StartNewRound>>(game, [this] { ShowNothing(); });
}

void PlayerView::Link(GameEntity seat)
{
    StopListening();
    Start();
    LinkedEntity = seat;
    HasWon = false;
    ShowNothing();

    const auto isCassino = [] { return GameModes::CurrentGame() == TypeOfGame::Cassino; };
    Show<AcesCollectedThisRound>(&PlayerView::AcesScoreTexts, [](const auto& aces) { return aces.Value; });
    Show<JacksCollectedThisRound>(
        &PlayerView::JacksScoreTexts, [=](const auto& jacks) { return isCassino() ? std::optional<int>() : jacks.Value; });
    Show<SpadesCollectedThisRound>(
        &PlayerView::JacksScoreTexts, [=](const auto& spades) { return isCassino() ? spades.value : std::optional<int>(); });
    Show<ClubsCollectedThisRound>(&PlayerView::ClubsScoreTexts,
        [](const auto& clubs) { return GameModes::CurrentGame() == TypeOfGame::Charbarg ? clubs.Value : std::optional<int>(); });
    Show<CollectedCardNum>(&PlayerView::ClubsScoreTexts,
        [](const auto& cards) { return GameModes::CurrentGame() == TypeOfGame::Charbarg ? std::optional<int>() : cards.value; });
    Show<CurrentScore>(&PlayerView::CurrentScoreTexts, [](const auto& score) { return score.Score; });
    ShowWorth<TenOfDiamondsCollectedThisRound>(&PlayerView::TenOfDiamondsScoreTexts, {"+ 3", "+ 3", "+ 2"});
    ShowWorth<TwoOfClubsCollectedThisRound>(&PlayerView::TwoOfClubsScoreTexts, {"+ 2", "+ 2", nullptr});
    ShowWorth<TwoOfSpadesCollectedThisRound>(&PlayerView::TwoOfClubsScoreTexts, {nullptr, nullptr, "+ 1"});
    ListenTo<Added<SoorsCollectedThisRound>>(seat, [=, this] {
        SoorLumps = seat.Get<SoorsCollectedThisRound>().Value;
        SoorsScoreTexts = QString::number(SoorLumps) + OfGame({"( *5)", "( *10)", "( *1)"});
        emit changed();
        if (SoorLumps > 0)
            ParticleService::instance().Play("Hit", Pile());
    });
    ListenTo<Added<Player>>(seat, [this] { emit changed(); });
    ListenTo<Added<CurrentScore>>(seat, [this] { ShowTotal(); });
    ListenTo<Added<TotalScore>>(seat, [this] { ShowTotal(); });
    ListenTo<Added<Winner>>(seat, [this] { OnWinner(); });
}

template <class Component, class Handler>
void PlayerView::Show(QString PlayerView::*text, Handler handler)
{
    ListenTo<Added<Component>>(LinkedEntity, [=, this] {
        const std::optional<int> number = handler(LinkedEntity.Get<Component>());
        if (!number)
            return;
        this->*text = QString::number(*number);
        emit changed();
    });
}

template <class Flag>
void PlayerView::ShowWorth(QString PlayerView::*text, std::array<const char*, 3> worthByGame)
{
    const auto show = [=, this] {
        if (OfGame(worthByGame).isEmpty())
            return;
        this->*text = LinkedEntity.Is<Flag>() ? OfGame(worthByGame) : "-";
        emit changed();
    };
    ListenTo<Added<Flag>>(LinkedEntity, show);
    ListenTo<Removed<Flag>>(LinkedEntity, show);
}

void PlayerView::ShowNothing()
{
    for (auto* text : {&AcesScoreTexts, &JacksScoreTexts, &SoorsScoreTexts, &ClubsScoreTexts, &CurrentScoreTexts, &TotalScoreTexts,
             &TenOfDiamondsScoreTexts, &TwoOfClubsScoreTexts})
        *text = "-";
    SoorLumps = 0;
    ShowTotal();
}

/// In the first round there is no total yet, so the score of the round stands for it.
void PlayerView::ShowTotal()
{
    const auto totalOf = [](GameEntity seat) {
        const auto* total = seat.Find<TotalScore>();
        return total ? total->Score : 0;
    };
    const auto* score = LinkedEntity.Find<CurrentScore>();
    if (totalOf(Seats::Of(1)) != 0 || totalOf(Seats::Of(2)) != 0)
        TotalScoreTexts = QString::number(totalOf(LinkedEntity));
    else if (score)
        TotalScoreTexts = QString::number(score->Score);
    emit changed();
}

void PlayerView::OnWinner()
{
    HasWon = true;
    emit changed();
    SendScoreView::instance().OnWinner(LinkedEntity);
    if (!IsLocal())
        return;
    AudioService::instance().PlaySoundFromTimeToTime(AudioService::Clip::FireWorks, 2, 5, 1, true);
    ParticleService::instance().Play("Happy");
}

bool PlayerView::IsLocal() const
{
    const auto* player = LinkedEntity.Find<Player>();
    return player && player->PlayerId == Seats::Local();
}

/// Of the cards that the seat has won.
const QQuickItem* PlayerView::Pile() const
{
    const auto& places = SharedViewService::instance();
    return IsLocal() ? places.BotCollectTransform : places.TopCollectTransform;
}

QUrl PlayerView::CardBack() const
{
    return IsLocal() ? MyCardBackView::instance().CurrentCardBackSprite : OpponentMetaDataView::instance().OpponentCardBackSprite;
}
