/*
 * Sets up a two-player position with the computer in the second seat and on turn, then runs the
 * systems that pick its move. `LayOutCards` has to run first, since it creates the cards, players
 * and match settings.
 */
#include "Tests/Harness/Position.h"

#include "Features/Common/GameModes/Components.h"
#include "Features/Table/CardsFeature/Cards.h"
#include "Features/Table/IngameScoringFeature/Components.h"
#include "Features/Table/PlayersFeature/Components.h"
#include "Features/Table/RoundAndHandFeature/Components.h"
#include "Features/Table/TurnFeature/Components.h"

void Position::LayOutCards() const
{
    core.Set<OnlineMatchVsBot>();
    core.Replace<GameType>(Type);
    game.Replace<CurrentRound>(Round);
    game.Replace<CurrentRoundHand>(Hand);
    // `Players::LayOutCards` needs existing cards, so create the whole deck first. The cards that
    // the position doesn't name then leave play.
    for (int id = 1; id <= 52; ++id)
        game.Create<Card>(Cards::FaceOf(id)).Add<CardId>(id);
    Players::LayOutCards({.FirstHand = RivalCards, .SecondHand = Cards, .Table = Table});
    game.Create<Player>(1)
        .Add<Player1>()
        .Add<ClubsCollectedThisRound>(RivalsClubsAndSpades)
        .Add<SpadesCollectedThisRound>(RivalsClubsAndSpades);
    game.Create<Player>(2).Add<Player2>().Add<ClubsCollectedThisRound>(OwnClubsAndSpades).Add<SpadesCollectedThisRound>(OwnClubsAndSpades);
    game.Holder<Player2>().Add<Bot>().Add<Turn>();
}

void BotSystems::ChooseMove() const
{
    _droppable.Execute();
    _ridad.Execute();
    _cassino.Execute();
    _charbarg.Execute();
}
