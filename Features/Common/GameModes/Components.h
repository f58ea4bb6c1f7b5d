#pragma once

#include "Features/Contexts.h"

#include <QString>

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

/// The card game that the player has selected.
struct GameType {
    using Kind = Core<Unique, AnyEvent>;
    TypeOfGame value = TypeOfGame::Charbarg;
};

/// The table that the player has chosen or is playing at.
struct CurrentTable {
    using Kind = Core<Unique, AnyEvent>;
    GameModeVeiw* table = nullptr;
};

/// The player's level at a table, and the number of wins towards the next level.
struct Table {
    using Kind = Core<>;
    GameModeVeiw* table = nullptr;
    int Level = 0;
    int Progress = 0;
};

/// The progress that the table's tile displays. It changes when the player selects the table, not right after a match.
struct TableUi {
    using Kind = Core<EntityEvent>;
    int Level = 0;
    int Progress = 0;
};

/// Marks an online match against the computer, which is presented as a person. This device runs the match.
struct OnlineMatchVsBot {
    using Kind = Core<Unique, AnyEvent>;
};
