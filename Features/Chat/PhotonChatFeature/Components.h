#pragma once

#include "Features/Contexts.h"

#include <QString>

// The chat with friends.

struct OnFriendClickedForChat {
    using Kind = Core<DestroyedAfterFrame>;
    QString FriendPlayFabId;
};
struct OnChatSendMessageClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString Msg;
};
struct OnChatPanelClosedClicked {
    using Kind = Core<DestroyedAfterFrame>;
};

/// The account that gets copies of chats while `SendPlayersChatsToServer` is set.
struct ChatServerTarget {
    using Kind = Core<Unique>;
    QString value;
};
struct SendPlayersChatsToServer {
    using Kind = Core<Unique>;
};

/// The realtime connection stands.
struct PhotonChatConnected {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
