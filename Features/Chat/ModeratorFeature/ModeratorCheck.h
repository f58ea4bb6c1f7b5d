#pragma once

#include "Engine/Routine.h"

/// Runs `action` at once if the sender is an administrator, or later if the back end says that they are a moderator of the room.
Routine RunIfModerator(QString sender, std::function<void()> action);
