#pragma once

#include "Engine/Routine.h"

namespace ChatBotGame {

inline constexpr int Price = 3;

/// Asks the chat bot whether a game is running. If not, starts a new one for `Price` gems.
Routine Start();
/// Passes the bot's answer to `Start`. Does nothing unless `Start` is waiting for it.
void ApplyAnswer(bool isGameRunning);

} // namespace ChatBotGame
