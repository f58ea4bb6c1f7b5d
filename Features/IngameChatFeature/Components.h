#pragma once

#include "Features/Contexts.h"

#include <QString>

enum class IngameChatMessageType { Sent, Received };

/// A line of the chat in a match.
struct IngameChatMessage {
    using Kind = Core<EntityEvent, EntityRemovedEvent>;
    QString Msg;
    IngameChatMessageType Type = IngameChatMessageType::Sent;
};
