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
