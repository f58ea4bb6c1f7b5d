#pragma once

#include "Features/Contexts.h"

#include <QVariantHash>

/// The room server has changed these properties of the room.
struct OnRoomPropertiesUpdated {
    using Kind = Core<DestroyedAfterFrame>;
    QVariantHash propertiesThatChanged_Mirror;
};

/// The chat has connected to the realtime server.
struct OnPhotonChatConnected {
    using Kind = Core<DestroyedAfterFrame>;
};

/// The opponent is the computer, presented as a person: the match is decided on this device.
struct OnlineMatchVsBot {
    using Kind = Core<Unique, AnyEvent>;
};

/// The player has left or paused a match against the computer.
struct GamePausedOnVsBotMatch {
    using Kind = Core<Unique, DestroyedAfterFrame>;
};

enum class DisconnectingPlayerType { Self, Opponent };

/// Who has dropped out of the match.
struct PlayerDisconnected {
    using Kind = Core<Unique, AnyEvent>;
    DisconnectingPlayerType Type = DisconnectingPlayerType::Self;
};

/// The opponent's time is up; the countdown beside it is the last grace.
struct OpponentExtraTimer {
    using Kind = Core<Unique>;
};

/// Matchmaking or the match was broken off.
struct MatchMakingInterrupted {
    using Kind = Core<Unique>;
};

/// Leaving now costs nothing.
struct SafeToLeave {
    using Kind = Core<Unique>;
};

// Which side of the online match this device is.

struct Server {
    using Kind = Core<Unique>;
};
struct Client {
    using Kind = Core<Unique>;
};

struct NumberOfOnlinePlayersInCurrentRoom {
    using Kind = Core<Unique>;
    int Value = 0;
};

/// An online match begins when the countdown beside it is over.
struct MatchMakingFinalCountdownTimer {
    using Kind = Core<Unique, AnyEvent>;
};

/// The player looks for an opponent.
struct OnOnlineMatchStartClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

// At the choice of the table.

struct OnChoseGameModePanelAcceptClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnChoseGameModePanelsExitClicked {
    using Kind = Core<DestroyedAfterFrame>;
};
