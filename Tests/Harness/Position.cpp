#include "Tests/Harness/Position.h"

#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

static void Place(GameEntity card, const Position& position)
{
    const auto name = NameOf(card);
    if (QString(position.Cards).split(' ').contains(name))
        card.Add<InHandCard>(2);
    if (QString(position.RivalCards).split(' ').contains(name))
        card.Add<InHandCard>(1);
    for (const auto& place : QString(position.Table).split(' ')) {
        if (place.section('/', 0, 0) != name)
            continue;
        card.Add<AtTableCard>();
        if (place.contains('/'))
            card.Add<CassinoBuild>(place.section('/', 1).toInt());
    }
}

void Position::Lay() const
{
    core.Set<OnlineMatchVsBot>();
    core.Replace<GameType>(Type);
    game.Replace<CurrentRound>(Round);
    game.Replace<CurrentRoundHand>(Hand);
    for (int id = 1; id <= 52; ++id)
        Place(game.Create<Card>(Cards::FaceOf(id)).Add<CardId>(id), *this);
    game.Create<Player>(1).Add<Player1>().Add<ClubsCollectedThisRound>(Rivals).Add<SpadesCollectedThisRound>(Rivals);
    game.Create<Player>(2).Add<Player2>().Add<ClubsCollectedThisRound>(Own).Add<SpadesCollectedThisRound>(Own);
    game.Holder<Player2>().Add<Bot>().Add<Turn>();
}

QString NameOf(GameEntity card)
{
    const auto& [rank, suit] = card.Get<Card>();
    const auto name = rank == 1 ? "A" : rank > 10 ? QString("JQK"[rank - 11]) : QString::number(rank);
    return name + "SCHD"[static_cast<int>(suit)];
}

void Chooser::Choose() const
{
    _droppable.Execute();
    _ridad.Execute();
    _cassino.Execute();
    _charbarg.Execute();
}
