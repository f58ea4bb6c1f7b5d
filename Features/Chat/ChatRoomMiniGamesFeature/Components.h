#pragma once

#include "Features/Contexts.h"

#include <QList>

/// Pairs of a game's id and a count, in the order in which the games were first counted.
using MiniGameCounts = QList<std::pair<int, int>>;

struct EnteredChatRoomMiniGame {
    using Kind = Core<Unique, AnyEvent>;
    MiniGameCounts GameId_EnteredTimes;
};

struct WonChatRoomMiniGame {
    using Kind = Core<Unique, AnyEvent>;
    MiniGameCounts GameId_WonTimes;
};

/// Set if the public room shows the chat bot's messages, and the players' answers to it, which begin with a dot.
struct SeeChatRoomMiniGameBotMessages {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
