#pragma once

#include "Features/Contexts.h"

class GameModeVeiw;

enum class TypeOfGame { Charbarg, Ridad, Cassino };

enum class GameMode {
    OfflineMatch,
    OnlineQuickMatch,
    OnlineStandardMatch,
    OnlineTurbo,
    FriendsStandardMatch,
    FriendsQuickMatch,
    VisibleMatch,
};

/// The card game that is played.
struct GameType {
    using Kind = Core<Unique, AnyEvent>;
    TypeOfGame value = TypeOfGame::Charbarg;
};

/// The table of the match that is being chosen or played.
struct CurrentTable {
    using Kind = Core<Unique, AnyEvent>;
    GameModeVeiw* table = nullptr;
};
