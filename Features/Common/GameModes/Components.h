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

/// How far the player's wins have come at a table.
struct Table {
    using Kind = Core<>;
    GameModeVeiw* table = nullptr;
    int Level = 0;
    int Progress = 0;
};

/// The same as its tile shows it. It catches up when the player picks the table.
struct TableUi {
    using Kind = Core<EntityEvent>;
    int Level = 0;
    int Progress = 0;
};

/// The opponent is the computer, presented as a person: the match is decided on this device.
struct OnlineMatchVsBot {
    using Kind = Core<Unique, AnyEvent>;
};
