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

/// The selected card game.
struct GameType {
    using Kind = Core<Unique, AnyEvent>;
    TypeOfGame value = TypeOfGame::Charbarg;
};

/// The table of the current match, or the table selected for the next match.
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

/// The level and progress shown on the table's tile in the menu. After a win, they are normally updated when the player next opens the
/// page with the tiles, so that the tile can animate the change.
struct TableUi {
    using Kind = Core<EntityEvent>;
    int Level = 0;
    int Progress = 0;
};

/// Set if the opponent in an online match is the computer, which appears as a real person. The match then runs on this device instead of
/// on the room server.
struct OnlineMatchVsBot {
    using Kind = Core<Unique, AnyEvent>;
};
