#pragma once

#include "Features/Contexts.h"
#include "Features/Online/OnlineFeatures/Components.h"
#include "Features/Realtime/VelloranMirror/VelloranMirror.h"

struct ConnectedToMaster {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

/// The player is in a room of the server.
struct InPhotonMultiplayerRoom {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

// What the room server has just done.

struct OnConnectedToMaster {
    using Kind = Core<DestroyedAfterFrame>;
    ConnectToMirrorFrom FromWhere = ConnectToMirrorFrom::GameStart;
};

enum class DisconnectCause { ClientTimeout };

struct OnDisconnectedFromMaster {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
    DisconnectCause cause = DisconnectCause::ClientTimeout;
};

/// Also of a room that is only pretended.
struct OnCreatedRoomSuccessful {
    using Kind = Core<DestroyedAfterFrame>;
};
/// Also of the room that was just created.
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
