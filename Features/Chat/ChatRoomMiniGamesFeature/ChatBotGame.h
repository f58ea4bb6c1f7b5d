#pragma once

#include "Engine/Routine.h"

/// The way into one of the chat bot's games.
namespace ChatBotGame {

inline constexpr int Price = 3;

/// Asks the bot, and pays for a game unless one is running.
Routine Start();
/// The bot's answer. One that nobody waits for is dropped.
void ApplyAnswer(bool isGameRunning);

} // namespace ChatBotGame
