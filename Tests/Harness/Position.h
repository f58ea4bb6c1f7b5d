#pragma once

#include "Features/Bots/BotArtificialIntelligenceFeature/BotArtificialIntelligenceFeature.h"
#include "Features/Bots/CassinoBotActionFeature/CassinoBotActionFeature.h"
#include "Features/Bots/RidadBotActionFeature/RidadBotActionFeature.h"
#include "Features/Common/GameModes/Components.h"
#include "Features/Table/PossibleToDropFeature/PossibleToDropFeature.h"
#include "Tests/Harness/Players.h"

/// A table laid by hand, at which the computer is in turn. Cards are written as for `Players::Lay`.
struct Position {
    void Lay() const;

    TypeOfGame Type;
    int Round, Hand;
    /// How many clubs and how many spades each has won.
    int Own, Rivals;
    const char *Cards, *Table, *RivalCards;
};

/// The systems that have a part in the computer's choice.
class Chooser {
public:
    void Choose() const;

private:
    PossibleToDropFeature _droppable;
    RidadBotActionFeature _ridad;
    CassinoBotActionFeature _cassino;
    BotArtificialIntelligenceFeature _charbarg;
};
