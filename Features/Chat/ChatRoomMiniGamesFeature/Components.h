#pragma once

#include "Features/Contexts.h"

#include <QList>

/// Ids of the chat bot's games, each with the number of times that the player has entered or won the game. A missing game counts as 0.
using MiniGameCounts = QList<std::pair<int, int>>;

struct EnteredChatRoomMiniGame {
    using Kind = Core<Unique, AnyEvent>;
    MiniGameCounts GameId_EnteredTimes;
};

struct WonChatRoomMiniGame {
    using Kind = Core<Unique, AnyEvent>;
    MiniGameCounts GameId_WonTimes;
};

/// Set if the public room shows the chat bot's messages and the players' messages to the chat bot, which begin with a dot.
struct SeeChatRoomMiniGameBotMessages {
    using Kind = Core<Unique, AnyEvent, AnyRemovedEvent>;
};
