#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The player neither sends nor gets chat in matches.
struct SelfIngameChatMute {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};

struct OnSendIngameChatMessageClicked {
    using Kind = Core<DestroyedAfterFrame>;
    QString MessageToSend;
};
struct OnReportPlayerForChatClicked {
    using Kind = Core<AnyEvent, DestroyedAfterFrame>;
};

enum class IngameChatMessageType { Sent, Received };

/// A line of the chat in a match.
struct IngameChatMessage {
    using Kind = Core<EntityEvent, EntityRemovedEvent>;
    QString Msg;
    IngameChatMessageType Type = IngameChatMessageType::Sent;
};
