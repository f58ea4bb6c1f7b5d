#pragma once

#include "Features/Bots/BotArtificialIntelligenceFeature/BotArtificialIntelligenceFeature.h"
#include "Features/Bots/CassinoBotActionFeature/CassinoBotActionFeature.h"
#include "Features/Bots/RidadBotActionFeature/RidadBotActionFeature.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Table/PossibleToDropFeature/PossibleToDropFeature.h"
#include "Tests/Harness/Players.h"

/// A table laid by hand, at which the computer is in turn. Cards are written as for `Players::LayOutCards`.
struct Position {
    void LayOutCards() const;

    TypeOfGame Type;
    int Round, Hand;
    /// How many clubs and how many spades each has won.
    int OwnClubsAndSpades, RivalsClubsAndSpades;
    const char *Cards, *Table, *RivalCards;
};

/// The systems that have a part in the computer's choice.
class BotSystems {
public:
    void ChooseMove() const;

private:
    PossibleToDropFeature _droppable;
    RidadBotActionFeature _ridad;
    CassinoBotActionFeature _cassino;
    BotArtificialIntelligenceFeature _charbarg;
};
