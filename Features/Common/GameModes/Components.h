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

/// The table at which the player is playing, or which is selected for the next match.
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

/// The progress that the table's tile in the menu displays. It isn't updated as soon as a match ends, but when the player opens the page
/// with the tiles, for example. The tile can then animate the change.
struct TableUi {
    using Kind = Core<EntityEvent>;
    int Level = 0;
    int Progress = 0;
};

/// Set when the computer becomes the opponent in an online match. The computer gets the name and looks of a person. This device then runs
/// the match, instead of the room server.
struct OnlineMatchVsBot {
    using Kind = Core<Unique, AnyEvent>;
};
