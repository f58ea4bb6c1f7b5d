#pragma once

#include "Features/Chat/PhotonChatFeature/Components.h"
#include "Features/Online/OnlineFeatures/Components.h"

#include <QStringList>

// Events from the chat relay, in addition to `OnPhotonChatConnected`. Each of them exists for one frame.

/// Messages in a chat room, with the ids of their senders. The relay checks the sender ids: it drops a message if its sender id isn't the
/// one that the client registered. The relay doesn't check ids inside the text, so they may be forged.
struct OnPhotonChatGetPublicMessages {
    using Kind = Core<DestroyedAfterFrame>;
    QString channelName;
    QStringList senders;
    QStringList messages;
};

/// A private message that isn't a command and doesn't come from a blocked player.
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

// A player has entered or left a room that the local player is in. Losing the connection doesn't count as leaving.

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
