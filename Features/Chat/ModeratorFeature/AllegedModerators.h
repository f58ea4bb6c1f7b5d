#pragma once

#include "Engine/Routine.h"

/// Obeys an administrator at once, and a moderator of the room once the back end has said that he is one.
Routine RunIfModerator(QString sender, std::function<void()> obey);
