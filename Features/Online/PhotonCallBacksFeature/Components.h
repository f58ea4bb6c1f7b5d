#pragma once

#include "Features/Contexts.h"
#include "Features/Online/OnlineFeatures/Components.h"

/// Exists while the player is in a room on the room server.
struct InPhotonMultiplayerRoom {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

// Room server events: connection and rooms

struct OnConnectedToMaster {
    using Kind = Core<DestroyedAfterFrame>;
};

struct OnDisconnectedFromMaster {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// The player has joined a room or created one.
struct OnJoinRoomSuccessful {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnLeftRoom {
    using Kind = Core<DestroyedAfterFrame>;
    /// The properties of the room, as the server last sent them.
    QVariantHash Properties;
};

struct OnCreateRoomFailed {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnJoinRandomRoomFailed {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnJoinRoomFailed {
    using Kind = Core<DestroyedAfterFrame>;
};

struct OnPlayerEnteredRoom {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnPlayerLeftRoom {
    using Kind = Core<DestroyedAfterFrame>;
};
