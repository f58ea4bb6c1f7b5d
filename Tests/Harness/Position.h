#pragma once

#include "Features/Bots/BotArtificialIntelligenceFeature/BotArtificialIntelligenceFeature.h"
#include "Features/Bots/CassinoBotActionFeature/CassinoBotActionFeature.h"
#include "Features/Bots/RidadBotActionFeature/RidadBotActionFeature.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Table/PossibleToDropFeature/PossibleToDropFeature.h"
#include "Tests/Harness/Players.h"

/// A position in which it is the computer's turn. Cards are written as in `Players::Position`.
struct Position {
    void LayOutCards() const;

    TypeOfGame Type;
    int Round, Hand;
    /// The number of clubs that the computer and its opponent have won in this round. Each of them has won as many spades as clubs.
    int OwnClubsAndSpades, RivalsClubsAndSpades;
    const char *Cards, *Table, *RivalCards;
};

/// Runs the systems that choose the computer's move.
class BotSystems {
public:
    void ChooseMove() const;

private:
    PossibleToDropFeature _droppable;
    RidadBotActionFeature _ridad;
    CassinoBotActionFeature _cassino;
    BotArtificialIntelligenceFeature _charbarg;
};
