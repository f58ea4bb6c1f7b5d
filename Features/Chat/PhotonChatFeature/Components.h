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
