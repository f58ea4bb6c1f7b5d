#pragma once

#include "Features/Contexts.h"
#include "Features/Online/OnlineFeatures/Components.h"

/// The player is in a room of the server.
struct InPhotonMultiplayerRoom {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

// What the room server has just done.

struct OnConnectedToMaster {
    using Kind = Core<DestroyedAfterFrame>;
};

struct OnDisconnectedFromMaster {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

/// Also into the room that was just created.
struct OnJoinRoomSuccessful {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnLeftRoom {
    using Kind = Core<DestroyedAfterFrame>;
    /// Of the room, as the server had pushed them last.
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
