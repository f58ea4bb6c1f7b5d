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
