#pragma once

#include "Features/Contexts.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

/// The player is in a room of the server.
struct InPhotonMultiplayerRoom {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

// What the room server has just done.

struct OnConnectedToMaster {
    using Kind = Core<DestroyedAfterFrame>;
};

enum class DisconnectCause { ClientTimeout };

struct OnDisconnectedFromMaster {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    DisconnectCause cause = DisconnectCause::ClientTimeout;
};

/// Also into the room that was just created.
struct OnJoinRoomSuccessful {
    using Kind = Core<DestroyedAfterFrame>;
};
struct OnLeftRoom {
    using Kind = Core<DestroyedAfterFrame>;
};

struct OnCreateRoomFailed {
    using Kind = Core<DestroyedAfterFrame>;
    short returnCode = 0;
    QString message;
};
struct OnJoinRandomRoomFailed {
    using Kind = Core<DestroyedAfterFrame>;
    short returnCode = 0;
    QString message;
};
struct OnJoinRoomFailed {
    using Kind = Core<DestroyedAfterFrame>;
    short returnCode = 0;
    QString message;
};

struct OnPlayerEnteredRoom {
    using Kind = Core<DestroyedAfterFrame>;
    VlmPlayer vlmPlayer;
};
struct OnPlayerLeftRoom {
    using Kind = Core<DestroyedAfterFrame>;
    VlmPlayer vlmPlayer;
};
