#pragma once

#include "Engine/Routine.h"

/// Runs `action` only if the sender is an administrator or a moderator of the public chat room. Moderators are looked up on the back end,
/// so `action` may run later.
Routine RunIfModerator(QString sender, std::function<void()> action);
