#pragma once

#include "Features/Chat/PhotonChatFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"

#include <QStringList>

// What the chat relay has said in this frame. `OnPhotonChatConnected` is one of them.

/// Messages of a room, each with the sender that the relay vouches for.
struct OnPhotonChatGetPublicMessages {
    using Kind = Core<DestroyedAfterFrame>;
    QString channelName;
    QStringList senders;
    QStringList messages;
};

/// A private text that is no command, and not from a blocked player.
struct OnPhotonChatGetPrivateMessages {
    using Kind = Core<DestroyedAfterFrame>;
    QString sender;
    QString message;
    QString channelName;
};

struct OnPhotonChatStatusUpdate {
    using Kind = Core<DestroyedAfterFrame>;
    QString user;
    int status = 0;
};

// Somebody has come into a room that the player hears, or has left it for good. Who only loses his connection doesn't leave.

struct OnPhotonUserSubscribed {
    using Kind = Core<DestroyedAfterFrame>;
    QString channel;
    QString user;
};
struct OnPhotonUserUnSubscribed {
    using Kind = Core<DestroyedAfterFrame>;
    QString channel;
    QString user;
};
