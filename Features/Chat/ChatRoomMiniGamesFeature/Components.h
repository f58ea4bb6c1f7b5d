#pragma once

#include "Features/Contexts.h"

#include <QList>

/// The ids of games with a count each, in the order in which they were first counted.
using MiniGameCounts = QList<std::pair<int, int>>;

struct EnteredChatRoomMiniGame {
    using Kind = Core<Unique, AnyEvent>;
    MiniGameCounts GameId_EnteredTimes;
};

struct WonChatRoomMiniGame {
    using Kind = Core<Unique, AnyEvent>;
    MiniGameCounts GameId_WonTimes;
};

/// The room shows the chat bot's rows, and the players' lines to it, which begin with a dot.
struct SeeChatRoomMiniGameBotMessages {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
