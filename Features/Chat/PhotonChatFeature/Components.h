#pragma once

#include "Features/Contexts.h"

#include <QString>

// Chat with friends

enum class ChatMessageType { Sent, Received };

/// A private message that the player has sent or received. The other player needn't be a friend.
struct ChatMessage {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
    QString Msg;
    ChatMessageType Type = ChatMessageType::Sent;
    QString BelongsToFriendPlayfabId;
};
/// Set on a received `ChatMessage` that the player hasn't seen.
struct UnreadLine {
    using Kind = Core<>;
};
/// Set on a `ChatMessage` that is a sticker.
struct FriendsStickerChat {
    using Kind = Core<>;
    int id = 0;
};

/// Set on the friend whose chat is open. To close the chat, remove this component from the friend, because `core.Destroy` would destroy
/// the friend as well.
struct SelectedFriendForChat {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// Set on a friend with unread messages.
struct FriendNewMessageNotification {
    using Kind = Core<AnyEvent, AnyRemovedEvent>;
};
/// Set if any friend has unread messages.
struct GotNewMessage {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
/// The last non-friend who sent the player a private message.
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

/// Set while the client is connected to the room server, which forwards chat messages and runs online matches.
struct PhotonChatConnected {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
