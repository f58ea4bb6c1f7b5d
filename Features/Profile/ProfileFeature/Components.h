#pragma once

#include "Features/Contexts.h"

#include <QString>

/// The counters of the player whose profile is open in the chat room: "name:value", joined by "|".
struct SelectedUserProfile {
    using Kind = Game<Unique, AnyEvent>;
    QString value;
};
