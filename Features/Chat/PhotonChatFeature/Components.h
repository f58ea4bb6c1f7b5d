#pragma once

#include "Features/Contexts.h"

#include <QString>

// The chat with friends.

enum class ChatMessageType { Sent, Received };

/// A line of a conversation.
struct ChatMessage {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    QString Msg;
    ChatMessageType Type = ChatMessageType::Sent;
    QString BelongsToFriendPlayfabId;
};
/// On a friend's or stranger's line that the player hasn't seen.
struct UnreadLine {
    using Kind = Core<>;
};
/// On a line that is a sticker.
struct FriendsStickerChat {
    using Kind = Core<>;
    int id = 0;
};

/// On the friend whose conversation is open. It is taken off that entity, never cleared through the context.
struct SelectedFriendForChat {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// On a friend who has written something unread.
struct FriendNewMessageNotification {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};
/// Some friend has.
struct GotNewMessage {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// The last stranger who has written.
struct GotNewChatMessageFromANoneFriend {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
    QString SenderPlayfabId;
};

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

/// The realtime connection stands.
struct PhotonChatConnected {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
